namespace Ostrel.Tolvane.Scavenge;

/// <summary>Marks a label for the frame rate, which players are not shown: its object is removed.</summary>
public sealed class FPSLabel : Component
{
    protected override void Wake() => Destroy(Object);
}
