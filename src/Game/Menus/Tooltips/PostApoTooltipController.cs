namespace Ostrel.MurrelKovrel.Menu;

/// <summary>A tooltip's ticket is scorched while a run is saved.</summary>
public sealed class PostApoTooltipController : Component
{
    [Data] Sprite _normalSprite, _postApoSprite;
    [Data] Image _tooltipBackgroundImage;
    [Data] GlobalBoolVariable _isContinueAvailableVariable;

    protected override void Enable() => _tooltipBackgroundImage.Sprite = _isContinueAvailableVariable.Value
        ? _postApoSprite
        : _normalSprite;
}
