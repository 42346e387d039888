/*
 * Checks two rules about the people on a page. Company.Missing compares how many people the
 * wording needs with the number at home, and Company.Voices looks for speech by somebody who is
 * silent. Tables try both on single wordings, then a simulated month shows that such a fault is
 * reported with its day.
 */
using MurrelKovrel.Tests.Events.Plans;

namespace MurrelKovrel.Tests.Month;

public class CompanyTests
{
    /// <summary>
    /// "Everybody", "took turns" and "each other" need at least two people. "The others" beside a
    /// named Livia needs three. "The other shoe" means no person and passes even with nobody at
    /// home.
    /// </summary>
    [Theory]
    [InlineData("Everybody jumped.", 1, true)]
    [InlineData("Everybody jumped.", 2, false)]
    [InlineData("We took turns at it.", 1, true)]
    [InlineData("We know each other by the shoes.", 1, true)]
    [InlineData("Livia went first. The others will wait.", 2, true)]
    [InlineData("Livia went first. The others will wait.", 3, false)]
    [InlineData("Somebody has left the other shoe.", 0, false)]
    public void A_page_may_not_speak_of_more_people_than_are_at_home(string wording, int atHome, bool isFault) =>
        Assert.Equal(isFault, Company.Missing([new("evt_test/text", wording)], atHome).Any());

    /// <summary>
    /// Only the one who does the speaking counts: Osbert may be asked or told something, and after
    /// a full stop the voice belongs to Nell.
    /// </summary>
    [Theory]
    [InlineData("Osbert is back, and says that it was a door.", true)]
    [InlineData("Osbert is back. Nell says that it was a door.", false)]
    [InlineData("We have asked Osbert to lie down.", false)]
    [InlineData("Osbert was asked to stay, and can be told from the wall.", false)]
    public void Whoever_is_silent_may_not_speak_on_a_page(string wording, bool isFault) =>
        Assert.Equal(isFault, Company.Voices([new("evt_test/text", wording)], ["Osbert"]).Any());

    /// <summary>One stays at home, and three are alive elsewhere.</summary>
    [Fact]
    public void A_month_reports_such_a_page_with_its_day()
    {
        const string Broken = """
            { "type": "NodeFunction", "_guid": "fn_rain", "_functionName": "Rain", "nodes": [
              { "id": "start", "type": "StartNode", "to": "told" },
              { "id": "told", "type": "DisplayTextNodeV3", "_text": "fn_test/turns", "to": "end" } ] }
            """;
        using var simulator = new Simulator([("graphs/evening/rain.json", Broken),
            ("texts/English/test.json", """{ "fn_test/turns": "We took turns at the hatch." }""")]);
        string fault = simulator.Play("alone with plenty", 2).Faults[0];
        // The 1 counts those at home, not the four who are alive.
        Assert.Contains("fn_test/turns says \"took turns\" with 1 at home", fault, StringComparison.Ordinal);
        Assert.Contains("day 2: dotnet run", fault, StringComparison.Ordinal);
    }
}
