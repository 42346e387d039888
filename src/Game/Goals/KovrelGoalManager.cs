namespace Ostrel.MurrelKovrel;

/// <summary>Draws the player's eye to the journal's goal tab.</summary>
public class KovrelGoalManager : GoalManager
{
    [Data] GlobalBoolVariable? _goalTabAttentionVariable;
    [Data] GlobalBoolVariable? _goalTabVisibleVariable;

    public override void StartGlowing()
    {
        if (_goalTabVisibleVariable != null) _goalTabVisibleVariable.Value = true;
        if (_goalTabAttentionVariable != null) _goalTabAttentionVariable.Value = true;
        ShouldGlow = true;
    }

    /// <summary>Goals that have been read are not marked again in a continued run.</summary>
    public override string Serialize()
    {
        if (_goalTabAttentionVariable != null) ShouldGlow = _goalTabAttentionVariable.Value;
        return base.Serialize();
    }
}
