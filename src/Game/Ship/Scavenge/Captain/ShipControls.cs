using Ostrel.MurrelKovrel.Menu;

namespace Ostrel.Tolvane.Scavenge;

/// <summary>
/// Aboard, keyboard, mouse and pad all steer at once, whatever the control mode. The maps of the house are off for as long as this
/// lives, except during a pause, whose settings show and change them.
/// </summary>
public sealed class ShipControls : Component
{
    static readonly EMapCategory[] OfShip = [EMapCategory.MOVEMENT, EMapCategory.SHIP];

    /// <summary>The maps of the house that were on; none while the house has them.</summary>
    List<(int Category, ControllerKind Kind, int Layout)>? _putAside;

    protected override void Enable() => TakeOver();

    protected override void Frame()
    {
        if (PauseMenuControl.IsGamePaused) GiveBack();
        else TakeOver();
    }

    protected override void Disable()
    {
        GiveBack();
        foreach (var category in OfShip) ControlModes.Switch(category, false);
    }

    void TakeOver()
    {
        if (_putAside is not null || !Input.Ready) return;
        _putAside = [.. HouseMaps().Where(map => map.On).Select(KeyOf)];
        ControlModes.SwitchAllOff();
        foreach (var category in OfShip) ControlModes.SwitchOnForLanguage(category);
    }

    void GiveBack()
    {
        if (_putAside is null) return;
        foreach (var (category, _, _) in _putAside) ControlModes.Switch((EMapCategory)category, true);
        foreach (var map in HouseMaps()) map.On = _putAside.Contains(KeyOf(map));
        _putAside = null;
    }

    static IEnumerable<ControllerMap> HouseMaps() => ControlModes.Player.Maps.Where(map => ControlModes.IsOfAMode(map.Category));

    static (int, ControllerKind, int) KeyOf(ControllerMap map) => (map.Category, map.Controller.Kind, map.Layout);
}
