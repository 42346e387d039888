namespace Ostrel.Tolvane;

/// <summary>Draws the player's eye to the goals on the console.</summary>
public class GoalsGlowController : Component
{
    /// <summary>Nobody has looked yet.</summary>
    public virtual bool Visible { get; protected set; }

    public virtual void Show() => Visible = true;
}
