namespace Ostrel.Sharing;

/// <summary>Keeps a button as large as its caption, and a margin.</summary>
public sealed class RateButtonSizeFitter : Component
{
    [Data] Box? _childTextRect;
    [Data] Vector2 _additionalSize;

    protected override void Frame()
    {
        var box = Object.Get<Box>();
        if (box != null && _childTextRect != null) box.Size = _childTextRect.Size + _additionalSize;
    }
}
