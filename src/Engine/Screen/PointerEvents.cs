using System.Collections.Concurrent;
using System.Runtime.InteropServices;

namespace Murrel;

/// <summary>
/// Hears every press and release of a mouse button with its place, which Raylib only lets us poll; taps of a touchpad are too short for
/// that. On Linux it hooks into the X client library, and so also hears every place that the pointer comes to: Raylib keeps quiet about
/// those that it has given the pointer itself.
/// </summary>
internal static unsafe class PointerEvents
{
    const int Press = 4, Release = 5, Motion = 6, Enter = 7;

    /// <summary>Byte offsets in an XButtonEvent of a 64-bit system; X and Y are the same in all four events.</summary>
    const int X = 64, Y = 68, Number = 84;

    static readonly ConcurrentQueue<(MouseButton, bool, Vector2)> Changes = new();

    /// <summary>The converters that were there before, by the kind of event.</summary>
    static readonly nint[] Former = new nint[Enter + 1];

    /// <summary>Both halves in one number, since another thread may be reading events.</summary>
    static long _place;

    /// <summary>
    /// Where the pointer is in the window by the last event, in its pixels, origin upper left; null where nothing tells. Whoever moves it
    /// says so here, since the event comes later.
    /// </summary>
    public static Vector2? Place
    {
        get => Volatile.Read(ref _place) is var place && place == long.MinValue ? null : new Vector2((int)(place >> 32), (int)place);
        set
        {
            if (value is { } place && Place is not null) Volatile.Write(ref _place, Packed((int)place.X, (int)place.Y));
        }
    }

    /// <summary>
    /// Starts to listen to the window that has just been opened. False where the buttons have to be polled as well: either nothing is
    /// heard there, or not what happens outside of the window.
    /// </summary>
    public static bool Listen()
    {
        Changes.Clear();
        Volatile.Write(ref _place, long.MinValue);
        try
        {
            if (OperatingSystem.IsWindows()) WindowsWindow.HearButtons(Changes);
            if (OperatingSystem.IsMacOS()) MacWindow.HearButtons(Changes);
            if (!OperatingSystem.IsLinux() || !Environment.Is64BitProcess) return false;
            nint display = glXGetCurrentDisplay();
            if (display == 0) return false;
            for (int kind = Press; kind <= Enter; kind++) Former[kind] = XESetWireToEvent(display, kind, &Convert);
            return true;
        }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException)
        {
            return false;
        }
    }

    /// <summary>The oldest change that has not been taken. Its place is in pixels of the window, origin upper left.</summary>
    public static bool Next(out (MouseButton Button, bool Down, Vector2 Place) change) => Changes.TryDequeue(out change);

    static long Packed(int x, int y) => (long)x << 32 | (uint)y;

    [UnmanagedCallersOnly]
    static int Convert(nint display, byte* converted, byte* wire)
    {
        // The highest bit only says that another client has sent the event.
        int kind = *wire & 0x7f;
        int taken = ((delegate* unmanaged<nint, byte*, byte*, int>)Former[kind])(display, converted, wire);
        if (taken == 0) return taken;
        int x = *(int*)(converted + X), y = *(int*)(converted + Y);
        Volatile.Write(ref _place, Packed(x, y));
        if (kind is not (Press or Release)) return taken;
        MouseButton? button = *(int*)(converted + Number) switch
        {
            1 => MouseButton.Left,
            2 => MouseButton.Middle,
            3 => MouseButton.Right,
            _ => null,
        };
        if (button is { } known) Changes.Enqueue((known, kind == Press, new(x, y)));
        return taken;
    }

    [DllImport("libGL.so.1")]
    static extern nint glXGetCurrentDisplay();

    [DllImport("libX11.so.6")]
    static extern nint XESetWireToEvent(nint display, int type, delegate* unmanaged<nint, byte*, byte*, int> convert);
}
