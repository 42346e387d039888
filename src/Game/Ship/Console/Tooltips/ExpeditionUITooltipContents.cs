namespace Ostrel.Tolvane;

/// <summary>A tooltip about a place on the map, which also says when somebody who leaves tonight would be home.</summary>
public sealed class PlaceTooltipContent : TooltipContent
{
    [Data] MapPointController _pin;

    /// <summary>{0} is the number of nights.</summary>
    [Data] LocalizedText _homeTerm;

    /// <summary>The event that waits while somebody is out, and what is said when it might have to.</summary>
    [Data] SurvivalEvent _waiting;
    [Data] LocalizedText _waitsTerm;

    /// <summary>The night of leaving comes before the days away.</summary>
    public string Text
    {
        get
        {
            var (place, trip) = (_pin.Destination!, _pin.Destination!.Event!);
            int least = trip.MinimumDaysAway + 1, most = trip.MaximumDaysAway + 1;
            string nights = least == most ? Texts.Number(most) : $"{least}–{most}";
            string text = string.Join(Environment.NewLine, $"<b>{place.Name.Text}</b>", place.Description.Text, _homeTerm.Format(nights));
            return WaitsFor(most) ? text + Environment.NewLine + _waitsTerm.Text : text;
        }
    }

    bool WaitsFor(int nights)
    {
        var schedule = SchedulerManager.Instance!.Scheduler;
        int today = schedule.CurrentDay;
        return schedule.Days.Any(day => day.SurvivalEvent == _waiting && day.Day > today && day.Day < today + nights);
    }

    public override bool IsValid() => _pin.Destination != null && _pin.Destination.Event != null;
}

/// <summary>What the expedition window's accept button says on each of its pages.</summary>
public sealed class ExpeditionButtonUITooltipContent : TooltipContent
{
    [Data] RepairedExpeditionPanelController _repairedExpeditionPanel;
    [Data] LocalizedText _destinationInactiveConfirmButtonTerm, _characterInactiveConfirmButtonTerm, _sendExpeditionConfirmButtonTerm;
    [Data] LocalizedText _lockedInactiveConfirmButtonTerm, _activeConfirmButtonTerm;
    [Data] TooltipTerm? _additionalTooltipContent;

    public RepairedExpeditionPanelController ExpeditionPanel => _repairedExpeditionPanel;
    public LocalizedText ChooseDestiantion => _destinationInactiveConfirmButtonTerm;
    public LocalizedText ChooseCharacter => _characterInactiveConfirmButtonTerm;
    public LocalizedText SendExpedition => _sendExpeditionConfirmButtonTerm;
    public LocalizedText Locked => _lockedInactiveConfirmButtonTerm;
    public LocalizedText ActiveConfirmButton => _activeConfirmButtonTerm;
    public TooltipTerm? ExpeditionButtonUITooltipTerm => _additionalTooltipContent;

    public override bool IsValid() =>
        !ChooseDestiantion.IsEmpty && !ChooseCharacter.IsEmpty && !ActiveConfirmButton.IsEmpty && !Locked.IsEmpty;
}

/// <summary>A tooltip about the member on a passport picture.</summary>
public sealed class ExpeditionCharacterUITooltipContent : TooltipContent
{
    /// <summary>Why somebody with this status stays aboard.</summary>
    public sealed class StatusTermPair
    {
        [Data(Required = true)] CharacterStatus _status = null!;
        [Data] LocalizedText _term;

        public CharacterStatus Status => _status;
        public LocalizedText Term => _term;
    }

    [Data] ExpeditionCharacterSlotController? _characterSlot;
    [Data] LocalizedText _regularTooltipContent, _deadTerm;

    /// <summary>Of several that fit, the last one is told.</summary>
    [Data] List<StatusTermPair> _termPairs = [];

    public ExpeditionCharacterSlotController? CharacterSlot => _characterSlot;
    public LocalizedText RegularTooltipTerm => _regularTooltipContent;
    public LocalizedText DeadTooltipTerm => _deadTerm;
    public List<StatusTermPair> TermPairs => _termPairs;

    public override bool IsValid() => _characterSlot != null;
}

/// <summary>A tooltip about what is in a pocket.</summary>
public sealed class ExpeditionItemUITooltipContent : TooltipContent
{
    [Data] ItemSlotController? _itemSlot;
    [Data] ItemList? _itemList;
    [Data] LocalizedText _noItemName;

    /// <summary>Every fill writes the item's description into it.</summary>
    [Data] TooltipTerm? _additionalTooltipContent;

    public ItemSlotController? ItemSlot => _itemSlot;
    public ItemList? ItemList => _itemList;
    public LocalizedText NoItem => _noItemName;
    public TooltipTerm? ExpeditionItemUITooltipTerm => _additionalTooltipContent;

    public override bool IsValid() => _itemSlot != null && _itemList != null && !_noItemName.IsEmpty;
}
