namespace Ostrel.Tolvane;

/// <summary>Who may get what, and what it does to them when the day ends. Members go by their place in the crew.</summary>
public partial class RationingManager : OstrelComponent
{
    static RationingManager? _instance;

    [Data] CharacterList _characterList;
    [Data] RationingData _rationingData;
    [Data] RationingListenerList _rationingListenerList;
    [Data] EndOfDayListenerList _endOfDayListenerList;

    /// <summary>Looked for in the scenes when none has woken; an error when there is none.</summary>
    public static RationingManager? Instance => Find.Known(ref _instance);

    public RationingData RationingData => _rationingData;

    List<Character> Crew => _characterList.CharactersInGame;

    public bool CanItemBeRationedToCharacter(IItem item, int index)
    {
        var state = Crew[index].RuntimeData;
        return !state.HasStatusPreventingRationing() && !state.GetDisallowedRemedies().Contains(item);
    }

    public int GetEligibleCharacterCountForRation(IItem item) => Places().Count(index => CanItemBeRationedToCharacter(item, index));

    public int GetEligibleCharacterRationedCount(IItem item) =>
        Places().Count(index => CanItemBeRationedToCharacter(item, index) && IsRationed(index, item));

    public bool AreAllEligibleCharactersRationed(IItem item) =>
        Places().All(index => IsRationed(index, item) || !CanItemBeRationedToCharacter(item, index));

    /// <summary>Whether there is one more ration of it.</summary>
    public bool IsItemAvailableForRationing(IItem? item) => item switch
    {
        ConsumableRemedium supply => supply.CanLock(supply.StaticData.ConsumeRatio),
        Remedium remedy => remedy.RuntimeData.IsAvailable && remedy.IsLockable(),
        _ => false,
    };

    /// <summary>Whether everybody who may have some and has none yet can get a ration.</summary>
    public bool IsThereEnoughRations(IItem? item) => item is ConsumableRemedium supply
        && supply.CanLock(
            supply.StaticData.ConsumeRatio * (GetEligibleCharacterCountForRation(supply) - GetEligibleCharacterRationedCount(supply)));

    /// <summary>Whether something that ails the member calls for this remedy.</summary>
    public bool IsStatusNeededToRationItemToCharacter(IItem item, int index) =>
        Crew[index].RuntimeData.GetStatusesRequiredByRemedy().Contains(item);

    public bool IsRemediumRationedToCharacter(Character? character, Remedium? remedy) =>
        character != null && remedy != null && IsRationed(Crew.IndexOf(character), remedy);

    /// <summary>Whether the member dies this evening of what such a ration stills. Whoever leaves tonight eats on the way.</summary>
    public bool IsLastEveningFor(IItem item, int index) =>
        item is ConsumableRemedium supply && !ExpeditionManager.Instance!.LeavesTonight(Crew[index]) && supply.GetInfluencesForCurrentLevel().Influences.Exists(influence =>
            influence.Value > 0 && Crew[index].RuntimeData.GetNeedById(influence.Need.Id) is { IsLastEvening: true });

    /// <summary>Gives one ration or takes it back. Who asks has looked before whether it may be.</summary>
    public void CharacterRationed(int index, IItem item)
    {
        if (IsRationed(index, item))
        {
            _rationingData.UnrationItemFromCharacter(index, item.BaseStaticData.ItemId);
            if (item is ConsumableRemedium supply) supply.RuntimeData.PlannedConsumption -= supply.StaticData.ConsumeRatio;
            else item.Unlock();
        }
        else
        {
            _rationingData.RationItemForCharacter(index, item);
            if (item is ConsumableRemedium supply) supply.RuntimeData.PlannedConsumption += supply.StaticData.ConsumeRatio;
            else item.Lock();
        }
        _rationingListenerList.RationingChanged();
    }

    /// <summary>In the order of the crew, as long as there is some.</summary>
    public void RationAllCharacters(IItem item)
    {
        foreach (int index in Places())
            if (CanItemBeRationedToCharacter(item, index) && !IsRationed(index, item) && IsItemAvailableForRationing(item))
                CharacterRationed(index, item);
        _rationingListenerList.RationingChanged();
    }

