/*
 * Checks nodes that write the next text of a list on each run and begin again after the last. Open
 * builds a SurvivalEvent with one such node per list, and Write runs nodes by id and returns what
 * reached the report. The position belongs to the run and travels through GraphGame.RunChannel:
 * CollectData saves it, ResetGame drops it, and Continue loads it again.
 */
using MurrelKovrel.Tests.Graphs;
using Ostrel.Core;
using Ostrel.MurrelKovrel;
using Ostrel.Tolvane;

namespace MurrelKovrel.Tests.Pages;

/// <summary>Texts that are written in turn.</summary>
public class NextTextTests
{
    const string Texts = """{ "turns/a": "a", "turns/b": "b", "turns/c": "c", "turns/d": "d", "turns/x": "x", "turns/y": "y" }""";

    /// <param name="lists">The texts of each list, by the id of its node: "wind: a b".</param>
    static GraphGame Open(string folder, params string[] lists)
    {
        string Node(string id, string texts) =>
            $$"""
            { "id": "{{id}}", "type": "DisplayNextTextNode", "to": "end",
              "_texts": [{{string.Join(", ", texts.Split(' ').Select(text => $"\"turns/{text}\""))}}] }
            """;
        // "wind: a b c" is split at ": " into the id and the texts, and each letter becomes the
        // key "turns/a" and so on.
        string nodes = string.Join(", ", lists.Select(list => list.Split(": ")).Select(list => Node(list[0], list[1])));
        var game = GraphGame.AtHome("", files: [("texts/English/turns.json", Texts),
            ($"graphs/{folder}/turns.json", $$"""{ "type": "SurvivalEvent", "_guid": "turns", "nodes": [ {{nodes}} ] }""")]);
        game.Canvas = GraphGame.Get<SurvivalEvent>(folder + "/turns");
        return game;
    }

    /// <summary>What the nodes write, one after the other.</summary>
    static string Write(GraphGame game, params string[] ids)
    {
        var page = GraphGame.Presenter.ReportContents;
        // Emptying the page first means that the result holds only what this call has written.
        page.ClearJournalContentsList();
        ((SurvivalEvent)game.Canvas).CurrentPhase = ETolvaneEventPhase.REPORT;
        foreach (string id in ids) game.Run(id);
        return string.Join(' ', page.GetSortedJournalContents().Cast<TextJournalContent>().Select(text => text.Text));
    }

    /// <summary>
    /// The three steps follow the order of a load: hand over the saved data, pass it on to its
    /// receivers, then close the load.
    /// </summary>
    static void Continue(string saved)
    {
        GraphGame.RunChannel.SetLoadedData(saved);
        GraphGame.RunChannel.SendData();
        GraphGame.RunChannel.FinishLoad();
    }

    [Fact]
    public void Each_list_goes_on_where_it_was_in_its_run()
    {
        using var game = Open("old", "wind: a b c", "cat: x y");
        // The "x" of the cat in between does not move the wind, which goes on with b. Afterwards c
        // and y are next.
        Assert.Equal("a b c a x b", Write(game, "wind", "wind", "wind", "wind", "cat", "wind"));

        string saved = GraphGame.RunChannel.CollectData();
        GraphGame.RunChannel.ResetGame();
        // After a reset both lists start from their first text, until the saved positions are
        // loaded again.
        Assert.Equal("a x", Write(game, "wind", "cat"));
        Continue(saved);
        Assert.Equal("c y x", Write(game, "wind", "cat", "cat"));
    }

    [Fact]
    public void A_saved_run_finds_its_place_in_lists_that_have_grown_or_shrunk_and_moved()
    {
        string saved;
        using (var game = Open("old", "wind: a b c", "cat: x y"))
        {
            Write(game, "wind", "wind", "cat");
            saved = GraphGame.RunChannel.CollectData();
        }
        // The event has the same guid but lies in another folder, one node has a new id, and the
        // lists differ.
        using var later = Open("new", "storm: d a b c", "cat: x a");
        Continue(saved);
        // The storm goes on behind a and b with c, then wraps round to d at its head. Both texts
        // of the cat's new list were written in the saved run, a by the wind, so it begins again
        // at x.
        Assert.Equal("c d x", Write(later, "storm", "storm", "cat"));
    }
}
