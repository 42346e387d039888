/*
 * Plays scavenge runs by keyboard, pad and direct placing, and checks crew, hands, events,
 * counters, form and saved files against what was done. A test opens a ShipRun for itself, waits
 * for the ScavengeState in which its next step has a meaning, acts through run, and then reads the
 * game through the statics of ShipRun. Steps build on one another, so what was delivered or left
 * behind early decides the numbers at the end. A list from Listen holds what came after the call,
 * so it has to be attached before the step in question.
 */
using MurrelKovrel.Tests.Menus;
using Ostrel.Tolvane.Scavenge;
using static MurrelKovrel.Tests.Ship.ShipRun;

namespace MurrelKovrel.Tests.Ship;

public class RunTests
{
    /// <summary>
    /// Looked up anew at each use, so that no test holds on to the object of an earlier run.
    /// </summary>
    static GlobalStats Stats => Assets.Get<GlobalStats>("ship/records/ship_stats");

    /// <summary>
    /// One text per hand: the sprite's name without its first five letters, then the alpha rounded
    /// to a whole number. A sprite "ship_soup" at alpha 1 gives "soup 1". An empty hand shows as
    /// "glove 1", and a hand without a sprite throws.
    /// </summary>
    static string[] Held =>
        [.. ShipRun.Hands.Object.GetAllBelow<HandUI>().Select(hand => $"{hand.Image.Sprite!.ObjectName[5..]} {hand.Image.Alpha:0}")];

    /// <summary>
    /// Hands back the list at once while the handler goes on filling it, so callers hold a live
    /// record. They may clear it to count from a later moment, as the first test does with its
    /// ticks.
    /// </summary>
    static List<TKind> Listen<TActor, TArgs, TKind>(IHaveEventHub<TActor, TArgs, TKind> owner)
        where TArgs : IEventHubArgument<TKind> where TKind : struct, Enum
    {
        List<TKind> heard = [];
        owner.EventHub.Add((_, args) => heard.Add(args.Event));
        return heard;
    }

    static bool LooksRefused(ItemSpawnPoint point) => point.Item!.outline!.Color == Engine.Current.Content.Palette["soup red"];

    /// <summary>The picture of the sign before somebody or something that cannot be taken.</summary>
    static string SignAt(ItemSpawnPoint point) => point.Item!.Object.GetAllBelow<SpriteRenderer>()
        .Single(one => one.Object.ObjectName is "Cross" or "Full boat").Sprite!.ObjectName;

