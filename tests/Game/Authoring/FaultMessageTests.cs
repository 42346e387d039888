/*
 * Puts slips into content files and compares what the check says, word for word where a table row
 * gives the sentence. The rows run through one test, which works out the expected line from the
 * changed text instead of storing a number. The other tests cover two slips at once, a fault told
 * away from its cause, and the choice of a proposed name. They share FaultsWith, which opens a new
 * engine for each call, so no slip is carried over to the next case.
 */
using MurrelKovrel.Tests.Survival;

namespace MurrelKovrel.Tests.Core;

/// <summary>Each slip in a shipped file is told in one sentence, at the line where it was made, and nothing else is said.</summary>
public class FaultMessageTests
{
    /// <summary>
    /// Paths are relative to the content folder, as the keys of the overlay are. The faults put
    /// "content/" in front.
    /// </summary>
    const string Texts = "texts/English/everyday.json", Ironing = "graphs/events/everyday/evt_ironing.json";

    static IReadOnlyList<Fault> FaultsWith(params (string File, string Old, string New)[] slips)
    {
        // Two slips in the same file have to come back as one text with both in it, because
        // ToDictionary throws when a file is named twice.
        var overlay = Shelter.Changed(slips).ToDictionary(one => one.File, one => one.Text);
        using var engine = new Engine(new() { Headless = true, Overlay = overlay });
        // The engine is disposed on return, while the callers read the list afterwards.
        return engine.CheckContent().Faults;
    }

    /// <summary>File, what is there, the slip, and the sentence; it belongs to the line in which the slip begins.</summary>
    public static TheoryData<string, string, string, string> Slips => new()
    {
        { "assets/decks.json", "\"_guid\": \"deck_days\",", "\"_guid\": \"deck_days\"", "A comma is missing before \"_saveEvent\"." },
        { "assets/challenges.json", "\"_name\": \"chl_list/name\"", "\"_name\": \"chl_lst/name\"",
            "There is no English text \"chl_lst/name\". Did you mean \"chl_list/name\"?" },
        { Ironing, "\"_visualsData\": \"journal/vis_doodle\"", "\"_visualsData\": \"journal/vis_dodle\"",
            "There is no \"journal/vis_dodle\". Did you mean \"journal/vis_doodle\"?" },
        { "assets/decks.json", "\"events/everyday/evt_ironing\", \"_probability\": 1", "\"events/everyday/evt_ironing\", \"_probability\": \"often\"",
            "\"_probability\" takes a number, not \"often\"." },
        { "assets/decks.json", "\"events/everyday/evt_ironing\"", "\"events/everyday/evt_irning\"",
            "There is no \"events/everyday/evt_irning\". Did you mean \"events/everyday/evt_ironing\"?" },
        { "graphs/events/everyday/evt_drip.json", "\"id\": \"awake\", \"type\": \"ExecuteFunctionNode\", \"_nodeFunction\": \"functions/spirits\"",
            "\"id\": \"awake\", \"type\": \"ExecuteFunctionNode\", \"_nodeFunction\": \"functions/spirit\"",
            "There is no \"functions/spirit\". Did you mean \"functions/spirits\"?" },
        // Texts are mended in the file of their language.
        { Texts, "when somebody irons. ", "when somebody irons! ",
            "\"evt_ironing/fuse\", which graphs/events/everyday/evt_ironing.json shows, has an exclamation mark." },
        { Texts, "We have settled on {[CHARACTER_NAME]}", "We have settled on {[CHARCTER_NAME]}",
            "There is a place for {[CHARCTER_NAME]}, which nothing fills. Did you mean \"CHARACTER_NAME\"?" },
        { Texts, "\"Nobody owned up. We sat in the dark until the iron was cold.\"", "\"\"", "This text is empty." },
        { Texts, "\"evt_ironing/fuse\":", "\"evt_ironing/fuses\": \"It hums.\",\n  \"evt_ironing/fuse\":",
            "Nothing shows the text \"evt_ironing/fuses\". If players have read it in a report, move it to saved_pages.json." },
        { "assets/decks.json", "{ \"_survivalEvent\": \"events/everyday/evt_drip\", \"_probability\": 1 },",
            "{ \"_survivalEvent\": \"events/everyday/evt_drip\", \"_probability\": 1 },\n{ \"_survivalEvent\": \"events/everyday/evt_drip\", \"_probability\": 1 },",
            "evt_drip stands in deck_days already. Add up the weights." },
        // A graph that was moved to another folder.
        { "assets/decks.json", "\"events/everyday/evt_ironing\"", "\"events/hatch/evt_ironing\"",
            "There is no \"events/hatch/evt_ironing\". Did you mean \"events/everyday/evt_ironing\"?" },
        { Texts, "\"evt_ironing/fuse\":", "\"evt_ironing/fuse\":\n  \"It hums.\", \"evt_ironing/fuse\":", "\"evt_ironing/fuse\" has been given already, in line {0}." },
        { "templates/menu/controls.json", "#panel.SetNextControlMode", "#panel.SetNextControlMod",
            "ControlsPanelController has no public operation \"SetNextControlMod\" with at most one parameter. Did you mean \"SetNextControlMode\"?" },
        { "templates/house/players/runner.json", "\"_moveLockTimeout\": 0.15", "\"_moveLockTimeout\": 0,15",
            "A number has a point in place of a comma: 0.15." },
        { "graphs/events/hatch/evt_scratching.json", "{ \"id\": \"look?\", \"type\": \"DisplayYesNoNode\", \"to\": \"answer\" }",
            "{ \"id\": \"look?\", \"type\": \"DisplayYesNoNode\" }", "The answer to \"look?\" leads nowhere. Should it lead to \"answer\"?" },
        { Ironing, "\"_guid\": \"evt_ironing\"", "\"_guid\": \"evt_jar\"", "The \"_guid\" of a graph is the name of its file: \"evt_ironing\"." },
    };

