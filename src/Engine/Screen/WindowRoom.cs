namespace Murrel;

/// <summary>What is taken away at each edge.</summary>
readonly record struct Edges(int Left, int Top, int Right, int Bottom);

/// <summary>
/// The room for windows on a monitor: beside what lies along its edges, such as the task bar, and within a window's own frame. All sizes
/// are those of a window's inside.
/// </summary>
readonly record struct WindowRoom(int MonitorWidth, int MonitorHeight, Edges Bars, Edges Frame)
{
    public int Width => MonitorWidth - Bars.Left - Bars.Right - Frame.Left - Frame.Right;
    public int Height => MonitorHeight - Bars.Top - Bars.Bottom - Frame.Top - Frame.Bottom;

    public bool Holds(int width, int height) => width <= Width && height <= Height;

    /// <summary>
    /// The upper left corner of a window in the middle of the room, from that of the monitor. One that is too large hangs over the lower
    /// right edge, so that its title can always be reached.
    /// </summary>
    public (int X, int Y) PlaceOf(int width, int height) =>
        (Bars.Left + Frame.Left + Math.Max(0, (Width - width) / 2), Bars.Top + Frame.Top + Math.Max(0, (Height - height) / 2));
}
