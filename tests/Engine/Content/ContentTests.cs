/*
 * Checks how scenes, templates and assets in files become living objects, and what happens when
 * one of them is faulty. Most tests start from the files in Porch and add their own. References
 * are the main concern: an id is looked up within the template or scene that uses it, copies point
 * to their own parts, and a use's "set" changes that copy alone.
 */
namespace Murrel.Tests;

public sealed class ContentTests
{
    /// <summary>
    /// A door with a bell and a lamp, an inactive guest made from a template, and two people who
    /// are each other's friends. The comma after the last object and the comment in crew.json are
    /// accepted by the reader.
    /// </summary>
    static readonly (string, string)[] Porch =
    [
        ("scenes/houses/Porch.json", """
            { "objects": [
              { "name": "Door", "position": [0, 0, 4], "rotation": [0, 90, 0],
                "components": [
                  { "type": "Doorbell", "_delay": 0.25, "_onRing": ["#lamp.Flash", ["#guest.Active", true]] } ],
                "children": [
                  { "name": "Lamp", "components": [{ "type": "Lamp", "id": "lamp" }] } ] },
              { "template": "people/visitor", "id": "guest", "active": false, "set": { "Visitor._host": "crew/dad" } },
            ] }
            """),
        ("templates/people/visitor.json", """
            { "name": "Visitor", "components": [{ "type": "Visitor", "_torch": "#torch" }],
              "children": [{ "name": "Torch", "components": [{ "type": "Lamp", "id": "torch" }] }] }
            """),
        ("assets/crew.json", """
            // Everybody in the house.
            { "dad": { "type": "Person", "_guid": "dad", "_mood": "CALM", "_friends": ["crew/mom"] },
              "mom": { "type": "Person", "_guid": "mom", "_friends": ["crew/dad"] } }
            """),
    ];

    [Fact]
    public void A_scene_lives_as_its_files_say()
    {
        using var game = TestGame.Open("Porch", Porch);
        var lamp = Find.First<Lamp>()!;
        // The lamp has no position of its own, so it stands where its parent, the door, stands.
        Assert.Equal(new Vector3(0, 0, 4), lamp.Position);
        // The guest is inactive, and Find passes over inactive objects.
        Assert.Null(Find.First<Visitor>());
        game.Run(seconds: 0.2f);
        Assert.Equal(0, lamp.Flashes);
        // Brings the time to 0.25 seconds, the bell's _delay. The same ring also activates the
        // guest, who can be found from here on.
        game.Run(seconds: 0.05f);
        Assert.Equal(1, lamp.Flashes);

        var guest = Find.First<Visitor>()!;
        Assert.Same(Assets.Get<Person>("crew/dad"), guest.Host);
        // "#torch" was written in the template, but in the copy it means the copy's own lamp.
        Assert.Same(guest.Object.Children[0].Get<Lamp>(), guest.Torch);
        // The scene's "set" must not reach back into the template.
        Assert.Null(Assets.Get<Visitor>("people/visitor").Host);
    }

    [Fact]
    public void A_faulty_scene_fails_its_load_and_the_old_one_stays()
    {
        using var game = TestGame.Open("Porch", [.. Porch, ("scenes/Attic.json", """{ "objects": [{ "template": "people/gost" }] }""")]);
        var load = Scenes.Load("Attic");
        // The load is carried out in the frame, so its error can be read only after this.
        game.Tick();
        Assert.Equal("content/scenes/Attic.json:1: There is no template \"people/gost\".", load.Error!.Message);
        // The lamp belongs to Porch, which stays loaded because Attic failed.
        Assert.True(Find.First<Lamp>() != null);
        game.ExpectError("people/gost");
    }