    /// <summary>
    /// One run from the developer menu to the lifeboat. The son and a soup come first, then the
    /// mother and daughter take the last seats, the weatherman is refused, and the toolbox and
    /// oddments follow. The counters, achievements and crew at the end add up just these steps, so
    /// a delivery added in the middle changes them.
    /// </summary>
    [Fact]
    public void Osbert_fills_the_seats_jumps_early_and_has_in_the_lifeboat_what_he_grabbed()
    {
        using var run = new ShipRun([FixedSeeds()]);
        run.Game.Hands.Press(Key.F12);
        run.WaitForScene("DeveloperMenu");
        run.Game.Hands.Click(Find.Named("Ship")!);
        run.WaitFor(ScavengeState.Intro);
        // Attached during the intro, so the first event in flow is StartedExploration, and the
        // ticks of the look round are counted from their start.
        var (flow, ticks, doings) = (Listen(Manager), Listen(Manager.clock), Listen(Captain.Actor));

        // During the look round things can be grabbed, and belong to the game at once, but cannot be dropped.
        run.WaitFor(ScavengeState.Exploration);
        run.Deliver("son", "soup");
        Assert.Equal(["ship_dad", "ship_son"], Crew.Select(member => member.Guid));
        Assert.Equal(2, Manager.CrewList.imageList.Count(face => face.Object.Active));
        // The son takes two of the four hands. His second picture has alpha 0, so he is seen once.
        // The soup fills the third hand, and the glove is the one still free, which is too little
        // for the toolbox below.
        Assert.Equal([Kind("son").handSprite!.ObjectName[5..] + " 1", Kind("son").handSprite!.ObjectName[5..] + " 0", "soup 1", "glove 1"],
            Held);
        var toolbox = run.PutAt("toolbox");
        Assert.Equal((true, "ship_no_glove"), (LooksRefused(toolbox), SignAt(toolbox)));
        Assert.Equal(PlayerController.NOT_ENOUGH_HANDS, Captain.TryCollect());

        run.WaitFor(ScavengeState.Hunt);
        // The clock alternates between the two ticks and begins with A, so eleven ticks make six
        // of A and five of B.
        Assert.Equal((6, 5),
            (ticks.Count(tick => tick == ClockEvents.TickAExploration), ticks.Count(tick => tick == ClockEvents.TickBExploration)));
        Assert.Equal("ship_alarm", Camera.Main!.Object.Get<PostEffects>()!.Profile!.ObjectName);
        // Without names he delivers what he already holds. The same call in the look round left
        // his hands full, now they are emptied.
        run.Deliver();
        Assert.All(Held, held => Assert.Equal("glove 1", held));
        run.Deliver("mom", "daughter");
        Assert.Contains(ActorEvents.HandFull, doings);

        var fifth = run.PutAt("weatherman");
        Assert.Equal((true, "ship_full_boat"), (LooksRefused(fifth), SignAt(fifth)));
        // The parts of a tuple are evaluated from left to right, so TryCollect runs before the
        // last event and the crew are read. Moved behind them, it would leave an older event to be
        // compared. Four free hands show that it is the seats that are lacking.
        Assert.Equal((4, PlayerController.NO_CREW_SPACE, ActorEvents.Crew_NoSpaceLeft, 4),
            (ShipRun.Hands.AvailableHands, Captain.TryCollect(), doings[^1], Crew.Count));
        Assert.False(LooksRefused(run.PutAt("toolbox")));
        run.Deliver("toolbox", "oddments");
        // Summed over all resources, so the check holds whichever kinds the oddments turn out to
        // be.
        Assert.InRange(Lifeboat.Store.RuntimeResources.Sum(held => held.Amount), 4, 8);

        // Counts anew at each call, because doors break while the hunt goes on: two at first, four
        // when 6 seconds are left.
        int Damaged() => Find.All<SpaceDoors>().Count(door => door.doorOperational == DoorOperationalState.Damaged);
        Assert.Equal(2, Damaged());
        run.Until(() => Manager.CurrentTime == 6);
        Assert.Equal(4, Damaged());
        // He still stands where he delivered. With 6 seconds left the press counts as a grab at
        // nothing and the hunt goes on. With 5 left the same press ends it.
        run.Interact();
        Assert.Equal((ActorEvents.PickUpFail_NoItemAvailable, ScavengeState.Hunt), (doings[^1], State));
        run.Until(() => Manager.CurrentTime == 5);
        // From here on the list holds what the clock does after the early jump. The five ticks
        // found at the end are the five seconds that were left.
        ticks.Clear();
        run.Interact();
        Assert.Equal(ScavengeState.Outro, State);
        run.Wait(1);
        // By now he has been brought to a place 0.6 before the entrance, wherever he stood when he
        // jumped.
        Assert.True(Vector3.Distance(Manager.RescurePodEntrance!.GetPosition() - Vector3.UnitZ * 0.6f, Captain.Position) < 0.01f);

        run.WaitForScene("ShipSurvival");
        Assert.Equal(5, ticks.Count);
        // The texts are the names of the enum values, so the spelling has to follow the enum,
        // StartedvHunt included.
        Assert.Equal("StartedExploration StartedvHunt StartedOutro StartedOutroWon Won", string.Join(' ', flow));
        // The soup counts as a soup and the toolbox as the one item, while the oddments raise
        // neither number. The weatherman, who was left aboard, is the one dead.
        Assert.Equal([1, 1, 1, 1, 1], new[]
        {
            CounterNames.TotalTryEvacuations, CounterNames.SuccessfulEvacuations, CounterNames.TotalCharactersDeadOnScavenge,
            CounterNames.ScavengedSoups, CounterNames.ScavengedItems,
        }.Select(Stats.GetData));
        // Sorted, so the order in which the assets were loaded does not matter.
        Assert.Equal(["ship_all_seats", "ship_first_escape"],
            Assets.All<Achievement>().Where(one => one.IsAchieved).Select(one => one.Guid).Order());
        Assert.Equal(["ShipSurvival"], Scenes.All.Select(scene => scene.Name));
        Assert.Equal(["ship_dad", "ship_son", "ship_mom", "ship_daughter"], Crew.Select(member => member.Guid));
        Assert.Equal(["ship_toolbox"],
            Assets.Get<ItemList>("ship/run/ship_items").GetItems().Where(item => item.RuntimeData.IsAvailable).Select(item => item.Guid));
    }

