namespace Murrel;

/// <summary>Mouse and keyboard of a test. What it does is seen by the next frame, as from the window.</summary>
public sealed class Hands
{
    /// <summary>Pixels of the picture, origin lower left.</summary>
    public void MoveTo(Vector2 place) => RawInput.MoveTo(place);

    public void MoveTo(float x, float y) => MoveTo(new(x, y));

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
}
