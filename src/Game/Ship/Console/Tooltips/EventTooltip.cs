/*
 * Builds the tooltip for the screen with the daily question. The content holds the survival data
 * and one term for each state, and the handler turns the data into a coloured status line below
 * the screen's name. Green is kept for a resolved event.
 */
namespace Ostrel.Tolvane;

/// <summary>A tooltip about the screen with the day's question.</summary>
public sealed class EventTooltipContent : TooltipContent
{
    [Data] SurvivalData? _data;
    [Data] LocalizedText _eventName, _decisionMade, _decisionAwaits, _statusName, _openStarlog;
    [Data] TooltipTerm? _additionalTooltipTerm;

    public SurvivalData? Data => _data;
    public LocalizedText EventName => _eventName;
    public LocalizedText DecisionMade => _decisionMade;
    public LocalizedText DecisionAwaits => _decisionAwaits;
    public LocalizedText StatusName => _statusName;
    public LocalizedText OpenStarlog => _openStarlog;
    public TooltipTerm? EventTooltipTerm => _additionalTooltipTerm;

    public override bool IsValid() => _data != null && !_eventName.IsEmpty;
}

/// <summary>Says whether the question is answered, or that the log comes first.</summary>
public sealed class EventTooltipContentHandler : ConsoleTooltipContentHandler
{
    public override bool Fills(TooltipContent content) => content is EventTooltipContent;

    public override void HandleContent(TooltipContent content)
    {
        if (content is not EventTooltipContent screen) return;
        // The order matters: as long as the starlog has not been opened, its hint wins, even if
        // the event is already resolved. The decision is looked at only after that.
        var (colour, state) = !screen.Data!.StarlogOpenedOnFirstDay ? (Red, screen.OpenStarlog)
            : screen.Data.DailyEventResolved ? (Green, screen.DecisionMade)
            : (Red, screen.DecisionAwaits);
        Write(_text, screen.EventName.Text + StateLine(screen.StatusName, colour, state), screen.EventTooltipTerm);
    }
}
