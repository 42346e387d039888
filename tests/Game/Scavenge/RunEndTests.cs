/*
 * Checks how a scavenging run ends: with the hatch missed or reached, by a restart, by a challenge
 * won or lost, or on request in the drill. Each test builds its own HouseRun and launches a scene
 * in it, usually with a watch of a few seconds. Calls such as Deliver, Grab and PutAtHatch then
 * play the runner, while Wait and Until let game time pass. Results are read from the run's Days,
 * the crew, the global counters and the objects in the scene. Where both are called, WaitForEnd
 * comes before WaitForShelter, because the closing film can only be examined between them.
 */
using Ostrel.MurrelKovrel.Scavenge;

namespace MurrelKovrel.Tests.Scavenge;

public class RunEndTests
{
    [Fact]
    public void Who_misses_the_hatch_keeps_only_what_was_delivered()
    {
        using var run = new HouseRun([Yard.With("food food food son")]);
        // Stands for a saved game from before, so that the last assertion can tell whether the
        // lost run has overwritten it.
        File.WriteAllText(run.Days.RunFile, "an earlier run");
        run.Launch(Yard.Scene, prepare: Lasting(10));
        run.WaitForSiren();
        run.Deliver("food", "food", "son");
        run.Grab("food");
        run.WaitForEnd();
        Assert.True(run.Figure.Bool("ducking"));
        Assert.Equal(1, run.Player.Up.Y, 0.001);

        var heard = run.Game.Listen();
        run.WaitForShelter();
        // The third food was only in the hands, so it is lost: two foods and the son make the 3
        // saved. The 2 left behind are family, not things; the test of the jump also counts 2
        // there, though everything in its yard is saved.
        run.Days.Expect(
            "item_food 2, var_show_journal false, var_scavenge_failed true, rec_hatch_missed 1, rec_left_behind 2, rec_most_saved 3");
        run.Days.Expect("end_line end_line/outside");
        Assert.Equal(["dad", "son"], Crew.CharactersInGame.Select(one => one.Guid));
        Assert.True(Crew.GetCaptain()!.RuntimeData.HasStatus("status_missedshelter"));
        // One more death than were left behind: the two, and dad himself, who missed the hatch. He
        // is still listed in the crew, marked by his status.
        Assert.Equal((1, 3), (Counter(CounterNames.BlastPerished), Counter(CounterNames.TotalCharactersDeadOnScavenge)));
        Assert.Contains("event:/House/HornMissed", heard.Started);
        Assert.True(Assets.Get<Achievement>("achievements/achievement_outside").IsAchieved);
        run.Wait(2);
        Assert.Equal("an earlier run", run.Days.Saved);
    }

    [Fact]
    public void In_the_last_ten_seconds_the_sun_goes_down_and_a_second_siren_sounds()
    {
        using var run = new HouseRun();
        run.Launch("scavenge_house_1", prepare: Lasting(13));
        run.WaitForSiren();
        var (sun, last) = (Find.First<KeyLight>()!, Find.First<LastSeconds>()!);
        float afternoon = Angles.Of(sun.Object.Rotation).X;
        // Equality works because the watch counts in whole seconds. This stops two seconds ahead
        // of the last stretch, so after the half second below nothing may have begun yet.
        run.Until(() => run.Flow.TheWatch.TimeLeft == LastSeconds.Length + 2);
        var heard = run.Game.Listen();
        run.Wait(0.5);
        Assert.Equal(0, last.Progress);
        Assert.DoesNotContain("event:/House/NearSiren", heard.Started);
        run.Until(() => run.Flow.TheWatch.TimeLeft == LastSeconds.Length / 2);
        // With ten seconds, one step of the watch is a tenth of the progress, hence the tolerance.
        Assert.Equal(0.5, last.Progress, 0.1);
        Assert.Contains("event:/House/NearSiren", heard.Started);
        Assert.True(Angles.Of(sun.Object.Rotation).X < afternoon);
        // Whoever stands in the light of the hatch is inside.
        var glow = last.Object.Child("Glow")!.Get<SpriteRenderer>()!;
        // The right edge of the light: half the sprite's width, turned from sprite units into
        // world units and then placed in the world. A result from -1 to 0 below means that it lies
        // inside the shelter's ring, by no more than 1.
        var edge = glow.Object.ToWorld(Vector3.UnitX * glow.Sprite!.Size.X / 2 / Sprite.UnitsPerWorldUnit);
        Assert.InRange(run.Hatch.Get<Shelter>()!.WayToRing(edge), -1, 0);
    }

