/*
 * Checks what a camera sees, what it hands to its image hooks and what steers it. Most tests open
 * an empty game, build a camera with Make and tick, because images, visibility and virtual cameras
 * are worked out during a frame. Small hook components note what reaches them, so the tests can
 * compare pixels and calls. The last tests cover the colour grading in force and the order in
 * which sprites lie.
 */
namespace Murrel.Tests;

public sealed class CameraTests
{
    static Camera Make(Vector3 position = default, Vector3 angles = default, bool orthographic = false)
    {
        var o = new SceneObject("Camera") { Position = position, WorldAngles = angles };
        return o.Add<Camera>(c => c.Orthographic = orthographic);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_pixel_leads_to_the_point_it_shows(bool orthographic)
    {
        using var game = TestGame.Open();
        var camera = Make(new(3, 2, -4), new(10, 130, 20), orthographic);
        // (960, 540) is the middle of the picture; the other two lie off the axis, where a mistake
        // in perspective would show.
        foreach (var pixel in new Vector2[] { new(960, 540), new(0, 0), new(1500, 200) })
        {
            var point = camera.ToWorld(pixel, 7);
            // Depth is measured along the view direction, not as distance from the camera. In
            // perspective the point for the corner pixel is farther away than 7, yet its depth is
            // 7.
            Assert.Equal(7, Vector3.Dot(point - camera.Position, camera.Object.Forward), 0.001f);
            var back = camera.ToPicture(point);
            Assert.True(Vector3.Distance(new(pixel, 7), back) < 0.01f, $"{pixel} came back as {back}.");
        }
        // A foreign projection is set first, so that the middle pixel comes out right below only
        // if the reset really restores the camera's own.
        camera.Projection = Matrix4x4.Identity;
        camera.ResetProjection();
        Assert.Equal(new Vector2(960, 540), camera.ToPicture(camera.Position + camera.Object.Forward).AsVector2());
    }

    [Fact]
    public void Right_and_up_of_the_world_are_right_and_up_in_the_picture()
    {
        using var game = TestGame.Open();
        var camera = Make(new(0, 0, -5));
        Vector3 middle = camera.ToPicture(Vector3.Zero), right = camera.ToPicture(Vector3.UnitX), up = camera.ToPicture(Vector3.UnitY);
        Assert.True(right.X > middle.X && up.Y > middle.Y);
        Assert.Equal(5, middle.Z, 0.001f);
        // Unrotated, the camera looks along +Z from -5. The origin therefore has depth 5, and a
        // point at -9 lies behind it and gets a negative depth.
        Assert.True(camera.ToPicture(new(0, 0, -9)).Z < 0);
    }

    sealed class Grab : Component, IImageHook
    {
        public readonly Target Shot = new(7, 3);
        public int Images;

        public void OnImage(Texture source, Target destination)
        {
            Images++;
            source.CopyTo(Shot);
            // Handing the picture on is the hook's own task, since what it writes here is what
            // comes next.
            source.CopyTo(destination);
        }
    }

    [Fact]
    public void A_camera_enabled_for_one_frame_gives_one_image_of_the_right_size()
    {
        using var game = TestGame.Open();
        var camera = Make();
        // The frame with the camera off must give no image, and neither may the frames after it is
        // switched off again, so the count ends at exactly 1.
        camera.SwitchedOn = false;
        camera.Background = new(1, 0.5f, 0);
        var grab = camera.Object.Add<Grab>();
        game.Tick();
        camera.SwitchedOn = true;
        game.Tick();
        camera.SwitchedOn = false;
        game.Run(seconds: 0.1f);
        Assert.Equal(1, grab.Images);
        // Three rows of seven pixels at three bytes make 63. Rows padded to a multiple of four
        // bytes would give 72.
        Assert.Equal(7 * 3 * 3, grab.Shot.ReadRgb().Length);
        // 0.5 of 255 is 127.5, which is rounded up to 128.
        Assert.Equal([255, 128, 0], grab.Shot.ReadRgb()[..3]);
    }

    sealed class Paint : Component, IImageHook
    {
        public Color Color;
        public byte[] Seen = [];

        public void OnImage(Texture source, Target destination)
        {
            // Has to be read before the Clear, and notes the first pixel as the hook before left
            // it.
            Seen = source.ReadRgb()[..3];
            destination.Clear(Color);
        }
    }

    [Fact]
    public void Hooks_work_one_after_another_and_the_last_fills_the_target()
    {
        using var game = TestGame.Open();
        var camera = Make();
        (camera.Background, camera.Target) = (new(0, 0, 1), new(4, 4));
        // The order of adding is the order of work. The first hook sees the blue background and
        // leaves red, the second sees red and leaves green, and green ends in the target.
        var hooks = new[] { new Color(1, 0, 0), new(0, 1, 0) }.Select(c => camera.Object.Add<Paint>(p => p.Color = c)).ToArray();
        game.Tick();
        Assert.Equal([0, 0, 255], hooks[0].Seen);
        Assert.Equal([255, 0, 0], hooks[1].Seen);
        Assert.Equal([0, 255, 0], camera.Target!.ReadRgb()[..3]);
        // With the second hook off the first becomes the last, so its red has to reach the target.
        hooks[1].SwitchedOn = false;
        game.Tick();
        Assert.Equal([255, 0, 0], camera.Target.ReadRgb()[..3]);
    }

    [Fact]
    public void Copies_scale_smoothly_and_rows_stand_bottom_first()
    {
        using var game = TestGame.Open();
        // Twelve bytes are four pixels of three. Shrunk to one pixel they are averaged: (0 + 100 +
        // 200 + 40) / 4 = 85.
        var source = new Texture(2, 2, [0, 0, 0, 100, 100, 100, 200, 200, 200, 40, 40, 40]);
        var (same, small) = (new Target(2, 2), new Target(1, 1));
        source.CopyTo(same);
        source.CopyTo(small);
        Assert.Equal(source.ReadRgba(), same.ReadRgba());
        Assert.Equal([85, 85, 85], small.ReadRgb());
        // The two rows differ, so a picture that came back from PNG upside down would fail here.
        Assert.Equal(source.ReadRgb(), Texture.FromFile(source.ToPng()).ReadRgb());
        Assert.Throws<ArgumentException>(() => new Texture(2, 2, new byte[13]));
        Assert.Throws<InvalidDataException>(() => Texture.FromFile([1, 2, 3]));

        int before = FrameCounts.Textures;
        Destroy(small);
        game.Tick();
        // The local still refers to the object; the type's own == makes a destroyed target equal
        // to null.
        Assert.True(small == null);
        Assert.Equal(before - 1, FrameCounts.Textures);
    }

    sealed class Watcher : Component, ISeen
    {
        public string Heard = "";
        public void BecameVisible() => Heard += "+";
        public void BecameInvisible() => Heard += "-";
    }

    [Fact]
    public void Renderers_tell_when_they_come_into_view_of_any_camera_and_leave_it()
    {
        using var game = TestGame.Open(files: [("shapes/block.json", """{ "parts": [{ "box": [1, 1, 1] }] }""")]);
        var first = Make(new(0, 0, -5));
        // The cameras stand 100 apart and both look along +Z, so the block can be in view of one,
        // the other or neither.
        var second = Make(new(100, 0, -5));
        var o = new SceneObject("Block");
        var watcher = o.Add<Watcher>();
        var renderer = o.Add<MeshRenderer>(r => r.Shape = ShapeFiles.Named("block"));
        game.Tick();
        Assert.Equal("+", watcher.Heard);
        // The block passes from the first camera's view to the second's between two frames. Seen
        // by one before and by one after, it must hear nothing.
        o.Position = new(100, 0, 0);
        game.Tick();
        Assert.Equal("+", watcher.Heard);
        // -9 is behind both cameras, so this is a real leaving.
        o.Position = new(0, 0, -9);
        game.Tick();
        Assert.Equal("+-", watcher.Heard);

        o.Position = default;
        game.Tick();
        // Switching off tells the watcher at once, without a tick. The "+" before it comes from
        // the tick above.
        renderer.SwitchedOn = false;
        Assert.Equal("+-+-", watcher.Heard);

        renderer.SwitchedOn = true;
        // The renderer is on again and in front of a camera, but its layer is not one the cameras
        // show, so nothing is heard until the block moves to layer 3.
        first.Layers = second.Layers = Layers.Of(3);
        game.Tick();
        Assert.Equal("+-+-", watcher.Heard);
        o.Layer = 3;
        game.Tick();
        Assert.Equal("+-+-+", watcher.Heard);
    }

    [Fact]
    public void What_widens_the_view_for_culling_does_not_widen_the_picture()
    {
        using var game = TestGame.Open(files: [("shapes/block.json", """{ "parts": [{ "box": [1, 1, 1] }] }""")]);
        var camera = Make(new(0, 0, -5));
        camera.FieldOfView = 20;
        var lens = camera.Object.Add<Lens>();
        // At 20 degrees the view reaches less than 1 above the axis at distance 5, so the block at
        // height 3 is found only through the 90 set for culling. Drawing sets 20 again before the
        // image is taken, and that is what Lens reads.
        Camera.Culling += c => c.FieldOfView = 90;
        Camera.Drawing += c => c.FieldOfView = 20;
        var block = new SceneObject("Block") { Position = new(0, 3, 0) }.Add<MeshRenderer>(r => r.Shape = ShapeFiles.Named("block"));
        game.Tick();
        Assert.True(block.IsSeen);
        Assert.Equal(20, lens.FieldOfView);
    }

    [Fact]
    public void The_main_camera_takes_the_place_of_the_live_virtual_one()
    {
        using var game = TestGame.Open();
        var camera = Make(new(1, 2, 3));
        var brain = camera.Object.Add<CameraBrain>();
        game.Tick();
        // Without a virtual camera the brain leaves the camera where it was.
        Assert.Equal((null, new Vector3(1, 2, 3)), (brain.Live, camera.Position));

        var hero = new SceneObject("Hero");
        var (near, far) = (Virtual(new(0, 0, -2), 0), Virtual(new(0, 0, -8), 5));
        near.Follow = hero;
        far.FieldOfView = 33;
        game.Tick();
        // The higher priority wins, 5 against 0, and the lens setting comes along with the place.
        Assert.Equal((far, 33f), (brain.Live, camera.FieldOfView));

        // Solo beats priority, so near takes over although far has the higher number.
        VirtualCamera.Solo = near;
        game.Tick();
        Assert.Equal(new Vector3(0, 0, -2), camera.Position);
        hero.Position = new(10, 0, 0);
        near.LookAt = new SceneObject("Star") { Position = new(10, 5, 3) };
        // Following keeps the offset (0, 0, -2) from the hero, which leads to (10, 0, -2). From
        // there the star lies in direction (0, 5, 5). The run gives the movement time to settle,
        // hence the tolerance.
        game.Run(seconds: 3);
        Assert.True(Vector3.Distance(new(10, 0, -2), camera.Position) < 0.01f);
        Assert.True(Vector3.Distance(Vector3.Normalize(new(0, 5, 5)), camera.Object.Forward) < 0.01f);

        // A solo camera that is switched off no longer counts, and priority decides again.
        near.SwitchedOn = false;
        game.Tick();
        Assert.Same(far, brain.Live);

        static PlainVirtualCamera Virtual(Vector3 position, int priority) =>
            new SceneObject("Virtual") { Position = position }.Add<PlainVirtualCamera>(c => c.Priority = priority);
    }

    [Fact]
    public void The_live_virtual_cameras_colors_win_and_a_profile_is_changed_as_a_whole()
    {
        using var game = TestGame.Open();
        PostEffectsProfile day = new(), night = new();
        // The getter hands out a copy, so this change is lost. To change a profile, take the
        // grading, alter it and assign it back as below.
        day.Grading.exposure = 3;
        Assert.Equal(0, day.Grading.exposure);
        var grading = day.Grading;
        grading.exposure = 1;
        day.Grading = grading;
        night.Grading = new() { saturation = 0.5f };

        var camera = Make();
        camera.Object.Add<CameraBrain>();
        Assert.Null(camera.PresentGrading);
        camera.Object.Add<PostEffects>().Profile = day;
        Assert.Equal(1, camera.PresentGrading!.exposure);
        var live = new SceneObject("Virtual").Add<PlainVirtualCamera>();
        game.Tick();
        // A live virtual camera without effects of its own leaves the main camera's grading in
        // force; once it has a profile, that one wins.
        Assert.Equal(1, camera.PresentGrading.exposure);
        live.Object.Add<PostEffects>().Profile = night;
        Assert.Equal(0.5f, camera.PresentGrading.saturation);
    }

    [Fact]
    public void Sprites_lie_by_layer_then_order_then_distance_then_place_in_the_scene()
    {
        using var game = TestGame.Open(files: [("program.json", """{ "firstScene": "Empty", "sortingLayers": ["Back", "Front"] }"""),
            ("art/a/dot.svg", """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 9 9"/>""")]);
        var camera = Make(new(0, 0, -9));
        // Each name is the place expected in the drawing order, and the sprites are made out of
        // order on purpose. "6" lies last because its layer beats the order 7 of "5", and "2"
        // comes before "3" because it is farther away.
        Sprite("6", "Front", 0, 5);
        Sprite("1", "Back", -1, 0);
        Sprite("5", "Back", 7, 0);
        Sprite("2", "Back", 0, 2);
        Sprite("3", "Back", 0, 0);
        Sprite("4", "Back", 0, 0);
        var view = new View();
        view.Find(camera);
        Assert.Equal("123456", string.Concat(view.Others.Select(o => o.Renderer.ObjectName)));
        // "3" and "4" tie in layer, order and distance, so their place in the scene decides.
        // Moving "4" to the front swaps them but cannot lift it over "2".
        Find.Named("4")!.SiblingIndex = 0;
        view.Find(camera);
        Assert.Equal("124356", string.Concat(view.Others.Select(o => o.Renderer.ObjectName)));

        static void Sprite(string name, string layer, int order, float z) => new SceneObject(name)
        {
            Position = new(0, 0, z)
        }.Add<SpriteRenderer>(s =>
            (s.Sprite, s.SortingLayer, s.SortingOrder) = (Art.Sprite("a/dot"), layer, order));
    }
}

/// <summary>Notes how wide its camera saw when the picture was taken.</summary>
public sealed class Lens : Component, IImageHook
{
    public float FieldOfView { get; private set; }

    public void OnImage(Texture source, Target destination) => FieldOfView = Object.Get<Camera>()!.FieldOfView;
}