    [Theory]
    [InlineData("""{ "template": "attic/ghost" }""", "content/templates/attic/ghost.json:2: An object has no \"visible\".")]
    [InlineData("""{ "components": [{ "type": "MeshRenderer", "shape": "sheet" }] }""",
        "content/shapes/sheet.json:1: A shape has no \"part\", only \"parts\".")]
    public void A_faulty_template_or_shape_stops_only_what_needs_it(string thing, string fault)
    {
        // Opening succeeds although the template or shape is faulty, since Porch uses neither of
        // them. The fault is told only when Attic asks for it, and with the file it lies in, not
        // with the scene.
        using var game = TestGame.Open("Porch",
        [
            .. Porch,
            ("scenes/Attic.json", $$"""{ "objects": [{{thing}}] }"""),
            ("templates/attic/ghost.json", """
                { "name": "Ghost",
                  "visible": false }
                """),
            ("shapes/sheet.json", """{ "part": [] }"""),
        ]);
        // The second round makes sure that a failed template or shape is told again in full and is
        // not taken for loaded.
        for (int time = 0; time < 2; time++)
        {
            var load = Scenes.Load("Attic");
            game.Tick();
            Assert.Equal(fault, load.Error!.Message);
            game.ExpectError(fault);
        }
    }

    [Fact]
    public void Templates_that_refer_to_each_other_are_whole_wherever_one_begins()
    {
        // The first template refers to a lamp in the second, and the second contains a copy of the
        // first, so neither can be finished before the other is begun.
        using var game = TestGame.Open("Porch",
        [
            .. Porch,
            ("templates/twins/one.json", """
                { "components": [{ "type": "Visitor", "_torch": "twins/two#torch", "_host": "crew/dad" }] }
                """),
            ("templates/twins/two.json", """
                { "children": [{ "template": "twins/one", "id": "one" }], "components": [{ "type": "Lamp", "id": "torch" }] }
                """),
        ]);
        var one = Assets.Get<Visitor>("twins/one");
        var two = Assets.Get<SceneObject>("twins/two");
        Assert.Same(two.Get<Lamp>(), one.Torch);
        var copied = two.Children[0].Get<Visitor>()!;
        // The copy keeps the reference to the lamp of twins/two and the host, just as the template
        // it came from has them.
        Assert.Equal((one.Torch, one.Host), (copied.Torch, copied.Host));
    }

    [Fact]
    public void Templates_are_built_of_templates_and_each_use_changes_its_own_copy()
    {
        // Ids can be chained: "#left#torch" is the torch inside the object called left. The pair's
        // right visitor thus holds the left one's torch, and also gets an extra lamp that its own
        // template lacks.
        using var game = TestGame.Open("Street",
        [
            .. Porch,
            ("templates/a_pair.json", """
                { "name": "Pair", "children": [
                  { "template": "people/visitor", "id": "left", "set": { "Visitor._host": "crew/dad" } },
                  { "template": "people/visitor", "id": "right", "name": "Right", "set": { "Visitor._torch": "#left#torch",
                    "Visitor._host": "crew/mom" },
                    "components": [{ "type": "Lamp", "id": "extra" }] } ] }
                """),
            ("scenes/Street.json", """
                { "objects": [
                  { "template": "a_pair", "id": "one", "set": { "#right#torch.switchedOn": false, "#left.active": false } },
                  { "template": "a_pair", "id": "two", "set": { "#left.Visitor._torch": "#one#extra" } } ] }
                """),
        ]);
        var (one, two) = (Scenes.Active!.Roots[0], Scenes.Active.Roots[1]);
        Visitor Of(SceneObject pair, int child) => pair.Children[child].Get<Visitor>()!;

        // A name given at the use wins over the template's. The left visitor gives none and keeps
        // "Visitor".
        Assert.Equal(("Pair", "Visitor", "Right"), (one.ObjectName, one.Children[0].ObjectName, one.Children[1].ObjectName));
        Assert.Equal((false, true), (one.Children[0].Active, two.Children[0].Active));
        // The right visitor's torch lies in the left one of the same pair, not in the template or
        // in the other pair.
        Assert.Same(Of(one, 0).Object.Children[0].Get<Lamp>(), Of(one, 1).Torch);
        // The second pair's left visitor was given "#one#extra", a lamp that lies in the first
        // pair.
        Assert.Same(one.Children[1].Get<Lamp>(), Of(two, 0).Torch);
        Assert.Same(Assets.Get<Person>("crew/mom"), Of(two, 1).Host);
        Assert.False(one.Children[1].Children[0].Get<Lamp>()!.SwitchedOn);
        // The torch was switched off only in the first pair, so this one keeps its default.
        Assert.True(two.Children[1].Children[0].Get<Lamp>()!.SwitchedOn);
    }
}
