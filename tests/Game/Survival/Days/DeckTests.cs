/*
 * Checks how a draw picks a deck and then an event, and what keeps an event or a whole deck out of
 * it. Each test opens its own game from small JSON files, switches its decks on, scripts the dice
 * and compares the result with the asset it names. The scripted numbers are the heart of it: for
 * an event they run along the summed weights of the deck, for a deck they are a share of one.
 * Changing a weight or the order of entries therefore moves the expected results.
 */
using MurrelKovrel.Tests.Graphs;
using Ostrel.Tolvane;

namespace MurrelKovrel.Tests.Days;

public class DeckTests
{
    /// <summary>
    /// Loaded as assets/test.json, so its entries are found as test/deck and test/tag. On the scale
    /// of a draw, plain reaches from 0 to 1 and tagged from 1 to 2, while light has weight 0 and so
    /// no stretch of its own.
    /// </summary>
    const string Decks = """
        {
          "deck": { "type": "Deck", "_guid": "deck", "_saveEvent": "channels/run", "_deckProbability": 1, "_survivalEvents": [
              { "_survivalEvent": "plain", "_probability": 1 }, { "_survivalEvent": "tagged", "_probability": 1 },
                { "_survivalEvent": "light", "_probability": 0 } ] },
          "tag": { "type": "EventTag", "_guid": "tag" }
        }
        """;

    /// <summary>
    /// Gives the path and the text of an event whose three entry nodes lead straight to the end.
    /// The fields are pasted in before "nodes", so they must end with a comma, and leaving them
    /// empty still gives valid JSON.
    /// </summary>
    static (string, string) Event(string name, string fields = "") => ($"graphs/{name}.json", $$"""
        { "type": "SurvivalEvent", "_guid": "{{name}}", "_saveEvent": "channels/run", "_endState": "DISCARDED", {{fields}} "nodes": [
            { "id": "prepare", "type": "OnPrepareNode", "to": "end" }, { "id": "action", "type": "OnActionNode", "to": "end" },
            { "id": "report", "type": "OnReportNode", "to": "end" } ] }
        """);

    /// <summary>
    /// Adds the caller's files to the common ones. A caller that brings its own graphs/tagged.json
    /// replaces the usual tagged event; without this check the same path would be in the list
    /// twice.
    /// </summary>
    static GraphGame Open(params (string, string)[] more) => GraphGame.Open(false,
    [
        ("assets/test.json", Decks), Event("plain"), Event("light"), .. more.Any(file => file.Item1 == "graphs/tagged.json")
            ? []
            : new[] { Event("tagged", "\"_tags\": [\"test/tag\"],") }, .. more,
    ]);

    /// <summary>
    /// Looked up on each use, so it belongs to the game that is open now and not to one from an
    /// earlier test.
    /// </summary>
    static Deck Deck => GraphGame.Get<Deck>("test/deck");
    static SurvivalEvent Get(string name) => GraphGame.Get<SurvivalEvent>(name);

    /// <summary>
    /// With weights 1, 1 and 0 the sum is 2. A draw of 1.0 already belongs to tagged, and 2.0, the
    /// very end, must still find tagged rather than nothing or the weightless light.
    /// </summary>
    [Theory]
    [InlineData(0.0, "plain")]
    [InlineData(1.0, "tagged")]
    [InlineData(2.0, "tagged")]
    public void Weights_share_the_draw_and_its_very_end_finds_an_event(double draw, string expected)
    {
        using var game = Open();
        Deck.SetActive(true);
        Dice.Script(draw);
        Assert.Equal(Get(expected), Deck.GetRandomEvent());
    }

    [Fact]
    public void What_was_there_comes_again_only_when_nothing_new_has_weight()
    {
        using var game = Open();
        Deck.SetActive(true);
        Get("plain").Run();
        Dice.Script(1.0);
        Assert.Equal(Get("tagged"), Deck.GetRandomEvent());
        Get("tagged").Run();
        // Light has not been there yet, but its weight is 0, so it does not count as something
        // new. Both others are back in the draw, and 0.5 lies in the stretch of plain.
        Dice.Script(0.5);
        Assert.Equal(Get("plain"), Deck.GetRandomEvent());
    }

    /// <summary>
    /// The first number is measured on the whole deck: plain to 1, tagged to 2, quiet to 3. At 0.5
    /// plain is met and gives way to tagged, but keeps its place when tagged was there as well,
    /// since only quiet would be left. On day 15 the 14 days are over, and plain comes as usual.
    /// </summary>
    [Theory]
    [InlineData("plain", 14, 0.5, "tagged")]
    [InlineData("plain", 14, 2.5, "quiet")]
    [InlineData("plain tagged", 14, 0.5, "plain")]
    [InlineData("plain", 15, 0.5, "plain")]
    public void What_the_last_stay_had_gives_way_for_two_weeks_but_never_to_a_quiet_day(string had, int day, double draw, string expected)
    {
        using var game = Open(Event("quiet"), ("assets/stays.json", """
            {
              "deck": { "type": "Deck", "_guid": "full_deck", "_saveEvent": "channels/run", "_deckProbability": 1, "_survivalEvents": [
                  { "_survivalEvent": "plain", "_probability": 1 }, { "_survivalEvent": "tagged", "_probability": 1 },
                  { "_survivalEvent": "quiet", "_probability": 1 } ] },
              "last": { "type": "LastStay", "_guid": "last", "_saveEvent": "channels/global" },
              "resting": { "type": "RestingEvents", "_guid": "resting", "_saveEvent": "channels/run", "_days": 10, "_otherwise": "quiet",
                  "_lastStay": "stays/last", "_daysOfNextStay": 14, "_asEver": ["quiet"] }
            }
            """));
        // Filled before BeginStay, so that it stands for the stay before the one that begins
        // there.
        GraphGame.Get<LastStay>("stays/last").Events = had.Split(' ');
        var resting = GraphGame.Get<RestingEvents>("stays/resting");
        resting.BeginStay();
        var deck = GraphGame.Get<Deck>("stays/deck");
        deck.SetActive(true);
        // The second number is there in case the first event has to give way and another draw
        // follows.
        Dice.Script(draw, 0.5);
        Assert.Equal(Get(expected), resting.DrawFrom(deck, day));
    }

