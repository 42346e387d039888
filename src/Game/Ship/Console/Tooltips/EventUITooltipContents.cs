namespace Ostrel.Tolvane;

/// <summary>Two texts for a button of the event window. No filler of the console reads it.</summary>
public sealed class EventButtonUITooltipContent : TooltipContent
{
    [Data] LocalizedText _eventActiveButtonTerm, _eventInactiveButtonTerm;
    [Data] TooltipTerm? _additionalTooltipContent;

    public LocalizedText EventActiveButtonTerm => _eventActiveButtonTerm;
    public LocalizedText EventInactiveButtonTerm => _eventInactiveButtonTerm;
    public TooltipTerm? EventButtonUITooltipTerm => _additionalTooltipContent;

    public override bool IsValid() => !_eventActiveButtonTerm.IsEmpty && !_eventInactiveButtonTerm.IsEmpty;
}

/// <summary>A tooltip about whatever a card stands for today.</summary>
public sealed class EventCardsUITooltipContent : TooltipContent
{
    [Data] ChoiceCardController? _choice;
    [Data] TooltipTerm? _additionalTooltipContent;

    public ChoiceCardController? Choice => _choice;
    public TooltipTerm? EventCardsUITooltipTerm => _additionalTooltipContent;

    public override bool IsValid() => _choice != null;
}
