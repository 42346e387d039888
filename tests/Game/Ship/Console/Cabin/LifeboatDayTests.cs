/*
 * Plays days at the lifeboat's console by mouse, keyboard and gamepad, on the quiet boat from
 * Becalmed with a yes-or-no event added. The lamps show the order that a day demands: read the
 * log, settle the question, end the day. Tests act through the boat's helpers and compare Lamps,
 * Wheels and OpenWindow, which read the scene anew at each use. Some steps are also timed on the
 * game clock, because the change of day is an animated sequence with a fixed order.
 */
using MurrelKovrel.Tests.Interface;
using static MurrelKovrel.Tests.Ship.Becalmed;
using static MurrelKovrel.Tests.Ship.Lifeboat;

namespace MurrelKovrel.Tests.Ship;

/// <summary>A day at the console: lamps, windows and the way into the next morning.</summary>
public class LifeboatDayTests
{
    /// <summary>
    /// Has to match the text that Lamp builds from a light's name and its Blink flag.
    /// </summary>
    const string Blinking = "Yellow, blinking";

    static (string Log, string Question, string Day) Lamps => (Lamp("Teleprinter"), Lamp("Screen"), Lamp("Day counter"));

    /// <summary>
    /// Reads the day counter from the names of its digit sprites: those ending in 0, 0 and 1 give
    /// "001". A wheel without a digit adds "none".
    /// </summary>
    static string Wheels => string.Concat(Part<DayDisplayView>().Object.GetAllBelow<SpriteRenderer>()
        .Select(one => one.Sprite!.ObjectName).Where(name => name.StartsWith("ship_digit_", StringComparison.Ordinal))
        .Select(name => name["ship_digit_".Length..]));

    static bool IsUsable(string path) => Thing(path).Get<Control>()!.IsInteractable;

    /// <summary>
    /// Runs the game until the test holds and returns the game seconds that took. It moves the
    /// clock on, so successive calls measure successive stretches.
    /// </summary>
    static double SecondsUntil(Lifeboat boat, Func<bool> test)
    {
        double begin = Clock.Time;
        boat.Game.RunUntil(test);
        return Clock.Time - begin;
    }

