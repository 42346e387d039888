/*
 * Tests both halves of a choice: nodes that put a question into the journal, and nodes that act on
 * the answer. A question node hands out one decision object that is filled in later, so tests pull
 * it early and check that the same object changes. Ask brings a question to the journal and must
 * come before Journal.Pick. The tests of result nodes skip the journal and put a ready decision
 * into an AnswerNode.
 */
using MurrelKovrel.Tests.Graphs;
using Ostrel.Tolvane;
using static MurrelKovrel.Tests.Survival.Shelter;
using Journal = MurrelKovrel.Tests.Events.Plans.Journal;

namespace MurrelKovrel.Tests.Nodes;

public class ChoiceNodeTests
{
    /// <summary>
    /// Neither condition has a function, which makes it free, so a picture can be picked without
    /// any stock.
    /// </summary>
    static readonly (string, string) Actions = ("assets/test.json", """
        { "a": { "type": "FunctionActionCondition", "_guid": "a" }, "b": { "type": "FunctionActionCondition", "_guid": "b" } }
        """);

    /// <summary>
    /// Unlike a graph text in single quotes, this one is passed on as it is; a caller with single
    /// quotes has to replace them first.
    /// </summary>
    static GraphGame Open(string nodes) => GraphGame.AtHome(nodes, files: Actions);

    /// <summary>A morning on which the flow comes to a node. The journal shows what has been asked.</summary>
    static void Ask(GraphGame graph, string node)
    {
        // The phase has to be ACTION before the node runs, and the visual layer is updated after
        // it, so that the cards are there to be picked.
        GraphGame.Get<SurvivalEvent>("test").CurrentPhase = ETolvaneEventPhase.ACTION;
        graph.Run(node);
        The<EndOfDayListenerList>("end_of_day").UpdateVisualLayer();
    }

    /// <summary>
    /// Reduces a decision to the guid of what was chosen. The var patterns also match null, so a
    /// decision of a known kind with no result gives null, as does a decision of another kind.
    /// </summary>
    static string? Chosen(PlayerDecision answer) => answer switch
    {
        PlayerItemDecision { Result: var item } => item == null ? null : item.Guid,
        PlayerCharacterDecision { Result: var member } => member == null ? null : member.Guid,
        PlayerSpriteDecision { Result: var action } => action == null ? null : action.Guid,
        _ => null,
    };

