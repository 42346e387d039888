namespace Murrel.Tests;

public sealed class ContentTests
{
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
        Assert.Equal(new Vector3(0, 0, 4), lamp.Position);
        Assert.Null(Find.First<Visitor>());
        game.Run(seconds: 0.2f);
        Assert.Equal(0, lamp.Flashes);
        game.Run(seconds: 0.05f);
        Assert.Equal(1, lamp.Flashes);

        var guest = Find.First<Visitor>()!;
        Assert.Same(Assets.Get<Person>("crew/dad"), guest.Host);
        Assert.Same(guest.Object.Children[0].Get<Lamp>(), guest.Torch);
        Assert.Null(Assets.Get<Visitor>("people/visitor").Host);
    }

    [Fact]
    public void A_faulty_scene_fails_its_load_and_the_old_one_stays()
    {
        using var game = TestGame.Open("Porch", [.. Porch, ("scenes/Attic.json", """{ "objects": [{ "template": "people/gost" }] }""")]);
        var load = Scenes.Load("Attic");
        game.Tick();
        Assert.Equal("content/scenes/Attic.json:1: There is no template \"people/gost\".", load.Error!.Message);
        Assert.True(Find.First<Lamp>() != null);
        game.ExpectError("people/gost");
    }
}
