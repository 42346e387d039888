/*
 * Works toggles, sliders, buttons and a text field as a player would, through simulated clicks,
 * drags and keys, and compares that with changes made from code. Listeners collect what they are
 * told in lists, so the tests can check the order and number of calls as well as the final state.
 * Each test builds its controls on a fresh canvas with Page.At, whose numbers are x, y, width and
 * height. Key presses take effect at the next tick, so a tick follows each of them.
 */
namespace Murrel.Tests;

public sealed class ControlTests
{
    [Fact]
    public void A_toggle_that_goes_on_switches_the_other_off_first_and_is_seen_on_by_its_listeners()
    {
        using var game = TestGame.Open();
        var canvas = Page.Canvas();
        var group = canvas.Add<ToggleGroup>();
        var told = new List<string>();
        Toggle a = Toggle(canvas, 100, group), b = Toggle(canvas, 400, group);
        // Set before the listeners are added, so this change is not in the list.
        a.On = true;
        a.Changed.Add(on => told.Add($"A {on}, B is {b.On}"));
        b.Changed.Add(on => told.Add($"B {on}"));

        game.Hands.Click(b.Object);
        // The toggle is on already, so setting it again must tell nobody.
        b.On = true;

        // When A hears that it is off, B already reads as on: the new state of both is set before
        // either listener is called.
        Assert.Equal(["A False, B is True", "B True"], told);
    }

    [Fact]
    public void The_player_cannot_switch_the_last_toggle_of_a_strict_group_off_but_code_can()
    {
        using var game = TestGame.Open();
        var canvas = Page.Canvas();
        var group = canvas.Add<ToggleGroup>();
        var toggle = Toggle(canvas, 100, group);

        game.Hands.Click(toggle.Object);
        // The second click would leave the group with nothing on, so it is refused.
        game.Hands.Click(toggle.Object);
        Assert.True(toggle.On);
        group.MayBeOff = true;
        game.Hands.Click(toggle.Object);
        Assert.False(toggle.On);
        group.MayBeOff = false;
        toggle.On = true;
        // The group is strict again here, yet code may still switch its last toggle off.
        toggle.On = false;
        Assert.False(toggle.On);
    }

    [Fact]
    public void A_listener_may_take_the_change_back()
    {
        using var game = TestGame.Open();
        var toggle = Toggle(Page.Canvas(), 100);
        var told = new List<bool>();
        toggle.Changed.Add(told.Add);
        // This sets the toggle from within its own notification. The inner change calls both
        // listeners again, but then the toggle is already off and setting it changes nothing,
        // which ends the recursion.
        toggle.Changed.Add(on => toggle.On = false);

        toggle.On = true;

        Assert.Equal([true, false], told);
        Assert.False(toggle.On);
    }

    [Fact]
    public void A_slider_tells_real_changes_once_and_which_of_them_the_player_made()
    {
        using var game = TestGame.Open();
        var o = Page.At(Page.Canvas(), "Volume", 100, 100, 400, 40);
        o.Add<Image>();
        // With a range from -1 to 1, a share s of the width stands for the value -1 + 2s.
        var slider = o.Add<Slider>(s => (s.Min, s.Max) = (-1, 1));
        List<float> changed = [], edited = [];
        slider.Changed.Add(changed.Add);
        slider.Edited.Add(edited.Add);

        // The 5 is cut to the maximum of 1. Setting it again gives 1 once more, which is no change
        // and is not told.
        slider.Value = 5;
        slider.Value = 5;
        Assert.Equal([1], changed);
        Assert.Empty(edited);

        // The slider spans x 100 to 500. Pressing at 450 is 0.875 of the way and gives 0.75;
        // letting go at 200 is 0.25 of the way and gives -0.5. The end lies far above the slider,
        // so a drag goes on outside its box.
        game.Hands.Drag(new(450, 120), new(200, 300));
        Assert.Equal([1, 0.75f, -0.5f], changed);
        Assert.Equal([0.75f, -0.5f], edited);
    }

