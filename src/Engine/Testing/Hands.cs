namespace Murrel;

/// <summary>Mouse and keyboard of a test. What it does is seen by the next frame, as from the window.</summary>
public sealed partial class Hands
{
    readonly TestGame _game;

    internal Hands(TestGame game) => _game = game;

    /// <summary>Pixels of the picture, origin lower left.</summary>
    public void MoveTo(Vector2 place) => RawInput.MoveTo(place);

    public void MoveTo(float x, float y) => MoveTo(new Vector2(x, y));

    /// <summary>Moves the mouse by so many pixels, as while the pointer is captured.</summary>
    public void Move(Vector2 way) => RawInput.Move(way);

    /// <summary>To the middle of something in the interface.</summary>
    public void MoveTo(SceneObject o) => MoveTo(PlaceOf(o));

    public void Hold(MouseButton button = MouseButton.Left) => RawInput.Set(button, true);

    public void Release(MouseButton button = MouseButton.Left) => RawInput.Set(button, false);

    public void Hold(Key key) => RawInput.Set(key, true);

    public void Release(Key key) => RawInput.Set(key, false);

    /// <summary>Down and up within one frame.</summary>
    public void Press(Key key)
    {
        Hold(key);
        Release(key);
    }

    public void Type(string characters) => RawInput.Type(characters);

    public void Wheel(float notches) => RawInput.TurnWheel(new(0, notches));

    /// <summary>
    /// Moves there, presses and releases, as quickly as a player can: in three frames, which have passed when this returns.
    /// </summary>
    public void Click(Vector2 place, MouseButton button = MouseButton.Left)
    {
        MoveTo(place);
        _game.Tick();
        Hold(button);
        _game.Tick();
        Release(button);
        _game.Tick();
    }

    /// <summary>Clicks the middle of something in the interface.</summary>
    public void Click(SceneObject o, MouseButton button = MouseButton.Left) => Click(PlaceOf(o), button);

    /// <summary>Presses at one place and releases at another, one frame each.</summary>
    public void Drag(Vector2 from, Vector2 to)
    {
        MoveTo(from);
        _game.Tick();
        Hold();
        _game.Tick();
        MoveTo(to);
        _game.Tick();
        Release();
        _game.Tick();
    }

    static Vector2 PlaceOf(SceneObject o)
    {
        if (o.Box == null) throw new ArgumentException($"\"{o.ObjectName}\" is no part of the interface.");
        Canvas.LayoutNow();
        return o.ToWorld(new(o.Box.Area.Center, 0)).AsVector2();
    }
}
