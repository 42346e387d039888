/*
 * Plays the house, the ship and the shelter with simulated keyboard, mouse and pad, and checks
 * which input the game obeys and when it pauses. HouseRun, ShipRun and MenuVisit each bring the
 * game to a place; the tests then set raw input, let time pass with Tick or Run and look at what
 * the figure did. The focus of the window and the raw input are static, so a key or a lost focus
 * stays until it is taken back.
 */
using MurrelKovrel.Tests.Interface;
using MurrelKovrel.Tests.Menus;
using MurrelKovrel.Tests.Scavenge;
using MurrelKovrel.Tests.Ship;
using Ostrel.MurrelKovrel.Menu;
using Ostrel.MurrelKovrel.Scavenge;
using Ostrel.Tolvane.Scavenge;

namespace MurrelKovrel.Tests.WholeGame;

/// <summary>Whatever the player touches steers, and whatever lies beside it does not.</summary>
public class DevicesTests
{
    const int LeftX = 0, LeftY = 1, RightX = 2;

    /// <summary>Every device after every other.</summary>
    static readonly Device[] Turns =
        [Device.Keyboard, Device.Mouse, Device.Pad, Device.Keyboard, Device.Pad, Device.Mouse, Device.Keyboard];

    static PauseMenuControl Pause => MenuVisit.Pause;

