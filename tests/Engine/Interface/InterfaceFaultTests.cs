/*
 * Feeds the engine a handful of faulty content files held in memory and compares the whole list of
 * faults that CheckContent gives. The line breaks within the texts matter, because each message
 * names the line of its fault. The list is expected in order of file and line, and it must hold
 * nothing else, so the test also guards against false alarms.
 */
namespace Murrel.Tests;

public sealed class InterfaceFaultTests
{
    [Fact]
    public void Unknown_layers_fonts_icons_and_terms_are_told_with_file_and_line()
    {
        // German lacks both terms, but only "Test/soup" is used in the scene and told. Klingon
        // lacks them too and is not told, as it is not enabled.
        var files = new Dictionary<string, string>
        {
            ["texts/fonts.json"] = """{ "hand": {} }""",
            ["texts/English/a.json"] = """
                { "Test/soup": "soup",
                  "Test/icon": "<icon=sopu>" }
                """,
            ["texts/English/b.json"] = """{ "Test/soup": "stew" }""",
            ["texts/German/language.json"] = """{ "name": "German", "code": "de" }""",
            ["texts/Klingon/language.json"] = """{ "name": "Klingon", "code": "tlh", "enabled": false }""",
            ["scenes/Porch.json"] = """
                { "objects": [
                  { "components": [{ "type": "Canvas", "layer": "scean" }] },
                  { "components": [{ "type": "Label", "font": "hant" }] },
                  { "components": [{ "type": "Label", "text": "<icon=nosuch>" }] },
                  { "components": [{ "type": "Label" }, { "type": "Localise", "term": "Test/soup" }] },
                  { "components": [{ "type": "Localise", "term": "" }] }
                ] }
                """,
        };
        using var engine = new Engine(new() { Headless = true, Overlay = files, Log = _ => { } });
        // A hint is given where a known name is close, as "scene" is to "scean"; "nosuch"
        // resembles nothing and gets none. The empty term in the last component is told only for
        // its lack of a label.
        Assert.Equal(
        [
            "content/scenes/Porch.json:2: There is no canvas layer \"scean\". Did you mean \"scene\"?",
            "content/scenes/Porch.json:3: There is no font \"hant\". Did you mean \"hand\"?",
            "content/scenes/Porch.json:4: There is no icon \"nosuch\".",
            "content/scenes/Porch.json:5: There is no German text \"Test/soup\".",
            "content/scenes/Porch.json:6: There is no label to show the text on.",
            "content/texts/English/a.json:2: There is no icon \"sopu\". Did you mean \"soup\"?",
            "content/texts/English/b.json:1: \"Test/soup\" has another English translation already.",
        ], engine.CheckContent().Faults.Select(f => f.ToString()));
    }
}
