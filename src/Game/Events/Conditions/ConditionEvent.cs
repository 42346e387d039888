namespace Ostrel.Tolvane;

/// <summary>Decides whether a survival event may be drawn.</summary>
public class ConditionEvent : TolvaneEvent
{
    /// <summary>The answer of the last run that gave one.</summary>
    public bool Result { get; set; } = true;

    /// <summary>The event that could be drawn; none while nobody asks.</summary>
    public SurvivalEvent? EventInQuestion { get; set; }

    /// <summary>Whether the event in question already has its day.</summary>
    public bool IsEventScheduled { get; set; }

    public override IReadOnlyList<string> Entries => [ConditionEvaluationNode.ID];

    protected override void SetInitialPhase() => CurrentPhase = ETolvaneEventPhase.READY;
    protected override void Execute() => ExecuteNode(ConditionEvaluationNode.ID);
    protected internal override void UpdateCurrentPhase() => CurrentPhase = ETolvaneEventPhase.READY;
    public override void ResetData() => CurrentPhase = ETolvaneEventPhase.READY;
}
