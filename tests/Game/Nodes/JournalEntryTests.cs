/*
 * Checks what journal nodes leave behind: texts, pictures and amounts in the report, the history
 * of the run, and the sound chosen for the end of the day. Open lays a graph and puts its event
 * into the REPORT phase; after the run, Page reads the entries back from the presenter and
 * Wordings takes their finished texts. The history is kept by SimpleHistoryManager and passes
 * through the run channel when saved and loaded. Sounds compete for one shared slot, which is
 * played when the end-of-day listeners are updated.
 */
using System.Collections;
using MurrelKovrel.Tests.Graphs;
using Ostrel.MurrelKovrel;
using Ostrel.Tolvane;

namespace MurrelKovrel.Tests.Nodes;

/// <summary>What events write into the journal, remember and let be heard.</summary>
public class JournalEntryTests
{
    /// <summary>
    /// In test/full the numbers 7 and 1 give "7 yes", as 1 is an index into no/yes; in test/old a 2
    /// picks z out of x/y/z. The single letters serve where the order of entries is what counts.
    /// </summary>
    const string Texts = """
        { "test/full": "{[0]} {[1|no/yes]}, {[TERM_0]}, {[CHARACTER_NAME]}", "test/term": "and so on", "test/old": "{[0]}{[1]}{[2|x/y/z]}",
          "test/a": "a", "test/b": "b", "test/c": "c" }
        """;

    /// <summary>
    /// The phase must be set before a node runs, because the tests look for their entries in the
    /// contents of the report. Files given by a test are added to the shared texts.
    /// </summary>
    static GraphGame Open(string nodes, params (string, string)[] files)
    {
        var graph = GraphGame.AtHome(nodes, files: [("texts/English/test.json", Texts), .. files]);
        GraphGame.Get<SurvivalEvent>("test").CurrentPhase = ETolvaneEventPhase.REPORT;
        return graph;
    }

    /// <summary>
    /// Entries come sorted, the higher priority first, and are fetched anew at each read.
    /// </summary>
    static List<JournalContent> Page => GraphGame.Presenter.ReportContents.GetSortedJournalContents();
    /// <summary>
    /// Fit for pages of texts alone: the cast throws at an entry that is no TextJournalContent.
    /// </summary>
    static string[] Wordings => [.. Page.Cast<TextJournalContent>().Select(text => text.Text)];

    [Theory]
    [InlineData("DisplayTextNodeV3")]
    [InlineData("DisplayTextNodeV2")]
    public void Lists_fill_the_places_of_a_text(string type)
    {
        // The numbers keep the order of the nodes that lead to the list, so 7 fills {[0]} and 1
        // fills {[1]}. "plain" is written after "text" but stands first by its priority of 1.
        using var graph = Open($$"""
            { "id": "seven", "type": "IntNode", "_value": 7, "to": "numbers" }, { "id": "one", "type": "IntNode", "_value": 1,
              "to": "numbers" },
            { "id": "numbers", "type": "IntListNode", "to": "text.Variables" },
            { "id": "term", "type": "GetTextNode", "_text": "test/term", "to": "terms" }, { "id": "terms", "type": "TermListNode",
              "to": "text.Terms" },
            { "id": "none", "type": "GetEmptyListNode", "to": "plain.Variables" },
            { "id": "text", "type": "{{type}}", "_text": "test/full", "_character": "crew/mom", "to": "plain" },
            { "id": "plain", "type": "{{type}}", "_text": "test/a", "_priority": 1, "to": "end" }
            """);
        graph.Run("text");
        Assert.Equal(["a", $"7 yes, and so on, {GraphGame.Get<Character>("crew/mom").StaticData.Name.Text}"], Wordings);
        // An empty list of variables leaves null in the entry, not an empty array.
        Assert.Null(((TextJournalContent)Page[0]).LocalVariablesInts);

        // What nothing leads to keeps its place.
        Assert.Equal([new LocalizedText("test/term"), default], graph.Pull<IList>("terms").Cast<LocalizedText>());
        // The node gives out a list, so asking it for an int fails, and the mismatch arrives
        // wrapped like other failures of a node.
        Assert.IsType<MismatchedOutputTypeException>(
            Assert.Throws<TolvaneNodeExecutionException>(() => graph.Pull<int>("numbers")).InnerException);
    }

