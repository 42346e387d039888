namespace Ostrel.MurrelKovrel;

/// <summary>
/// The mark over the portrait of whoever a page cannot offer: a red cross for the dead and the lost, a calm stroke for all others. The page
/// decides who has one.
/// </summary>
public sealed class AbsenceMark : Component
{
    [Data] Image _image;
    [Data] Sprite _lost, _absent;

    public void Choose(bool isLost) => _image.Sprite = isLost ? _lost : _absent;
}
