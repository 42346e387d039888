/*
 * Feeds the engine small pieces of faulty content and expects its content check to refuse them in
 * the right words. Every case ends in Refuses, which hands the texts to a headless engine as an
 * overlay, keyed by file, and looks at the faults that CheckContent returns. The inline cases give
 * only the objects of one scene, the facts give asset files.
 */
namespace MurrelKovrel.Tests.Core;

public class InterfaceRuleTests
{
    /// <summary>
    /// Ends in a comma, so another object has to follow it in the list. "#tip" is answered by the
    /// object to which a case gives the id "tip".
    /// </summary>
    const string Trigger = """{ "components": [{ "type": "TooltipController", "_tooltipRect": "#tip" }] }, """;
    /// <summary>
    /// Leaves its children open: a case that uses it adds the child and then closes with "] }".
    /// </summary>
    const string Owner = """{ "components": [{ "type": "TooltipsUIManager" }], "children": [""";

    [Theory]
    [InlineData("""{ "components": [{ "type": "GamepadPanel" }, { "type": "GamepadButton" }] }""", "no control beside")]
    [InlineData("""{ "template": "interface/button" }""", "no GamepadPanel above")]
    [InlineData(Trigger + Owner + """{ "template": "interface/tooltip", "id": "tip" }] }""", "has no filler")]
    [InlineData(Trigger + """{ "template": "interface/tooltip_plain", "id": "tip" }""", "no direct child")]
    [InlineData("""{ "components": [{ "type": "TooltipController", "_tooltipRect": "#tip" }, { "type": "ItemTooltipContent" }] },"""
        + Owner + """{ "template": "interface/tooltip_plain", "id": "tip" }] }""", "cannot show ItemTooltipContent")]
    [InlineData("""
        { "components": [{ "type": "JournalTooltipPanels", "_tooltips": "#tips" }], "children": [
          { "components": [{ "type": "TooltipController" }, { "type": "ItemTooltipContent" }] }] },
        { "template": "interface/tooltips", "id": "tips" }
        """, "No tooltip panel of this screen can show ItemTooltipContent.")]
    [InlineData(Trigger + Owner + """
        { "template": "interface/tooltip_plain", "id": "tip", "set": { "CanvasGroup.hits": true, "Image.hits": true } }] }
        """, "takes hits")]
    [InlineData("""{ "components": [{ "type": "VirtualPointer" }] }""", "a second VirtualPointer")]
    [InlineData("""{ "components": [{ "type": "HandCursor" }] }""", "a second HandCursor")]
    public void A_faulty_screen_is_refused(string objects, string words) =>
        Refuses(words, ("scenes/Porch.json", $$"""{ "objects": [{{objects}}] }"""));

    [Fact]
    public void A_member_needs_a_hand() =>
        Refuses("mom has no hand", Survival.Shelter.Changed(("assets/crew.json", ", \"_cursorIcon\": \"hand/hand_mom\"", "")).ToArray());

    [Fact]
    public void Writing_must_stand_on_the_rules() => Refuses("would leave the rules", ("assets/porch.json", """
        { "lines": { "type": "LinesDescription", "_guid": "porch_lines",
          "_fallbackLineDescription": { "LineHeight": 50, "FirstLineHeight": 50, "LineSpacing": 44 } } }
        """));

    static void Refuses(string words, params (string File, string Text)[] files)
    {
        using var engine = new Engine(new() { Headless = true, Overlay = files.ToDictionary(one => one.File, one => one.Text) });
        // Exactly one fault may come back, so a case that breaks a second rule as well fails, even
        // if the expected words are among its faults.
        Assert.Contains(words, Assert.Single(engine.CheckContent().Faults).Text, StringComparison.Ordinal);
    }
}
