using System.Collections.Concurrent;
using System.Runtime.InteropServices;

namespace Murrel;

/// <summary>
/// Hears every press and release of a mouse button with its place, which Raylib only lets us poll. It hooks into the X client
/// library, so it works on Linux alone.
/// </summary>
internal static unsafe class ButtonEvents
{
    const int Press = 4, Release = 5;

    /// <summary>Byte offsets in an XButtonEvent of a 64-bit system.</summary>
    const int X = 64, Y = 68, Number = 84;

    static readonly ConcurrentQueue<(MouseButton, bool, Vector2)> Changes = new();
    static nint _formerPress, _formerRelease;

    /// <summary>Starts to listen to the window that has just been opened. False where that cannot be done.</summary>
    public static bool Listen()
    {
        Changes.Clear();
        if (!OperatingSystem.IsLinux() || !Environment.Is64BitProcess) return false;
        try
        {
            nint display = glXGetCurrentDisplay();
            if (display == 0) return false;
            _formerPress = XESetWireToEvent(display, Press, &Convert);
            _formerRelease = XESetWireToEvent(display, Release, &Convert);
            return true;
        }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException)
        {
            return false;
        }
    }

    /// <summary>The oldest change that has not been taken. Its place is in pixels of the window, origin upper left.</summary>
    public static bool Next(out (MouseButton Button, bool Down, Vector2 Place) change) => Changes.TryDequeue(out change);

    [UnmanagedCallersOnly]
    static int Convert(nint display, byte* converted, byte* wire)
    {
        // The highest bit only says that another client has sent the event.
        bool down = (*wire & 0x7f) == Press;
        int taken = ((delegate* unmanaged<nint, byte*, byte*, int>)(down ? _formerPress : _formerRelease))(display, converted, wire);
        MouseButton? button = *(int*)(converted + Number) switch
        {
            1 => MouseButton.Left,
            2 => MouseButton.Middle,
            3 => MouseButton.Right,
            _ => null,
        };
        if (taken != 0 && button is { } known) Changes.Enqueue((known, down, new(*(int*)(converted + X), *(int*)(converted + Y))));
        return taken;
    }

    [DllImport("libGL.so.1")]
    static extern nint glXGetCurrentDisplay();

    [DllImport("libX11.so.6")]
    static extern nint XESetWireToEvent(nint display, int type, delegate* unmanaged<nint, byte*, byte*, int> convert);
}
