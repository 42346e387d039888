/*
 * Checks how mistakes in drawing content are reported, and how materials behave when they are
 * shared. The content tests lay faulty files over the engine's content through Overlay, run
 * CheckContent and compare the faults as text with path and line. The material test needs a
 * running game, because it looks at renderers and at the log.
 */
namespace Murrel.Tests;

public sealed class DrawingContentTests
{
    [Fact]
    public void What_cannot_be_drawn_is_told_with_file_and_line()
    {
        // The line breaks inside these texts are part of the test, since the expected faults name
        // lines. Adding or joining a line shifts the numbers below. shed/box is drawn correctly
        // and serves as the near match for "shed/bow", just as the file hut.json does for "hat".
        var files = new Dictionary<string, string>
        {
            ["program.json"] = """{ "firstScene": "Porch", "sortingLayers": ["Front"], "always": ["shet"] }""",
            ["art/shed/box.svg"] = """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1 1"/>""",
            ["art/shed/small.svg"] = "<svg xmlns=\"http://www.w3.org/2000/svg\">\n</svg>",
            ["art/shed/twins.svg"] =
                "<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 1 1\">\n<path id=\"hat\"/>\n<path id=\"hat\"/></svg>",
            ["art/shed/torn.svg"] = "<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 1 1\">\n<g>\n</svg>",
            ["shapes/hut.json"] = """
                { "parts": [{ "box": [1, 1] },
                  { "color": "musstard", "sheet": [1, 1] },
                  { "cylinder": [1, 1], "rim": "ink" }] }
                """,
            ["assets/paint.json"] = """
                {
                  "a": { "type": "Material", "shader": "lift" },
                  "b": { "type": "Material", "shader": "lit", "values": {
                    "_Colour": "#ffffff",
                    "_Texture": "#ffffff",
                    "_Color": 3 } }
                }
                """,
            ["scenes/Porch.json"] = """
                { "objects": [{ "components": [
                  { "type": "SpriteRenderer", "sprite": "shed/bow" },
                  { "type": "SpriteRenderer", "layer": "Frnt" },
                  { "type": "MeshRenderer", "shape": "hat" }] }] }
                """,
        };
        // The log is silenced; the faults are read from the result of the check.
        using var engine = new Engine(new() { Headless = true, Overlay = files, Log = _ => { } });
        // The whole list is compared, so one fault too many or too few fails. It is sorted by path
        // and then by line, not by the order in which the files are entered above.
        Assert.Equal(
        [
            "content/art/shed/small.svg:1: The picture needs a viewBox of four numbers, or nobody knows its size.",
            "content/art/shed/torn.svg:3: The 'g' start tag on line 2 position 2 does not match the end tag of 'svg'. Line 3, position 3.",
            "content/art/shed/twins.svg:3: The id \"hat\" is there twice, and the first shape would be painted in place of the second.",
            "content/assets/paint.json:2: There is no shader \"lift\". Did you mean \"lit\"?",
            "content/assets/paint.json:4: The shader \"lit\" has no value \"_Colour\". Did you mean \"_Color\"?",
            "content/assets/paint.json:5: \"_Texture\" takes a picture.",
            "content/assets/paint.json:6: \"_Color\" takes a colour or four numbers.",
            "content/program.json:1: There is no folder of pictures \"shet\". Did you mean \"shed\"?",
            "content/scenes/Porch.json:2: There is no picture \"shed/bow\". Did you mean \"shed/box\"?",
            "content/scenes/Porch.json:3: There is no sorting layer \"Frnt\". Did you mean \"Front\"?",
            "content/scenes/Porch.json:4: There is no shape \"hat\". Did you mean \"hut\"?",
            "content/shapes/hut.json:1: A box has three lengths, a cylinder and a sheet have two, a turned profile has pairs.",
            "content/shapes/hut.json:2: There is no colour \"musstard\". Did you mean \"mustard\"?",
            "content/shapes/hut.json:3: Only a turned profile has an \"edge\" or a \"rim\".",
        ], engine.CheckContent().Faults.Select(f => f.ToString()));
    }

    [Theory]
    [InlineData("#ash")]
    [InlineData("smoke")]
    public void A_colour_of_the_palette_is_no_name_of_another(string color)
    {
        // "#ash" looks like a hex colour but is none, and "smoke" is an entry of this very
        // palette. Both must be refused: an entry needs a value of its own. The doubled braces
        // mark the inserted colour, while single ones stay JSON.
        var files = new Dictionary<string, string> { ["palette.json"] = $$"""{ "smoke": "#808080", "fog": "{{color}}" }""" };
        using var engine = new Engine(new() { Headless = true, Overlay = files, Log = _ => { } });
        // Contains leaves room for other faults that the replaced palette may cause.
        Assert.Contains($"content/palette.json:1: \"fog\" takes a colour such as \"#ffcc00\" or [1, 0.8, 0, 1], not \"{color}\".",
            engine.CheckContent().Faults.Select(f => f.ToString()));
    }

    [Fact]
    public void A_copy_of_a_material_changes_alone_and_a_wrong_name_is_told_once()
    {
        using var game = TestGame.Open();
        var shared = new Material("lit");
        shared.Set("_Color", new Color(2, 0.5f, 0));
        SpriteRenderer first = new SceneObject("A").Add<SpriteRenderer>(), second = new SceneObject("B").Add<SpriteRenderer>();
        first.SharedMaterials = second.SharedMaterials = [shared];

        // Material gives this renderer its own copy, so black must reach neither the second
        // renderer nor the shared material. The red of 2 also shows that values above 1 are not
        // cut off.
        first.Material.Set("_Color", Color.Black);
        Assert.Equal(new Color(2, 0.5f, 0), second.Material.ColorOf("_Color"));
        Assert.Equal(Color.Black, first.Material.ColorOf("_Color"));
        // Having its own copy does not change which shared material the renderer names.
        Assert.Same(shared, first.SharedMaterial);
        // Writing null into the array that Materials returns must not leave the renderer without a
        // material.
        first.Materials[0] = null!;
        Assert.True(first.Material != null);

        // The same wrong name is set twice, yet the log may hold one entry for it, so code that
        // sets a value each frame does not flood it.
        shared.Set("_Cutoff", 1f);
        shared.Set("_Cutoff", 1f);
        Assert.Single(game.Log, e => e.Text.Contains("_Cutoff"));
        game.ExpectError("_Cutoff");
    }
}
