/*
 * Changes gather in the private collections at any time, and NextFrame publishes them for one
 * frame. A button pressed and released in between appears in Down and Up, but not in Held.
 */
namespace Murrel;

/// <summary>Which buttons of a device are down, and which went down and up since the frame before.</summary>
internal sealed class Pressed<T> where T : struct
{
    readonly HashSet<T> _now = [];
    readonly List<T> _down = [], _up = [], _strokes = [];

    public readonly HashSet<T> Down = [], Up = [], Held = [];
    public readonly List<T> Strokes = [];

    public void Set(T button, bool down)
    {
        // A button already in the wanted state is ignored, so a doubled report makes no second
        // press.
        if (down ? !_now.Add(button) : !_now.Remove(button)) return;
        (down ? _down : _up).Add(button);
        if (down) _strokes.Add(button);
    }

    public void Repeat(T button) => _strokes.Add(button);

    public void ReleaseAll()
    {
        _up.AddRange(_now);
        _now.Clear();
    }

    public void NextFrame()
    {
        Fill(Down, _down);
        Fill(Up, _up);
        Held.Clear();
        Held.UnionWith(_now);
        Strokes.Clear();
        Strokes.AddRange(_strokes);
        _strokes.Clear();
    }

    /// <summary>
    /// The published collections stay filled until NextFrame runs.
    /// </summary>
    public void Clear()
    {
        _now.Clear();
        _down.Clear();
        _up.Clear();
        _strokes.Clear();
    }

    static void Fill(HashSet<T> seen, List<T> happened)
    {
        seen.Clear();
        seen.UnionWith(happened);
        happened.Clear();
    }
}
