namespace Ostrel.Tolvane;

/// <summary>Puts everything on a save channel back to its authored state when its scene starts.</summary>
public class ResetSystem : Component
{
    [Data(Required = true)] SaveEvent _resetSaveEvent = null!;

    protected override void Start() => _resetSaveEvent.ResetGame();
}
