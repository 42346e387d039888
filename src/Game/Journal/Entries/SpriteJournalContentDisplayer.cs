/*
 * Shows a picture content at the height of its own cell and aligns it in the row.
 */
namespace Ostrel.MurrelKovrel;

/// <summary>A picture, at the left, in the middle or at the right.</summary>
public sealed class SpriteJournalContentDisplayer : JournalContentDisplayer
{
    [Data] Image _image;
    [Data] Row _layoutGroup;

    public override int LinesAmount => 0;

    public override void SetContentData(JournalContent content)
    {
        if (content is not SpriteJournalContent picture) return;
        var sprite = picture.Sprite;
        (_image.Sprite, _image.SwitchedOn) = (sprite, sprite != null);
        // The width follows from the cell's minimum height and the sprite's proportions: at a
        // height of 100, a sprite of 300 by 200 gets 100 * 300 / 200 = 150.
        if (sprite != null) _image.Object.Get<Cell>()!.PreferredWidth = LayoutElement.MinHeight * sprite.Size.X / sprite.Size.Y;
        _layoutGroup.Align = picture.Align switch
        {
            ESpriteAlign.LEFT => Align.UpperLeft,
            ESpriteAlign.CENTER => Align.UpperCenter,
            ESpriteAlign.RIGHT => Align.UpperRight,
            _ => _layoutGroup.Align,
        };
    }
}
