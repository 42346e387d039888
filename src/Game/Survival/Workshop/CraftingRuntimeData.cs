namespace Ostrel.Tolvane;

/// <summary>How the workshop is doing in this run: what is planned, what is under way, and whether its cost is reserved.</summary>
public class CraftingRuntimeData
{
    bool _isActive;
    bool _isRepaired;
    bool _isPlanned;
    bool _isOngoing;
    bool _shouldReactivate;
    bool _isFocusedByDesign;
    OngoingCraftingActionData _plannedCraftingActionData = new();
    OngoingCraftingActionData _ongoingCraftingActionData = new();
    int _craftingLevel = 1;
    int _craftingTotalTime;
    int _craftingCurrentTime;
    bool _lockedCraftingResources;
    LocalizedText _blockedPanelTitleTerm;
    LocalizedText _blockedPanelDescriptionTerm;

    public bool IsActive { get => _isActive; set => _isActive = value; }
    public bool IsRepaired { get => _isRepaired; set => _isRepaired = value; }

    /// <summary>Something begins at the end of this day.</summary>
    public bool IsPlanned { get => _isPlanned; set => _isPlanned = value; }
    public bool IsOngoing { get => _isOngoing; set => _isOngoing = value; }
    public bool ShouldReactivate { get => _shouldReactivate; set => _shouldReactivate = value; }
    public bool IsFocusedByDesign { get => _isFocusedByDesign; set => _isFocusedByDesign = value; }
    public OngoingCraftingActionData PlannedCraftingActionData
    {
        get => _plannedCraftingActionData;
        set => _plannedCraftingActionData = value;
    }
    public OngoingCraftingActionData OngoingCraftingActionData
    {
        get => _ongoingCraftingActionData;
        set => _ongoingCraftingActionData = value;
    }
    public int CraftingLevel { get => _craftingLevel; set => _craftingLevel = value; }

    /// <summary>In days, like the time already spent.</summary>
    public int CraftingTotalTime { get => _craftingTotalTime; set => _craftingTotalTime = value; }
    public int CraftingCurrentTime { get => _craftingCurrentTime; set => _craftingCurrentTime = value; }

    /// <summary>Shown while the workshop cannot be used.</summary>
    public LocalizedText BlockedPanelTitleTerm { get => _blockedPanelTitleTerm; set => _blockedPanelTitleTerm = value; }
    public LocalizedText BlockedPanelDescriptionTerm { get => _blockedPanelDescriptionTerm; set => _blockedPanelDescriptionTerm = value; }

    /// <summary>Cost and duration of the planned action; for taking apart, what it gives.</summary>
    public CraftingOperation? GetCurrentCraftingOperation() => _plannedCraftingActionData.Operation;

    /// <summary>Work on this system is planned or under way.</summary>
    public bool Concerns(ShipSystem system) =>
        _isOngoing && _ongoingCraftingActionData.System == system || _isPlanned && _plannedCraftingActionData.System == system;

    /// <summary>The planned action begins this evening. The item that it works on is reserved from now on.</summary>
    public void Confirm()
    {
        if (!_isPlanned && ItemToReserve is var item && item != null) item.Lock();
        _isPlanned = true;
    }

    /// <summary>The plan keeps only its kind of work. Its cost is free again, and so is its item if it had been confirmed.</summary>
    public void DropSubject()
    {
        UnlockCraftingResources();
        if (_isPlanned && ItemToReserve is var item && item != null) item.Unlock();
        (_plannedCraftingActionData.Item, _plannedCraftingActionData.System, _isPlanned) = (null, null, false);
    }

    /// <summary>Reserves what the planned action costs, once.</summary>
    public void LockCraftingResources()
    {
        if (_lockedCraftingResources) return;
        _lockedCraftingResources = true;
        foreach (var cost in PlannedCost()) Store.Lock(cost);
    }

    public void UnlockCraftingResources()
    {
        if (!_lockedCraftingResources) return;
        _lockedCraftingResources = false;
        foreach (var cost in PlannedCost()) Store.Unlock(cost);
    }

    IItem? ItemToReserve => _plannedCraftingActionData.PlannedCraftingAction is EPlannedCraftingAction.NONE or EPlannedCraftingAction.CRAFT
        ? null
        : _plannedCraftingActionData.Item;

    static PlayerResources Store => ItemManager.Instance!.GetPlayerResources();

    List<GameResource> PlannedCost()
    {
        var kind = _plannedCraftingActionData.PlannedCraftingAction;
        if (!Enum.IsDefined(kind))
            throw new ArgumentOutOfRangeException(nameof(PlannedCraftingActionData), kind, "The workshop knows no such action.");
        if (kind is EPlannedCraftingAction.NONE or EPlannedCraftingAction.RECYCLE) return [];
        return GetCurrentCraftingOperation()?.Resources
            ?? throw new InvalidOperationException($"The planned {kind} names nothing that has a cost.");
    }
}
