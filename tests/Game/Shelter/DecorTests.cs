/*
 * Checks the decor of the shelter that moves: the lamp, the fan, the thing that flies through, and
 * animations that start after a wait. The tests click through Room.PointAt or call the game's own
 * notifications, move time on by hand, and read Active flags, positions and animator values. Most
 * play a SurvivalRun, while the test of habits builds a small scene of its own. Much of this
 * depends on chance, so several tests repeat a step or wait long enough instead of expecting one
 * exact moment.
 */
using MurrelKovrel.Tests.Days;
using Ostrel.Tolvane.Menu;

namespace MurrelKovrel.Tests.Rooms;

public class DecorTests
{
    static SceneObject Lamp => Find.First<FlickerLights>()!.Object;
    static SceneObject Fan => Find.First<FanRotation>()!.Object;
    static float Speed => Fan.Child("Blades")!.Get<Animator>()!.Float("SpeedRotation");

    /// <summary>
    /// Counts the changes from lit to dark, looking once before each tick. A dark spell shorter
    /// than a tick can be missed, so exact counts need a fine tick such as 1/60, while 0.25 serves
    /// to tell none from some. A lamp that is dark at the first look counts as one spell.
    /// </summary>
    static int DarkSpells(TestGame game, float seconds, float tick)
    {
        var (dark, spells, wasDark) = (Lamp.Child("Dark")!, 0, false);
        for (float time = 0; time < seconds; time += tick)
        {
            if (dark.Active && !wasDark) spells++;
            wasDark = dark.Active;
            game.Tick(tick);
        }
        return spells;
    }

    [Fact]
    public void A_click_lets_the_lamp_flicker_up_to_four_times_unless_flashes_are_off()
    {
        using var run = SurvivalRun.New();
        // The decor also makes the lamp flicker without a click, which would spoil the counts.
        Destroy(Find.First<AnimateDecor>());
        var counts = new HashSet<int>();
        // The number of flickers varies, so fifty clicks are made to meet all four counts. The set
        // drops repeats.
        for (int i = 0; i < 50; i++) counts.Add(Click());
        Assert.Equal([1, 2, 3, 4], counts.Order());
        Assert.True(Lamp.Child("Lit")!.Active);

        Assets.Get<SettingsSO>("settings/record").runtimeData.SetString("DisableFlashes", "True");
        Assert.Equal(0, Click());

        int Click()
        {
            run.Game.Hands.Click(Room.PointAt(Lamp));
            return DarkSpells(run.Game, seconds: 1.2f, tick: 1 / 60f);
        }
    }

    [Fact]
    public void The_fan_runs_down_takes_no_click_for_a_while_and_runs_up_again()
    {
        using var run = SurvivalRun.New();
        var place = Room.PointAt(Fan);
        run.Game.Hands.Click(place);
        run.Game.Run(1);
        Assert.InRange(Speed, 0.05, 0.95);
        run.Game.RunUntil(() => Speed == 0);
        // This click comes right after the fan has stopped and must be ignored: 1.5 seconds later
        // the speed is still 0. Only the next click starts it again.
        run.Game.Hands.Click(place);
        run.Game.Run(1.5f);
        Assert.Equal(0, Speed);
        run.Game.Hands.Click(place);
        run.Game.RunUntil(() => Speed == 1);
    }

    [Theory]
    [InlineData(30, "Fly")]
    [InlineData(31, "Bat")]
    public void Something_flies_through_the_room_head_first(int dayInOctober, string flier)
    {
        // The date is set in the menu, before the run begins, as it decides which thing flies.
        using var run = SurvivalRun.New(prepare: menu => menu.Game.Date = new(1957, 10, dayInOctober, 12, 0, 0));
        var flights = Find.First<FlightManager>()!;
        var thing = flights.Object.Child(flier)!;
        flights.StartAnimation();
        run.Game.Run(0.1f);
        float from = thing.Position.X;
        run.Game.Run(1);
        Assert.True(thing.Active);
        // The flight may go either way, so the test compares: the sprite is mirrored exactly when
        // it moves to the right.
        Assert.Equal(thing.Position.X > from, thing.Get<SpriteRenderer>()!.MirrorX);
        run.Game.RunUntil(() => !thing.Active, atMost: 20);
    }

    [Fact]
    public void Decor_rests_from_the_evening_until_the_next_day_and_the_fly_is_gone_on_the_last()
    {
        using var run = SurvivalRun.New();
        // MoveNext carries out only the first step of the evening, up to its first pause.
        SurvivalRun.Registry.NotifyEndOfDay().MoveNext();
        // Lets a flicker that has already begun die away, so that it is not counted below.
        run.Game.Run(1.5f);
        Assert.Equal(0, DarkSpells(run.Game, 200, 0.25f));
        SurvivalRun.Registry.NotifyDayStarted();
        // Waits twice as long as above, since a flicker has to turn up by chance.
        Assert.NotEqual(0, DarkSpells(run.Game, 400, 0.25f));

        var flights = Find.First<FlightManager>()!;
        run.Given("dad status_dead");
        run.EndDay();
        Assert.False(flights.Object.Active);
    }

    /// <summary>
    /// Each kind of player is tried with and without trigger names.
    /// </summary>
    [Theory]
    [InlineData("""{ "type": "RandomAnimationPlayer", "_animator": "#motion", "_animationTriggerNames": ["Knock"] }""", true)]
    [InlineData("""{ "type": "RandomAnimationPlayer", "_animator": "#motion" }""", false)]
    [InlineData("""{ "type": "VisitorAnimationTrigger", "AnimationTriggerNames": ["Knock", "Other"] }""", true)]
    [InlineData("""{ "type": "VisitorAnimationTrigger" }""", false)]
    public void A_habit_comes_after_its_wait_and_never_without_a_trigger(string habit, bool comes)
    {
        using var game = TestGame.Open("Habit",
        [
            ("motion/habit.json", """
                { "parameters": { "Knock": "trigger" }, "states": { "Still": null, "Done": null },
                  "transitions": [["Still", "Done", "Knock"]] }
                """),
            ("scenes/Habit.json",
                $$"""{ "objects": [{ "components": [{ "type": "Animator", "id": "motion", "controller": "habit" }, {{habit}}] }] }"""),
        ]);
        var animator = Find.First<Animator>()!;
        // Nothing may happen in the first 4.9 seconds, and the habit must have come by 60.9.
        game.Run(4.9f);
        Assert.Equal("Still", animator.StateName);
        game.Run(56);
        Assert.Equal(comes ? "Done" : "Still", animator.StateName);
        // Of the two kinds, only RandomAnimationPlayer reports missing names as an error, which
        // has to be expected here.
        if (!comes && habit.Contains("Random", StringComparison.Ordinal))
            game.ExpectError("Animation Trigger Names not set up properly in");
    }

    [Fact]
    public void A_game_without_days_has_no_jar_no_fly_and_no_dust()
    {
        using var run = SurvivalRun.New("var_scavenge_only true");
        Assert.All((string[])["Furniture/Jar", "Decor/Flight", "Decor/Dust"], path => Assert.False(Room.Root.Child(path)!.Active));
    }
}