    /// <summary>
    /// A question, the card that is picked, and what the answer says: the option and its number, which each kind counts in its own way.
    /// </summary>
    [Theory]
    [InlineData("DisplayChooseItemNode", "'_item1': 'items/item_food', '_item2': 'items/item_rope', '_item3': 'items/item_food'",
        "item_rope", "item_rope", 2)]
    [InlineData("DisplayChooseItemNode", "'_item2': 'items/item_food', '_item3': 'items/item_rope'", null, null, 0)]
    [InlineData("QmDisplayChooseItemNode", "'_item1': 'items/item_food', '_item2': 'items/item_rope', '_item4': 'items/item_rope'",
        "item_rope", "item_rope", 1)]
    [InlineData("DisplayChooseCharacterNode", "'_character1': 'crew/dad', '_character3': 'crew/son'", "son", "son", 0)]
    [InlineData("DisplayChooseCharacterNodeV2", "'_character2': 'crew/mom'", "mom", "mom", 0)]
    [InlineData("DisplayChooseCharacterNode", "'_character1': 'crew/dad'", null, null, 0)]
    [InlineData("DisplayChooseSpriteNode", "'_choice1': 'test/a', '_choice2': 'test/b'", "b", "b", 1)]
    [InlineData("DisplayChooseSpriteNode", "'_choice2': 'test/a', '_choice4': 'test/b'", "a", "a", 1)]
    [InlineData("DisplayChooseSpriteNode", "'_choice2': 'test/a', '_choice4': 'test/b'", "b", "b", 3)]
    [InlineData("DisplayChooseSpriteNode", "'_choice1': 'test/a'", null, null, -1)]
    public void The_answer_is_the_card_that_was_picked(string question, string options, string? card, string? chosen, int number)
    {
        using var graph = Open($"{{ \"id\": \"ask\", \"type\": \"{question}\", {options.Replace('\'', '"')} }}");
        Item<IItem>("food").Add();
        Item<IItem>("rope").Add();
        // Pulled before the question is asked, to see the unanswered state and to hold the object
        // for the identity check below.
        var answer = graph.Pull<PlayerDecision>("ask");
        Assert.Equal((false, 0, null), (answer.WasChosen, answer.ChoosenNumber, Chosen(answer)));

        Ask(graph, "ask");
        if (card is not null) Journal.Pick(card);
        Assert.Same(answer, graph.Pull<PlayerDecision>("ask"));
        // Picking nothing still counts as answered, with a null result. Numbers differ by kind.
        // DisplayChooseItemNode counts places from 1, so rope in place 2 gives 2 and nothing gives
        // 0. The Qm node counts from 0 and takes the first match, so rope in places 2 and 4 gives
        // 1. Member questions stay at 0. Pictures count from 0 by place, so _choice4 gives 3, and
        // nothing gives -1.
        Assert.Equal((true, number, chosen), (answer.WasChosen, answer.ChoosenNumber, Chosen(answer)));
    }

    [Theory]
    [InlineData(1, "dad")]
    [InlineData(4, "dad / mom / son / daughter")]
    [InlineData(5, null)]
    [InlineData(0, null)]
    public void A_list_of_one_to_four_members_can_be_asked_about(int count, string? cards)
    {
        // The members are taken from the crew joined to itself, because the crew has four and the
        // row with five needs more than that.
        using var graph = Open("""
            { "id": "people", "type": "ListOfMembersNode", "to": "ask" },
            { "id": "ask", "type": "DisplayChooseCharacterListNodeV2", "_callToActionTerm": "Day/last" }
            """);
        ((ListOfMembersNode)graph.Node("people")).Members = [.. Crew.CharactersInGame.Concat(Crew.CharactersInGame).Take(count)];
        GraphGame.Get<SurvivalEvent>("test").CurrentPhase = ETolvaneEventPhase.ACTION;
        graph.Run("ask");
        var asked = GraphGame.Presenter.ActionContents.GetSortedJournalContents().OfType<CharacterChoiceJournalContent>().SingleOrDefault();
        // The content holds four places even for one member. The empty ones are null and are
        // dropped before the names are joined.
        Assert.Equal(cards, asked is null ? null : string.Join(" / ", asked.Characters.Where(one => one != null).Select(one => one!.Guid)));
        Assert.True(asked is null or { Characters.Count: 4, CallToActionTerm.Term: "Day/last" });
        // With none or five members no question appears, yet the answer counts as given, so a flow
        // that waits for it can go on.
        Assert.True(graph.Pull<PlayerDecision>("ask").WasChosen);
    }

    [Fact]
    public void Of_several_questions_the_one_that_was_asked_is_answered_for_good()
    {
        using var graph = Open("""
            { "id": "one?", "type": "DisplayYesNoNode", "to": "which" }, { "id": "two?", "type": "DisplayYesNoNode", "to": "which" },
            { "id": "which", "type": "QmSplitPlayerInputNode", "to": { "Output 1": "first", "Output 2": "second" } },
            { "id": "first", "type": "DebugLogNode", "_textInput": "first", "to": "end" }, { "id": "second", "type": "DebugLogNode",
              "_textInput": "second", "to": "end" }
            """);
        Ask(graph, "two?");
        Journal.Pick("yes");
        graph.Run("which");
        var answer = graph.Pull<PlayerYesNoDecision>("two?");
        // WasChosen marks an answer that has not been acted on. Passing the split node clears it
        // but leaves Result, which is why the answer reads false and true here.
        Assert.Equal(("second", false, true), (graph.Log.Last(), answer.WasChosen, answer.Result));
        Assert.Same(answer, graph.Pull<PlayerYesNoDecision>("which", "Result"));

        // The flow has already passed the answer, so a later pick must not alter it, whether it is
        // read from the split node or from the question.
        Journal.Pick("no");
        Assert.True(graph.Pull<PlayerYesNoDecision>("which", "Result").Result);
        Assert.True(graph.Pull<PlayerYesNoDecision>("two?").Result);

        // Nothing has been asked since: the last way, and nothing changes.
        graph.Run("which");
        Assert.Equal(("second", false, true), (graph.Log.Last(), answer.WasChosen, answer.Result));

        // Two at once: the first is taken, the other keeps for the next time.
        Ask(graph, "one?");
        Ask(graph, "two?");
        graph.Run("which");
        Assert.Equal(("first", true), (graph.Log.Last(), answer.WasChosen));
    }

    /// <summary>The chosen item, its state, and what one use makes of it.</summary>
    [Theory]
    [InlineData("GetItemResultNode", "", "item_rope", "damaged, told")]
    [InlineData("GetItemResultOptionNode", "", "item_rope", "damaged, told")]
    [InlineData("QmGetItemResultOptionNode", ", '_useItem2': false", "item_rope", "whole")]
    [InlineData("QmGetItemResultOptionNode", "", "item_food", "0.5 left")]
    [InlineData("GetItemResultNode", "", null, "nothing")]
    public void A_chosen_item_may_be_used_and_only_what_breaks_is_told(string result, string use, string? chosen, string outcome)
    {
        using var graph = Open($$"""
            { "id": "answer", "type": "AnswerNode", "to": "result" },
            { "id": "result", "type": "{{result}}", "_item1": "items/item_food", "_item2": "items/item_rope"{{use.Replace('\'', '"')}},
              "to": { "Item 1": "end", "Item 2": "end", "No Choice": "end" } }
            """);
        var (rope, food) = (Item<Item>("rope"), Item<ConsumableRemedium>("food"));
        rope.Add();
        // One use takes 1 from the stock, so 1.5 leaves 0.5, an amount that cannot be mistaken for
        // an untouched stock.
        food.RuntimeData.Amount = 1.5f;
        var day = GraphGame.Get<SurvivalEvent>("test");
        // The report contents are read below, so the node has to run in the report phase.
        day.CurrentPhase = ETolvaneEventPhase.REPORT;
        ((AnswerNode)graph.Node("answer")).Answer = new PlayerItemDecision
        {
            Result = chosen is null ? null : GraphGame.Get<IItem>("items/" + chosen)
        };
        graph.Run("result");

        // Damage is looked at first, then the stock. "whole" is left for an item that was chosen
        // but not used, as with '_useItem2' set to false.
        string happened = rope.IsDamaged() ? "damaged" : food.RuntimeData.Amount == 0.5f ? "0.5 left" : chosen is null ? "nothing"
            : "whole";
        // Matches only when the report holds exactly one entry, a subtraction of 1. An empty
        // report or a second entry adds nothing to the outcome, which is how the eaten food is
        // shown to go untold.
        if (GraphGame.Presenter.ReportContents.GetSortedJournalContents() is [TextIconJournalContent
            {
                Amount: 1,
                IconType: ETextIconContentType.SUBTRACTION
            }]) happened += ", told";
        // Success follows the choice and not the use: an item that was chosen but left whole still
        // makes the event a success.
        Assert.Equal((outcome, chosen is not null), (happened, day.WasEventSuccessful));
        Assert.Equal(chosen is null, graph.Pull<object>("result", "Item") is null);
    }

    [Fact]
    public void A_node_without_an_answer_or_a_list_says_so()
    {
        using var graph = Open("""
            { "id": "answer", "type": "AnswerNode", "to": "who" }, { "id": "alone", "type": "GetItemResultNode" },
            { "id": "who", "type": "QmGetCharacterResultListNode", "to": { "Character 1": "end", "No Choice": "end" } }
            """);
        ((AnswerNode)graph.Node("answer")).Answer = new PlayerCharacterDecision { Result = Member("dad") };
        // "alone" has nothing linked to it, while "who" has an answer but no list, so the two
        // messages come from different checks.
        Assert.Equal("Get Item Result has no answer to act on: nothing leads to its \"Result\", or it has not run yet.", Failure("alone"));
        Assert.Equal("Get Character List Result needs a list of members to find the chosen one in.", Failure("who"));

        // The graph wraps what a node throws, so the node's own message is found on the inner
        // exception.
        string Failure(string node) => Assert.Throws<TolvaneNodeExecutionException>(() => graph.Run(node)).InnerException!.Message;
    }
}

/// <summary>Gives the members that a test puts into it.</summary>
[Node("Test_ListOfMembers", "List of Members")]
public class ListOfMembersNode : CharacterNode
{
    /// <summary>
    /// Empty until a test assigns it. It is read when the value is pulled, so it must be filled
    /// after the graph is opened and before the run.
    /// </summary>
    public List<Character> Members = [];

    protected override void Create() => CreateOutput("Members", "CharacterList");

    protected override KnobValue GetValue(int output) => KnobValue.Of(Members);
}
