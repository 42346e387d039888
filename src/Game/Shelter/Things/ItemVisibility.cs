namespace Ostrel.Tolvane;

/// <summary>The two objects that stand for one level of an item.</summary>
public class SurvivalItemSceneReference
{
    public SceneObject? Normal;
    public SceneObject? Damaged;

    public void SetActive(bool active, bool damaged)
    {
        if (Normal != null) Normal.Active = active && !damaged;
        if (Damaged != null) Damaged.Active = active && damaged;
    }
}

/// <summary>An item in the room: there while the family has it, in the form of its level, whole or damaged.</summary>
public class ItemVisibility : Component
{
    [Data] EndOfDayListenerList _endOfDay;
    [Data] IItem _item;

    /// <summary>One for each level, from the first on.</summary>
    [Data] SurvivalItemSceneReference?[] _itemContainers = [];

    public IItem Item => _item;
    public IReadOnlyList<SurvivalItemSceneReference?> ItemContainers => _itemContainers;

    protected virtual bool LooksDamaged => _item is Item && _item.IsDamaged();

    public void RefreshVisibility() => RefreshDisplay();

    public virtual void RefreshDisplay() => SetItemActive(_item.BaseRuntimeData.IsAvailable);

    public void SetItemActive(bool active)
    {
        for (int level = 1; level <= _itemContainers.Length; level++)
            _itemContainers[level - 1]?.SetActive(active && level == _item.BaseRuntimeData.Level, LooksDamaged);
    }

    protected override void Start()
    {
        _endOfDay.RegisterOnEndOfDay(RefreshVisibility, EndOfDayListenerList.VISUALS_LAYER, EndOfDayOrders.Visuals.Things, this, true);
        RefreshDisplay();
    }

    protected override void TearDown() => _endOfDay.UnregisterOnEndOfDay(RefreshVisibility, EndOfDayListenerList.VISUALS_LAYER);
}
