namespace Ostrel.Tolvane;

/// <summary>A picture at the left, in the middle or at the right of its column.</summary>
public sealed class SpriteContent : EventContent
{
    [Data] Row _horizontalLayoutGroup;
    [Data] Image _image;

    public void SetSprite(Sprite? sprite, ESpriteAlign align)
    {
        _image.Sprite = sprite;
        _horizontalLayoutGroup.Align = align switch
        {
            ESpriteAlign.LEFT => Align.MiddleLeft,
            ESpriteAlign.CENTER => Align.MiddleCenter,
            ESpriteAlign.RIGHT => Align.MiddleRight,
            _ => throw new ArgumentOutOfRangeException(nameof(align), align, "A picture has no such place."),
        };
    }
}