    [Theory]
    [MemberData(nameof(Slips))]
    public void One_slip_is_one_sentence_at_its_line(string file, string old, string slip, string sentence)
    {
        // Only the changed text is needed here, to find the line. FaultsWith makes the same change
        // again for the check.
        var (_, text) = Assert.Single(Shelter.Changed((file, old, slip)));
        // What was added stands behind what was there.
        int at = text.IndexOf(slip, StringComparison.Ordinal) + (slip.StartsWith(old, StringComparison.Ordinal) ? old.Length + 1 : 0);
        // Counts the line breaks before the slip. The first match is taken, so the slip must not
        // occur earlier in the file. When evt_drip is listed twice, the slip begins with the old
        // text, and the position moves past that and the line break to the second entry, whose
        // line is expected.
        int line = text.AsSpan(0, at).Count('\n') + 1;
        // The whole list is compared, so a further fault or another line fails the case. {0}
        // becomes the line above, since in the row that uses it the key is first given one line
        // before it is repeated.
        Assert.Equal([new("content/" + file, line, sentence.Replace("{0}", $"{line - 1}"))], FaultsWith((file, old, slip)));
    }

    /// <summary>
    /// The faults are expected in the order of the check, not of the slips: the missing
    /// "_rewardName" is passed second but told first. Both slips are in one file.
    /// </summary>
    [Fact]
    public void A_second_slip_is_told_as_well() =>
        Assert.Equal(
            ["chl_list needs \"_rewardName\".", "There is no English text \"chl_lst/name\". Did you mean \"chl_list/name\"?"],
            FaultsWith(("assets/challenges.json", "\"_name\": \"chl_list/name\"", "\"_name\": \"chl_lst/name\""),
                ("assets/challenges.json", "\"_rewardName\": \"chl_list/prize\",", "")).Select(fault => fault.Text));

    /// <summary>What is wrong is not the way itself, but the node that it no longer leads to.</summary>
    [Fact]
    public void A_way_that_skips_a_question_is_told_at_the_end_that_needs_it()
    {
        // The part before the name of the output stays the same and ties the change to the
        // IsGameFinishedNode.
        const string file = "graphs/events/alone/evt_alone.json", asked = "\"type\": \"IsGameFinishedNode\", \"to\": { ";
        // "Is Won" brings no complaint about an unknown output, so the one fault left is about the
        // node "over".
        var fault = Assert.Single(FaultsWith((file, asked + "\"Is Finished\"", asked + "\"Is Won\"")));
        Assert.Equal("\"over\" ends the run, which may have ended already this evening. Ask an IsGameFinishedNode first.", fault.Text);
    }

    /// <summary>
    /// "DisplayTextNod" is one letter short of DisplayTextNode and three characters short of
    /// DisplayTextNodeV3, yet the latter has to be proposed. Closeness of spelling alone would
    /// therefore fail this test. Other faults may be told beside it.
    /// </summary>
    [Fact]
    public void An_outdated_node_is_never_proposed() =>
        Assert.Contains(FaultsWith(("graphs/events/alone/evt_alone.json", "\"DisplayTextNodeV3\"", "\"DisplayTextNod\"")),
            fault => fault.Text.EndsWith("Did you mean \"DisplayTextNodeV3\"?", StringComparison.Ordinal));
}
