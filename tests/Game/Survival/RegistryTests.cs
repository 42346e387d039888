/*
 * Checks how names in a save become assets again. The registry can answer from the loading of a
 * save until FinishLoad, and when two assets claim one key, the first keeps it. The last test
 * follows one reference through saving, including the case in which it is null.
 */
namespace MurrelKovrel.Tests.Survival;

public class RegistryTests
{
    [Fact]
    public void Assets_are_found_while_a_file_is_being_restored()
    {
        using var game = Shelter.Open();
        var registry = Shelter.The<KovrelReferenceList>("run_registry");
        Assert.Throws<KeyNotFoundException>(() => registry.GetReferenceObjectByGUID("dad"));
        // Sends out the loaded data but does not finish the load, so the registry is still filled
        // for the lookups below.
        Shelter.SaveAndContinue();
        Assert.Same(Shelter.Member("dad"), registry.GetReferenceObjectByGUID("dad"));
        Assert.Same(Shelter.Item<IItem>("gong"), registry.GetReferenceObjectByGUID("item_gong"));
        // An unknown GUID throws here too, but with a message that names it.
        Assert.Equal("There is no uncle in dictionary",
            Assert.Throws<KeyNotFoundException>(() => registry.GetReferenceObjectByGUID("uncle")).Message);
        Shelter.Run.FinishLoad();
        // Finishing the load empties the registry, so even a GUID that was found a moment ago
        // throws.
        Assert.Throws<KeyNotFoundException>(() => registry.GetReferenceObjectByGUID("dad"));
    }

    /// <summary>
    /// The look and the character dad share the GUID "dad". Both kinds of list report it, each in
    /// its own words, and go on building.
    /// </summary>
    [Fact]
    public void Of_two_assets_with_one_id_the_first_stays()
    {
        using var game = TestGame.Open(files: [("assets/extra.json", """
            { "look": { "type": "VisualId", "_guid": "dad" },
              "kovrel": { "type": "KovrelReferenceList", "_guid": "a", "_visualIds": ["extra/look"], "_characters": ["crew/dad"] },
              "plain": { "type": "SurvivalReferenceList", "_guid": "b", "_visualIds": ["extra/look"], "_characters": ["crew/dad"],
                "_tags": ["extra/food", "others/food"] },
              "food": { "type": "EventTag", "_guid": "c" } }
            """), ("assets/others.json", """{ "food": { "type": "EventTag", "_guid": "d" } }""")]);
        foreach (var (registry, message) in (IEnumerable<(string, string)>)
            [
                ("kovrel", "Duplicate ID was found in dictionary 'look'. Object which was attempted to be added: 'dad'."),
                ("plain", "Duplicate ID. Object in dictionary: look, Object which was tried to added: dad"),
            ])
        {
            var list = Assets.Get<ObjectsReferenceList>("extra/" + registry);
            list.Build();
            game.ExpectError(message);
            game.ExpectError("Duplicate ID of tag when adding to SurvivalReferenceList dictionary. Key: etag_food");
            // Visuals are entered before characters, so the look keeps the key and dad is the one
            // turned away.
            Assert.Same(Assets.Get<VisualId>("extra/look"), list.GetReferenceObjectByGUID("dad"));
        }
        // Tags are filed under "etag_" and their object name, not their GUID. So the two foods
        // collide although their GUIDs are c and d, and the one listed first stays.
        Assert.Same(Assets.Get<EventTag>("extra/food"),
            Assets.Get<ObjectsReferenceList>("extra/plain").GetReferenceObjectByGUID("etag_food"));
    }

    /// <summary>A saved place that showed nothing is not a place without a record.</summary>
    [Fact]
    public void A_visual_comes_back_and_so_does_none()
    {
        using var game = TestGame.Open(files: [("assets/extra.json", """
            { "usual": { "type": "VisualId", "_guid": "vis_usual" }, "other": { "type": "VisualId", "_guid": "vis_other" },
              "wall": { "type": "VisualsData", "_guid": "wall", "_saveEvent": "channels/run",
                "_staticData": { "_defaultVisualToDisplay": "extra/usual" } } }
            """)]);
        var wall = Assets.Get<VisualsData>("extra/wall");
        // First a visual that is not the default, then none: if null were saved like a missing
        // record, the second round would bring back the usual one.
        foreach (var shown in (VisualId?[])[Assets.Get<VisualId>("extra/other"), null])
        {
            wall.RuntimeData.VisualToDisplay = shown;
            Shelter.SaveAndContinue();
            Assert.Same(shown, wall.RuntimeData.VisualToDisplay);
        }
        // Renames the record in the saved text, so the wall finds none of its own and falls back
        // to its default. Before this it showed nothing, so the usual visual cannot be left over.
        Shelter.SaveAndContinue(saved => saved.Replace("wall:{", "door:{", StringComparison.Ordinal));
        Assert.Same(Assets.Get<VisualId>("extra/usual"), wall.RuntimeData.VisualToDisplay);
    }
}