    [Fact]
    public void A_slider_is_pressed_for_as_long_as_it_is_dragged()
    {
        using var game = TestGame.Open();
        var o = Page.At(Page.Canvas(), "Volume", 100, 100, 400, 40);
        o.Add<Image>();
        var slider = o.Add<Slider>();
        game.Hands.MoveTo(150, 120);
        game.Hands.Hold();
        game.Tick();
        game.Hands.MoveTo(400, 120);
        game.Tick();
        Assert.True(slider.IsPressed);
        game.Hands.Release();
        game.Tick();
        Assert.False(slider.IsPressed);
    }

    [Theory]
    [InlineData(SliderWay.LeftToRight, Key.Right, 0.6f)]
    [InlineData(SliderWay.RightToLeft, Key.Right, 0.4f)]
    [InlineData(SliderWay.BottomToTop, Key.Up, 0.6f)]
    [InlineData(SliderWay.TopToBottom, Key.Up, 0.4f)]
    [InlineData(SliderWay.LeftToRight, Key.Up, 0.5f)]
    public void Keys_along_a_slider_change_it_and_keys_across_leave_it(SliderWay way, Key key, float expected)
    {
        using var game = TestGame.Open();
        var canvas = Page.Canvas();
        var slider = Page.At(canvas, "Volume", 500, 500, 100, 100).Add<Slider>(s => (s.Way, s.Value) = (way, 0.5f));
        // Gives the Up key somewhere to go when it runs across the slider; the value then stays at
        // 0.5 and the selection moves on.
        Page.At(canvas, "Above", 500, 700, 100, 100).Add<Button>();
        var beside = Page.At(canvas, "Beside", 700, 500, 100, 100).Add<Button>();
        slider.Select();

        game.Hands.Press(key);
        game.Tick();
        Assert.Equal(expected, slider.Value, 3);
        // An expected value other than 0.5 marks a key along the slider, which must keep the
        // selection. In the other case the selection must have left.
        Assert.Equal(expected != 0.5f, Events.Selected == slider.Object);

        slider.Select();
        // A neighbour set by hand goes before the change of value: the same key that moved the
        // slider to 0.6 now leads to the button.
        slider.SetNeighbour(Direction.Right, beside);
        slider.Way = SliderWay.LeftToRight;
        game.Hands.Press(Key.Right);
        game.Tick();
        Assert.Equal(beside.Object, Events.Selected);
    }

    [Fact]
    public void Arrows_lead_to_the_nearest_usable_neighbour_and_enter_submits_it()
    {
        using var game = TestGame.Open();
        var canvas = Page.Canvas();
        Button middle = Make("middle", 800, 500), right = Make("right", 1500, 400), below = Make("below", 780, 300);
        Button off = Make("off", 600, 500), above = Make("above", 800, 700);
        Make("far", 100, 560);
        // This button is the nearest to the left, but it cannot be used, so the search must pass
        // over it and find "far".
        off.Interactable = false;
        // A button without navigation is not reached by arrows either, so Up from the middle finds
        // nothing and the selection stays.
        above.Navigation = Navigation.None;
        int submitted = 0;
        below.Clicked.Add(() => submitted++);

        Assert.Equal("far", Go(middle, Key.Left));
        Assert.Equal("right", Go(middle, Key.Right));
        Assert.Equal("below", Go(middle, Key.Down));
        // The selection is still on "below" from the step before, and so Enter submits that
        // button.
        game.Hands.Press(Key.Enter);
        game.Tick();
        Assert.Equal(1, submitted);
        Assert.Equal("middle", Go(middle, Key.Up));

        middle.Navigation = Navigation.Explicit;
        middle.SetNeighbour(Direction.Left, right);
        Assert.Equal("right", Go(middle, Key.Left));
        // With explicit navigation only the neighbours that were set count. None is set for Down,
        // so "below" is no longer found.
        Assert.Equal("middle", Go(middle, Key.Down));

        Button Make(string name, float x, float y) => Page.At(canvas, name, x, y, 100, 60).Add<Button>();

        string Go(Button from, Key key)
        {
            // Each step starts from a given button, so the results do not depend on where the step
            // before ended.
            from.Select();
            game.Hands.Press(key);
            game.Tick();
            return Events.Selected!.ObjectName;
        }
    }

