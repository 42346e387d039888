// Asks a window to close, as a click on its cross does. A virtual screen has no window manager that could.
#:property PublishAot=false
using System.Runtime.InteropServices;

const int ClientMessage = 33, Bits = 32;
nint display = XOpenDisplay(0), window = nint.Parse(args[0], System.Globalization.CultureInfo.InvariantCulture);
// An XClientMessageEvent, in words of the machine.
var message = new nint[24];
(message[0], message[4], message[5], message[6], message[7]) =
    (ClientMessage, window, Atom("WM_PROTOCOLS"), Bits, Atom("WM_DELETE_WINDOW"));
int sent = XSendEvent(display, window, 0, 0, message);
return XCloseDisplay(display) == 0 && sent != 0 ? 0 : 1;

nint Atom(string name) => XInternAtom(display, System.Text.Encoding.ASCII.GetBytes(name + "\0"), 0);

[DllImport("libX11.so.6")] static extern nint XOpenDisplay(nint name);
[DllImport("libX11.so.6")] static extern nint XInternAtom(nint display, byte[] name, int onlyIfThere);
[DllImport("libX11.so.6")] static extern int XSendEvent(nint display, nint window, int propagate, nint mask, nint[] message);
[DllImport("libX11.so.6")] static extern int XCloseDisplay(nint display);
