namespace Ostrel.Tolvane;

/// <summary>
/// Carries the player's answer from the node that asks to the node that acts on it. It belongs to the asking node, which fills it
/// whenever it is pulled, and lives no longer than the run.
/// </summary>
public abstract class PlayerDecision : ISharedRecord
{
    /// <summary>The choice is offered and not yet used up: until then every pull reads the player's card again.</summary>
    public bool WasChosen;

    /// <summary>Number of the chosen option, as the asking node counts them; -1 where it tells that nothing was chosen.</summary>
    public int ChoosenNumber;

    /// <summary>As on the first day. Whoever holds the record keeps it.</summary>
    public virtual void Empty() => (WasChosen, ChoosenNumber) = (false, 0);
}

public sealed class PlayerYesNoDecision : PlayerDecision
{
    public bool Result;

    public override void Empty()
    {
        base.Empty();
        Result = false;
    }

    public override string ToString() => Result.ToString();
}
