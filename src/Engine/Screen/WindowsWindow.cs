/*
 * Hooks a procedure into the messages of Raylib's window, and measures what the task bar and a
 * frame take from a monitor. HearButtons stores the queue, then installs Hear, which Windows calls
 * as the window's messages are dispatched; it queues button changes and passes every message on.
 * Edges does not depend on that hook. Both need the window to be open already.
 */
using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Murrel;

/// <summary>What only Windows tells of the game's window. For the thread that has opened it.</summary>
internal static unsafe class WindowsWindow
{
    const uint LeftDown = 0x201, LeftUp = 0x202, RightDown = 0x204, RightUp = 0x205, MiddleDown = 0x207, MiddleUp = 0x208;
    const uint Resizable = 0xCF0000, Nearest = 2;

    static ConcurrentQueue<(MouseButton, bool, Vector2)>? _changes;

    /// <summary>From now on each press and release of a mouse button is added with its place, from the window's upper left.</summary>
    public static void HearButtons(ConcurrentQueue<(MouseButton, bool, Vector2)> changes)
    {
        // Set before the hook goes in, since Hear uses the queue without a null check. A later
        // call swaps the queue; the same procedure with the same id is not hooked in twice.
        _changes = changes;
        _ = SetWindowSubclass((nint)Raylib.GetWindowHandle(), &Hear, 1, 0);
    }

    /// <summary>What the task bar takes of the window's monitor, and how thick a window's frame is there.</summary>
    public static (Edges Bars, Edges Frame) Edges()
    {
        nint window = (nint)Raylib.GetWindowHandle();
        // Windows fills this in only if Size holds its length, here 4 + 16 + 16 + 4 = 40 bytes.
        var monitor = new MonitorInfo { Size = sizeof(MonitorInfo) };
        // An inner area of no size: once widened by the frame, it holds the thickness itself, left
        // and top as negative numbers.
        var frame = new Corners();
        // If either call fails, all edges are 0, as if nothing were taken away.
        if (!GetMonitorInfo(MonitorFromWindow(window, Nearest), ref monitor)
            || !AdjustWindowRectExForDpi(ref frame, Resizable, false, 0, GetDpiForWindow(window))) return default;
        var (all, work) = (monitor.All, monitor.Work);
        return (new(work.Left - all.Left, work.Top - all.Top, all.Right - work.Right, all.Bottom - work.Bottom),
            new(-frame.Left, -frame.Top, frame.Right, frame.Bottom));
    }

    /// <summary>
    /// Native code calls this through a plain function pointer, so no delegate has to be kept
    /// alive. An exception must not leave it, as that would end the process.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvStdcall)])]
    static nint Hear(nint window, uint message, nint w, nint place, nint id, nint data)
    {
        (MouseButton Button, bool Down)? change = message switch
        {
            LeftDown or LeftUp => (MouseButton.Left, message == LeftDown),
            RightDown or RightUp => (MouseButton.Right, message == RightDown),
            MiddleDown or MiddleUp => (MouseButton.Middle, message == MiddleDown),
            _ => null,
        };
        // The place is two signed halves of 16 bits, x low and y high: 0xFFFB000A is (10, -5).
        // Without the casts to short, a place left of or above the window would come out wrong.
        if (change is var (button, down)) _changes!.Enqueue((button, down, new((short)place, (short)(place >> 16))));
        // Also for messages just queued, or the window's own procedure would miss them.
        return DefSubclassProc(window, message, w, place);
    }

    struct Corners
    {
        public int Left, Top, Right, Bottom;
    }

    /// <summary>
    /// The order and sizes of the fields are those Windows writes to.
    /// </summary>
    struct MonitorInfo
    {
        public int Size;
        public Corners All, Work;
        public uint Flags;
    }

    [DllImport("comctl32.dll")]
    static extern int SetWindowSubclass(nint window, delegate* unmanaged[Stdcall]<nint, uint, nint, nint, nint, nint, nint> hear, nint id,
        nint data);

    [DllImport("comctl32.dll")]
    static extern nint DefSubclassProc(nint window, uint message, nint w, nint l);

    [DllImport("user32.dll")]
    static extern nint MonitorFromWindow(nint window, uint otherwise);

    [DllImport("user32.dll", EntryPoint = "GetMonitorInfoW")]
    [return: MarshalAs(UnmanagedType.Bool)]
    static extern bool GetMonitorInfo(nint monitor, ref MonitorInfo info);

    [DllImport("user32.dll")]
    static extern uint GetDpiForWindow(nint window);

    [DllImport("user32.dll")]
    [return: MarshalAs(UnmanagedType.Bool)]
    static extern bool AdjustWindowRectExForDpi(ref Corners inner, uint style, [MarshalAs(UnmanagedType.Bool)] bool menu, uint more,
        uint dpi);
}
