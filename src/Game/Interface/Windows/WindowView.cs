namespace Ostrel.Tolvane;

/// <summary>A window over the game. It is told when the player clicks beside it.</summary>
public class WindowView : Component
{
    public virtual void InvokeOnClickAway() { }
}
