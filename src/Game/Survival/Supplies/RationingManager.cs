namespace Ostrel.Tolvane;

/// <summary>Who may get what, and what it does to them when the day ends.</summary>
public class RationingManager : OstrelComponent
{
    public const int CHARACTER_NEEDS_LISTENER_LIST_PRIORITY = 5;
    public const int CHARACTER_STATUS_UPDATE_LISTENER_LIST_PRIORITY = 10;
    public const int PERSIST_EVENTS_LISTENER_LIST_PRIORITY = 15;
    public const int RESET_LISTENER_LIST_PRIORITY = 5;

    static RationingManager? _instance;

    [Data] CharacterList _characterList;
    [Data] RationingData _rationingData;
    [Data] RationingListenerList _rationingListenerList;
    [Data] EndOfDayListenerList _endOfDayListenerList;

    public static RationingManager? Instance => _instance;
    public RationingData RationingData => _rationingData;

    public bool CanItemBeRationedToCharacter(IItem item, int index) => false;
    public int GetEligibleCharacterCountForRation(IItem item) => 0;
    public int GetEligibleCharacterRationedCount(IItem item) => 0;
    public bool AreAllEligibleCharactersRationed(IItem item) => true;
    public bool IsItemAvailableForRationing(IItem? item) => false;
    public bool IsThereEnoughRations(IItem? item) => false;
    public bool IsStatusNeededToRationItemToCharacter(IItem item, int index) => false;
    public bool IsRemediumRationedToCharacter(Character? character, Remedium? remedy) => false;

    /// <summary>Gives one ration or takes it back. Who asks has looked before whether it may be.</summary>
    public void CharacterRationed(int index, IItem item) { }
    public void RationAllCharacters(IItem item) { }
    public void UnrationAllCharacters(IItem item) { }

    public void OnEndOfDaySystems() { }
    public void OnEndOfDayEvents() { }
    public void CheckCharactersStatuses() { }
    public void OnEndOfDayReset() { }

    /// <summary>All rations of the day have been eaten; the plan still names them.</summary>
    protected virtual void ConsumeRation(RationingData rationingData) { }

    [AtStart]
    static void Begin() => _instance = null;
}