    [Fact]
    public void The_lamps_lead_through_the_day_and_the_wheels_turn_to_the_next()
    {
        using var boat = Begin(YesOrNo);
        Assert.Equal(("001", (Blinking, "Red", "Red")), (Wheels, Lamps));
        Assert.Equal(["The day's question", "State: <color=red>read the log first</color=red>"], boat.PointAt("Screen"));
        // The log has not been read yet, so the click must open nothing.
        boat.Click("Screen");
        Assert.Null(OpenWindow);

        boat.Click("Coil");
        Assert.IsType<StarlogView>(OpenWindow);
        // A click in the corner, outside the window, closes it.
        boat.Game.Hands.Click(new Vector2(5, 5));
        boat.Pass(0.3f);
        Assert.Equal((null, ("Green", Blinking, "Red")), (OpenWindow, Lamps));
        Assert.Contains("State: <color=red>awaits an answer</color=red>", boat.PointAt("Screen"));
        Assert.Contains("State: <color=red>the question comes first</color=red>", boat.PointAt("Day counter"));

        // A day without a question is settled by closing its window, and prints no ticket.
        boat.Click("Screen", "Close");
        Assert.Equal((("Green", "Green", Blinking), false), (Lamps, Root.Child("Cabin/Screen/Ticket")!.Active));
        Assert.True(Thing("Lever").Get<Animator>()!.Bool("Open"));
        Assert.Contains("State: <color=green>answered</color=green>", boat.PointAt("Screen"));
        Assert.Contains("State: <color=green>whenever you like</color=green>", boat.PointAt("Day counter"));
        boat.EndDay();
        Feed();
        boat.PassDay();
        boat.PassDay();
        boat.ReadLog();
        boat.Answer();
        // The game is on day 4 here: one day's end and two quiet days have passed since day 1. The
        // question is thus set for day 5.
        Tomorrow("whether");

        boat.Click("Day counter");
        var (end, close) = (Thing("End the day").Get<Button>()!, Thing("Close").Get<Button>()!);
        boat.Game.Hands.Click(end.Object);
        double pressed = Clock.Time;
        // Right after the press the day has not changed yet, but both buttons are already locked.
        // The click in the corner that follows must not close the window either.
        Assert.Equal((4, false, false), (Day.CurrentDay, end.Interactable, close.Interactable));
        boat.Game.Hands.Click(new Vector2(5, 5));
        Assert.IsType<EndOfDayView>(OpenWindow);
        var blind = EndOfDayManager.Instance!.Obscurer;
        boat.Game.RunUntil(() => blind.IsObscurerVisible);
        Assert.InRange(Clock.Time - pressed, 1.95, 2.05);

        boat.Game.RunUntil(() => blind.Object.Get<Animator>()!.StateName == "LoadingObscurer_Hide");
        // As the blind starts to lift, the day is already 5 while the wheels still show 004. They
        // turn later, in plain sight.
        Assert.Equal((5, "004"), (Day.CurrentDay, Wheels));
        bool begun = false;
        Evening.RegisterOnDayStarted(() => begun = true, EndOfDayListenerList.CHANGE_FINISHED, 5);
        boat.Game.RunUntil(() => begun);
        Assert.Equal((null, "004"), (OpenWindow, Wheels));
        double untilLog = SecondsUntil(boat, () => OpenWindow is StarlogView);
        Assert.InRange(untilLog, 0.04, 0.09);
        Assert.InRange(Clock.Time - pressed, 0, 8);
        // The second measurement starts where the first one stopped, at the opening of the log.
        // Their sum is the time from the start of the day to the turning of the wheels, about half
        // a second.
        Assert.InRange(untilLog + SecondsUntil(boat, () => Wheels == "005"), 0.48, 0.54);

        // The log has opened by itself and still counts as unread, yet the question already
        // blinks. Closing the log turns its lamp green.
        Assert.Equal((Blinking, Blinking, "Red"), Lamps);
        Assert.False(Root.Child("Cabin/Day counter/Lever")!.Get<Animator>()!.Bool("Open"));
        boat.Click("Close");
        Assert.Equal(("Green", Blinking, "Red"), Lamps);

        Part<DayDisplayView>().UpdateClock(123);
        Assert.Equal("123", Wheels);
        // Four digits do not fit on three wheels, so all of them go blank.
        Part<DayDisplayView>().UpdateClock(1000);
        Assert.Equal("nonenonenone", Wheels);
    }

    [Fact]
    public void The_day_ends_only_when_its_question_is_answered()
    {
        using var boat = Begin(YesOrNo);
        Tomorrow("whether");
        boat.PassDay();
        boat.ReadLog();

        boat.Click("Screen");
        Assert.Equal(["Pick a card first."], boat.PointAt("Enter"));
        boat.Click("Close", "Day counter");
        var clipboard = OpenWindow!.Object;
        // The ticket is not active yet, so it has to be looked for among inactive objects too.
        var (dome, ticket) = (Thing("Dome"), clipboard.GetAllBelow<Box>(inactive: true).Find(box => box.ObjectName == "Ticket")!.Object);
        Assert.Equal((false, false, Blinking), (ticket.Active, IsUsable("End the day"), Lamp("Screen")));
        // Tries the locked button by mouse and then by keyboard. The three seconds are longer than
        // the two after which the blind would show, so a day that did begin to end would be
        // noticed.
        boat.Click("End the day");
        Murrel.Events.Select(Thing("End the day"));
        boat.Game.Hands.Press(Key.Enter);
        boat.Pass(3);
        Assert.Equal((2, true), (Day.CurrentDay, OpenWindow is EndOfDayView));

        boat.Game.Hands.Click(new Vector2(5, 5));
        // Closes the window if the click in the corner has not done so, so that the answer starts
        // from the cabin in either case.
        if (OpenWindow != null) boat.Click("Close");
        boat.Answer(card: 0);
        Assert.True(Root.Child("Cabin/Screen/Ticket")!.Active);
        boat.Click("Day counter");
        // With the question answered the dome is gone, and the ticket on the clipboard carries the
        // icon for the card played, here yes.
        Assert.Equal((false, TolvaneEventManager.YesIcon), (dome.Active, Thing("Ticket/Answer").Get<Image>()!.Sprite));
        boat.EndDay();
        Assert.Equal(3, Day.CurrentDay);
    }