    [Fact]
    public void Forbidden_tags_keep_events_out_of_every_draw_until_they_are_allowed()
    {
        using var game = Open();
        var scheduler = GraphGame.Get<Scheduler>("run/schedule");
        var tags = GraphGame.Get<EventTagList>("month/tags_forbidden");
        Deck.SetActive(true);
        // A fixed seed makes the 200 draws the same in each test run. None of the drawn events is
        // run, so none of them drops out for having been there.
        Dice.Seed(5);

        tags.AddTag(GraphGame.Get<EventTag>("test/tag"));
        Assert.DoesNotContain(Get("tagged"), Draws());
        Assert.False(tags.IsDirty);
        tags.ClearTagList();
        Assert.Contains(Get("tagged"), Draws());

        List<SurvivalEvent?> Draws() => [.. Enumerable.Range(0, 200).Select(_ => scheduler.DrawDeck().GetRandomEvent())];
    }

    /// <summary>
    /// The foreach node is given nothing to go over, so the condition fails with an error. A draw
    /// of 1.0 would mean tagged in the usual deck; here tagged is out, and 1.0 is the very end of
    /// plain.
    /// </summary>
    [Fact]
    public void A_broken_condition_costs_its_own_event()
    {
        using var game = Open(Event("tagged", "\"_conditionEvents\": [\"broken\"],"), ("graphs/broken.json", """
            { "type": "ConditionEvent", "_guid": "broken", "_saveEvent": "channels/run", "nodes": [
                { "id": "asked", "type": "ConditionEvaluationNode", "to": "each" },
                { "id": "each", "type": "ForeachNode", "to": { "Loop": "end", "End Loop": "end" } } ] }
            """));
        Deck.SetActive(true);
        game.ExpectError("from event \"broken\"");
        Dice.Script(1.0);
        Assert.Equal(Get("plain"), Deck.GetRandomEvent());
    }

    /// <summary>
    /// The state is worked out in RefreshDeckState, which is why it is called after each change of
    /// status or captain before IsActive is read.
    /// </summary>
    [Fact]
    public void A_members_deck_goes_with_a_status_and_comes_back_when_it_is_over()
    {
        using var game = Open(("assets/people.json", """
            { "sons": { "type": "CharacterDeck", "_guid": "sons", "_saveEvent": "channels/run", "_character": "crew/son",
              "_deactivateStatuses": ["crew/status_sick"] },
              "captains": { "type": "CharacterDeck", "_guid": "captains", "_saveEvent": "channels/run", "_character": "crew/dad",
                "_useForCaptain": false } }
            """));
        var sons = GraphGame.Get<CharacterDeck>("people/sons");
        var son = GraphGame.Get<Character>("crew/son").RuntimeData;
        var sick = GraphGame.Get<CharacterStatus>("crew/status_sick");

        sons.RefreshDeckState();
        Assert.True(sons.IsActive);
        son.AddStatus(sick);
        sons.RefreshDeckState();
        Assert.False(sons.IsActive);
        son.RemoveStatus(sick);
        sons.RefreshDeckState();
        Assert.True(sons.IsActive);

        GraphGame.Get<Character>("crew/dad").RuntimeData.IsCaptain = true;
        var captains = GraphGame.Get<CharacterDeck>("people/captains");
        captains.RefreshDeckState();
        Assert.False(captains.IsActive);
    }

    /// <summary>
    /// The weights are 1 and 3, so the first deck has 1 / (1 + 3) = 0.25 of the draw. The two
    /// numbers lie just before and just after that border.
    /// </summary>
    [Theory]
    [InlineData(0.24, "deck")]
    [InlineData(0.26, "heavy")]
    public void Decks_share_the_draw_by_their_weights(double draw, string expected)
    {
        using var game = Open(("assets/more.json", """
            { "heavy": { "type": "Deck", "_guid": "heavy", "_saveEvent": "channels/run", "_deckProbability": 3,
              "_survivalEvents": [{ "_survivalEvent": "plain", "_probability": 1 }] } }
            """));
        Deck.SetActive(true);
        GraphGame.Get<Deck>("more/heavy").SetActive(true);
        Dice.Script(draw);
        Assert.Equal(expected, GraphGame.Get<Scheduler>("run/schedule").DrawDeck().ID);
    }
}
