/*
 * Describes the airlock and, if the handler is set to show it, the suit as well. The content pairs
 * the expedition and suit data with one name per level, and the handler picks the names by the
 * current levels. StateOf works out why nobody can leave. That reason follows the airlock's name
 * in the plain layout, but goes to a separate label when the suit's lines take up the main text.
 */
namespace Ostrel.Tolvane;

/// <summary>A tooltip about the airlock and the suit.</summary>
public sealed class ExpeditionTooltipContent : TooltipContent
{
    [Data] ExpeditionData _expeditionData;

    /// <summary>One for each level, from the first on.</summary>
    [Data] List<LocalizedText> _expeditionNamesWithLevel = [], _suitLevelName = [];
    [Data] LocalizedText _statusName, _unavailableStatus, _damagedStatus, _busyStatus, _mendingTerm;
    [Data] TooltipTerm? _additionalTooltipContent, _additionalSuitTooltipTerm;
    [Data] SuitData _suitData;

    public ExpeditionData Data => _expeditionData;
    public List<LocalizedText> ExpeditionNamesWithLevel => _expeditionNamesWithLevel;
    public LocalizedText Status => _statusName;
    public LocalizedText Unavailable => _unavailableStatus;
    public LocalizedText Damaged => _damagedStatus;
    public LocalizedText Mending => _mendingTerm;
    public LocalizedText Busy => _busyStatus;
    public TooltipTerm? ExpeditionTooltipTerm => _additionalTooltipContent;
    public SuitData SuitData => _suitData;
    public TooltipTerm? SuitTooltipTerm => _additionalSuitTooltipTerm;
    public List<LocalizedText> SuitLevelName => _suitLevelName;

    /// <summary>
    /// Empty lists pass here, because there is no empty name in them. Their length is compared in
    /// Check.
    /// </summary>
    public override bool IsValid() =>
        !_expeditionNamesWithLevel.Exists(name => name.IsEmpty) && !_suitLevelName.Exists(name => name.IsEmpty);

    /// <summary>
    /// Names are picked by level, so each list needs exactly as many entries as its data has
    /// levels: a highest level of 3 needs three names. Data that is not set skips its comparison.
    /// </summary>
    protected override void Check(Report report)
    {
        if (_expeditionData != null && _expeditionNamesWithLevel.Count != _expeditionData.MaxLevel())
            report.Fault("Inappropriate number of set term names for expedition. " + Object.ObjectName, nameof(_expeditionNamesWithLevel));
        if (_suitData != null && _suitLevelName.Count != _suitData.MaxLevel())
            report.Fault("Inappropriate number of set term names for suit. " + Object.ObjectName, nameof(_suitLevelName));
    }
}

/// <summary>Names the airlock, and says why nobody can go out. With the suit's lines, that reason has a label of its own.</summary>
public sealed class ExpeditionTooltipContentHandler : ConsoleTooltipContentHandler
{
    [Data] Label? _statusText;
    [Data] bool _displaySuitInfo;

    public override bool Fills(TooltipContent content) => content is ExpeditionTooltipContent;

    public override void HandleContent(TooltipContent content)
    {
        if (content is not ExpeditionTooltipContent airlock) return;
        string name = NameOfLevel(airlock.ExpeditionNamesWithLevel, airlock.Data.SystemLevel), state = StateOf(airlock);
        if (_displaySuitInfo)
        {
            // A missing remark leaves its line empty instead of dropping it, so the suit's name
            // keeps its place below.
            string remark = airlock.ExpeditionTooltipTerm == null ? "" : airlock.ExpeditionTooltipTerm.Term.Text;
            Write(_text, name + NL + remark + NL + NameOfLevel(airlock.SuitLevelName, airlock.SuitData.SuitLevel), airlock.SuitTooltipTerm);
        }
        else Write(_text, name + state);
        // Written in both layouts, so that a reason from an earlier fill does not stay on the
        // label.
        Write(_statusText, _displaySuitInfo ? state : "");
    }

    /// <summary>
    /// The first reason that applies wins: damage, then no planet deck, then a trip that is
    /// inactive or already under way. An inactive trip therefore also reads as busy. An empty text
    /// means that nothing stands in the way.
    /// </summary>
    static string StateOf(ExpeditionTooltipContent airlock)
    {
        var trip = airlock.Data.RuntimeData;
        return !trip.IsRepaired ? DamagedLines(airlock.Status, airlock.Damaged, airlock.Mending)
            : trip.CurrentPlanetDeck == null ? StateLine(airlock.Status, Yellow, airlock.Unavailable)
            : !trip.IsActive || trip.IsOngoing ? StateLine(airlock.Status, Yellow, airlock.Busy)
            : "";
    }
}
