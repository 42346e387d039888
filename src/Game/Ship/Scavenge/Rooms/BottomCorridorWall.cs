namespace Ostrel.Tolvane.Scavenge;

/// <summary>A wall at the corridor's near end. It belongs to no room's slot, and can always become see-through.</summary>
public sealed class BottomCorridorWall : Wall
{
    public override bool CanBeTransparent
    {
        get => true;
        set { }
    }

    protected override void Start()
    {
        if (ShipGenerator.I != null) ShipGenerator.I.RegisterCorridorWall(this);
    }
}
