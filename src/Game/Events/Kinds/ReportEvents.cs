namespace Ostrel.Tolvane;

/// <summary>An event with a single phase, which never finishes: every run reports.</summary>
public abstract class OnePhaseEvent(string entryNode) : TolvaneEvent
{
    public override IReadOnlyList<string> Entries => [entryNode];

    protected override void SetInitialPhase() => CurrentPhase = ETolvaneEventPhase.REPORT;
    protected override void Execute() => ExecuteNode(entryNode);
    protected internal override void UpdateCurrentPhase() => CurrentPhase = ETolvaneEventPhase.REPORT;
    public override void ResetData() => CurrentPhase = ETolvaneEventPhase.REPORT;
}

/// <summary>Runs when the schedule says so, at the end of a day.</summary>
public class ReportEvent() : OnePhaseEvent(OnReportNode.ID);

/// <summary>Belongs to crafting and the ship's systems.</summary>
public class SystemEvent() : OnePhaseEvent(OnReportNode.ID);

/// <summary>Runs when a member gains, keeps or loses a status.</summary>
public class SystemStatusEvent() : OnePhaseEvent(OnStatusNode.ID)
{
    /// <summary>The parameter that holds the member.</summary>
    public const string CHARACTER_STATUS_EVENT_PARAMETER_NAME = "StatusCharacter";
}
