/*
 * Checks how shapes in the scene hear the pointer. A door with a click shape writes down each call
 * it gets, and the simulated hands move, press and release over it, so that the order of the
 * recorded words is the result. ClickShape.At is also asked directly which shape covers a point.
 * The pointer tests set up a camera before they place a door, and measure from the middle of the
 * screen, where a door at x 0 is seen.
 */
namespace Murrel.Tests;

public sealed class ClickShapeTests
{
    sealed class Door : Component, IMouseEnter, IMouseOver, IMouseExit, IMouseDown, IMouseUp, IMouseClick
    {
        public List<string> Heard { get; } = [];
        public IReadOnlyList<string> Above { get; private set; } = [];
        public void MouseEnter() => Heard.Add("enter");
        public void MouseOver() => Heard.Add("over");
        public void MouseExit() => Heard.Add("exit");
        public void MouseDown() => Heard.Add("down");
        public void MouseUp() => Heard.Add("up");

        public void MouseClick()
        {
            Heard.Add("click");
            // Taken during the click itself, so that the test sees which interface objects lay
            // under the pointer at that moment.
            Above = [.. Events.HitAll(Pointer.Position).Select(hit => hit.Object.ObjectName)];
        }
    }

    [Fact]
    public void A_click_reaches_the_scene_through_the_interface_which_names_itself()
    {
        using var game = TestGame.Open();
        Camera();
        var door = Shape("Door", 0);
        // The image covers the whole screen in the "catcher" layer. The door must hear the click
        // all the same, and the hit list must name the image.
        Page.At(Page.Canvas("catcher"), "Catcher", 0, 0, 1920, 1080).Add<Image>();

        game.Hands.Click(Middle);

        // "Over" is heard once in each of three rounds, for moving, pressing and releasing, and
        // comes before the press or release of its round.
        Assert.Equal(["enter", "over", "over", "down", "over", "up", "click"], door.Heard);
        Assert.Equal(["Catcher"], door.Above);
        game.Hands.MoveTo(10, 10);
        game.Tick();
        Assert.Equal("exit", door.Heard[^1]);
        Pointer.Look = PointerLook.Captured;
        game.Hands.Click(Middle);
        // While the pointer is captured, a click in the middle adds nothing, so the last word is
        // still the "exit" from before.
        Assert.Equal("exit", door.Heard[^1]);
    }

    [Fact]
    public void Only_the_shape_drawn_in_front_is_told_and_up_goes_where_the_press_was()
    {
        using var game = TestGame.Open();
        Camera();
        // The camera stands at z -10, so the door with the smaller z is in front.
        Door back = Shape("Back", 0, z: 5), front = Shape("Front", 0, z: 0), aside = Shape("Aside", 3);
        // The 324 pixels lead to the door at x 3, which makes 108 pixels to a unit. That door is
        // entered during the drag but hears no "up", since the press was not on it.
        game.Hands.Drag(Middle, Middle + new Vector2(324, 0));
        Assert.Empty(back.Heard);
        Assert.Equal(["enter", "over", "over", "down", "exit", "up"], front.Heard);
        Assert.Equal(["enter", "over", "over"], aside.Heard);
        Assert.Equal("Front", ClickShape.At(new(0.2f, 0, 0))!.Object.ObjectName);
        // The point lies in the gap between the doors at 0 and 3.
        Assert.Null(ClickShape.At(new(1.5f, 0, 0)));
    }

    [Theory]
    [InlineData(ClickForm.Rectangle, "1,0.4 -1,-0.4", "0,0.6 1.1,0")]
    [InlineData(ClickForm.Circle, "0.7,0 0.5,0.5", "0.6,0.6 0,0.9")]
    [InlineData(ClickForm.Polygon, "0,0.5 -0.4,0.3", "-0.4,0.9 1,1 -0.5,0")]
    public void A_shape_covers_what_its_form_says(ClickForm form, string inside, string outside)
    {
        using var game = TestGame.Open();
        var shape = new SceneObject("Shape").Add<ClickShape>(s =>
        {
            (s.Form, s.Size, s.Radius) = (form, new(2, 1), 0.8f);
            s.Points.AddRange([new(0, 0), new(-1, 0.3f), new(0, 1), new(1, 0)]);
        });
        // The points read below are doubled as well, so the strings are in the shape's own
        // measures and the scale has to be taken into account to find them.
        shape.Object.Scale = new(2);
        // The rectangle reaches 1 by 0.5 from its middle, and its edge belongs to it. For the
        // circle, 0.5,0.5 lies 0.71 away and is within the radius of 0.8, while 0.6,0.6 lies 0.85
        // away. The polygon's lower left side is at height 0.15 where x is -0.5, so -0.5,0 falls
        // just below it.
        foreach (var point in Read(inside)) Assert.Equal(shape, ClickShape.At(point));
        foreach (var point in Read(outside)) Assert.Null(ClickShape.At(point));

        static IEnumerable<Vector3> Read(string points) => points.Split(' ').Select(p => p.Split(','))
            .Select(p => 2 * new Vector3(float.Parse(p[0], System.Globalization.CultureInfo.InvariantCulture),
                float.Parse(p[1], System.Globalization.CultureInfo.InvariantCulture), 0));
    }

    static Vector2 Middle => Screen.Size / 2;

    static void Camera()
    {
        var o = new SceneObject("Camera") { Tag = "MainCamera", Position = new(0, 0, -10) };
        o.Add<Camera>(c => c.Orthographic = true);
    }

    static Door Shape(string name, float x, float z = 0)
    {
        var o = new SceneObject(name) { Position = new(x, 0, z) };
        o.Add<ClickShape>(s => s.Form = ClickForm.Rectangle);
        return o.Add<Door>();
    }
}
