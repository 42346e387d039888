/*
 * Breaks the ship's content on purpose and checks that the content check names each fault. Every
 * row is a set of text replacements in scene, template and asset files, each with the words
 * expected in the report. The test applies a whole row at once and looks for all its messages in
 * one report, so faults that would hide each other belong in different rows.
 */
namespace MurrelKovrel.Tests.Ship;

public class BuildingRuleTests
{
    const string Left = "scenes/ship/ShipHullLeft.json", Right = "scenes/ship/ShipHullRight.json";
    const string Layout = "assets/ship/layout.json", Pickups = "assets/ship/pickups.json";

    /// <summary>What is made wrong, and what is said about it. The faults of one row do not hide each other.</summary>
    static readonly (string File, string Old, string New, string Said)[][] Rows =
    [
        [
            (Right, "\"#far\", \"#near\"]", "\"#far\"]", "need seven slots between them, and have 6"),
            (Left, "\"ship/hatch\"", "\"ship/walls/plain\"", "need one pod entrance between them, and have 0"),
            ("scenes/ship/ShipBunks.json", "{ \"type\": \"Room\" }, ", "", "The scene \"ShipBunks\" has no Module"),
            ("scenes/ship/ShipBunks.json", "Bunks", "Bunks", "This spawn point is not below a Room"),
            (Layout, "\"ShipCorridor\"", "\"\"", "It names no scene"),
            ("assets/ship/materials.json", "[\"ship/materials/floor_galley\"]", "[]", "There is no material for Cafeteria"),
            (Pickups, "\"handSprite\": \"ship/ship_kettle\",", "", "kettle has no picture for the hand"),
            (Pickups, "\"Weight\": 3", "\"Weight\": 1", "chair weighs 1, but its item 3"),
            (Pickups, "\"type\": \"Container_gun\"", "\"type\": \"Wall\"", "whisk may be placed on a Container_gun point"),
            ("templates/ship/walls/porthole.json", "\"set\": {", "\"set\": { \"#look.materials\": [],", "at least two materials"),
            ("templates/ship/walls/door.json", ", \"#b4\"", "", "as many lights in lightsB"),
        ],
        [
            (Layout, "\"CutLargeLeft\"", "\"CutSmallLeft\"", "in no order"),
            (Layout, "\"ShipBridge\"", "\"ShipBrig\"", "ShipBrig"),
            ("templates/ship/walls/door.json", "[\"#a1\", \"#a2\", \"#a3\", \"#a4\"]", "[]", "A door has at least one light"),
        ],
        [(Left, "VerticalCorridor", "RectangleLeft", "have no slot for the corridor")],
    ];

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void The_content_check_refuses_a_ship_that_could_not_be_built(int row)
    {
        // Replacements for the same file are gathered into one changed file, since separate copies
        // would each carry only one fault. The eleven faults of the first row become eight files
        // this way. The pair that replaces "Bunks" with itself changes nothing; it only adds a
        // second message to expect once the Room is gone.
        var files = Rows[row].GroupBy(fault => fault.File)
            .Select(file => ShipRun.Changed(file.Key, [.. file.Select(fault => (fault.Old, fault.New))]));
        string told = FaultyContent.Told(files);
        Assert.All(Rows[row], fault => FaultyContent.Contains(fault.Said, told));
    }
}
