namespace Ostrel.MurrelKovrel;

/// <summary>
/// How long the expedition under way takes, how much of that is over, and how long such a trip can take. All 0 while nobody is away.
/// </summary>
[Node("EE_GetExpeditionTimeNode", "Get Expedition Time")]
public class GetExpeditionTimeNode : ExpeditionNode
{
    protected override void Create()
    {
        CreateOutput("Expedition Length in Days", "Int");
        CreateOutput("Elapsed Days", "Int");
        CreateOutput("Left Days", "Int");
        CreateOutput("Min Days", "Int");
        CreateOutput("Max Days", "Int");
    }

    protected override KnobValue GetValue(int output)
    {
        var expeditions = InScene(ExpeditionManager.Instance);
        var destination = expeditions.IsExpeditionOngoing() ? expeditions.GetCurrentDestination() : null;
        var trip = destination == null ? null : destination.Event;
        if (trip == null) return 0;
        int elapsed = expeditions.GetElapsedExpeditionTime();
        return output switch
        {
            0 => trip.ExpeditionLength,
            1 => elapsed,
            2 => trip.ExpeditionLength - elapsed,
            3 => trip.MinimumDaysAway,
            _ => trip.MaximumDaysAway,
        };
    }
}
