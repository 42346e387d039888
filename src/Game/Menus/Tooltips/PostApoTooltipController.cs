namespace Ostrel.MurrelKovrel.Menu;

/// <summary>A tooltip's ticket is scorched while a run is saved.</summary>
public sealed class PostApoTooltipController : Component
{
    [Data(Required = true)] Sprite _normalSprite, _postApoSprite;
    [Data(Required = true)] Image _tooltipBackgroundImage;
    [Data(Required = true)] GlobalBoolVariable _isContinueAvailableVariable;

    protected override void Enable() => _tooltipBackgroundImage.Sprite = _isContinueAvailableVariable.Value
        ? _postApoSprite
        : _normalSprite;
}