    [Fact]
    public void The_older_texts_take_single_values_and_a_top_text_stands_above_all()
    {
        // Here the values lead straight into the text node, in the order yes, seven, answer, half.
        // "high" has int.MaxValue - 1 as its priority, so the top text must rank above even that.
        // "pure" is given a wording, not the key of one.
        using var graph = Open("""
            { "id": "yes", "type": "BoolNode", "_value": true, "to": "old" }, { "id": "seven", "type": "IntNode", "_value": 7,
              "to": "old" },
            { "id": "answer", "type": "AnswerNode", "to": "old" }, { "id": "half", "type": "FloatNode", "_value": 0.5, "to": "old" },
            { "id": "old", "type": "DisplayTextNode", "_text": "test/old", "to": "high" },
            { "id": "high", "type": "DisplayTextNodeV3", "_text": "test/b", "_priority": 2147483646, "to": "top" },
            { "id": "top", "type": "DisplayTopTextNode", "_text": "test/a", "to": "pure" },
            { "id": "pure", "type": "DisplayPureTextNode", "_text": "{[0]}", "to": "end" }
            """);
        ((AnswerNode)graph.Node("answer")).Answer = new PlayerSpriteDecision { ChoosenNumber = 2 };
        graph.Run("old");
        // 1 and 7 are printed as they are and 2 picks z, hence "17z". The pure text keeps its
        // braces unfilled. Neither of these two gives a priority, and they stand in the order of
        // writing.
        Assert.Equal(["a", "b", "17z", "{[0]}"], Wordings);
        // True is kept as 1. The float is not taken and -1 holds its place; test/old has no fourth
        // place, so the wording does not show it.
        Assert.Equal([1, 7, 2, -1], ((TextJournalContent)Page[2]).LocalVariablesInts!);
        graph.ExpectError("Error in DisplayTextNode - wrong connection!!!");
    }

    [Fact]
    public void Pictures_and_amounts_stand_in_the_journal_too()
    {
        // The amount gives no priority and comes below the picture with its 3. No alignment is
        // given either, so CENTER is what a picture gets by itself.
        using var graph = Open("""
            { "id": "picture", "type": "DisplaySpriteNode", "_sprite": "survival/item_gong_journal", "_priority": 3, "to": "amount" },
            { "id": "amount", "type": "DisplayTextIconNode", "_term": "item_gong/icon", "_amount": 4, "_type": "SUBTRACTION", "to": "end" }
            """);
        graph.Run("picture");
        var (picture, amount) = ((SpriteJournalContent)Page[0], (TextIconJournalContent)Page[1]);
        Assert.Equal(("item_gong_journal", ESpriteAlign.CENTER, 3), (picture.Sprite!.ObjectName, picture.Align, picture.DisplayPriority));
        Assert.Equal(("item_gong/icon", 4, ETextIconContentType.SUBTRACTION), (amount.IconTerm.Term, amount.Amount, amount.IconType));
    }

    [Fact]
    public void A_look_is_drawn_from_all_that_lead_there()
    {
        using var graph = Open("""
            { "id": "a", "type": "GetVisualIdNode", "_visualId": "test/a", "to": "any" }, { "id": "b", "type": "GetVisualIdNode",
              "_visualId": "test/b", "to": "any" },
            { "id": "any", "type": "GetRandomVisualIdNode" }
            """, ("assets/test.json",
                """{ "a": { "type": "VisualId", "_guid": "look_a" }, "b": { "type": "VisualId", "_guid": "look_b" } }"""));
        // Each pull uses up one scripted draw, an index into the nodes that lead there: 0 gives
        // the first, 1 the second.
        Dice.Script(0, 1);
        Assert.Equal(["look_a", "look_b"], [graph.Pull<VisualId>("any").Id, graph.Pull<VisualId>("any").Id]);
    }

    /// <summary>
    /// Written in the order day 5, today, day 4, so that entries arrive out of turn. "b" names no
    /// day and takes the current one, which is 6 in one test and 1 in the other.
    /// </summary>
    const string History = """
        { "id": "a", "type": "AddHistoryTextNode", "_term": "test/a", "_useCurrentDay": false, "_dayToSet": 5, "to": "b" },
        { "id": "b", "type": "AddHistoryTextNode", "_term": "test/b", "to": "c" },
        { "id": "c", "type": "AddHistoryTextNode", "_term": "test/c", "_useCurrentDay": false, "_dayToSet": 4, "to": "show" },
        { "id": "show", "type": "DisplayHistoryTextNodeV2", "to": "end" }
        """;

    [Fact]
    public void The_history_tells_the_days_and_swaps_one_step_only()
    {
        using var graph = Open(History);
        // The days to skip count towards today: 4 and 2 make "b" an entry of day 6.
        var today = GraphGame.Get<SurvivalData>("run/day");
        (today.CurrentDay, today.DaysToSkip) = (4, 2);
        graph.Run("a");
        // Set back before the page is read. "b" still says day 6, so its day was fixed during the
        // run and is not counted again on reading.
        today.DaysToSkip = 0;
        // A new entry passes one later neighbour at most. With 5 and 6 in place, the 4 moves ahead
        // of the 6 and stops there, although 5 is later too. A full sort would give 4, 5, 6.
        Assert.Equal("Day 5: a\nDay 4: c\nDay 6: b\n", Assert.Single(Wordings));
    }

