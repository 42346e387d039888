/*
 * Checks which interface objects the pointer finds and what they are told, in which order. Objects
 * are laid out on a canvas, the simulated hands move, press, drag or click, and a Listener keeps
 * the words it hears, while other tests read the selection, the scroll position or a click count.
 * Several steps within one test build on the pointer place and selection that earlier steps left
 * behind. The last test skips the pointer and asks Events.HitAll for the whole list, front to
 * back.
 */
namespace Murrel.Tests;

public sealed class EventTests
{
    sealed class Listener : Component, IPointerEnter, IPointerExit, IPointerDown, IPointerUp, IPointerClick, ISelect, IDeselect
    {
        public List<string> Heard { get; } = [];
        public void OnPointerEnter(PointerEvent e) => Heard.Add("enter");
        public void OnPointerExit(PointerEvent e) => Heard.Add("exit");
        public void OnPointerDown(PointerEvent e) => Heard.Add("down");
        public void OnPointerUp(PointerEvent e) => Heard.Add("up");
        public void OnPointerClick(PointerEvent e) => Heard.Add("click");
        public void OnSelect(InterfaceEvent e) => Heard.Add("select");
        public void OnDeselect(InterfaceEvent e) => Heard.Add("deselect");
    }

    [Fact]
    public void A_button_is_entered_once_for_all_that_lies_on_it()
    {
        using var game = TestGame.Open();
        var button = Page.At(Page.Canvas(), "Button", 100, 100, 300, 100);
        button.Add<Image>();
        // Labels are made hittable here, so that the caption really lies between the pointer and
        // the button.
        Page.At(button, "Caption", 0, 0, 200, 100).Add<Label>().Hits = true;
        Page.At(button, "Icon", 200, 0, 100, 100).Add<Image>();
        var heard = button.Add<Listener>().Heard;

        // The first point is on the caption, the second on the icon and the third outside. Going
        // from child to child must neither leave the button nor enter it again.
        foreach (var (x, y) in new[] { (150, 150), (350, 150), (50, 50) })
        {
            game.Hands.MoveTo(x, y);
            game.Tick();
        }

        Assert.Equal(["enter", "exit"], heard);
    }

    /// <summary>A button that leads to another screen goes with the first click.</summary>
    [Theory]
    [InlineData(0.05f, 0, false)]
    [InlineData(0.05f, 60, true)]
    [InlineData(0.5f, 0, true)]
    public void The_second_half_of_a_double_click_does_not_reach_what_has_come_into_the_place_of_the_first(float seconds, float way, bool reaches)
    {
        using var game = TestGame.Open();
        var canvas = Page.Canvas();
        var (back, leave) = (Make("Back"), Make("Leave"));
        leave.Active = false;
        // Both buttons have the same place, so the second click would land on "Leave" as soon as
        // this has run.
        back.Get<Button>()!.Clicked.Add(() => (back.Active, leave.Active) = (false, true));
        bool isLeaving = false;
        leave.Get<Button>()!.Clicked.Add(() => isLeaving = true);
        game.Hands.Click(new Vector2(150, 150));
        // A click 0.05 seconds later at the same place counts as the other half of a double click.
        // Half a second of waiting, or 60 pixels of distance, makes it a click of its own.
        game.Run(seconds);
        game.Hands.Click(new Vector2(150 + way, 150));
        Assert.Equal(reaches, isLeaving);
        if (reaches) return;
        // Just one click is held back; the next one at the same place goes through without a
        // longer wait.
        game.Hands.Click(new Vector2(150, 150));
        Assert.True(isLeaving);

        SceneObject Make(string name)
        {
            var made = Page.At(canvas, name, 100, 100, 200, 100);
            made.Add<Image>();
            made.Add<Button>();
            return made;
        }
    }

    [Fact]
    public void A_click_needs_press_and_release_on_the_same_receiver()
    {
        using var game = TestGame.Open();
        var canvas = Page.Canvas();
        var (left, right) = (Make(100), Make(400));

        game.Hands.Drag(new(150, 150), new(450, 150));
        // The release is told to the object that was pressed, although the pointer has left it.
        // Neither side gets a click.
        Assert.Equal(["enter", "down", "exit", "up"], left.Heard);
        Assert.Equal(["enter"], right.Heard);

        // Press and release fall between two ticks. Neither may be lost, and the click must still
        // follow.
        game.Hands.Hold();
        game.Hands.Release();
        game.Tick();
        Assert.Equal(["enter", "down", "up", "click"], right.Heard);

        game.Hands.Hold();
        game.Tick();
        // The focus goes while the button is down. The release is still told, so that nothing
        // stays pressed, but it must not count as a click.
        App.Focused = false;
        game.Hands.Release();
        game.Tick();
        Assert.Equal(["enter", "down", "up", "click", "down", "up"], right.Heard);

        Listener Make(float x)
        {
            var o = Page.At(canvas, "Listener", x, 100, 200, 100);
            o.Add<Image>();
            return o.Add<Listener>();
        }
    }