    /// <summary>One press of what grabs and drops, as short as a player's.</summary>
    static void Press(TestGame game, RawPad pad, Device device, MouseButton grabs)
    {
        foreach (bool down in (bool[])[true, false])
        {
            if (device == Device.Keyboard) RawInput.Set(Key.Space, down);
            else if (device == Device.Mouse) RawInput.Set(grabs, down);
            else pad.Set((int)PadButton.A, down);
            // Twenty ticks of 1/32 second hold each state for 0.625 seconds, so a whole press
            // takes 1.25.
            for (int frame = 0; frame < 20; frame++) game.Tick(1 / 32.0);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void In_a_house_the_first_press_of_each_device_counts(bool isErrand)
    {
        using var run = new HouseRun();
        var pad = run.Game.Hands.PlugIn();
        if (isErrand) run.LaunchErrand("count");
        else run.Launch("scavenge_house_1");
        run.WaitForSiren();
        bool holds = false;
        // The seven turns contain all six changes from one of the three devices to another.
        // Grabbing and dropping take turns, so the figure has to be put at the food with empty
        // hands and at the hatch with full ones.
        foreach (var device in Turns)
        {
            if (holds) run.PutAtHatch();
            else run.PutAt("food");
            Press(run.Game, pad, device, MouseButton.Left);
            // The hands must have changed: if they were full before, they are empty now, and the
            // other way round.
            Assert.True(run.Hands.AreHandsEmpty() == holds, $"{device} does nothing.");
            holds = !holds;
        }

        run.Put(new(30, 0, -30), new(30, 0, -29));
        Assert.True(Walks(() => pad.SetAxis(LeftY, 1)));
        // The pad is passed by reference because another one takes its place. The lambdas capture
        // the variable, so the next push goes to the new pad.
        ExpectAPauseWithoutThePad(run.Game, ref pad);
        Assert.True(Walks(() => run.Game.Hands.Hold(Key.W)));
        // W must be up again, or the last check would pass without the stick.
        RawInput.ReleaseAll();
        Assert.True(Walks(() => pad.SetAxis(LeftY, 1)));

        bool Walks(Action push)
        {
            push();
            run.Wait(0.25);
            return run.Player.Get<Body>()!.Velocity.Length() > 1;
        }
    }

    [Fact]
    public void Aboard_the_ship_the_first_press_of_each_device_counts()
    {
        using var run = new ShipRun([ShipRun.FixedSeeds()]);
        var pad = run.Game.Hands.PlugIn();
        run.Launch();
        // Grabbing is tried only once the hunt has begun.
        run.WaitFor(ScavengeState.Hunt);
        bool holds = false;
        foreach (var device in Turns)
        {
            if (holds) run.Put(ShipRun.Mat);
            else run.PutAt("soup");
            // Aboard, the right mouse button grabs and drops; in the house it is the left.
            Press(run.Game, pad, device, MouseButton.Right);
            Assert.True(ShipRun.Hands.IsHoldingSomething != holds, $"{device} does nothing.");
            holds = !holds;
        }

        run.Put(Vector3.Zero);
        Assert.True(Walks(() => pad.SetAxis(LeftX, 1)));
        ExpectAPauseWithoutThePad(run.Game, ref pad);
        Assert.True(Walks(() => run.Game.Hands.Hold(Key.A)));
        RawInput.ReleaseAll();
        Assert.True(Walks(() => pad.SetAxis(LeftX, 1)));

        bool Walks(Action push)
        {
            push();
            run.Wait(0.25);
            return ShipRun.Captain.Object.Get<Body>()!.Velocity.Length() > 1;
        }
    }

    /// <summary>Its battery is empty. The next one works the pause.</summary>
    static void ExpectAPauseWithoutThePad(TestGame game, ref RawPad pad)
    {
        // This pad has been used, so losing it has to stop the game, with the clock at scale 0.
        game.Hands.PullOut(pad);
        game.Run(seconds: 0.5f);
        Assert.Equal((true, 0), (Pause.Paused, Clock.Scale));
        pad = game.Hands.PlugIn();
        game.Run(seconds: 0.5f);
        // Plugging in a pad does not end the pause by itself; it takes B on the new one.
        Assert.True(Pause.Paused);
        game.Tap(pad, PadButton.B);
        game.Run(seconds: 0.25f);
        Assert.False(Pause.Paused);
    }

    /// <summary>
    /// Each row is a pad whose axis rests off centre. The last one also trembles: 0.3 with 0.05
    /// runs through 0.25, 0.3 and 0.35.
    /// </summary>
    [Theory]
    [InlineData(LeftY, 0.3f, 0)]
    [InlineData(LeftY, 0.6f, 0)]
    [InlineData(RightX, 0.3f, 0)]
    [InlineData(LeftX, 0.3f, 0.05f)]
    public void A_pad_that_nobody_touches_does_nothing(int axis, float rest, float tremble)
    {
        using var menu = new MenuVisit();
        var (game, pad) = (menu.Game, menu.Game.Hands.PlugIn());
        int frame = 0;
        void Lie() => pad.SetAxis(axis, rest + tremble * (frame++ % 3 - 1));
        Lie();
        // The engine repeats this in its event phase, so the tremble goes on while the test does
        // other things.
        Engine.Current.At(Phase.Events, Lie);
        menu.Play("Last shopping trip");
        ComeBack();
        menu.Click("Start");
        menu.Arrive();
        StandStill(() => GlobalTools.GetPlayerInteraction()!.Object);
        var player = GlobalTools.GetPlayerInteraction()!;
        var from = player.Position;
        // The resting stick must not lock out the keyboard: half a second of W has to move the
        // player by at least 0.3.
        game.Hands.Hold(Key.W);
        game.Run(seconds: 0.5f);
        Assert.InRange((player.Position - from).Length(), 0.3f, 10);
        game.Hands.Release(Key.W);
        menu.LeaveByPause();

        // Wraps the same game, so the pad still lies there with its axis off centre. The menu
        // keeps the game and disposes of it.
        var ship = new ShipRun(game);
        ShipRun.Launcher.StartRun(Assets.Get<Character>("ship/crew/ship_dad"));
        ship.WaitFor(ScavengeState.Exploration);
        StandStill(() => ShipRun.Captain.Object);
        // Nobody has used this pad, so unlike in ExpectAPauseWithoutThePad its loss must not pause
        // anything.
        game.Hands.PullOut(pad);
        game.Run(seconds: 0.5f);
        Assert.False(Pause.Paused);

        // Takes a function, so the figure is looked up anew at each check. Both rounds compare
        // with the first place and heading, so slow creeping adds up over 4 seconds. Between them
        // the window loses and regains the focus, and a pause that this brings is ended before
        // going on.
        void StandStill(Func<SceneObject> figure)
        {
            game.Run(seconds: 0.5f);
            var (place, heading) = (figure().Position, figure().WorldAngles.Y);
            for (int i = 0; i < 2; i++)
            {
                game.Run(seconds: 2);
                Assert.True(Vector3.Distance(place, figure().Position) < 0.01f, "He creeps.");
                Assert.Equal(heading, figure().WorldAngles.Y, 0.1);
                if (i == 0) ComeBack();
                if (Pause.Paused) menu.Click("Carry on");
            }
        }

        void ComeBack()
        {
            App.Focused = false;
            RawInput.ReleaseAll();
            game.Run(seconds: 0.5f);
            App.Focused = true;
            game.Run(seconds: 0.5f);
        }
    }

    [Fact]
    public void In_the_shelter_clicks_arrive_beside_a_pad_that_lies_on_its_stick_and_one_that_goes_pauses_nothing()
    {
        using var menu = new MenuVisit();
        var pad = menu.Game.Hands.PlugIn();
        pad.SetAxis(LeftX, 0.7f);
        MenuVisit.Launcher.StartSurvival();
        menu.Arrive();
        menu.Game.Run(seconds: 1);
        // The stick lies at 0.7 all the while, and the mouse must still reach the button.
        menu.Game.Hands.Click(Find.First<PauseButton>()!.Object);
        Assert.True(Pause.Paused);
        menu.Game.Run(seconds: 0.5f);
        menu.Click("Carry on");

        // Using the pad makes it the cursor's device. Pulling it out must end that, but in the
        // shelter it does not pause, even though the pad was in use.
        menu.Game.Tap(pad, PadButton.A);
        Assert.True(HandCursor.IsPlainGamepad);
        menu.Game.Hands.PullOut(pad);
        menu.Game.Run(seconds: 0.5f);
        Assert.Equal((false, false), (HandCursor.IsPlainGamepad, Pause.Paused));
    }

    [Theory]
    [InlineData("loading")]
    [InlineData("the look round")]
    [InlineData("the run")]
    public void A_house_waits_behind_another_window(string when)
    {
        using var run = new HouseRun();
        if (when == "loading") LookAway();
        // The focus is set once more during the launch: away for "loading", at the game for the
        // others. "the look round" needs no waiting, as it is the time before the siren.
        run.Launch("scavenge_house_1", prepare: _ => App.Focused = when != "loading");
        if (when == "the run") run.WaitForSiren();
        ExpectToWait(run.Game, () => run.Flow.TheWatch.TimeLeft);
    }

    [Theory]
    [InlineData(ScavengeState.Loading)]
    [InlineData(ScavengeState.Intro)]
    [InlineData(ScavengeState.Exploration)]
    [InlineData(ScavengeState.Hunt)]
    public void The_ship_waits_behind_another_window(ScavengeState when)
    {
        using var run = new ShipRun();
        if (when == ScavengeState.Loading) LookAway();
        run.Launch();
        if (when is ScavengeState.Exploration or ScavengeState.Hunt) run.WaitFor(when);
        LookAway();
        // Loading and the intro go on without the focus, so those two cases reach a state with a
        // running clock only here.
        run.Until(() => ShipRun.State is ScavengeState.Exploration or ScavengeState.Hunt);
        ExpectToWait(run.Game, () => ShipRun.Manager.CurrentTime);
    }

    static void LookAway()
    {
        App.Focused = false;
        RawInput.ReleaseAll();
    }

    static void ExpectToWait(TestGame game, Func<int> clock)
    {
        LookAway();
        int before = clock();
        // 160 ticks of 0.125 make 20 seconds, in which the clock may lose one second at most.
        for (int i = 0; i < 160; i++) game.Tick(0.125);
        Assert.InRange(clock(), before - 1, before);
        App.Focused = true;
        game.Run(seconds: 1);
        // Coming back finds the game paused, and only after Escape does the clock have to move on.
        Assert.True(Pause.Paused);
        game.Hands.Press(Key.Escape);
        game.Run(seconds: 3);
        Assert.NotEqual(before, clock());
    }
}