    /// <summary>An entry whose text the game has lost takes its day along.</summary>
    [Fact]
    public void The_history_comes_back_with_the_run()
    {
        using var graph = Open(History);
        // In a new run today is day 1, so the entries end up as b (1), c (4), a (5): first "b"
        // passes "a", then "c" does.
        graph.Run("a");
        string saved = GraphGame.RunChannel.CollectData();
        GraphGame.RunChannel.ResetGame();
        // Nothing is left after the reset, so what is read further down must come from the save.
        Assert.Equal("", SimpleHistoryManager.Instance!.RenderHistoryToString());
        // Exchanging the key within the saved string leaves "c" with a term that has no text. The
        // string has to be handed in before SendData gives it out.
        GraphGame.RunChannel.SetLoadedData(saved.Replace("test/c", "test/gone"));
        GraphGame.RunChannel.SendData();
        Assert.Equal("Day 1: b\nDay 5: a\n", SimpleHistoryManager.Instance.RenderHistoryToString());
        // "c" lay between "b" and "a", at index 1 counted from zero. It is left out with this line
        // in the log, and the entries around it still load.
        Assert.Contains("Current HistoryRecord entry is null or empty - index 1", graph.Log);
    }

    /// <summary>A whole day of sounds: 200, 400 and 800 swings a second.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_last_of_the_most_urgent_sounds_ends_the_day(bool later)
    {
        // Half a second of a sine, so that the number of swings tells the events apart: 100, 200
        // or 400 for the three pitches used.
        static string Tone(int pitch) =>
            $$"""{ "bus": "bus:/Master/SFX", "play": [{ "length": 0.5, "layers": [{ "source": "sine", "pitch": {{pitch}} }] }] }""";
        // The event takes its name from the node. Whatever is passed as more must begin with a
        // comma, because it follows the last field.
        static string Play(string name, int priority, string to, string more = "") =>
            $$"""
                { "id": "{{name}}", "type": "PlaySoundWithPriorityNode", "_event": "event:/{{name}}", "_priority": {{priority}},
                  "_pitch": 2, "_currentSound": "journal/eod_sound", "to": "{{to}}" {{more}} }
                """;
        // "a" and "b" tie at 0 and the later one takes the slot; "c" with -1 does not get in. The
        // offset of 3 seconds counts only if _offsetCheck is true. The bool is spelled out by hand
        // because C# would write True, which is not JSON.
        using var graph = Open($"{Play("a", 0, "b")}, "
            + $"{Play("b", 0, "c", $", \"_volume\": 0.25, \"_offset\": 3, \"_offsetCheck\": {(later ? "true" : "false")}")}, "
            + $"{Play("c", -1, "end")}",
            ("sounds/test.json", $$"""{ "event:/a": {{Tone(200)}}, "event:/b": {{Tone(400)}}, "event:/c": {{Tone(800)}} }"""));
        var slot = GraphGame.Get<CurrentSoundToPlay>("journal/eod_sound");
        graph.Run("a");
        Assert.Equal(("event:/b", 0.25f), (slot.EventName, slot.Volume));

        // Listening has to begin before the listeners are updated, since that update sets the
        // waiting sound going.
        var heard = graph.Listen();
        GraphGame.Get<EndOfDayListenerList>("run/end_of_day").UpdateVisualLayer();
        if (later)
        {
            // 2.9 seconds fall just short of the offset of 3: "b" still holds the slot and there
            // is silence. Another 0.2 carry the game past it.
            graph.Pass(2.9f);
            Assert.Equal(("event:/b", 0f), (slot.EventName, heard.Peak()));
            graph.Pass(0.2f);
        }
        graph.Pass(1);
        // Samples of the two channels alternate, so the even places make up one of them. Each
        // swing rises through zero once: half a second at 400 gives 200, with 4 to spare on either
        // side. "a" would give 100 and "c" 400.
        var left = heard.Heard.Where((_, i) => i % 2 == 0).ToArray();
        Assert.InRange(left.Zip(left.Skip(1)).Count(pair => pair.First < 0 && pair.Second >= 0), 196, 204);
        // Once played, the sound has left the slot, and the priority is back at -1.
        Assert.Equal(("", -1), (slot.EventName, slot.EventPriority));
    }
}
