/*
 * Sends clicks through a room with two canvases: a catcher that fills the one behind, and a window
 * and a toggle on the one in front. The catcher passes a click that misses the window on to the
 * listener it was given, and the window counts it. The toggle is wired to its controller by the
 * scene text, so the tests can compare what the toggle announces with what the controller acts on.
 */
namespace MurrelKovrel.Tests.Core;

public class ClickTests
{
    public sealed class Window : WindowView
    {
        public int ClickedAway;
        protected override void OnClickAway() => ClickedAway++;
    }

    public sealed class Lamp : ToggleController
    {
        public List<bool> Told = [];
        protected override void OnToggleValueChangedAction(bool toggleValue) => Told.Add(toggleValue);
    }

    /// <summary>
    /// The window measures 400 by 400 and the lamp is set 400 away from it, so neither covers the
    /// other. The catcher's image takes no hits at first, and "#lamp.OnValueChange" leads the
    /// toggle to the component with the id "lamp".
    /// </summary>
    static TestGame Open() => TestGame.Open("Room", [("scenes/Room.json", """
        { "objects": [
          { "name": "Hand", "components": [{ "type": "HandCursor" }] },
          { "name": "Behind", "components": [{ "type": "Canvas", "layer": "catcher" }], "children": [
            { "name": "Catcher", "components": [
              { "type": "Box", "anchorMin": [0, 0], "anchorMax": [1, 1] }, { "type": "Image", "hits": false },
                { "type": "RaycastCatcher" }] }] },
          { "name": "Front", "components": [{ "type": "Canvas", "layer": "window" }], "children": [
            { "name": "Window", "components": [{ "type": "Box", "size": [400, 400] }, { "type": "Image" }, { "type": "Window" }] },
            { "name": "Lamp", "components": [
              { "type": "Box", "size": [100, 100], "at": [0, 400] }, { "type": "Image" },
              { "type": "Toggle", "changed": ["#lamp.OnValueChange"] }, { "type": "Lamp", "id": "lamp" }] }] }] }
        """)]);

    [Fact]
    public void A_click_beside_a_window_is_caught_for_it()
    {
        using var game = Open();
        var catcher = Find.First<RaycastCatcher>()!;
        var window = Find.First<Window>()!;
        // The point (5, 5) lies in a corner beside the window. While nothing is being caught, the
        // hand is over no object there.
        game.Hands.Click(new Vector2(5, 5));
        Assert.False(HandCursor.Instance!.IsPointerOverSceneObject());

        catcher.SetCatchingRaycasts(true, window);
        var middle = window.Position;
        // The window lies in front of the catcher, so a click on its middle ends there and does
        // not count as a click away.
        game.Hands.Click(new Vector2(middle.X, middle.Y));
        Assert.Equal(0, window.ClickedAway);
        game.Hands.Click(new Vector2(5, 5));
        Assert.Equal(1, window.ClickedAway);
        Assert.True(HandCursor.Instance.IsPointerOverSceneObject());

        // Blocking does not stop the catching: the same click is swallowed without being passed
        // on, so the count stays at 1. Gamepad input is blocked along with it.
        catcher.SetClickawayBlocked(true);
        Assert.True(HandCursor.Instance.IsGamepadInputBlocked);
        game.Hands.Click(new Vector2(5, 5));
        Assert.Equal(1, window.ClickedAway);
        // The log has to be clean up to here, since the end of the test expects exactly one
        // warning.
        Assert.DoesNotContain(game.Log, e => e.Level == LogLevel.Warning);

        catcher.SetClickawayBlocked(false);
        // Catching without a listener is allowed; a click then leaves a warning instead of
        // raising.
        catcher.SetCatchingRaycasts(true, null);
        game.Hands.Click(new Vector2(5, 5));
        Assert.Equal("Raycast Catcher issued ClickAway but there was no objects listening for it.",
            Assert.Single(game.Log, e => e.Level == LogLevel.Warning).Text);
    }

    [Fact]
    public void A_toggle_set_by_its_controller_does_nothing_but_show_it()
    {
        using var game = Open();
        var lamp = Find.First<Lamp>()!;
        int heard = 0;
        // Listens at the toggle itself, next to the controller, to tell a change that was
        // announced from one that was acted on.
        lamp.Toggle.Changed.Add(_ => heard++);
        lamp.SetToggleWithoutInvokingValueChange(true);
        Assert.True(lamp.Toggle.On);
        // The toggle announces its change once, but the controller must not act on it.
        Assert.Equal((0, 1), (lamp.Told.Count, heard));
        // The toggle is on, so this click turns it off. The single false shows that the controller
        // acts on changes again after the silent one.
        game.Hands.Click(new Vector2(lamp.Position.X, lamp.Position.Y));
        Assert.Equal([false], lamp.Told);
    }
}