    [Fact]
    public void The_lid_never_swings_into_the_lawn()
    {
        using var run = new HouseRun([Yard.With()]);
        run.Launch(Yard.Scene, prepare: Lasting(8));
        run.WaitForSiren();
        var lid = run.Hatch.Child("Collar")!.Child("Hinge")!.Child("Lid")!;
        // Both start at values that fail the assertions, so a lid that does not move cannot pass.
        float lowest = 1, highest = 0;
        while (run.Flow.GameRunning)
        {
            run.Game.Tick(run.Frame);
            // Height of a point 1.63 from the lid's origin, followed in every frame because the
            // lowest point may come in the middle of the swing.
            float edge = lid.ToWorld(new(0, 0, -1.63f)).Y;
            (lowest, highest) = (Math.Min(lowest, edge), Math.Max(highest, edge));
        }
        // The lower bound keeps the lid out of the lawn, the upper one makes sure that it really
        // folds down to it. Together with a height above 1.5 this proves a full swing.
        Assert.InRange(lowest, 0, 0.1);
        Assert.True(highest > 1.5f);
    }

    [Fact]
    public void The_lid_that_shuts_close_by_is_round_and_the_bar_of_its_handle_lies_across()
    {
        using var run = new HouseRun([Yard.With()]);
        run.Launch(Yard.Scene, prepare: Lasting(4));
        run.WaitForSiren();
        run.PutAtHatch();
        run.WaitForEnd();
        run.Wait(4);
        List<Vector3> corners = [];
        foreach (var shape in run.Hatch.Child("Collar/Hinge/Lid")!.GetAllBelow<MeshRenderer>().Where(shape => shape.SwitchedOn)) shape.AddTriangles(corners);
        Vector3 min = corners.Aggregate(Vector3.Min), max = corners.Aggregate(Vector3.Max), middle = (min + max) / 2;
        // Keeps the corners within 0.005 of the outer radius, seen from above, and sorts them by
        // their angle round the middle. The widest gap between neighbours then shows how round the
        // lid is: 72 even sides give 5 degrees, 32 sides would give 11.25 and fail.
        var rim = corners.Select(corner => (corner - middle) with { Y = 0 }).Where(way => way.Length() > (max.X - min.X) / 2 - 0.005f)
            .Select(way => float.RadiansToDegrees(MathF.Atan2(way.Z, way.X))).Order().ToList();
        Assert.InRange(rim.Zip(rim.Skip(1), (one, next) => next - one).Max(), 0.1f, 5);

        // The handle is the highest part of the lid, so the top 0.05 holds its corners.
        var bar = corners.FindAll(corner => corner.Y > max.Y - 0.05f);
        var camera = Camera.Main!.Object;
        Assert.True(Length(camera.Right) > 2 * Length(camera.Forward));

        // Extent of the bar along a direction: the farthest corner less the nearest, both
        // projected onto it.
        float Length(Vector3 way) => bar.Max(corner => Vector3.Dot(corner, way)) - bar.Min(corner => Vector3.Dot(corner, way));
    }

