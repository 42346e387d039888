/*
 * Plays event graphs whose questions can be answered on the ship's console, and checks what the
 * nodes report afterwards. A test writes a small graph as JSON, runs the event up to its question,
 * picks a card in the shared card row, and hands the pick over through the event view. A further
 * run, or a direct pull from the question node, then shows the decision. The order matters: cards
 * exist only after the event has asked, and the node's answer is read after the view has taken
 * over the player's choice.
 */
using MurrelKovrel.Tests.Survival;
using Ostrel.Tolvane;

namespace MurrelKovrel.Tests.Ship;

/// <summary>What only the console asks: amounts of resources, and attributes to put to the test.</summary>
public class ConsoleChoiceTests
{
    /// <summary>
    /// Both the question and the evening report lead to the same result node, so the branch taken,
    /// and the word it logs, shows how the stored choice is read. The third resource is left out on
    /// purpose, which gives the row a card with nothing to offer.
    /// </summary>
    static (string, string) Graph => ("graphs/ship/question.json", """
        { "type": "SurvivalEvent", "_guid": "question", "_saveEvent": "channels/run", "nodes": [
            { "id": "prepare", "type": "OnPrepareNode", "to": "end" }, { "id": "action", "type": "OnActionNode", "to": "power" },
            { "id": "power", "type": "DisplayChooseResourceNode", "_useResource": true, "to": "answer",
              "_resource1": { "Resource": "run/resource_power", "Amount": 2 }, "_resource2": { "Resource": "run/resource_mineral",
                "Amount": 5 } },
            { "id": "report", "type": "OnReportNode", "to": "answer" },
            { "id": "answer", "type": "GetResourceResultNode", "to": { "Resource 1": "first", "Resource 2": "second", "Resource 3": "end",
              "No Choice": "none" } },
            { "id": "first", "type": "DebugLogNode", "_textInput": "first", "to": "end" }, { "id": "second", "type": "DebugLogNode",
              "_textInput": "second", "to": "end" },
            { "id": "none", "type": "DebugLogNode", "_textInput": "none", "to": "end" } ] }
        """);

    static SurvivalEvent Event => Assets.Get<SurvivalEvent>("ship/question");
    static ChoiceCardsController Row => Console.Part<ChoiceCardsController>();

    /// <summary>Prepares the event, then has it speak.</summary>
    static void BeginDay()
    {
        Event.Run();
        Event.Run();
    }

    /// <summary>
    /// In the first case, card 0 costs 2 of 3 power and leaves 1. Card 3 is the refusal, and null
    /// touches no card; both must end on the "No Choice" branch with the store unchanged.
    /// </summary>
    [Theory]
    [InlineData(0, "first", 3, "power 1, mineral 3")]
    [InlineData(3, "none", 0, "power 3, mineral 3")]
    [InlineData(null, "none", 0, "power 3, mineral 3")]
    public void A_chosen_amount_is_reserved_by_day_and_spent_in_the_evening(int? card, string way, int number, string left)
    {
        using var game = Console.Begin(Graph);
        var store = Shelter.The<PlayerResources>("playerResource_store");
        var (power, mineral) = (Shelter.The<Resource>("resource_power"), Shelter.The<Resource>("resource_mineral"));
        store.SetResource(power, 3);
        store.SetResource(mineral, 3);

        BeginDay();
        Row.RefreshCardsController();
        // Five minerals are more than there are.
        Assert.Equal([true, false, false, true], Row.ChoiceCards.Select(one => one.Enabled && one.Interactable));
        // Setting the current card is enough to reserve its price: power falls from 3 to 1 before
        // anything has been confirmed. A refusal reserves nothing.
        if (card is int picked) Row.SetCurrentChoice(Row.ChoiceCards[picked]);
        Assert.Equal(card == 0 ? 1 : 3, store.GetGameResourceById("resource_power")!.CurrentAmount);

        // The view has to take over the picked card before the event runs again, since the result
        // node branches on that choice.
        var window = Console.Part<EventView>();
        window.SetPlayerChoice();
        window.PrepareEventView();
        Event.Run();
        Assert.Equal(way, game.Log.Last(line => line.Level == LogLevel.Information).Text);
        // The number is not the index of the card: card 0 yields 3 here, while refusing or
        // ignoring the row yields 0.
        Assert.Equal(number, Event.nodes.OfType<DisplayChooseResourceNode>().Single().GetValueWithErrorHandling<PlayerResourceDecision>(0,
            Event).ChoosenNumber);
        Assert.Equal(left, $"power {store.GetResourceValue(power)}, mineral {store.GetResourceValue(mineral)}");
        // All that remains can be locked, which proves that the day's reservation ended with the
        // payment. A leftover lock on 2 power would make this fail.
        Assert.True(store.CanLock(power, store.GetResourceValue(power)));
        Assert.Equal(way != "none", Event.WasEventSuccessful);
    }

    [Fact]
    public void An_attribute_of_the_crew_is_asked_for_without_the_member()
    {
        using var game = Console.Begin(("graphs/ship/question.json", """
            { "type": "SurvivalEvent", "_guid": "question", "_saveEvent": "channels/run", "nodes": [
                { "id": "prepare", "type": "OnPrepareNode", "to": "end" }, { "id": "action", "type": "OnActionNode", "to": "talent" },
                  { "id": "report", "type": "OnReportNode", "to": "end" },
                { "id": "talent", "type": "DisplayChooseAttributeNode", "_attribute2": "crew/attr_str", "_attribute4": "crew/attr_int",
                  "_character": "crew/dad", "_isTeam": true } ] }
            """));
        BeginDay();
        // Attributes 1 and 3 are not set in the graph, so index 3 stands for "_attribute4". Cards
        // keep the position of their field and do not close up.
        Row.SetCurrentChoice(Row.ChoiceCards[3]);
        Assert.Null(Row.GetPlayerChoice()!.Character);
        Console.Part<EventView>().SetPlayerChoice();
        // The choice in the row names no member, yet the answer pulled from the node does: the
        // member and the team flag come with the node's own "_character" and "_isTeam".
        var answer = Event.nodes.OfType<DisplayChooseAttributeNode>().Single().GetValueWithErrorHandling<PlayerAttributeDecision>(0, Event);
        Assert.Equal(("attr_int", 3, "dad", true), (answer.Result!.Guid, answer.ChoosenNumber, answer.Character!.Guid, answer.IsTeam));
    }

    /// <summary>The journal has no cards for it: the event goes on as if nothing had been chosen.</summary>
    [Fact]
    public void Without_a_console_nothing_is_chosen()
    {
        using var graph = Graphs.GraphGame.AtHome("""
            { "id": "ask", "type": "DisplayChooseResourceNode", "to": "answer", "_resource1": { "Resource": "run/resource_power",
              "Amount": 2 } },
            { "id": "answer", "type": "GetResourceResultNode", "to": { "Resource 1": "end", "No Choice": "none" } },
              { "id": "none", "type": "DebugLogNode", "_textInput": "none", "to": "end" }
            """);
        // The nodes are run one by one, because the result node reads what the asking node has
        // left behind.
        graph.Run("ask");
        graph.Run("answer");
        Assert.Equal("none", graph.Log.Last());
        var answer = graph.Pull<PlayerResourceDecision>("ask");
        // An unanswered question still yields a decision with a result object in it. Only the
        // resource inside is null and its amount 0, so readers may go through Result without a
        // check.
        Assert.Equal((false, 0, null, 0), (answer.WasChosen, answer.ChoosenNumber, answer.Result!.Resource, answer.Result.Amount));
    }
}
