namespace Ostrel.Tolvane;

/// <summary>The statistics shown at the end of a mission: three sections of three lines.</summary>
public class EndGameStatSet : OstrelDataAsset
{
    public static readonly int STAT_COUNT = 9;
    public static readonly int SECTION_COUNT = 3;

    [Data] EndGameStat?[] _endGameStats = new EndGameStat?[STAT_COUNT];
    [Data] LocalizedText[] _sectionNames = new LocalizedText[SECTION_COUNT];
    [Data] LocalizedText _title;
    [Data] EndGameStat? _headline;

    public EndGameStat?[] EndGameStats => _endGameStats;
    public LocalizedText[] SectionNames => _sectionNames;

    /// <summary>Of the whole form, if it has one of its own.</summary>
    public LocalizedText Title => _title;

    /// <summary>The large figure at the top. Without one that is the number of days.</summary>
    public EndGameStat? Headline => _headline;
}
