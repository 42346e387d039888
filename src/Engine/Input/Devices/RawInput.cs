using System.Text;

namespace Murrel;

/// <summary>
/// What mouse and keyboard did since the frame before. The window and a test write into it at any time; the frame sees all of it from
/// its Events phase on, and nothing changes until the next. Down and up between two frames both count.
/// </summary>
public static partial class RawInput
{
    static readonly Pressed<Key> Keys = new();
    static readonly Pressed<MouseButton> MouseButtons = new();
    static readonly Queue<(MouseButton Button, bool Down, Vector2 Place)> Clicks = new();
    static readonly StringBuilder Typing = new();
    static Vector2 _mouse, _moved, _wheel;

    /// <summary>Where the way of the next frame begins.</summary>
    static Vector2 _from;

    /// <summary>Place of the pointer in pixels of the picture, origin lower left.</summary>
    public static Vector2 Mouse { get; private set; }

    /// <summary>
    /// How far the player moved it since the frame before. A place is not a movement: what the program or the system does to the
    /// pointer does not count, and while it is captured only <see cref="Move"/> does.
    /// </summary>
    public static Vector2 MouseMovement { get; private set; }

    /// <summary>Notches; up and right are positive.</summary>
    public static Vector2 Wheel { get; private set; }

    /// <summary>The characters typed, in order.</summary>
    public static string Typed { get; private set; } = "";

    /// <summary>Went down since the frame before.</summary>
    public static bool Down(MouseButton button) => MouseButtons.Down.Contains(button);

    /// <summary>Is down now, or went down and up since the frame before.</summary>
    public static bool Held(MouseButton button) => MouseButtons.Held.Contains(button) || Down(button);

    /// <summary>Went up since the frame before.</summary>
    public static bool Up(MouseButton button) => MouseButtons.Up.Contains(button);

    /// <summary>A key, a button of mouse or pad or a touch went down in this frame.</summary>
    public static bool AnythingDown =>
        Keys.Down.Count > 0 || MouseButtons.Down.Count > 0 || Pads.Any(p => p.AnythingDown) || Touches.Any(t => t.Began);

    /// <summary>Any key, button or finger is down, since this frame or longer.</summary>
    public static bool AnythingHeld =>
        AnythingDown || Keys.Held.Count > 0 || MouseButtons.Held.Count > 0 || Pads.Any(p => p.AnythingHeld) || Touches.Count > 0;

    public static bool Down(Key key) => Keys.Down.Contains(key);
    public static bool Held(Key key) => Keys.Held.Contains(key) || Down(key);
    public static bool Up(Key key) => Keys.Up.Contains(key);

    internal static bool AnyKeyDown => Keys.Down.Count > 0;
    internal static bool AnyMouseButtonDown => MouseButtons.Down.Count > 0;

    /// <summary>Still down when the frame began: a short press is held in its frame, but not down any more.</summary>
    internal static bool IsDown(Key key) => Keys.Held.Contains(key);

    internal static bool IsDown(MouseButton button) => MouseButtons.Held.Contains(button);

    /// <summary>Keys that went down since the frame before, in order; one that is held comes again at the system's rate.</summary>
    public static IReadOnlyList<Key> KeysDown => Keys.Strokes;

    public static void Set(Key key, bool down) => Keys.Set(key, down);

    /// <summary>A held key types on.</summary>
    public static void Repeat(Key key) => Keys.Repeat(key);

    /// <summary>
    /// A button changes where the pointer is now. A frame takes at most one press of each button and shows the pointer at that place;
    /// later changes wait for the next frame, so two taps are two clicks.
    /// </summary>
    public static void Set(MouseButton button, bool down) => Clicks.Enqueue((button, down, _mouse));

    public static void Type(string characters) => Typing.Append(characters);

    public static void TurnWheel(Vector2 notches) => _wheel += notches;

    /// <summary>The player has moved the pointer there.</summary>
    public static void MoveTo(Vector2 place) => _mouse = place;

    /// <summary>The program or the system has put the pointer there.</summary>
    public static void PutAt(Vector2 place)
    {
        _from += place - _mouse;
        _mouse = place;
    }

    /// <summary>
    /// What lies under the pointer has come to lie there, and the pointer stays on it. So do clicks that no frame has seen yet.
    /// </summary>
    internal static void CarryTo(Vector2 place)
    {
        for (int left = Clicks.Count; left > 0; left--)
        {
            var click = Clicks.Dequeue();
            Clicks.Enqueue(click with { Place = click.Place + place - _mouse });
        }
        PutAt(place);
    }

    /// <summary>Movement without a new place, as of a captured pointer.</summary>
    public static void Move(Vector2 way) => _moved += way;

    /// <summary>Everything that is held goes up: the window has lost the focus.</summary>
    public static void ReleaseAll()
    {
        Keys.ReleaseAll();
        Clicks.Clear();
        MouseButtons.ReleaseAll();
        foreach (var pad in Pads) pad.ReleaseAll();
    }

    static void NextFrame()
    {
        Keys.NextFrame();
        var place = TakeClicks() ?? _mouse;
        MouseButtons.NextFrame();
        var way = Pointer.Look == PointerLook.Captured ? default : place - _from;
        (Mouse, MouseMovement, Wheel) = (place, _moved + way, _wheel);
        _from = place;
        (_moved, _wheel) = (default, default);
        Typed = Typing.ToString();
        Typing.Clear();
        NextPads();
        NextTouches();
    }

    /// <summary>Takes the changes of buttons that fit into one frame, and returns where they happened.</summary>
    static Vector2? TakeClicks()
    {
        Vector2? place = null;
        int changed = 0;
        while (Clicks.TryPeek(out var click))
        {
            int bit = 1 << (int)click.Button;
            if (place is { } taken && click.Place != taken || click.Down && (changed & bit) != 0) break;
            Clicks.Dequeue();
            MouseButtons.Set(click.Button, click.Down);
            changed |= bit;
            place = click.Place;
        }
        return place;
    }

    [AtStart(-100)]
    static void Begin(Engine engine)
    {
        Keys.Clear();
        MouseButtons.Clear();
        Typing.Clear();
        Clicks.Clear();
        (Mouse, _mouse, _from, _moved, _wheel) = (default, default, default, default, default);
        Forget();
        NextFrame();
        engine.At(Phase.Events, NextFrame);
    }
}
