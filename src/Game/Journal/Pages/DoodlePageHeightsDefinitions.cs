namespace Ostrel.MurrelKovrel;

/// <summary>For each doodle, the share of a sub-page that may be written on while it still fits.</summary>
public sealed class DoodlePageHeightsDefinitions : Asset
{
    public const float DEFAULT_PAGE_HEIGHT_ALLOWANCE = 0.5f;
    const string ARRAYS_NOT_EQUAL_ERROR_MESSAGE = "VisualsIds and PercentagePageHeights arrays needs to be of an equal lengths.";

    [Data] VisualId[] _visualIds = [];
    [Data] float[] _percentagePageHeights = [];

    public IReadOnlyList<VisualId> VisualIds => _visualIds;

    public float GetPageHeight(VisualId visualId) =>
        Array.IndexOf(_visualIds, visualId) is >= 0 and var place ? _percentagePageHeights[place] : DEFAULT_PAGE_HEIGHT_ALLOWANCE;

    protected override void Check(Report report)
    {
        if (_visualIds.Length != _percentagePageHeights.Length)
            report.Fault(ARRAYS_NOT_EQUAL_ERROR_MESSAGE, nameof(_percentagePageHeights));
    }
}
