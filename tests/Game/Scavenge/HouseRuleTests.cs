/*
 * Feeds faulty content to the engine's content check and expects the words of each fault among the
 * results. Each test lists its cases with the words they should bring, turns them into overlay
 * files and hands these to Faults, which checks them in a single pass on a headless engine. The
 * tests search for the expected words only, so further faults do not disturb them, but a reworded
 * message has to be changed here too.
 */
namespace MurrelKovrel.Tests.Scavenge;

public class HouseRuleTests
{
    /// <summary>
    /// Ends in a comma because the objects of a case follow it. Cases that leave it out either
    /// expect a part to be missing or test a template by itself.
    /// </summary>
    const string Run = """{ "template": "house/run" }, """;

    /// <summary>
    /// Each row becomes a scene of its own, so its number ties the words to the file. Distances sit
    /// just inside the forbidden range: food at 9 and water at 9.6 are 0.6 m apart, where 0.7 is
    /// asked for.
    /// </summary>
    [Fact]
    public void Each_fault_of_a_house_is_told_in_its_file()
    {
        (string Objects, string Words)[] houses =
        [
            (Run + """{ "name": "Lawn" }""", "one object tagged \"Exit\""),
            (Yard.Objects(""), "no StatsManager"),
            (Yard.Objects(""), "no SetPauseMenuGameMode"),
            (Run + Hatch("""{ "tag": "SecondaryCamera1", "children": [{ "template": "house/eye" }] }"""), "inactive until the run ends"),
            (Run + """{ "name": "pointer", "active": false }""", "no active object named \"pointer\""),
            (Run + Hatch("""{ "components": [{ "type": "BoxCollider", "trigger": true }] }"""), "here are 2"),
            (Run + """{ "components": [{ "type": "MissionManager", "_missionManagerData": "run/mmd_missions" }] }""",
                "no MissionManager of its own"),
            (Run + """{ "layer": "Room", "components": [{ "type": "MeshRenderer", "materials": ["gallery/materials/plain"] }] }""",
                "A floor has"),
            (Run + Yard.Place("food", 9, 9) + "," + Yard.Place("water", 9.6f, 9), "0.7 m from another"),
            (Run + Yard.Objects("") + "," + Yard.Place("food", 0, 4.4f), "4.5 m from the hatch"),
            (Run + """{ "components": [{ "type": "Cutaway" }, { "type": "BoxCollider" }] }""", "would sink with it"),
            (Run + """
                { "template": "house/rooms/hall" }, { "template": "house/rooms/kitchen", "position": [0, 0, 5] }
                """, "a front door hangs on an inside wall"),
            (Run + """{ "template": "house/pieces/stove" }, { "template": "house/things/son", "position": [0.37, 0, 0.2] }""",
                "\"Stove\" stands 0.2"),
            (Run + string.Join(",", Enumerable.Range(1, 4).Select(n => $$"""{ "template": "house/plans/plan_{{n}}" }""")),
                "at most 110000"),
            ("""
                { "template": "house/things/rope", "set": { "MeshRenderer.shape": "house/hatch_lid" },
                  "children": [{ "template": "house/hatch" }] }
                """,
                "A thing has at most 600"),
            ("""{ "components": [{ "type": "ScavengeItemController", "_scavengeItem": "house/items/rope" }] }""", "has a Highlight"),
            ("""{ "template": "house/players/dad", "set": { "Animator.controller": "stiff" } }""", "no parameter \"ducking\""),
            ("""{ "template": "house/players/dad", "set": { "Animator.controller": "stiff" } }""", "calls \"OnDropFinished\""),
            ("""{ "template": "house/players/dad", "set": { "Animator.controller": "stiff" } }""", "\"jumping\" alone has to lead out"),
        ];
        // The scenes share one extra file, the "stiff" controller. It lacks "ducking" and has no
        // way out of "Jump", and three rows use it to bring out three different faults.
        var faults = Faults(
            [.. houses.Select((house, i) => ($"scenes/houses/challenge_{i}.json", $$"""{ "objects": [{{house.Objects}}] }""")),
            ("motion/stiff.json", """
                { "parameters": { "grabbing": "bool", "jumping": "bool" }, "states": { "Idle": null, "Grab": null, "Jump": null },
                  "transitions": [["Idle", "Jump", "jumping"], ["Idle", "Grab", "grabbing"], ["Grab", "Idle", "!grabbing"]] }
                """)]);

        // The underscore and the ending are part of the match, so the file of row 11 cannot stand
        // in for that of row 1.
        foreach (var (i, (_, words)) in houses.Index())
            Assert.Contains(faults, fault =>
                fault.File.EndsWith($"challenge_{i}.json", StringComparison.Ordinal) && fault.Text.Contains(words));
    }