    [Theory]
    [InlineData(6, true)]
    [InlineData(30, false)]
    public void A_pressed_button_in_a_scroll_view_is_clicked_unless_the_view_moves(float way, bool clicked)
    {
        using var game = TestGame.Open();
        var view = Page.At(Page.Canvas(), "View", 100, 100, 400, 400);
        view.Add<Image>();
        // The content is 1000 high in a view of 400, so 600 pixels of it can be scrolled.
        var content = Page.At(view, "Content", 0, 0, 400, 1000);
        var button = Page.At(content, "Button", 0, 100, 400, 100);
        button.Add<Image>();
        int clicks = 0;
        button.Add<Button>().Clicked.Add(() => clicks++);
        var scroll = view.Add<ScrollView>(s => s.Content = content.Get<Box>());
        float before = scroll.ScrollPosition.Y;

        // The drag starts on the button, which spans y 200 to 300. Moving 6 pixels is small enough
        // to remain a click; 30 pixels move the view and take the click away.
        game.Hands.Drag(new(300, 250), new(300, 250 - way));

        Assert.Equal(clicked ? 1 : 0, clicks);
        // The position is a share of what can be scrolled: 30 / 600 = 0.05.
        Assert.Equal(clicked ? before : before + way / 600, scroll.ScrollPosition.Y, 3);
    }

    [Fact]
    public void A_list_that_only_scrolls_up_and_down_stays_where_it_is_inset()
    {
        using var game = TestGame.Open();
        var view = Page.At(Page.Canvas(), "View", 100, 100, 400, 400);
        view.Add<Image>();
        // The content begins 50 from the left edge of the view. With horizontal scrolling off, a
        // drag may change its height but must not pull it flush to the side.
        var content = Page.At(view, "Content", 50, 0, 300, 1000).Get<Box>()!;
        view.Add<ScrollView>(s => (s.Content, s.Horizontal) = (content, false));
        var before = content.AnchoredPosition;
        game.Hands.Drag(new(300, 250), new(300, 220));
        Assert.Equal((before.X, true), (content.AnchoredPosition.X, content.AnchoredPosition.Y != before.Y));
    }

    [Fact]
    public void A_press_selects_the_control_it_hits_and_elsewhere_clears_the_selection()
    {
        using var game = TestGame.Open();
        var canvas = Page.Canvas();
        var (first, second) = (Make(100), Make(400));
        var heard = first.Object.Add<Listener>().Heard;

        game.Hands.Click(first.Object);
        Assert.Equal(first.Object, Events.Selected);
        game.Hands.Click(second.Object);
        Assert.Equal(second.Object, Events.Selected);
        // The selection changes before "down" is told, so a listener that hears the press is
        // already selected.
        Assert.Equal(["enter", "select", "down", "up", "click", "exit", "deselect"], heard);
        // An object that is switched off must not stay selected, and this holds at once, without a
        // tick.
        second.Object.Active = false;
        Assert.Null(Events.Selected);
        first.Select();
        // Nothing lies at this point, and a press on nothing clears the selection too.
        game.Hands.Click(new Vector2(900, 900));
        Assert.Null(Events.Selected);

        Button Make(float x)
        {
            var o = Page.At(canvas, "Button", x, 100, 200, 100);
            o.Add<Image>();
            return o.Add<Button>();
        }
    }

    [Fact]
    public void A_panel_that_opens_under_a_resting_pointer_is_entered()
    {
        using var game = TestGame.Open();
        var panel = Page.At(Page.Canvas(), "Panel", 100, 100, 300, 300);
        panel.Add<Image>();
        var heard = panel.Add<Listener>().Heard;
        panel.Active = false;
        game.Hands.MoveTo(200, 200);
        game.Tick();
        Assert.Empty(heard);
        panel.Active = true;
        // The pointer has not moved since the panel opened, so the tick has to look again at what
        // lies under it.
        game.Tick();
        Assert.Equal(["enter"], heard);
    }

    [Fact]
    public void Hits_are_found_front_to_back_by_layer_order_and_tree_and_inside_clips_only()
    {
        using var game = TestGame.Open();
        var window = Full("window", "window");
        var scene = Full("scene", "below");
        var later = Full("scene", "later");
        var raised = Full("scene", "raised", order: 1);
        // The child is 1000 wide but its clip only 100, so it may be hit at x 50 and not at 500.
        var clipped = Page.At(Page.At(later, "Clip", 0, 0, 100, 100), "clipped", 0, 0, 1000, 1000);
        clipped.Parent!.Add<Clip>();
        clipped.Add<Image>();

        // The window layer comes before the scene layer, and within a layer the higher order comes
        // first. With equal order, the canvas made later lies in front.
        Assert.Equal(["window", "raised", "later", "below"], Names(500));
        Assert.Equal(["window", "raised", "clipped", "later", "below"], Names(50));
        // A group that is fully transparent takes no hits.
        window.Add<CanvasGroup>().Alpha = 0;
        scene.Get<Canvas>()!.SwitchedOn = false;
        // "Inner" has a canvas of its own, yet it must vanish from the list together with the
        // canvas above it that is switched off.
        Page.At(scene, "inner", 0, 0, 1000, 1000).Add<Image>().Object.Add<Canvas>();
        game.Tick();
        Assert.Equal(["window", "raised", "later"], Names(500));

        IEnumerable<string> Names(float x) => Events.HitAll(new(x, 50)).Select(hit => hit.Object.ObjectName);

        static SceneObject Full(string layer, string name, int order = 0)
        {
            var canvas = Page.Canvas(layer);
            canvas.Get<Canvas>()!.Order = order;
            Page.At(canvas, name, 0, 0, 1920, 1080).Add<Image>();
            return canvas;
        }
    }
}
