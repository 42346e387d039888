/*
 * Tests windows and small widgets inside a scene that holds a single panel. Open wraps the given
 * JSON children into that scene, and Part fetches a component by the name of its object and by its
 * type. The tests then call the widgets directly or move the pointer, and let the game run
 * wherever a fade, a hover or a delay needs time.
 */
namespace MurrelKovrel.Tests.Interface;

/// <summary>The base of windows and the small widgets in them.</summary>
public class WindowTests
{
    /// <summary>
    /// Writes down the calls of its hooks in order. The entry for OnShow also records whether the
    /// object was already active at that moment.
    /// </summary>
    public sealed class Hatch : WindowView
    {
        public List<string> Told { get; } = [];

        protected override void OnShow() => Told.Add($"show, active: {Object.Active}");
        protected override void OnHide() => Told.Add("hide");
    }

    static TestGame Open(string children) => TestGame.Open("Panel", [("scenes/Panel.json", $$"""
        { "objects": [{ "name": "Panel", "components": [{ "type": "Canvas", "layer": "window" }], "children": [{{children}}] }] }
        """)]);

    /// <summary>
    /// Inactive objects are included, because a hidden window or slider has to be found too. A name
    /// without a component of that type makes First throw.
    /// </summary>
    static T Part<T>(string name) where T : class =>
        Find.Named("Panel")!.GetAllBelow<Component>(inactive: true).Where(one => one.ObjectName == name).OfType<T>().First();

    [Fact]
    public void A_window_stays_as_it_is_during_a_transition_and_a_fade_ends_that()
    {
        using var game = Open("""
            { "name": "Hatch", "components": [{ "type": "CanvasGroup" }, { "type": "Hatch", "_isTransitioning": true }] }
            """);
        var (hatch, group) = (Part<Hatch>("Hatch"), Part<CanvasGroup>("Hatch"));
        hatch.OnShown += () => hatch.Told.Add("shown");
        hatch.OnHidden += () => hatch.Told.Add("hidden");
        // The scene starts the window with _isTransitioning set, so neither call may reach a hook
        // or an event.
        hatch.Show();
        hatch.Hide(true);
        Assert.Empty(hatch.Told);

        hatch.Run(hatch.HideWindow());
        game.Run(0.1f);
        // The fade starts from a full alpha. After 0.1 seconds 0.2 to 0.4 is left, and after 0.6
        // the window is transparent and inactive.
        Assert.InRange(group.Alpha, 0.2f, 0.4f);
        game.Run(0.5f);
        Assert.Equal((0, false), (group.Alpha, hatch.Object.Active));

        hatch.Show();
        hatch.Run(hatch.ShowWindow());
        game.Run(0.6f);
        hatch.InvokeOnClickAway();
        // The list begins with "show", so the fade of HideWindow has told nothing. OnShow runs
        // before the object is active and before OnShown, while in hiding the event comes before
        // OnHide. InvokeOnClickAway leaves the window active and opaque.
        Assert.Equal(["show, active: False", "shown", "hidden", "hide"], hatch.Told);
        Assert.Equal((1, true), (group.Alpha, hatch.Object.Active));
    }

    [Theory]
    [InlineData("AUTO_HIDE", 100, false, true)]
    [InlineData("AUTO_HIDE", 100.03f, true, true)]
    [InlineData("AUTO_DISABLE", 100, true, false)]
    [InlineData("AUTO_DISABLE", 500, true, true)]
    [InlineData("PERMANANENT_VISIBILITY", 500, true, true)]
    public void A_slider_scrolls_its_view_and_follows_it(string behaviour, float height, bool shown, bool usable)
    {
        // The slider starts inactive except under AUTO_DISABLE, so where the other rows expect it
        // to be visible, the keeper must have switched it on. Content of height 100 needs no
        // slider, but 100.03 already does.
        using var game = Open($$"""
            { "name": "View", "components": [{ "type": "Box" },
                { "type": "ScrollView", "id": "view", "content": "#content",
                  "changed": ["#keeper.SetSliderValueWithoutUpdatingScrollRect"] },
                { "type": "SetScrollRectPosition", "id": "keeper", "_scrollRect": "#view", "_slider": "#slider",
                  "_scrollbarBehaviour": "{{behaviour}}" }],
              "children": [{ "name": "Content", "id": "content",
                "components": [{ "type": "Box", "size": [100, {{Texts.Number(height)}}] }] }] },
            { "name": "Slider", "id": "slider", "active": {{(behaviour == "AUTO_DISABLE" ? "true" : "false")}},
              "components": [{ "type": "Slider", "way": "TopToBottom", "changed": ["#keeper.ChangeScrollRectPos"] }] }
            """);
        var (view, slider) = (Part<ScrollView>("View"), Part<Slider>("Slider"));
        game.Tick();
        Assert.Equal((shown, usable), (slider.Object.Active, slider.Interactable));
        // Only the rows with tall content have a distance worth scrolling.
        if (height < 500) return;

        slider.Value = 0.25f;
        // The slider counts from the top and the view from the bottom, so each is one minus the
        // other: 0.25 becomes 0.75, and 0.1 comes back as 0.9. Both directions are tried, because
        // each side listens to the other.
        Assert.Equal(0.75f, view.ScrollPosition.Y, 0.001f);
        view.ScrollPosition = new(0, 0.1f);
        Assert.Equal(0.9f, slider.Value, 0.001f);
    }

