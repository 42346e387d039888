/*
 * Looks up the text measures for the language in use and keeps the answer until the language's
 * name changes, so repeated calls skip the search. Enabling the asset forgets the remembered
 * language, and the check reports records whose line measures disagree.
 */
namespace Ostrel.Tolvane;

/// <summary>The line heights and text sizes of the journal and of tooltips, for each language.</summary>
public sealed class LinesDescription : OstrelDataAsset
{
    public struct LineDescription
    {
        public int LineHeight, FirstLineHeight;
        public float LineSpacing, TooltipLayoutSpacing, AchievementTooltipLayoutSpacing, TextMargin;
        public string? Language;
        public float ActionPageTextSize, ReportPageTextSize;
    }

    [Data] LineDescription[] _linesDescriptions = [];
    [Data] LineDescription _fallbackLineDescription;

    string? _currentLanguage;
    LineDescription _currentLineDescription;

    /// <summary>The last record that names the current language, else the fallback.</summary>
    public LineDescription GetLinesDescriptionForCurrentLanguage()
    {
        if (_currentLanguage == Texts.Language.Name) return _currentLineDescription;
        _currentLanguage = Texts.Language.Name;
        return _currentLineDescription = _linesDescriptions.LastOrDefault(one => one.Language == _currentLanguage,
            _fallbackLineDescription);
    }

    /// <summary>
    /// Makes the next call search again, so records changed since the last lookup are not hidden by
    /// the copied struct.
    /// </summary>
    protected override void Enable() => _currentLanguage = null;

    protected override void Check(Report report)
    {
        // The fallback is checked like any other record. All three measures must be exactly equal:
        // 30, 30 and 30.5 give a fault.
        foreach (var lines in _linesDescriptions.Append(_fallbackLineDescription))
            if (lines.LineHeight != lines.FirstLineHeight || lines.LineHeight != lines.LineSpacing)
                report.Fault($"FirstLineHeight, LineHeight and LineSpacing of {lines.Language ?? "the fallback"} differ, so its writing "
                    + "would leave the rules of the page.");
    }
}
