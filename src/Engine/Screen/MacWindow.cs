using System.Collections.Concurrent;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Murrel;

/// <summary>
/// What only macOS can do with the game's window, through the runtime of its own language. For the thread that has opened it. Written by
/// the system's documents: nobody has tried it on a Mac yet.
/// </summary>
internal static unsafe class MacWindow
{
    /// <summary>The bit of a window's style by which it fills the screen.</summary>
    const nint FillsScreen = 1 << 14;

    const nint LeftDown = 1, LeftUp = 2, RightDown = 3, RightUp = 4, OtherDown = 25, OtherUp = 26;

    static ConcurrentQueue<(MouseButton, bool, Vector2)>? _changes;

    /// <summary>The menu bar, which is higher beside a camera, and a window's title bar.</summary>
    public static (Edges Bars, Edges Frame) Edges => (new(0, 38, 0, 0), new(0, 32, 0, 0));

    /// <summary>The system's own full screen: the menu bar and the Dock go, and come when the pointer asks for them.</summary>
    public static void Fill(bool screen)
    {
        nint window = (nint)Raylib.GetWindowHandle();
        if ((Send(window, Name("styleMask")) & FillsScreen) != 0 != screen) Send(window, Name("toggleFullScreen:"), 0);
    }

    /// <summary>From now on each press and release of a mouse button is added with its place, from the window's upper left.</summary>
    public static void HearButtons(ConcurrentQueue<(MouseButton, bool, Vector2)> changes)
    {
        _changes = changes;
        nint all = 0;
        foreach (nint kind in new[] { LeftDown, LeftUp, RightDown, RightUp, OtherDown, OtherUp }) all |= 1 << (int)kind;
        // The system wants a block: a function with a header that says that nothing has to be copied or freed.
        var about = (nint*)NativeMemory.AllocZeroed(2, (nuint)sizeof(nint));
        about[1] = sizeof(Block);
        var block = (Block*)NativeMemory.AllocZeroed((nuint)sizeof(Block));
        *block = new()
        {
            Class = NativeLibrary.GetExport(NativeLibrary.Load("/usr/lib/libSystem.dylib"), "_NSConcreteGlobalBlock"),
            Flags = 1 << 28,
            Unused = 0,
            Function = &Hear,
            About = (nint)about,
        };
        Send(Class("NSEvent"), Name("addLocalMonitorForEventsMatchingMask:handler:"), all, (nint)block);
    }

    [UnmanagedCallersOnly]
    static nint Hear(nint block, nint happened)
    {
        nint kind = Send(happened, Name("type"));
        var place = SendForPoint(happened, Name("locationInWindow"));
        var fromTop = new Vector2((float)place.X, Raylib.GetScreenHeight() - (float)place.Y);
        MouseButton? button = kind switch
        {
            LeftDown or LeftUp => MouseButton.Left,
            RightDown or RightUp => MouseButton.Right,
            _ => Send(happened, Name("buttonNumber")) == 2 ? MouseButton.Middle : null,
        };
        bool down = kind is LeftDown or RightDown or OtherDown;
        // Above the picture lies the title bar.
        if (button is { } known && (!down || fromTop.Y >= 0)) _changes!.Enqueue((known, down, fromTop));
        return happened;
    }

    struct Block
    {
        public nint Class;
        public int Flags, Unused;
        public delegate* unmanaged<nint, nint, nint> Function;
        public nint About;
    }

    readonly record struct Point(double X, double Y);

    const string Runtime = "/usr/lib/libobjc.dylib";

    [DllImport(Runtime, EntryPoint = "objc_getClass", CharSet = CharSet.Ansi, BestFitMapping = false)]
    static extern nint Class(string name);

    [DllImport(Runtime, EntryPoint = "sel_registerName", CharSet = CharSet.Ansi, BestFitMapping = false)]
    static extern nint Name(string name);

    [DllImport(Runtime, EntryPoint = "objc_msgSend")]
    static extern nint Send(nint to, nint name);

    [DllImport(Runtime, EntryPoint = "objc_msgSend")]
    static extern nint Send(nint to, nint name, nint value);

    [DllImport(Runtime, EntryPoint = "objc_msgSend")]
    static extern nint Send(nint to, nint name, nint value, nint other);

    [DllImport(Runtime, EntryPoint = "objc_msgSend")]
    static extern Point SendForPoint(nint to, nint name);
}
