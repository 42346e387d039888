/*
 * Checks the parts that make up the picture of the ship, such as billboards, blobs, fading,
 * outlines, the timer and the camera matrix, without playing a run. Three tests open Stage, a
 * small scene written out below, and the last one uses the Gallery. They change a component or
 * hold a key, let the game tick, and then read transforms, colours or events, since the components
 * do their work during those ticks.
 */
using Ostrel.Tolvane.Scavenge;
using static MurrelKovrel.Tests.Ship.Bench;

namespace MurrelKovrel.Tests.Ship;

public class ViewTests
{
    /// <summary>
    /// Places with "#" refer to the object or component that has this id. The names, positions and
    /// angles are what the tests calculate with, so moving the Flier or turning the Tin changes the
    /// expected numbers below.
    /// </summary>
    const string Stage = """
        { "objects": [
          { "name": "Camera", "tag": "MainCamera", "position": [0, 10, -10], "rotation": [45, 0, 0],
            "components": [{ "type": "Camera", "fieldOfView": 35 }, { "type": "BillboardsFix" }, { "type": "BillboardSystem" }] },
          { "name": "Tin", "id": "tin", "rotation": [0, 0, 90], "children": [{ "name": "Picture", "components": [
            { "type": "SpriteRenderer", "sprite": "ship/ship_soup" }, { "type": "Billboard", "_topTransform": "#tin" }] }] },
          { "name": "Sign", "components": [{ "type": "BillboardRotateSetup" }] },
          { "name": "Shelf", "position": [0, 1, 0], "components": [{ "type": "SpriteRenderer" }, { "type": "SpriteZOrder" }] },
          { "name": "Flier", "position": [2, 3, 0], "components": [{ "type": "ShadowForActor", "shadow": "#blob" }],
            "children": [{ "name": "Blob", "id": "blob" }] },
          { "name": "Icebox", "components": [{ "type": "CameraTransparencyObject" }],
            "children": [{ "name": "Door", "components": [{ "type": "MeshRenderer", "shape": "gallery/block" }] }] },
          { "name": "Outlined", "components": [
            { "type": "SpriteRenderer", "id": "rim", "materials": ["ship/materials/rim"] },
              { "type": "ScavangeItemController", "_outline": "#rim" }] },
          { "name": "Collector", "components": [{ "type": "CollectorController", "_trigger": "#trigger",
              "_topCollector": "#top", "_bottomCollector": "#tin", "_leftCollector": "#left", "_rightCollector": "#tin" }],
            "children": [
              { "name": "Trigger", "id": "trigger" }, { "id": "top", "position": [0, 0, 1] }, { "id": "left", "position": [-1, 0, 0] }] },
          { "name": "Input", "components": [{ "type": "Murrel.InputManager" }] },
          { "name": "Rate", "components": [{ "type": "FPSLabel" }] },
          { "name": "Canvas", "components": [{ "type": "Canvas" }], "children": [{ "template": "ship/run/timer" }] }] }
        """;

    static TestGame Open() => TestGame.Open("Stage", [("scenes/Stage.json", Stage)]);

    [Fact]
    public void Flat_things_face_the_picture_cast_their_blob_and_get_out_of_the_way()
    {
        using var game = Open();
        var camera = Camera.Main!;
        List<float> lenses = [];
        Camera.Culling += seen => lenses.Add(seen.FieldOfView);
        game.Tick();
        // The lens is wider while the camera decides what is in view, 45 against 35, and has its
        // own value again afterwards. Things at the edge are therefore not dropped too early.
        Assert.Equal((45, 35), (lenses[^1], camera.FieldOfView));
        Make<BillboardSystem>();
        game.ExpectError("More than one BillboardSystem in scene.");
        game.Run(0.1f);

        var picture = Find.Named("Picture")!;
        Assert.Equal("GRP_Picture", picture.Parent!.ObjectName);
        // Two directions of length 1 have the product 1 just when they are the same, so both flat
        // things look along the camera.
        foreach (var flat in new[] { picture, Find.Named("Sign")! }) Assert.Equal(1, Vector3.Dot(flat.Forward, camera.Object.Forward), 3);
        // The Tin lies on its side by 90 degrees, and its picture has to keep this turn while it
        // faces the camera.
        Assert.Equal(90, picture.WorldAngles.Z, 1);
        Assert.Equal(-20, Find.Named("Shelf")!.Get<SpriteRenderer>()!.SortingOrder);
        Assert.Equal(1 / 1.9f, Find.Named("Blob")!.LocalScale.X, 3);
        // The Flier is at a height of 3, but its blob lies just above the floor, straight below
        // it.
        Assert.True(Vector3.Distance(new(2, 0.01f, 0), Find.Named("Blob")!.Position) < 0.001f);
        Assert.Null(Find.Named("Rate"));

        var (icebox, door) = (Find.First<CameraTransparencyObject>()!, Find.Named("Door")!.Get<Renderer>()!);
        // Being told lasts for a moment only, so it has to be repeated as long as the thing is in
        // the way. The third round says nothing, and after 0.15 seconds the door is opaque again.
        foreach (var (told, alpha) in new[] { (true, 0.5f), (true, 0.5f), (false, 1) })
        {
            if (told) icebox.SetTransparent();
            game.Run(0.15f);
            Assert.Equal(alpha, door.Material.ColorOf("_Color").A);
        }

        var outlined = Find.First<ScavangeItemController>()!;
        Color Rim() => outlined.Object.Get<Renderer>()!.Material.ColorOf("_Color3");
        var rest = Rim();
        outlined.Activate(true);
        Assert.Equal(new(1, 0, 0), Rim());
        outlined.Activate(false);
        Assert.Equal(rest, Rim());
    }