    [Fact]
    public void A_press_is_answered_while_he_still_grabs_and_when_there_is_no_seat()
    {
        using var run = new ShipRun([FixedSeeds()]);
        run.Launch();
        run.WaitFor(ScavengeState.Hunt);
        run.PutAt("kettle");
        run.Interact();
        run.PutAt("son");
        // This press comes while the kettle is still being grabbed. It has to be kept and
        // answered, which shows a second later when the son belongs to the crew.
        run.Interact();
        run.Wait(1);
        Assert.Contains(Crew, member => member.Guid == "ship_son");

        // The hands have to be emptied first, since the kettle and the son leave too little room
        // for two more people.
        run.Deliver();
        run.Deliver("mom", "daughter");
        run.PutAt("weatherman");
        run.Wait(1);
        run.Interact();
        // Looked at a tenth of a second after the press, when the faces of the crew are tilted as
        // the answer to a grab without a free seat.
        run.Wait(0.1);
        Assert.All(Manager.CrewList.imageList, face => Assert.NotEqual(0, face.Object.LocalAngles.Z));
    }

    [Fact]
    public void What_lies_over_the_rooms_grows_pale_while_somebody_to_fetch_is_behind_it()
    {
        using var run = new ShipRun([FixedSeeds()]);
        run.Launch();
        run.WaitFor(ScavengeState.Hunt);
        var son = PointsOf("son").First().Item!;
        HashSet<string> seen = [];
        // Tries 13 by 5 places around the son. Moving the captain shifts the picture, and with it
        // the place where the son appears under the covers. The second of waiting at each place
        // lets the fading come to rest.
        for (float x = -6; x <= 6; x += 1)
            for (float z = 1; z <= 5; z += 1)
            {
                run.Put(son.Object.Position + new Vector3(x, 0, z));
                run.Wait(1);
                // A point one unit above where he stands is taken for his face and turned into
                // pixels, so it can be compared with the boxes of the covers.
                Vector2 face = Camera.Main!.ToPicture(son.Object.Position + Vector3.UnitY).AsVector2();
                foreach (var cover in Find.All<PaleOverThings>().Where(one => one.Object.Get<Box>()!.Pixels.Contains(face)))
                {
                    Assert.InRange(cover.Object.Get<CanvasGroup>()!.Alpha, 0.2f, 0.5f);
                    seen.Add(cover.Object.ObjectName);
                }
                // One cover is not enough. The search goes on until he was behind two different
                // ones, so the rule is not proved by a single special case.
                if (seen.Count < 2) continue;

                // The time can be read all the same.
                Assert.All(((string[])["Case/Dial", "Case/Hand"]).Select(part => Manager.clock.Object.Child(part)!),
                    part => Assert.True(part.GetAbove<PaleOverThings>() == null));
                // With nothing left to collect there is nobody to uncover, so all covers must be
                // back at full alpha within half a second.
                foreach (var thing in Find.All<ScavengeItem>()) thing.CanBeCollected = false;
                run.Wait(0.5);
                Assert.All(Find.All<PaleOverThings>(), cover => Assert.Equal(1, cover.Object.Get<CanvasGroup>()!.Alpha));
                return;
            }
        // Reached when the whole grid gave fewer than two covers. The message names those that
        // were found.
        Assert.Fail($"Anton was only seen behind: {string.Join(", ", seen)}");
    }

