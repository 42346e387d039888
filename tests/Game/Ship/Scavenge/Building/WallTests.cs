/*
 * Opens small scenes written as JSON in the tests and checks how walls order and trim their
 * materials, how a spawner replaces its instance, how the grading profile follows the quality
 * level, and how the tuning fields drive the camera. Open wraps the given objects into a scene
 * file and starts the game on it; Paint and Names turn material names into assets and back, so
 * expectations can be written as plain words.
 */
using Ostrel.Tolvane.Scavenge;

namespace MurrelKovrel.Tests.Ship;

public class WallTests
{
    /// <summary>
    /// The back paint comes first and the front paint second, and flipping swaps them. Trimming
    /// takes one of four slots off, leaving three, but leaves a wall of two slots as it is.
    /// </summary>
    [Theory]
    [InlineData(false, 4, true, "wall_bunks wall_galley top")]
    [InlineData(true, 4, true, "wall_galley wall_bunks top")]
    [InlineData(false, 4, false, "wall_bunks wall_galley top top")]
    [InlineData(false, 2, true, "wall_bunks wall_galley")]
    public void Faces_go_to_their_slots_and_trimming_takes_the_ends_off(bool flip, int slots, bool trim, string shown)
    {
        string materials = string.Join(", ", Enumerable.Repeat("\"ship/materials/top\"", slots));
        // With two dollar signs a value needs doubled braces, so the single braces stay part of
        // the JSON.
        using var game = Open($$"""
            { "template": "ship/walls/plain",
              "set": { "#wall.FlipFace": {{Json(flip)}}, "#wall.CanTrimSideMaterials": {{Json(trim)}},
                "#look.materials": [{{materials}}] } }
            """);
        var wall = Find.First<Wall>()!;
        wall.SetFrontMaterial(Paint("wall_galley_clear"), Paint("wall_galley"));
        wall.SetBackMaterial(Paint("wall_bunks"));
        wall.RemoveSides();
        Assert.Equal(shown, Names(wall.MeshRenderer.SharedMaterials));
        // The front was given a clear paint of its own, the back was not. So the galley name
        // changes in the transparent set, while the bunks paint serves in both.
        Assert.Equal(shown.Replace("galley", "galley_clear"), Names(wall.TransparentMaterials));

        // ToString on a bool gives True with a capital, which JSON does not accept.
        static string Json(bool value) => value ? "true" : "false";
    }

    [Fact]
    public void A_wall_without_a_room_is_painted_by_its_setters()
    {
        using var game = Open(
            """{ "template": "ship/walls/corridor_end", "set": { "#look.materials": ["ship/materials/top", "ship/materials/top"] } }""");
        var wall = Find.First<Wall>()!;
        // Setting this to false has no effect on this wall, as the next line shows; it keeps its
        // transparent materials.
        wall.CanBeTransparent = false;
        Assert.True(wall.CanBeTransparent);
        Assert.Equal("wall_outside wall_corridor", Names(wall.OpaqueMaterials));
        Assert.Equal("wall_outside_clear wall_corridor_clear", Names(wall.TransparentMaterials));
    }

    [Fact]
    public void A_spawner_replaces_what_it_holds_and_tells_when_it_has_nothing()
    {
        using var game = Open("""
            { "template": "ship/walls/any", "position": [3, 0, 0], "rotation": [0, 90, 0],
              "set": { "RandomTemplateSpawner.Instance": "#old" }, "children": [{ "id": "old" }] },
            { "name": "Bare", "components": [{ "type": "RandomTemplateSpawner" }] }
            """);
        var spawner = Find.First<RandomTemplateSpawner>()!;
        SceneObject? told = null;
        // The listener is added after the scene is opened and still hears of the spawning, which
        // comes with the first run of the game.
        spawner.Spawned.Add((_, instance) => told = instance);
        game.Run(0.1f);
        game.ExpectError("Prop: Bare has no sprites assigned.");
        Assert.Same(Assert.Single(spawner.Object.Children), told);
        Assert.Equal(new(3, 0, 0), told!.Position);
        // A quarter turn about Y points forward along X, so the instance has taken over the
        // spawner's rotation as well as its position.
        Assert.Equal(1, told.Forward.X, 0.001);
    }

    /// <summary>
    /// A level listed under the name of the present quality hands over its profile. If none
    /// matches, the camera keeps the one it had, here house.
    /// </summary>
    [Theory]
    [InlineData("Good", "ship")]
    [InlineData("Unheard of", "house")]
    public void The_profile_is_that_of_the_present_quality(string listed, string profile)
    {
        using var game = TestGame.Open();
        Quality.Set(2);
        var effects = new SceneObject("Camera").Add<PostEffects>(effects => effects.Profile = Profile("house"));
        effects.Object.Add<PostProcessSettingsSelector>(selector => (selector.PostEffectsBehaviour, selector.Levels) =
            (effects, [new() { Name = "Fast", Profile = Profile("menu") }, new() { Name = listed, Profile = Profile("ship") }]));
        Assert.Same(Profile(profile), effects.Profile);

        static PostEffectsProfile Profile(string name) => Assets.Get<PostEffectsProfile>("grading/" + name);
    }

    [Fact]
    public void The_tuning_fields_show_the_camera_and_change_it_once_they_hold_numbers()
    {
        using var game = TestGame.Open("Gallery");
        Find.First<Gallery>()!.Show("ship-camera");
        game.Tick();
        var (fov, speed) = (Find.First<SetCameraFov>()!, Find.First<SetCameraSpeed>()!);
        var (offset, rotation) = (Find.First<SetCameraOffset>()!, Find.First<SetCameraRotation>()!);
        var control = fov.Control;
        Assert.Equal(["35", "4", "10.7", "50"], [fov.Field.Text, speed.Field.Text, offset.Y.Text, rotation.X.Text]);

        (fov.Field.Text, speed.Field.Text, rotation.X.Text, offset.X.Text, offset.Y.Text) = ("42.5", "9", "60", "2", "-");
        game.Tick();
        // The offset is taken over as a whole: X already reads 2, but Y holds a lone minus sign,
        // so X stays 0. The other fields do not wait for it.
        Assert.Equal((42.5f, 9, 0), (control.Camera.FieldOfView, control.Follow.Speed, control.Follow.Offset.X));
        Assert.Equal(60, control.Object.WorldAngles.X, 0.01);
        offset.Y.Text = "8";
        game.Tick();
        // Once Y is a number both values arrive together; Z has not been typed and stays at -9.
        Assert.Equal(new(2, 8, -9), control.Follow.Offset);
    }

    static TestGame Open(string objects) => TestGame.Open("Walls", files: [("scenes/Walls.json", $$"""{ "objects": [{{objects}}] }""")]);

    static Material Paint(string name) => Assets.Get<Material>("ship/materials/" + name);

    static string Names(Material[] materials) => string.Join(' ', materials.Select(material => material.ObjectName));
}