    [Fact]
    public void Counters_gauges_glows_and_handles_show_what_they_are_told()
    {
        // The digits are children in reading order, hundreds first, so joining their labels gives
        // the number as it is seen. The gauge uses one image both as background and as value.
        using var game = Open("""
            { "name": "Counter", "components": [
                { "type": "AnalogCounterController", "_firstDigit": "#ones", "_secondDigit": "#tens", "_thirdDigit": "#hundreds" }],
              "children": [{ "id": "hundreds", "components": [{ "type": "Label" }] }, { "id": "tens", "components": [{ "type": "Label" }] },
                { "id": "ones", "components": [{ "type": "Label" }] }] },
            { "name": "Gauge", "id": "gauge", "components": [{ "type": "Image", "hits": false },
                { "type": "ValueIconController", "_backgroundImage": "#gauge", "_valueImage": "#gauge" }] },
            { "name": "Key", "components": [{ "type": "Box", "at": [300, 0] }, { "type": "Image" },
              { "type": "GlowController", "_image": "#glow" }],
              "children": [{ "name": "Glow", "id": "glow", "components": [{ "type": "Image", "hits": false }] }] },
            { "template": "interface/scrollbar", "set": { "Box.at": [-300, 0], "Scrollbar.value": 0.5 },
              "components": [{ "type": "SetScrollbarHandleSize", "_scrollbarHandleSize": 0.4 }] }
            """);
        var counter = Part<AnalogCounterController>("Counter");
        // A number too large for three digits keeps its last three and logs a warning. The
        // warnings are counted over the whole log, hence 0 and then 1.
        foreach (var (value, digits, warnings) in new[] { (7, "007", 0), (1234, "234", 1) })
        {
            counter.SetCounterValue(value);
            Assert.Equal(digits, string.Concat(counter.Object.GetAllBelow<Label>().Select(label => label.Text)));
            Assert.Equal(warnings, game.Log.Count(line => line.Level == LogLevel.Warning));
        }
        // Values outside 0 to 1 are held at the nearer end.
        foreach (var (value, fill) in new[] { (1.5f, 1), (0.3f, 0.3f), (-1, 0) })
        {
            Part<ValueIconController>("Gauge").SetValue(value);
            Assert.Equal(fill, Part<Image>("Gauge").Fill);
        }

        var key = Part<GlowController>("Key");
        bool GlowsAt(Vector2 pointer)
        {
            game.Hands.MoveTo(pointer);
            game.Tick();
            return Part<Image>("Glow").SwitchedOn;
        }
        // The parts of a tuple are evaluated from left to right, so this is a sequence: pointer
        // away, on the key, away again.
        Assert.Equal((false, true, false), (GlowsAt(default), GlowsAt(key.Position.AsVector2()), GlowsAt(default)));
        key.SetEnabled(true);
        // Once enabled, the glow stays on even when the pointer has left the key.
        Assert.Equal((true, true), (GlowsAt(key.Position.AsVector2()), GlowsAt(default)));

        var bar = Part<Scrollbar>("Scrollbar");
        Assert.Equal((0.4f, 0.5f), (bar.HandleSize, bar.Value));
        bar.HandleSize = 0.9f;
        // The handle is first set to a wrong size, so that the reset has something to restore. It
        // waits 0.2 seconds, then returns the size to 0.4 and moves the value from 0.5 to 1.
        Part<SetScrollbarHandleSize>("Scrollbar").ResetScrollbarDelayed(0.2f);
        game.Run(0.3f);
        Assert.Equal((0.4f, 1), (bar.HandleSize, bar.Value));
    }
}