    [Fact]
    public void Setups_and_items_have_to_fit_the_houses_and_the_hands()
    {
        // Several faults in one pass: a yard with two food points, an item whose weight goes from
        // 3 to 5 where 1 to 4 hands are allowed, a full game whose stem names no range of houses,
        // and a scavenge game whose range ends at a house 5 that does not exist.
        var faults = Faults([Yard.With("food food"), .. Survival.Shelter.Changed(
            ("assets/house/items.json", "\"_item\": \"items/item_gong\", \"_weight\": 3", "\"_weight\": 5")),
            ("assets/porch.json", """
                { "one": { "type": "GameSetup", "_gameType": "FULL", "_forcedLevelStem": "scavenge_house_" },
                  "far": { "type": "GameSetup", "_gameType": "SCAVENGE", "_forcedLevelStem": "scavenge_house_", "_forcedLevelMax": 5 } }
                """)]);

        string[] told = ["at least two numbers", "no house \"scavenge_house_5\"", "6 spawn points for Food; here are 2", "1 to 4 hands",
            "item_gong cannot be brought"];
        Assert.All(told, words => Assert.Contains(faults, fault => fault.Text.Contains(words)));
    }

    /// <summary>
    /// Each row replaces a piece of text in a content file and names the fault that should follow.
    /// One row replaces "count" by itself, so the fault it names does not come from an edit of its
    /// own. Take care when removing a row, as another may rest on it.
    /// </summary>
    [Fact]
    public void Faults_of_a_challenge_in_the_house_and_of_the_drill_are_told()
    {
        const string Setups = "assets/house/errands.json",
            Drill = "scenes/houses/tutorial_house.json";
        (string File, string Old, string New, string Words)[] cases =
        [
            (Setups, "\"challenge_moving\"", "\"challenge_attic\"", "There is no house \"challenge_attic\""),
            (Setups, "\"levelItems\": [\"house/errands/noisy/alarmclock\", ", "\"levelItems\": [",
                "1 of \"house/items/alarmclock\", but setup and scene place 0"),
            (Setups, "\"collectItems\": [\"house/things/food\",", "\"collectItems\": [\"house/things/food\", \"house/things/food\",",
                "1 to 12 things"),
            (Setups, "\"count\"", "\"count\"", "13 of \"house/items/food\", but setup and scene place 12"),
            (Setups, "\"_gameTime\": 45", "\"_gameTime\": 61", "at most 60 s"),
            ("assets/house/drill.json", "\"State\": \"CAPACITY\"", "\"State\": \"SHELTER\"", "no record for the stage CAPACITY"),
            (Drill, "MoveMarker2", "Marker2", "an object \"MoveMarker2\""),
            (Drill, "tutorial_water", "water", "an object \"tutorial_water\""),
            (Drill, "house/things/radio", "house/things/globe", "teaches with \"house/items/radio\""),
            (Drill, "\"_son\": \"house/items/son\"", "\"_son\": \"house/items/gong\"", "take 5 of 4 hands"),
            ("assets/house/setups.json", "\"TUTORIAL\",", "\"TUTORIAL\", \"_difficulties\": { \"Easy\": { \"ScavengeTime\": 60 }, "
                + "\"Normal\": { \"ScavengeTime\": 60 }, \"Hard\": { \"ScavengeTime\": 60 } },",
                "have no times"),
        ];
        // All edits are applied together before one check, so they must not undo one another or
        // remove the text a later one looks for.
        var faults = Faults([.. Survival.Shelter.Changed([.. cases.Select(one => (one.File, one.Old, one.New))])]);

        // Unlike in the houses above, only the text is compared, not the file, so the words have
        // to be distinct enough by themselves.
        Assert.All(cases, one => Assert.Contains(faults, fault => fault.Text.Contains(one.Words)));
    }

    /// <summary>
    /// Adds the child to the hatch template, to test what may lie below a hatch.
    /// </summary>
    static string Hatch(string child) => $$"""{ "template": "house/hatch", "children": [{{child}}] }""";

    static IReadOnlyList<Fault> Faults((string File, string Text)[] files)
    {
        // The overlay lays these files over the content by path. A path given twice throws in
        // ToDictionary, so edits to one file have to arrive as one entry.
        using var engine = new Engine(new() { Headless = true, Overlay = files.ToDictionary(one => one.File, one => one.Text) });
        return engine.CheckContent().Faults;
    }
}