    [Fact]
    public void Whatever_stands_between_the_camera_and_whoever_jumps_is_not_drawn()
    {
        string[] before = ["washing_line [0, 0, 2.5]", "tree [1, 0, 2.2]", "wardrobe [0.9, 0, 1.3]", "dustbin [0, 0, 3.6]"];
        string[] others = ["washing_line [0, 0, -3]", "tree [3, 0, 0]", "deck_chair [-1.8, 0, 1.5]"];
        // Each piece is named by its index, so the loop below can find it again: "tree [1, 0,
        // 2.2]" becomes object "1" from template house/pieces/tree at that position. The comma at
        // the end joins it to the objects that follow.
        using var run = new HouseRun([Yard.With(more: string.Concat(before.Concat(others).Select((piece, i) =>
            $$"""{ "name": "{{i}}", "template": "house/pieces/{{piece.Split(' ')[0]}}", "position": {{piece[piece.IndexOf('[', StringComparison.Ordinal)..]}} },""")))]);
        run.Launch(Yard.Scene, prepare: Lasting(4));
        run.WaitForSiren();
        run.PutAtHatch();
        run.WaitForEnd();
        // The comparison with the index binds first: pieces 0 to 3 must be switched off, 4 to 6
        // must still be drawn.
        for (int i = 0; i < before.Length + others.Length; i++)
            Assert.All(Find.Named($"{i}")!.GetAllBelow<Renderer>(), part => Assert.True(part.SwitchedOn == i >= before.Length, $"{i}: {part.Object.ObjectName}"));
        Assert.All(run.Player.Child("Hips")!.GetAllBelow<MeshRenderer>(), part => Assert.True(part.SwitchedOn));
    }

    /// <summary>Also those that were marked as missing for what he stood before.</summary>
    [Fact]
    public void None_of_the_hands_is_seen_in_the_film()
    {
        using var run = new HouseRun([Yard.With("radio gong")]);
        run.Launch(Yard.Scene, prepare: Lasting(6));
        run.WaitForSiren();
        run.Grab("radio");
        // He steps up to the gong with the radio in hand just before the end, so that the marks
        // for missing hands are showing when the film cuts in.
        run.Until(() => run.Flow.TheWatch.TimeLeft == 1);
        run.PutAt("gong");
        while (run.Flow.GameRunning) run.Game.Tick(run.Frame);
        // The first check comes before any further tick, so a hand that lingers for a single frame
        // is caught as well.
        for (int frame = 0; frame < 10; frame++, run.Game.Tick(run.Frame))
            Assert.All(run.Hands.Object.GetAllBelow<Image>(), image => Assert.Equal(0, image.Alpha));
    }

