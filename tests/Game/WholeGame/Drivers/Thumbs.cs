/*
 * Works menus by raw pad input alone. Choose flicks the stick at random, reads Selected after each
 * flick and taps A once the wanted control is reached. Reading Selected raises as soon as nothing
 * visible is selected, so every step on the way is checked and not just the goal.
 */
using MurrelKovrel.Tests.Interface;

namespace MurrelKovrel.Tests.WholeGame;

/// <summary>Somebody with a gamepad and nothing else. Before each choice it makes sure that the selected control can be seen.</summary>
public sealed class Thumbs(TestGame game, RawPad pad)
{
    const int MostFlicks = 300;

    /// <summary>
    /// The fixed seed gives the same flicks in every run.
    /// </summary>
    readonly Random _chance = new(1);

    public static SceneObject Selected => WhyUnseen(Murrel.Events.Selected) is { } why
        ? throw new InvalidOperationException($"In \"{Scenes.Active?.Name}\" {why}.")
        : Murrel.Events.Selected!;

    /// <summary>Flicks the stick this way and that until the control is selected, and presses A.</summary>
    public void Choose(Func<SceneObject, bool> wanted)
    {
        for (int flick = 0; !wanted(Selected); flick++)
        {
            if (flick == MostFlicks) throw new InvalidOperationException($"The stick does not get there from \"{Selected.ObjectName}\".");
            int axis = _chance.Next(2);
            // Gives -1 or 1, a full push either way. The stick goes back to the centre after one
            // tick, so each flick is a push of its own.
            pad.SetAxis(axis, _chance.Next(2) * 2 - 1);
            game.Tick();
            pad.SetAxis(axis, 0);
            Wait(0.3f);
        }
        Confirm();
    }

    public void Choose(string name) => Choose(control => control.ObjectName == name);

    public void Confirm() => game.Tap(pad, PadButton.A);

    /// <summary>The pad's button for that action.</summary>
    public void Press(string action)
    {
        // Raises when no enabled map of the pad has the action.
        int button = Input.Player(0).BindingsOf(action).First(one => one.Map is { On: true, Controller: Pad }).Binding.ElementId;
        game.Tap(pad, (PadButton)button);
        Wait(0.5f);
    }

    public void Wait(float seconds)
    {
        // The margin of 0.01 absorbs rounding: 0.3 seconds make three ticks, not a fourth for a
        // tiny rest.
        for (float left = seconds; left > 0.01f; left -= 0.1f) game.Tick(0.1);
    }

    static string? WhyUnseen(SceneObject? selected)
    {
        if (selected == null) return "nothing is selected";
        // The layout has to be up to date before the place is measured. Only the control's centre
        // must lie in the window, and one wholly transparent group above it is enough to hide it.
        Canvas.LayoutNow();
        var place = selected.ToWorld(new(selected.Get<Box>()!.Area.Center, 0));
        bool inWindow = place.X >= 0 && place.Y >= 0 && place.X < Screen.Width && place.Y < Screen.Height;
        for (var above = selected; above != null; above = above.Parent)
            if (above.Get<CanvasGroup>() is var group && group != null && group.Alpha == 0) inWindow = false;
        return selected.ActiveInScene && inWindow ? null : $"the selected \"{selected.ObjectName}\" cannot be seen";
    }
}
