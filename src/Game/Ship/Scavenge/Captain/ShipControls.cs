using Ostrel.MurrelKovrel.Menu;

namespace Ostrel.Tolvane.Scavenge;

/// <summary>Aboard, keyboard, mouse and pad all steer at once, whatever the control mode, with maps of the ship's own.</summary>
public sealed class ShipControls : Component
{
    internal static readonly EMapCategory[] OfShip = [EMapCategory.MOVEMENT, EMapCategory.SHIP];

    protected override void Enable()
    {
        ControlModes.PutMapsAside(true);
        foreach (var category in OfShip) ControlModes.SwitchOnForLanguage(category);
    }

    protected override void Disable()
    {
        foreach (var category in OfShip) ControlModes.Switch(category, false);
        ControlModes.PutMapsAside(false);
    }
}