    [Fact]
    public void Hoards_are_counted_over_all_runs()
    {
        using var run = new ShipRun([FixedSeeds(), HuntOf(3)]);
        run.Launch();
        // Fills the counters beforehand, since no single run gathers so much. The 110 soups and
        // the eleven ids "0" to "10" stand for earlier runs, and the soup of this run has to be
        // added to them.
        Stats.AddData(CounterNames.ScavengedSoups, 110);
        for (int thing = 0; thing < 11; thing++) Stats.AddDataToList(CounterSetNames.ScavengedItemsIDs, $"{thing}");
        run.WaitFor(ScavengeState.Hunt);
        run.Grab("soup", "kettle");
        // No press follows. Standing on the mat when the hunt runs out is enough to get away, with
        // what he holds in his hands.
        run.Put(Mat);
        run.WaitForScene("ShipSurvival");
        Assert.Equal(["ship_first_escape", "ship_hands_full", "ship_soup_hoard"],
            Assets.All<Achievement>().Where(one => one.IsAchieved).Select(one => one.Guid).Order());
    }

    [Fact]
    public void A_lost_run_leaves_the_voyage_under_way_alone_and_ends_on_the_form()
    {
        using var run = new ShipRun([FixedSeeds(), HuntOf(2)]);
        var canContinue = Assets.Get<GlobalBoolVariable>("ship/flags/ship_continue");
        Launcher.Prepare(Assets.Get<Character>("ship/crew/ship_dad"), tutorial: false);
        // Saves a voyage before the run begins, so there is a file that the lost run could spoil.
        // Its text is kept and compared at the end.
        StorageDataManager.TheInstance!.Save("ShipGame", null, null);
        string[] files = [.. ((string[])["ShipGame", "ShipRecords"]).Select(name => Path.Combine(run.Game.DataFolder, name))];
        string voyage = File.ReadAllText(files[0]);

        run.Launch("mom");
        canContinue.Value = true;
        var flow = Listen(Manager);
        run.WaitFor(ScavengeState.Exploration);
        // The mother has three hands and runs at 4, where dad has four hands and runs at 3. The
        // kettle and the son fill her hands completely.
        Assert.Equal((3, 4f), (Held.Length, Captain.Actor.Speed));
        // Nobody goes to the mat afterwards, so the hunt ends with full hands but without an
        // escape.
        run.Grab("kettle", "son");
        run.WaitFor(ScavengeState.Summary);
        run.Wait(1);

        Assert.Equal((voyage, true), (File.ReadAllText(files[0]), canContinue.Value));
        // Although the run is lost, the records are written. They lie in a file apart from the
        // voyage, which has to stay as it was to the letter.
        Assert.Contains(CounterNames.TotalTryEvacuations, File.ReadAllText(files[1]));
        Assert.Equal(ScavengeManagerEvents.Lost, flow[^1]);
        Assert.False(Form.SurviveButton.Object.Active);
        Assert.Equal(Form.ReplayButton.Object, Murrel.Events.Selected);
        // What was not brought shows a sprite whose name ends in "_dotted". Leaving those out must
        // leave the kettle alone.
        Assert.Equal(["ship_kettle"],
            Form.itemIcons.Select(icon => icon.Sprite!.ObjectName).Where(name => !name.EndsWith("_dotted", StringComparison.Ordinal)));
        Assert.Equal(("ship_mom_icon", "ship_son_icon", "0"),
            (Form.captainIcon.Sprite!.ObjectName, Form.crewIcons[0].Sprite!.ObjectName, Form.soupNumber.Text));

        // The keyboard alone flies again, with empty hands and seats.
        run.Game.Hands.Press(Key.Enter);
        run.WaitFor(ScavengeState.Intro);
        Assert.Equal(["ship_mom"], Crew.Select(member => member.Guid));
        Assert.False(Kind("kettle").survivalItemRef.BaseRuntimeData.IsAvailable);
    }

