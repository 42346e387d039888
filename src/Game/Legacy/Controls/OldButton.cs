namespace Ostrel.Legacy;

/// <summary>The caption of the button beside it, which may take another colour under the pointer.</summary>
public sealed class OldButton : OldText, IPointerEnter, IPointerExit
{
    Color? _textColor, _hoverTextColor;
    bool _hovered;

    public override Color TextColor
    {
        get => _textColor ??= Label.Color;
        set => Paint(value, _hoverTextColor, _hovered);
    }

    /// <summary>The text colour unless set.</summary>
    public Color HoverTextColor { get => _hoverTextColor ?? TextColor; set => Paint(TextColor, value, _hovered); }

    public override void Localize()
    {
        base.Localize();
        if (WrapsByDelimiter) Text = Wrapped(Text, FontSize);
    }

    public void OnPointerEnter(PointerEvent e) => Paint(TextColor, _hoverTextColor, true);

    public void OnPointerExit(PointerEvent e) => Paint(TextColor, _hoverTextColor, false);

    void Paint(Color text, Color? hover, bool hovered)
    {
        (_textColor, _hoverTextColor, _hovered) = (text, hover, hovered);
        Label.Color = hovered ? HoverTextColor : text;
    }
}
