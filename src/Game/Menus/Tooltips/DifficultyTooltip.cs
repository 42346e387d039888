namespace Ostrel.MurrelKovrel.Menu;

/// <summary>
/// What a difficulty means, one text for each row of the panel. Where it decides on the times in the house, the first two rows tell those.
/// </summary>
public sealed class DifficultyTooltipContent : TooltipContent
{
    [Data] LocalizedText[]? _difficultyLevelTexts;
    [Data] DifficultyLevel? _level;

    /// <summary>A number of seconds, and none at all.</summary>
    [Data] LocalizedText _seconds, _noSeconds;

    public IReadOnlyList<LocalizedText> DifficultyLevelTexts => _difficultyLevelTexts ?? [];

    public IReadOnlyList<string> Rows =>
        [.. _level == null ? [] : TimesOf(_level), .. DifficultyLevelTexts.Select(text => text.Text)];

    public override bool IsValid() => _difficultyLevelTexts is not null;

    string[] TimesOf(DifficultyLevel level)
    {
        var times = level.Times;
        return [Told(times.PrepareTime), Told(times.ScavengeTime)];
    }

    string Told(int seconds) => seconds == 0 ? _noSeconds.Text : _seconds.Format(seconds);
}

/// <summary>Fills two columns: its own headers, and the content's texts when there are as many.</summary>
public sealed class DifficultyTooltipContentHandler : ColoredTooltipContentHandler
{
    const string DIFFICULTY_TOOLTIP_HEADER_FORMAT = "<uppercase><color=#{0}>{1}:</uppercase></color>";
    const string DIFFICULTY_TOOLTIP_PARAM_FORMAT = "<color=#{0}>{1}</color>";

    [Data] Color _tooltipHeaderColor = Color.White, _tooltipParamColor = Color.White;
    [Data] Label[] _headersTextFields = [], _paramTextsFields = [];
    [Data] LocalizedText[] _difficultyHeaders = [];

    public override bool Fills(TooltipContent content) => content is DifficultyTooltipContent;

    public override void HandleContent(TooltipContent content)
    {
        if (content is not DifficultyTooltipContent level || level.Rows.Count != _difficultyHeaders.Length) return;
        AppendTexts(_headersTextFields, [.. _difficultyHeaders.Select(text => text.Text)], DIFFICULTY_TOOLTIP_HEADER_FORMAT,
            Hex(_tooltipHeaderColor));
        AppendTexts(_paramTextsFields, level.Rows, DIFFICULTY_TOOLTIP_PARAM_FORMAT, Hex(_tooltipParamColor));
    }

    public static void AppendTexts(Label[] textFields, IReadOnlyList<string> stringsToAppend, string format, string hexColor)
    {
        for (int i = 0; i < textFields.Length; i++) textFields[i].Text = string.Format(null, format, hexColor, stringsToAppend[i]);
    }

    protected override void Check(Report report)
    {
        if (Math.Max(_headersTextFields.Length, _paramTextsFields.Length) > _difficultyHeaders.Length)
            report.Fault("There are more rows than headers.", nameof(_difficultyHeaders));
    }
}
