/*
 * Checks the rule that a page may not name things or people who are not there. Absences.Named
 * compares a page's entries with the state before the evening and the state now, and returns the
 * faults. The tables try it on single wordings, and one test lets a simulated month report its
 * faults. The last two tests play real evenings, in which deaths, events and rations have to come
 * in the right order.
 */
using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Events.Plans;

namespace MurrelKovrel.Tests.Month;

public class AbsencesTests
{
    /// <summary>
    /// The lists hold the things missing, the people who are out and the dead. A thing or traveller
    /// is a fault only if absent both before and now, so the rope, the flare and Livia may be
    /// named. For the dead the present list is enough, as with Anton.
    /// </summary>
    static readonly Absences Before = new(["item_gong", "item_food", "item_rope"], ["Nell", "Livia"], ["Osbert"]),
        Now = new(["item_gong", "item_food", "item_flare"], ["Nell"], ["Osbert", "Anton"]);

    [Theory]
    // Things: the gong and the soup have been missing for longer, the rope has come, and the flare has just been used up.
    [InlineData("The gong could reply.", true)]
    [InlineData("A gong could reply.", false)]
    [InlineData("He has a look at the soups.", true)]
    [InlineData("There is no soup.", false)]
    [InlineData("The rope is back.", false)]
    [InlineData("We fired the flare.", false)]
    // People: Osbert has been dead for longer, Anton has died in the night, Nell is still out, and Livia is back.
    [InlineData("Osbert hums along.", true)]
    [InlineData("In the night Anton got up.", true)]
    [InlineData("Nell goes up in the evenings.", true)]
    [InlineData("Livia is back.", false)]
    public void A_page_may_not_name_what_or_who_is_not_there(string wording, bool isFault) =>
        Assert.Equal(isFault, Absences.Named([new("evt_test/text", wording)], Before, Now).Any());

    /// <summary>
    /// Soup is missing before and now, but the page's own "+1 item_food" shows that it was there in
    /// between.
    /// </summary>
    [Fact]
    public void What_has_come_and_gone_in_one_evening_was_there() =>
        Assert.Empty(Absences.Named([new("evt_test/text", "We found a soup."), new("+1 item_food", "")], Before, Now));

    /// <summary>The lantern is with a traveller.</summary>
    [Theory]
    [InlineData("+1 item_lantern", true)]
    [InlineData("+1 item_lantern, -1 item_lantern", false)]
    [InlineData("+1 item_gong", false)]
    public void Nobody_gives_us_what_a_traveller_has_along(string page, bool isFault)
    {
        // Being along with a traveller rules out a gain of that thing, unless the same page also
        // takes it away again.
        var away = Before with { Along = ["item_lantern"] };
        Assert.Equal(isFault, Absences.Named([.. page.Split(", ").Select(name => new Entry(name, ""))], away, Before).Any());
    }

    [Fact]
    public void A_month_reports_such_a_page_with_its_day()
    {
        const string Broken = """
            { "type": "NodeFunction", "_guid": "fn_rain", "_functionName": "Rain", "nodes": [
              { "id": "start", "type": "StartNode", "to": "told" },
              { "id": "told", "type": "DisplayTextNodeV3", "_text": "fn_test/gong", "_character": "crew/son", "to": "end" } ] }
            """;
        using var simulator = new Simulator([("graphs/evening/rain.json", Broken),
            ("texts/English/test.json", """{ "fn_test/gong": "{[CHARACTER_NAME]} has struck the gong." }""")]);
        string[] faults = [.. simulator.Play("alone with nothing", 2).Faults];
        // One sentence breaks the rule twice. The gong is reported first, then the son, whose name
        // is filled in for the placeholder, so the check must see the finished text.
        Assert.Contains("fn_test/gong speaks of item_gong, which is not there", faults[0], StringComparison.Ordinal);
        Assert.Contains("fn_test/gong has Anton here, who is not there", faults[1], StringComparison.Ordinal);
        Assert.Contains("day 2: dotnet run", faults[1], StringComparison.Ordinal);
    }

    /// <summary>The events of an evening report before the rations are shared out.</summary>
    [Fact]
    public void Of_whoever_dies_in_the_night_the_page_tells_only_that()
    {
        using var run = SurvivalRun.New("item_food 4");
        run.Tomorrow("evt_meter");
        run.EndDay();
        // So little is left that she dies this night unless she drinks, and there is no water. Her
        // answer to the event would otherwise appear in the report.
        run.Given("mom need_thirst 0.125");
        run.Answer("mom");
        run.EndDay();
        Assert.Contains("sts_dead/thirst", run.Report, StringComparison.Ordinal);
        Assert.DoesNotContain("evt_meter", run.Report, StringComparison.Ordinal);
    }

    /// <summary>Rations had been planned before the bottle was found.</summary>
    [Fact]
    public void Whoever_would_die_in_the_night_drinks_from_what_the_evening_has_brought()
    {
        using var run = SurvivalRun.New("item_food 4");
        run.Tomorrow("evt_rug");
        run.EndDay();
        run.Given("mom need_thirst 0.125");
        run.Answer("yes");
        run.EndDay();
        Assert.Contains("+1 item_water", run.Report, StringComparison.Ordinal);
        // The bottle brings 1 and she drinks 0.25 of it the same evening, which leaves 0.75.
        run.Expect("item_water 0.75, mom not status_dead");
    }
}
