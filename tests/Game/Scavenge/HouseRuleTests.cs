namespace MurrelKovrel.Tests.Scavenge;

public class HouseRuleTests
{
    const string Run = """{ "template": "house/run" }, """;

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
        var faults = Faults(
            [.. houses.Select((house, i) => ($"scenes/houses/challenge_{i}.json", $$"""{ "objects": [{{house.Objects}}] }""")),
            ("motion/stiff.json", """
                { "parameters": { "grabbing": "bool", "jumping": "bool" }, "states": { "Idle": null, "Grab": null, "Jump": null },
                  "transitions": [["Idle", "Jump", "jumping"], ["Idle", "Grab", "grabbing"], ["Grab", "Idle", "!grabbing"]] }
                """)]);

        foreach (var (i, (_, words)) in houses.Index())
            Assert.Contains(faults, fault =>
                fault.File.EndsWith($"challenge_{i}.json", StringComparison.Ordinal) && fault.Text.Contains(words));
    }

    [Fact]
    public void Setups_and_items_have_to_fit_the_houses_and_the_hands()
    {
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

    static string Hatch(string child) => $$"""{ "template": "house/hatch", "children": [{{child}}] }""";

    static IReadOnlyList<Fault> Faults((string File, string Text)[] files)
    {
        using var engine = new Engine(new() { Headless = true, Overlay = files.ToDictionary(one => one.File, one => one.Text) });
        return engine.CheckContent().Faults;
    }
}