    [Fact]
    public void A_gamepad_alone_plays_a_day_and_reaches_everything_in_the_cabin()
    {
        using var boat = Begin(YesOrNo);
        Stock("water", 2);
        Tomorrow("whether");
        boat.PassDay();
        var pad = boat.Game.Hands.PlugIn();
        // Waits after the button so that windows and selection have settled before the next step.
        void Tap(PadButton button)
        {
            boat.Game.Tap(pad, button);
            boat.Pass(0.3f);
        }
        // In the cabin the selected object is a Spot and its parent has the telling name.
        // Elsewhere the name comes from ControlBoard.
        string Selected() => Murrel.Events.Selected!.ObjectName is "Spot"
            ? Murrel.Events.Selected.Parent!.ObjectName
            : ControlBoard.Selected!;

        Tap(PadButton.A);
        Tap(PadButton.B);
        Assert.Equal((null, "Teleprinter"), (OpenWindow, Selected()));

        // Every spot can be reached from the first by the four directions.
        List<Control> reached = [Murrel.Events.Selected!.Get<Control>()!];
        // Walked by index because the list grows while neighbours are added.
        for (int i = 0; i < reached.Count; i++)
            foreach (var next in new[] { reached[i].FindLeft(), reached[i].FindRight(), reached[i].FindUp(), reached[i].FindDown() })
                if (next != null && !reached.Contains(next)) reached.Add(next);
        var spots = Root.Child("Cabin")!.GetAllBelow<Control>();
        Assert.Empty(spots.Except(reached).Select(spot => spot.Object.Parent!.ObjectName));
        // Jumps to the spot instead of steering there, which the search above has shown to be
        // possible.
        void Submit(string thing)
        {
            spots.Find(spot => spot.Object.Parent!.ObjectName == thing)!.Select();
            Tap(PadButton.A);
        }

        Submit("Seat 2");
        Assert.Equal(Crew[1], Assert.IsType<RationingView>(OpenWindow).Character);
        Tap(PadButton.A);
        Tap(PadButton.B);
        // One press on the ration plans a quarter of a unit of water, and closing the view keeps
        // the plan.
        Assert.Equal(0.25f, Item<ConsumableRemedium>("water").RuntimeData.PlannedConsumption);

        Submit("Screen");
        Tap(PadButton.A);
        Assert.Equal("Enter", Selected());
        Tap(PadButton.A);
        Submit("Day counter");
        Assert.Equal("End the day", Selected());
        Tap(PadButton.A);
        // B must not close the window once the end of the day has been confirmed.
        Tap(PadButton.B);
        Assert.IsType<EndOfDayView>(OpenWindow);
        boat.Until(() => OpenWindow is StarlogView);
        boat.Pass(0.5f);
        // The report of the question writes the way taken, so "Yes" in the log proves that the
        // card entered by gamepad has counted.
        Assert.Contains("Yes", Words(OpenWindow!.Object));
        // The selection has to lie inside the log that opened, or the pad would still steer the
        // cabin behind it.
        Assert.Equal(OpenWindow.Object, Murrel.Events.Selected!.GetAbove<WindowView>()!.Object);
    }
}
