/*
 * Builds the day counter's tooltip. The content carries the survival data and the terms, and the
 * handler takes it by type and writes the name followed by a status line. That status turns from
 * red to green once the day's event is resolved.
 */
namespace Ostrel.Tolvane;

/// <summary>A tooltip about the day counter.</summary>
public sealed class EndDayTooltipContent : TooltipContent
{
    [Data] SurvivalData? _data;
    [Data] LocalizedText _endDayName, _statusName, _statusReady, _statusNotReady;
    [Data] TooltipTerm? _additionalTooltipTerm;

    public SurvivalData? Data => _data;
    public LocalizedText EndDayName => _endDayName;
    public LocalizedText StatusName => _statusName;
    public LocalizedText Ready => _statusReady;
    public LocalizedText NotReady => _statusNotReady;
    public TooltipTerm? EndDayTooltipTerm => _additionalTooltipTerm;

    /// <summary>
    /// The handler reads the data without a null check, so content has to pass this first. Empty
    /// status terms still count as valid.
    /// </summary>
    public override bool IsValid() => _data != null && !_endDayName.IsEmpty;
}

/// <summary>Says whether the day can be ended.</summary>
public sealed class EndDayTooltipContentHandler : ConsoleTooltipContentHandler
{
    public override bool Fills(TooltipContent content) => content is EndDayTooltipContent;

    public override void HandleContent(TooltipContent content)
    {
        if (content is not EndDayTooltipContent day) return;
        var (colour, state) = day.Data!.DailyEventResolved ? (Green, day.Ready) : (Red, day.NotReady);
        Write(_text, day.EndDayName.Text + StateLine(day.StatusName, colour, state), day.EndDayTooltipTerm);
    }
}