    [Fact]
    public void A_run_that_is_won_on_a_failing_disk_goes_on_in_the_lifeboat_and_its_records_wait_for_it()
    {
        using var run = new ShipRun([FixedSeeds(), HuntOf(2)]);
        run.Launch();
        string records = Path.Combine(Files.Data, "ShipRecords");
        // Set before the hunt ends, because the voyage is first saved when the run is won.
        Files.Fail(Path.Combine(Files.Data, "ShipGame"));
        run.WaitFor(ScavengeState.Hunt);
        run.Put(Mat);
        run.WaitForScene("ShipSurvival");
        run.Game.ExpectError("ShipGame");
        run.Game.ExpectError("Save game failed");
        // The voyage can be continued from memory although its file failed, and no records are on
        // disk that would be ahead of it.
        Assert.Equal((true, false), (Assets.Get<GlobalBoolVariable>("ship/flags/ship_continue").Value, File.Exists(records)));
    }

    [Fact]
    public void A_ship_that_cannot_be_built_leads_back_to_the_menu_with_one_error()
    {
        using var run = new ShipRun([Changed("templates/ship/generator.json", ("\"CorridorSeed\": -1", "\"CorridorSeed\": 5"))]);
        (Character? Captain, string Error)[] table = [(null, "Captain not found"), (Assets.Get<Character>("ship/crew/ship_dad"), "Index")];
        // The first case fails for want of a captain. The second has one, but the changed
        // CorridorSeed makes the building fail with an index error.
        foreach (var (captain, error) in table)
        {
            Launcher.Prepare(captain, tutorial: false);
            GameManager.Instance!.StartScavenge();
            // Waits for the ship's scene first. Otherwise the menu from which the run is started
            // could pass for the one it leads back to.
            run.Until(() => Scenes.Named("ShipRun") != null);
            run.WaitForScene("MainMenu");
            run.Game.ExpectError(error);
            Assert.Single(Scenes.All);
        }
    }

    [Fact]
    public void A_run_without_a_hatch_or_a_store_is_lost_and_cues_hold_the_captain_meanwhile()
    {
        // Takes the hatch out of play and adds cues to the intro that hold the captain from second
        // 5 to second 6.
        using var run = new ShipRun([HuntOf(2),
            Changed("templates/ship/hatch.json", ("\"name\": \"Hatch\",", "\"name\": \"Hatch\", \"active\": false,")),
            Changed("motion/ship/run/intro.json", ("\"Action\": \"START\" }",
                "\"Action\": \"START\" }, { \"at\": 5, \"Action\": \"PAUSE\" }, { \"at\": 6, \"Action\": \"UNPAUSE\" }"))]);
        run.Launch();
        run.Game.ExpectError("The ship has no RescurePodEntrance");
        Destroy(StorageDataManager.TheInstance);
        run.WaitFor(ScavengeState.Exploration);
        run.Until(() => Captain._pause, atMost: 1);
        run.Game.Hands.Hold(Key.S);
        run.Wait(0.5);
        Assert.False(Captain.HasEverMoved);
        // Together with the half second before, 1.25 seconds have passed since the pause was
        // noticed. It lasts one second, so the key that is still held must have moved him by now.
        run.Wait(0.75);
        Assert.True(Captain.HasEverMoved);

        // Too late, he runs on for a moment.
        run.WaitFor(ScavengeState.Outro);
        // The key is still down. He first runs on at 3 towards negative Z, and 1.25 seconds later
        // he stands. Putting him back to the middle each time keeps walls from stopping him
        // instead.
        foreach (float speed in (float[])[3, 0])
        {
            run.Put(Vector3.Zero);
            Assert.Equal(speed, -Captain.Object.Get<Body>()!.Velocity.Z, 1);
            run.Wait(1.25);
        }
        run.WaitFor(ScavengeState.Summary);
        Assert.False(Manager.GameWon);
    }