    [Fact]
    public void What_hangs_on_the_house_hangs_there_in_the_jump()
    {
        using var run = new HouseRun();
        run.Launch("scavenge_house_1", prepare: Lasting(4));
        run.WaitForSiren();
        run.PutAtHatch();
        // Collected before the jump and kept as references, so a picture that gets switched off is
        // still examined afterwards.
        var hanging = Find.All<Cutaway>().SelectMany(wall => wall.Object.GetAllBelow<Renderer>().ConvertAll(part => part.Object))
            .Where(part => part.ObjectName == "Picture").ToList();
        run.WaitForEnd();
        // Needed because Assert.All passes on an empty list.
        Assert.NotEmpty(hanging);
        Assert.All(hanging, picture => Assert.True(picture.Active));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_restart_in_the_last_moment_of_the_blast_leaves_nothing_of_the_run(bool reached)
    {
        using var run = new HouseRun([Yard.With("food")]);
        run.Launch(Yard.Scene, prepare: Lasting(4));
        run.WaitForSiren();
        run.Grab("food");
        if (reached) run.PutAtHatch();
        run.WaitForEnd();
        run.Until(() => run.Reach.EndInteractionDone());
        // Stops just short of the change to the shelter. Should that ever begin sooner, the next
        // assertion fails, instead of the test quietly restarting at another moment.
        run.Wait(4.9);
        Assert.False(GameManager.Instance!.LoadingManager.CurrentlyLoading);
        ResetGame.RestartLevel();
        run.WaitForSiren();
        run.Days.Expect("var_show_journal true, dad not status_missedshelter");
        run.Days.Expect("rec_hatch_made 0, rec_hatch_missed 0, rec_things_saved 0, rec_most_saved 0, rec_left_behind 0");
    }

    [Fact]
    public void Who_jumps_takes_along_what_is_in_the_hands()
    {
        using var run = new HouseRun([Yard.With("water water gong dad")]);
        run.Launch(Yard.Scene, ECharacter.MOM, prepare: Lasting(10));
        Assert.Equal(PointerLook.Captured, Pointer.Look);
        run.WaitForSiren();
        run.Deliver("gong", "water");
        run.Grab("dad", "water");
        run.PutAtHatch();
        run.WaitForEnd();
        Assert.Equal(11, GameSessionData.Instance!.ScavengeFinishedTime, 0.13);

        run.WaitForShelter();
        // One water was delivered and one was in the hands at the jump; both count. With the gong
        // and dad that makes the 4 things saved.
        run.Days.Expect("item_water 2, item_food 0, var_show_journal true, var_scavenge_failed false, rec_hatch_made 1");
        run.Days.Expect("rec_things_saved 4, rec_most_saved 4, rec_left_behind 2");
        Assert.Equal(["mom", "dad"], Crew.CharactersInGame.Select(one => one.Guid));
        Assert.True(HouseRun.Item("gong").Item!.BaseRuntimeData.IsAvailable);
        Assert.Equal((1, 2, 4, 2), (Counter(CounterNames.NukeDropSurvived), Counter(CounterNames.ScavengedWater),
            Counter(CounterNames.MostItemsCollected), Counter(CounterNames.TotalCharactersDeadOnScavenge)));
        Assert.True(Assets.Get<Achievement>("achievements/achievement_livia").IsAchieved);
        Assert.NotEqual(PointerLook.Captured, Pointer.Look);
    }

    [Theory]
    [InlineData("grabbing", ECharacter.DAD, "ducking", 0)]
    [InlineData("dropping", ECharacter.MOM, "jumping", 1)]
    public void The_end_cuts_into_a_move(string move, ECharacter runner, string last, int soups)
    {
        using var run = new HouseRun([Yard.With("food", more: Yard.Place("water", 299.3f, -0.7f) + ",")]);
        run.Launch(Yard.Scene, runner, prepare: Lasting(4));
        run.WaitForSiren();
        if (move == "grabbing") run.PutAt("food");
        else
        {
            run.Grab("food");
            run.PutAtHatch();
        }
        run.Until(() => run.Flow.TheWatch.TimeLeft == 1);
        // With the wait after the key, 0.9375 of the last second is gone, so the move has begun
        // but cannot finish before the watch runs out.
        run.Wait(0.875);
        run.Game.Hands.Hold("PickUp");
        run.Wait(0.0625);
        Assert.True(run.Figure.Bool(move));

        run.Until(() => run.Figure.Bool(last), atMost: 0.2);
        run.Until(run.Reach.EndInteractionDone, atMost: 1.8);
        Assert.Equal(0, HouseRun.Item("water").AmountHolded);
        run.WaitForShelter();
        // A grab that is cut off brings nothing, while a soup already on its way down the hatch
        // still counts.
        run.Days.Expect($"item_food {soups}");
        // The sum must be one: the run counts either as survived or as perished, not as both and
        // not twice.
        Assert.Equal(1, Counter(CounterNames.NukeDropSurvived) + Counter(CounterNames.BlastPerished));
    }

    [Fact]
    public void A_challenge_is_lost_with_one_of_two_soups_and_ends_early_with_both()
    {
        using var run = new HouseRun([Yard.With("food food"), Yard.Errand("food", "food")]);
        void Errand(GameSessionData session)
        {
            Yard.PlayErrand(session);
            session.SetScavengeData(0, 8);
        }
        run.Launch(Yard.Scene, prepare: Errand);
        run.WaitForSiren();
        run.Deliver("food");
        run.Wait(0.5);
        Assert.Single(Find.All<ChallengeItemController>());
        // Nobody ends this run by hand: the watch runs out with one soup missing, and the offer to
        // restart shows that the challenge is lost.
        run.Until(() => Find.Named("Restart") != null, frame: 0.125);
        run.Days.Expect("var_scavenge_failed true, var_horn_off true, var_hat_bag false");

        ResetGame.RestartLevel();
        run.WaitForSiren();
        run.Grab("food", "food");
        run.PutAtHatch();
        run.Until(() => Scenes.Named("ChallengeConclusion") != null, frame: 0.125);
        run.Days.Expect("var_scavenge_failed false, var_hat_bag true, var_won_survivals 1, rec_hatch_made 0");
        // Two of the eight seconds, so the challenge ended as soon as both soups were in. The
        // tolerance is slightly more than one frame of 0.125.
        Assert.Equal(2, GameSessionData.Instance!.CurrentChallenge!.Time, 0.13);
        Assert.NotNull(Scenes.Named(Yard.Scene));
    }

    [Fact]
    public void The_drill_has_no_things_no_watch_and_no_blast_until_it_asks()
    {
        using var run = new HouseRun([Yard.With("food")]);
        run.Launch(Yard.Scene, prepare: session =>
        {
            session.Setup!.GameType = EGameType.TUTORIAL;
            session.SetScavengeData(0, 2);
        });
        // Three times the length of the watch, to show that the drill does not start by itself.
        run.Wait(6);
        Assert.Equal((0, true), (run.Things.Count, run.Flow.PreGame));

        run.Flow.StartGame();
        Assert.Equal(2, run.Flow.TheWatch.TimeLeft);
        run.Wait(6);
        // The watch has run down, yet the game goes on: in the drill only EndLevel closes the run.
        Assert.Equal((0, true), (run.Flow.TheWatch.TimeLeft, run.Flow.GameRunning));

        var heard = run.Game.Listen();
        run.Flow.EndLevel();
        run.WaitForShelter();
        Assert.DoesNotContain("event:/House/Blast", heard.Started);
        run.Days.Expect("rec_hatch_missed 0");
    }

    [Fact]
    public void A_setup_can_bring_the_house_as_a_template()
    {
        // The scene itself holds nothing but the run, and the kettle exists only in the porch
        // template. Delivering it therefore proves that the LevelGenerator, added here to the
        // run's template, has put the porch into the scene.
        using var run = new HouseRun(
        [
            ("templates/porch.json", $$"""{ "children": [{{Yard.Objects("kettle")}}] }"""),
            ($"scenes/houses/{Yard.Scene}.json", """{ "objects": [{ "template": "house/run" }] }"""),
            .. Survival.Shelter.Changed(
                ("templates/house/run.json", """{ "type": "Watch",""", """{ "type": "LevelGenerator" }, { "type": "Watch",""")),
        ]);
        run.Launch(Yard.Scene, prepare: session =>
            session.Setup!.LevelData = session.Setup.LevelData with { HouseTemplate = Assets.Get<SceneObject>("porch") });
        run.WaitForSiren();
        run.Deliver("kettle");
        Assert.Equal(1, HouseRun.Item("kettle").Amount);
        Assert.Null(Find.First<LevelGenerator>());

        run.Flow.ExitGame(false);
        run.Game.ExpectError("no Loading");
    }

    [Fact]
    public void Ten_houses_leave_no_more_behind_than_one()
    {
        using var run = new HouseRun();
        var counts = new List<(int Components, int Bodies, int Textures, int Handlers)>();
        for (int house = 0; house < 10; house++)
        {
            run.Launch(seed: house, prepare: Lasting(5));
            Assert.Equal(GameSessionData.Instance!.Setup!.LevelItems.Count, run.Things.Count);
            run.WaitForSiren();
            run.Deliver("food");
            run.Days.ToMenu();
            // A field-like event keeps its handlers in a private field of the same name, which
            // only reflection can reach from here. With no handler left the field is null and the
            // count below throws.
            var told = (Delegate)typeof(LoadingManager).GetField(nameof(LoadingManager.BeforeUnloadLoadingScene),
                System.Reflection.BindingFlags.NonPublic
                    | System.Reflection.BindingFlags.Instance)!.GetValue(GameManager.Instance!.LoadingManager)!;
            counts.Add((Find.All<Component>().Count, Find.All<Body>().Count, FrameCounts.Textures, told.GetInvocationList().Length));
        }
        // The first count is taken after a complete house, so whatever is loaded once and kept
        // does not matter. A single leftover per house would show as a difference of nine.
        Assert.Equal(counts[0], counts[^1]);
    }

    static CharacterList Crew => Assets.Get<CharacterList>("run/crew");

    static int Counter(string name) => StatsManager.Instance!.GetGlobalData(name);

    /// <summary>
    /// Makes the prepare step for Launch; the second argument is what the watch starts from, in
    /// seconds.
    /// </summary>
    static Action<GameSessionData> Lasting(int seconds) => session => session.SetScavengeData(0, seconds);
}
