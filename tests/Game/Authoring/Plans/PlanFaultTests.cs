namespace MurrelKovrel.Tests.Events.Plans;

public class PlanFaultTests(PlanStage stage) : IClassFixture<PlanStage>
{
    [Theory]
    [InlineData("  action  noise", "The journal was expected to say [noise], but it says [noise, yes/no].")]
    [InlineData("  expect  var_cat_visits 1", "Expected \"var_cat_visits 1\", but it is \"var_cat_visits 0\".")]
    [InlineData("  given   var_dog_visits 1", "There is no asset with the GUID \"var_dog_visits\".")]
    [InlineData("  start   noise", "\"start\" is no step in the plan of SurvivalEvent.")]
    public void A_plan_that_goes_otherwise_says_where_and_what_came(string step, string sentence)
    {
        var plan = Plan.Read("events/hatch/evt_scratching", ["a mistake", step]).Single();
        Assert.Equal("content/graphs/events/hatch/evt_scratching.plan:2: " + sentence,
            Assert.Throws<PlanFault>(() => stage.Play(plan)).Message);
    }
}
