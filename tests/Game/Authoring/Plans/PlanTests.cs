namespace MurrelKovrel.Tests.Events.Plans;

/// <summary>Plays every authored event through as its plan says.</summary>
public class PlanTests(PlanStage stage) : IClassFixture<PlanStage>
{
    public static TheoryData<string, string> Cases => [.. Plan.All.Where(p => Plan.IsChosen(p.Event)).Select(p => (p.Event, p.Name))];

    [Theory]
    [MemberData(nameof(Cases))]
    public void Event(string plan, string name) => stage.Play(Plan.All.Single(p => p.Event == plan && p.Name == name));
}