    [Fact]
    public void The_captain_runs_turns_bumps_and_is_never_hidden_by_a_wall()
    {
        using var run = new ShipRun(TestGame.Open("Ship", [FixedSeeds()]));
        // The pad is made here but plugged in near the end, so the keyboard steers alone until
        // then.
        var (game, pad) = (run.Game, new RawPad("Pad", motors: 2));
        run.Until(() => ScavengePlayersManager.Instance != null && State == ScavengeState.Exploration);
        var picture = Captain.Object.GetBelow<CharacterAnimationController>()!.Object;
        (Key[] Keys, Vector2 Way, string State, bool Mirrored)[] table =
        [
            ([Key.S], new(0, -3), "run_front", false), ([Key.D], new(3, 0), "run_side", true), ([Key.Left], new(-3, 0), "run_side", false),
            ([Key.W, Key.D], new(2.12f, 2.12f), "run_back", false), ([], default, "stand_back", false),
        ];
        foreach (var (keys, way, state, mirrored) in table)
        {
            run.Put(Vector3.Zero);
            foreach (var key in keys) game.Hands.Hold(key);
            run.Wait(0.25);
            var speed = Captain.Object.Get<Body>()!.Velocity;
            // The straight speed is 3. Slantwise it is split into 3 / √2, about 2.12, on both
            // axes, so he gets no faster by holding two keys.
            Assert.True(Vector2.Distance(way, new(speed.X, speed.Z)) < 0.05f, $"{speed} for {way}");
            Assert.Equal(state, picture.Get<Animator>()!.StateName);
            if (state == "run_side") Assert.Equal(mirrored, picture.Get<SpriteRenderer>()!.MirrorX);
            // Without this the keys of one row would still be down in the next and add up to
            // another direction.
            RawInput.ReleaseAll();
        }

        // A catch holds him up.
        run.PutAt("water");
        run.Interact();
        var caughtAt = Captain.Position;
        game.Hands.Hold(Key.S);
        // The key is held all the while, yet after 0.3 seconds he has hardly moved. After 0.7
        // seconds the catch is over.
        run.Wait(0.3);
        Assert.True(Vector3.Distance(caughtAt, Captain.Position) < 0.02f);
        run.Wait(0.4);
        Assert.False(picture.Get<CharacterAnimationController>()!.DoingCatch);
        RawInput.ReleaseAll();

        // Hands that are emptied stay so, whatever was on its way into them.
        run.PutAt("toolbox");
        run.Interact();
        Captain.ClearHandForced();
        run.Wait(0.5);
        Assert.All(Held, held => Assert.Equal("glove 1", held));

        // A thing that has come into reach twice is gone from it at once.
        var soup = run.PutAt("soup");
        // He already stands within reach, so this reports the soup a second time. Walking away
        // once must undo both, or it would stay his target and keep its outline.
        ShipRun.Ship.EnableItems();
        run.Put(Vector3.Zero);
        Assert.Null(Captain.Target);
        Assert.Equal(Engine.Current.Content.Palette["paper"], soup.Item!.outline!.Color);

        // Only the row of walls before him fades, and the materials that all walls share stay as they are.
        var walls = Find.All<CameraTransparencyWall>();
        run.Put(new(-7.6f, 0, -1.9f));
        run.Wait(1);
        var faded = walls.FindAll(wall => wall.IsTransparent);
        Assert.NotEmpty(faded);
        Assert.All(faded, wall => Assert.True(wall.Position is { X: < 0, Z: > -3 and < -2 }, $"{wall.Position}"));
        // Checked in both directions: a faded wall has a translucent material and any other wall
        // has none. Fading a material that walls share would show up on the others.
        Assert.All(walls, wall =>
            Assert.Equal(faded.Contains(wall), wall.WallRenderer.SharedMaterials.Any(one => one.ColorOf("_Color").A < 1)));
        ShipRun.Ship.TransparentWalls = false;
        run.Wait(0.3);
        Assert.All(faded, wall => Assert.Equal(wall.Wall.OpaqueMaterials, wall.WallRenderer.SharedMaterials));

        RawInput.PlugIn(pad);
        var machine = Find.First<DropSoup>()!;
        run.Put(machine.Position - Vector3.UnitZ);
        // Pushes him from one unit away against the machine. The bump is felt in both motors and
        // seen in the burst of stars.
        pad.SetAxis(1, 1);
        game.RunUntil(() => pad.MotorLevel(0) > 0, atMost: 2);
        Assert.Equal(0.4f, pad.MotorLevel(1));
        Assert.Contains(Find.All<PoolableParticleSystem>(), burst => burst.PoolName == "stars");
    }
}