    [Fact]
    public void A_button_below_an_unusable_group_swallows_the_click()
    {
        using var game = TestGame.Open();
        var canvas = Page.Canvas();
        var clicks = new List<string>();
        var panel = Page.At(canvas, "Panel", 0, 0, 500, 500);
        panel.Add<Image>();
        panel.Add<Button>().Clicked.Add(() => clicks.Add("panel"));
        var inner = Page.At(panel, "Inner", 100, 100, 100, 100);
        inner.Add<Image>();
        inner.Add<Button>().Clicked.Add(() => clicks.Add("inner"));
        var group = inner.Add<CanvasGroup>();

        game.Hands.Click(inner);
        // An unusable button still stops the pointer. The click is lost and does not fall through
        // to the panel behind.
        group.Interactable = false;
        game.Hands.Click(inner);
        Assert.Equal(["inner"], clicks);
        // Without hits the group is not there for the pointer at all, and the click reaches the
        // panel.
        group.Hits = false;
        game.Hands.Click(inner);
        Assert.Equal(["inner", "panel"], clicks);
    }

    [Fact]
    public void A_text_field_is_written_in_with_caret_mark_clipboard_and_limit()
    {
        using var game = TestGame.Open();
        var o = Page.At(Page.Canvas(), "Message", 100, 100, 600, 60);
        o.Add<Image>();
        var label = Page.At(o, "Text", 0, 0, 600, 60).Add<Label>();
        var field = o.Add<TextField>(f => f.Label = label);
        // The first text has 8 characters, which leaves room for 4 more.
        field.Limit = 12;
        var submitted = new List<string>();
        field.Submitted.Add(submitted.Add);

        game.Hands.Click(o);
        Assert.Equal(field, TextField.Writing);
        game.Hands.Type("soup <b>");
        game.Tick();
        // What looks like a tag is shown as it was typed and must not style the label.
        Assert.Equal("soup <b>", label.Text);

        Type(Key.Home);
        game.Hands.Hold(Key.LeftShift);
        // The shift key is held while the caret walks from the start over four letters, which
        // marks "soup".
        for (int i = 0; i < 4; i++) Type(Key.Right);
        game.Hands.Release(Key.LeftShift);
        Assert.Equal("soup", field.Marked);
        game.Hands.Hold(Key.LeftControl);
        // Cutting leaves " <b>", and pasting twice gives 4 + 4 + 4 = 12 characters, exactly the
        // limit, so the "!" after it is refused.
        Type(Key.X);
        Type(Key.V);
        Type(Key.V);
        game.Hands.Release(Key.LeftControl);
        Assert.Equal("soupsoup <b>", field.Text);
        game.Hands.Type("!");
        game.Tick();
        Assert.Equal("soupsoup <b>", field.Text);
        // The caret stands behind the second "soup", so the p before it goes and not the end of
        // the text.
        Type(Key.Backspace);
        Type(Key.Enter);

        Assert.Equal(["soupsou <b>"], submitted);
        // Enter hands in the text and also ends the writing.
        Assert.Null(TextField.Writing);

        void Type(Key key)
        {
            game.Hands.Press(key);
            game.Tick();
        }
    }

    static Toggle Toggle(SceneObject canvas, float x, ToggleGroup? group = null)
    {
        var o = Page.At(canvas, "Toggle", x, 100, 200, 100);
        // The image gives the toggle something that the pointer can hit.
        o.Add<Image>();
        return o.Add<Toggle>(t => t.Group = group);
    }
}
