namespace Ostrel.Tolvane;

/// <summary>Puts everything on a save channel back to its authored state when its scene starts.</summary>
public class ResetSystem : Component
{
    [Data] SaveEvent _resetSaveEvent;

    protected override void Start() => _resetSaveEvent.ResetGame();
}