    /// <summary>
    /// Who dies this evening although a ration would help and can still be given, if need be that of somebody who can wait, or what a picked
    /// card holds. Whoever keeps the book comes before everybody: the stay hangs on it.
    /// </summary>
    public IEnumerable<Character> InNeedOf(ConsumableRemedium supply) => Places()
        .Where(index => CanItemBeRationedToCharacter(supply, index) && !IsRationed(index, supply) && IsLastEveningFor(supply, index)
            && (IsLeftOver(supply) || Places().Any(other => IsRationed(other, supply)
                && (Crew[index].RuntimeData.IsCaptain || !IsLastEveningFor(supply, other)))))
        .Select(index => Crew[index]);

    /// <summary>For everybody who would die this evening without it, as long as there is some. Tells who that was.</summary>
    public List<Character> RationAtOnce(ConsumableRemedium supply)
    {
        List<Character> saved = [];
        foreach (int index in Places())
            if (CanItemBeRationedToCharacter(supply, index) && !IsRationed(index, supply) && IsLastEveningFor(supply, index)
                && IsItemAvailableForRationing(supply))
            {
                CharacterRationed(index, supply);
                saved.Add(Crew[index]);
            }
        return saved;
    }

    public void UnrationAllCharacters(IItem item)
    {
        foreach (int index in Places())
            if (IsRationed(index, item)) CharacterRationed(index, item);
        _rationingListenerList.RationingChanged();
    }

    /// <summary>Whether there is one more ration on the shelf. A card that holds it can be put back.</summary>
    bool IsLeftOver(ConsumableRemedium supply) => supply.RuntimeData.Amount
        - _rationingData.GetPlannedConsumptionForRationingOnly(supply.BaseStaticData.ItemId) >= supply.StaticData.ConsumeRatio;

    bool IsRationed(int index, IItem item) => _rationingData.IsItemRationedForCharacter(index, item.BaseStaticData.ItemId);

    IEnumerable<int> Places() => Enumerable.Range(0, Crew.Count);

    protected override void CustomAwake()
    {
        if (_instance == null) _instance = this;
    }

    protected override void CustomStart()
    {
        _endOfDayListenerList.RegisterOnEndOfDay(OnEndOfDaySystems, EndOfDayListenerList.UPDATE_LAYER,
            CHARACTER_NEEDS_LISTENER_LIST_PRIORITY, this, false);
        _endOfDayListenerList.RegisterOnEndOfDay(OnEndOfDayEvents, EndOfDayListenerList.UPDATE_LAYER, PERSIST_EVENTS_LISTENER_LIST_PRIORITY,
            this, false);
        _endOfDayListenerList.RegisterOnEndOfDay(CheckCharactersStatuses, EndOfDayListenerList.SYSTEM_EVENTS_LAYER,
            CHARACTER_STATUS_UPDATE_LISTENER_LIST_PRIORITY, this, false);
        _endOfDayListenerList.RegisterOnEndOfDay(OnEndOfDayReset, EndOfDayListenerList.RESET_LAYER, RESET_LISTENER_LIST_PRIORITY, this,
            false);
        _rationingData.Reset();
    }

    protected override void CustomTearDown()
    {
        _endOfDayListenerList.UnregisterOnEndOfDay(OnEndOfDaySystems, EndOfDayListenerList.UPDATE_LAYER);
        _endOfDayListenerList.UnregisterOnEndOfDay(OnEndOfDayEvents, EndOfDayListenerList.UPDATE_LAYER);
        _endOfDayListenerList.UnregisterOnEndOfDay(CheckCharactersStatuses, EndOfDayListenerList.SYSTEM_EVENTS_LAYER);
        _endOfDayListenerList.UnregisterOnEndOfDay(OnEndOfDayReset, EndOfDayListenerList.RESET_LAYER);
    }

    [AtStart]
    static void Begin() => _instance = null;
}
