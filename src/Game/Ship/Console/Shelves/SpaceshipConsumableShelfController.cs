/*
 * Turns an amount of supply into whole units, an opened one and a crate, and switches the scene
 * objects to match. Wake must come before the first refresh, because it puts all units into the
 * disabled list. From then on MoveOne carries a unit between the two lists and sets its Active
 * along with it, so list and scene agree. A refresh moves only as many units as the count has
 * changed by, and the rest stay where they were. The pantry doors follow last, as they are read
 * from the units' Active.
 */
namespace Ostrel.Tolvane;

/// <summary>
/// Shows a supply unit by unit: one object for each whole one, an opened one for the rest, and a crate when the shelf is too small.
/// Which units come and go is chance; they change only in the evening.
/// </summary>
public sealed class SpaceshipConsumableShelfController : Component
{
    const int SHELF_ONE_INDEX = 0, SHELF_THREE_INDEX = 2, UnitsInCompartment = 3;
    const float Tolerance = 0.001f;

    [Data] EndOfDayListenerList _endOfDayListenerList;
    [Data] ConsumableRemedium _consumable;
    [Data] SpaceshipLeftShelfController? _leftShelfController;

    /// <summary>The first three stand in compartment 2, the next in 1, then in 0.</summary>
    [Data] List<SceneObject> _consumablesRepresentations = [];
    [Data] SceneObject? _overflowConsumableRepresentation, _openConsumableRepresentation;
    [Data] int _overflowConsumableWorth;
    readonly List<SceneObject> _enabledConsumables = [], _disabledConsumables = [];

    public void OnEndOfDay() => RefreshConsumablesRepresentations();

    public void DisableAllRepresentations()
    {
        _consumablesRepresentations.ForEach(unit => unit.Active = false);
        _enabledConsumables.Clear();
        _disabledConsumables.Clear();
        _disabledConsumables.AddRange(_consumablesRepresentations);
    }

    public void RefreshConsumablesRepresentations()
    {
        float amount = _consumable.RuntimeData.Amount;
        // The cast cuts off the fraction: 4.25 gives four whole units and an opened one. 4.0005
        // gives four and no opened one, as the tolerance swallows rounding noise.
        RefreshOpenConsumableRepresentation(amount - (int)amount > Tolerance);
        RefreshConsumablesRepresentations((int)amount);
    }

    public void RefreshConsumablesRepresentations(int amount)
    {
        bool overflows = amount > _consumablesRepresentations.Count;
        SetVisibilityOfOverflowConsumableRepresentation(overflows);
        // The crate stands for its worth, and the shelf shows what remains. With nine units and a
        // crate worth 5, an amount of 11 leaves 6 on the shelf.
        if (overflows) amount -= _overflowConsumableWorth;
        // A list cannot have fewer than 0 entries, so with a negative amount the first loop below
        // would never end.
        if (amount < 0) return;
        while (_enabledConsumables.Count > amount) DisableRandomConsumable();
        while (_enabledConsumables.Count < amount && _disabledConsumables.Count > 0) EnableRandomConsumable();
        SetOpenShelves();
    }

    /// <summary>The door of an empty compartment is shut.</summary>
    public void SetOpenShelves()
    {
        if (_leftShelfController == null) return;
        for (int shelf = SHELF_ONE_INDEX; shelf <= SHELF_THREE_INDEX; shelf++)
        {
            // Compartment 2 skips 0 units, 1 skips 3 and 0 skips 6. Where the list is too short
            // nothing is taken, and that door is shut.
            var units = _consumablesRepresentations.Skip((SHELF_THREE_INDEX - shelf) * UnitsInCompartment).Take(UnitsInCompartment);
            _leftShelfController.SetShelf(shelf, closed: !units.Any(unit => unit.Active));
        }
    }

    public void RefreshOpenConsumableRepresentation(bool visible) => _openConsumableRepresentation.SetActiveIfPresent(visible);
    public void SetVisibilityOfOverflowConsumableRepresentation(bool visible) =>
        _overflowConsumableRepresentation.SetActiveIfPresent(visible);

    public void DisableRandomConsumable() => MoveOne(_enabledConsumables, _disabledConsumables);
    public void EnableRandomConsumable() => MoveOne(_disabledConsumables, _enabledConsumables);

    protected override void Wake()
    {
        _endOfDayListenerList.RegisterOnEndOfDay(OnEndOfDay, EndOfDayListenerList.VISUALS_LAYER, EndOfDayOrders.Visuals.Shelves, this,
            true);
        DisableAllRepresentations();
    }

    protected override void Start() => RefreshConsumablesRepresentations();
    protected override void TearDown() => _endOfDayListenerList.UnregisterOnEndOfDay(OnEndOfDay, EndOfDayListenerList.VISUALS_LAYER);

    void MoveOne(List<SceneObject> from, List<SceneObject> to)
    {
        // Does nothing on an empty list, so the loops above must check for themselves that there
        // is something left to move.
        if (from.Count == 0) return;
        var unit = from[Dice.Looks.Int(0, from.Count)];
        from.Remove(unit);
        to.Add(unit);
        unit.Active = to == _enabledConsumables;
    }
}
