/*
 * Runs a house scene with a television and a radio that can announce an item, and follows the
 * television until it is damaged. The scene text is changed before launch so that the game flow
 * knows both announcers, and the suitcase is made the special item they have to tell of. The test
 * then calls the flow directly by announcer index and watches the picture, the note and the
 * running state.
 */
using MurrelKovrel.Tests.Scavenge;
using Ostrel.MurrelKovrel.Scavenge;

namespace MurrelKovrel.Tests.Legacy;

public class AnnouncerTests
{
    const string Television = """
        { "components": [{ "type": "MeshRenderer", "id": "tube" }, { "type": "DamageEffector", "_useRaycastsForDamageDetection": false },
          { "type": "TVAnnouncer", "id": "television", "_guiTemplate": "note", "_timeout": 1, "_tvRenderer": "#tube", "_displayTimeout": 2,
            "_displayMaterials": ["gallery/materials/plain", "gallery/materials/glass"], "_offMaterial": "gallery/materials/white" }] },
        { "components": [{ "type": "Announcer", "id": "radio", "_timeout": 1 }] },
        { "components": [{ "type": "Canvas", "layer": "scene" }], "children": [{ "name": "InGame", "components": [{ "type": "Box" }] }] },
        { "name": "Wide", "id": "wide", "active": false }, { "name": "Square", "id": "square" },
        { "components": [{ "type": "ScavengeGUISetup", "_nativeObjects": ["#wide"], "_43objects": ["#square"] }] },
        """;

    [Fact]
    public void A_television_announces_until_it_is_damaged_and_nothing_is_announced_twice()
    {
        var (scene, objects) = Yard.With(more: Television);
        // The order in this list gives the indexes used below: 0 is the television, 1 the radio.
        using var run = new HouseRun([
            (scene, objects.Replace("\"house/run\"", "\"house/run\", \"set\": { \"GameFlow._announcers\": [\"#television\", \"#radio\"] }")),
            ("templates/note.json", """{ "name": "Note", "components": [{ "type": "Box" }, { "type": "AnnouncerLabel" }] }"""),
            .. Survival.Shelter.Changed(
                ("templates/house/things/suitcase.json", "\"set\": {", "\"set\": { \"ScavengeItemController._specialItem\": true,"))]);
        run.Launch(Yard.Scene);
        // The setup keeps its native objects, drops the others and is itself gone after launch.
        Assert.True(Find.Named("Wide") != null && Find.Named("Square") == null && Find.First<ScavengeGUISetup>() == null);

        // The television counts as an Announcer too, which makes the radio the second one found.
        var (set, radio) = (Find.First<TVAnnouncer>()!, Find.All<Announcer>()[1]);
        string Picture() => set.Object.Get<Renderer>()!.SharedMaterial!.ObjectName;
        Assert.Equal("suitcase", run.Flow.ActivateAnnouncer(0, true, 9999, null)!.SurvivalName);
        // The suitcase has already been announced, so the radio gets nothing; index 2 lies past
        // the end of the list and also gives null.
        Assert.Null(run.Flow.ActivateAnnouncer(1, true, -1, null));
        Assert.Null(run.Flow.ActivateAnnouncer(2, true, -1, null));
        Assert.Equal("plain", Picture());

        run.Wait(7);
        Assert.Equal(("glass", true, false), (Picture(), set.Running, radio.Running));
        // Damage puts up the note for a moment, there after 0.2 seconds and gone 0.1 later, and
        // leaves the off material on the screen.
        set.Object.Get<DamageEffector>()!.Activate();
        run.Wait(0.2);
        Assert.NotNull(Find.Named("Note"));
        run.Wait(0.1);
        Assert.Null(Find.Named("Note"));
        Assert.Equal("white", Picture());
    }
}