    [Fact]
    public void The_collector_goes_to_the_side_that_was_steered_to_last()
    {
        using var game = Open();
        Make<ShipControls>();
        foreach (var (keys, side) in new (Key[],
            Vector3)[] { ([Key.A], -Vector3.UnitX), ([Key.A, Key.W], Vector3.UnitZ), ([], Vector3.UnitZ) })
        {
            // The rows follow one another in one game. A leads to the left, W added to it leads to
            // the top, and with no key the trigger stays where it was last.
            RawInput.ReleaseAll();
            foreach (var key in keys) game.Hands.Hold(key);
            game.Tick();
            Assert.Equal(side, Find.Named("Trigger")!.Position);
        }
    }

    [Fact]
    public void The_timer_ticks_at_once_and_its_sector_is_full_after_one_turn()
    {
        using var game = Open();
        var clock = Find.Named("Canvas")!.GetBelow<ScavengeClock>(inactive: true)!;
        var sector = clock.Object.GetAllBelow<Image>(inactive: true).Single(image => image.Way == FillWay.Around);
        var host = Make<ScavengeRemapping>();
        List<ClockEvents> heard = [];
        clock.EventHub.Add((_, args) => heard.Add(args.Event));
        Sound.LoadBank("SFX_Scavenge");
        game.Tick();

        // A count of nothing is finished at once and raises no event, as the list of events below
        // shows.
        Assert.True(host.Run(clock.StartCount(0, 0, withRedIndicator: true)).IsFinished);
        var count = host.Run(clock.StartCount(-3, 3, withRedIndicator: false));
        for (int second = 0; second < 3; second++)
        {
            // The first second is taken off as soon as the count starts, so 2 is read before any
            // time has passed. After that come 1 and 0, and the count ends one second after
            // reaching 0.
            Assert.Equal((2 - second, false), (clock.currentTime, count.IsOver));
            game.Tick(1);
        }
        Assert.Equal("Tick TickAExploration Tick TickBExploration Tick TickAExploration", string.Join(' ', heard));
        Assert.Equal((true, 0), (count.IsFinished, sector.Fill));

        host.Run(clock.StartCount(0, 90, withRedIndicator: true));
        foreach (var (left, fill) in new[] { (75, 0.25f), (30, 1), (0, 1) })
        {
            while (clock.currentTime > left) game.Tick(1);
            // A full turn takes 60 seconds. With 75 of 90 left, 15 have passed, which is a
            // quarter. With 30 left it is full, and it stays so to the end.
            Assert.Equal(fill, sector.Fill);
        }
    }

    [Fact]
    public void The_picture_can_be_turned_scaled_sheared_and_shifted()
    {
        using var game = TestGame.Open("Gallery");
        Find.First<Gallery>()!.Show("ship-camera");
        game.Run(0.1f);
        var camera = Camera.Main!;
        var tweak = Find.First<CamMatrixControl>()!;
        // How far from the middle of the screen, in pixels, a point appears that lies 10 ahead of
        // the camera and 1 to the right.
        Vector2 Seen() => camera.ToPicture(camera.Object.ToWorld(new(1, 0, 10))).AsVector2() - Screen.Size / 2;
        // Measured before anything is changed. Dividing by it makes the untouched point (1, 0),
        // whatever the size of the screen.
        float unit = Seen().X;
        (float Angle, float Scale, Vector2 Shear, Vector2 Shift, Vector2 Place)[] table =
        [
            (90, 1, default, default, new(0, 1)), (0, 2, new(0, 0.5f), default, new(2, 1)), (90, 1, default, new(0.1f, 0), new(0, 0)),
        ];
        // In the second row the point is doubled to (2, 0), and the shear adds half its width
        // upwards, giving (2, 1). In the third the shift of 0.1 takes away one whole unit before
        // the turn, so the point ends in the middle. Shifted after the turn it would be at (-1,
        // 1).
        foreach (var row in table)
        {
            (tweak.rotate_angle, tweak.scale, tweak.shearing, tweak.translation) = (row.Angle, row.Scale, row.Shear, row.Shift);
            game.Tick();
            Assert.True(Vector2.Distance(row.Place, Seen() / unit) < 0.001f, $"{Seen() / unit} for {row}");
        }
    }
}
