namespace Ostrel.Tolvane;

/// <summary>A gauge: a picture that fills up in front of its own pale copy.</summary>
public sealed class ValueIconController : Component
{
    [Data] Image _backgroundImage, _valueImage;
    [Data] Label? _caption;

    public void SetSprite(Sprite? sprite) => _backgroundImage.Sprite = _valueImage.Sprite = sprite;

    public void SetCaption(string text)
    {
        if (_caption != null) _caption.Text = text;
    }

    /// <summary>From 0, empty, to 1.</summary>
    public void SetValue(float value) => _valueImage.Fill = value;
}
