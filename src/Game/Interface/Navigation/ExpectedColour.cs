namespace Ostrel.Tolvane;

/// <summary>
/// Stands beside the image that has the colour of what a screen expects to be pressed. Whoever has gone to another control by keys sees only
/// that one in colour; with the mouse in hand the colour stays, since Enter presses the expected control then.
/// </summary>
public sealed class ExpectedColour : Component
{
    /// <summary>What the image shows meanwhile. Without it the image is away.</summary>
    [Data] Sprite? _plain;

    Image _image;
    GamepadButton _button;
    Sprite? _coloured;

    protected override void Wake()
    {
        (_image, _button) = (Object.Get<Image>()!, Object.GetAbove<GamepadButton>()!);
        _coloured = _image.Sprite;
    }

    protected override void Late()
    {
        bool isPlain = HandCursor.IsPlainGamepad && GamepadButton.SelectedGamepadButton is var selected && selected != null && selected != _button;
        if (_plain != null) _image.Sprite = isPlain ? _plain : _coloured;
        else _image.SwitchedOn = !isPlain;
    }
}
