/*
 * Tests the challenges of the house in the running game, from the launch to the verdict, along
 * with the rules by which runners are judged. Most tests launch a challenge through a HouseRun,
 * put the figure where a rule can be seen, and read the scene. Many use frames of 1/16 s, which
 * divide the waits of 0.125, 0.5 and 1 s evenly. Waits and placings advance the same clock as the
 * watch, so a test that looks at many places has to fit into the time of its challenge.
 */
using MurrelKovrel.Tests.Challenges;
using MurrelKovrel.Tests.Menus;
using MurrelKovrel.Tests.Runners;
using Ostrel.MurrelKovrel.Menu;
using Ostrel.MurrelKovrel.Scavenge;

namespace MurrelKovrel.Tests.Scavenge;

public class ErrandTests
{
    /// <summary>
    /// One program goes through three losses and a win, leaving the panel by mouse, by key and by
    /// pad in turn. Each way out has to lead to a house that can be played, because the next Lose
    /// or the last round starts by waiting for the siren there.
    /// </summary>
    [Fact]
    public void The_restart_panel_can_be_used_with_mouse_keys_and_pad_and_the_next_try_can_be_won()
    {
        using var run = new HouseRun { Frame = 1 / 16.0 };
        var challenge = run.LaunchErrand("count");
        // Brings down one thing of the list and ends the run early. Exactly one entry may then be
        // ticked, and the entries have to stand in the order of the challenge's own list.
        void Lose()
        {
            run.WaitForSiren();
            run.Deliver("food");
            run.Flow.Terminate();
            Assert.False(run.WaitForVerdict());
            run.Wait(1);
            Assert.True(HandCursor.Present!.MouseCursorVisible);
            Assert.Equal(1, Find.All<BurntListEntry>().Count(entry => entry.IsTicked));
            Assert.Equal(challenge.Collectables, Find.All<BurntListEntry>().Select(entry => entry.Item));
        }

        Lose();
        // After two presses of Escape the game must not be left paused, and the pointer must still
        // be there for the click that follows.
        for (int press = 0; press < 2; press++)
        {
            run.Game.Hands.Press(Key.Escape);
            run.Wait(1);
        }
        Assert.Equal((false, true), (PauseMenuControl.IsGamePaused, HandCursor.Present!.MouseCursorVisible));
        run.Game.Hands.Click(Find.Named("To the menu")!);
        // The scene's name alone is not enough: the launcher is looked up in the menu, so loading
        // has to be over too.
        run.Until(() => Scenes.Active?.Name == "MainMenu" && !GameManager.Instance!.LoadingManager.CurrentlyLoading);

        run.LaunchErrand("count");
        Lose();
        // Two losses must have unlocked nothing; the same variables are read again after the win.
        run.Days.Expect("var_count_won false, var_hat_labels false");
        run.Game.Hands.Press(Key.Enter);
        var pad = run.Game.Hands.PlugIn();
        // The pad is plugged in only after Enter has chosen the restart, so this loss is played
        // with it present and the panel must still show the mouse pointer.
        Lose();
        // The first press brings the hand to the selection.
        for (int press = 0; press < 2; press++)
        {
            DrillRun.PressConfirm(pad);
            run.Wait(0.5);
        }
        run.WaitForSiren();
        // The restart has to bring back the whole challenge: all 12 labels, though one was ticked
        // before, the full 45 seconds, and no pointer.
        Assert.Equal((12, 45, false),
            (Find.All<ChallengeItemController>().Count, run.Flow.TheWatch.GameTime, HandCursor.Present.MouseCursorVisible));
        // Three trips of four make the twelve that are asked for.
        for (int trip = 0; trip < 3; trip++) run.Deliver("food", "food", "food", "food");
        Assert.True(run.WaitForVerdict());
        run.Days.Expect("var_count_won true, var_hat_labels true, rec_hatch_made 0");
        // A grab takes about 0.69 s when the first place tried will do, and a delivery 0.81 s, so
        // a trip takes 3.56 s and three take about 10.7 s.
        Assert.InRange(challenge.Time, 8, 14);
        // What is delivered in a challenge must not count in the global statistics.
        Assert.Equal(0, StatsManager.Instance!.GetGlobalData(CounterNames.ScavengedSoups));
    }

    /// <summary>The second has no time for looking round before its siren.</summary>
    [Theory]
    [InlineData("hide")]
    [InlineData("fuse")]
    public void Its_page_and_a_slip_before_the_siren_say_how_long_the_watch_runs(string word)
    {
        // Goes through the real menu instead of HouseRun, because the page is read there before
        // the start.
        using var menu = new MenuVisit();
        Carousel.Describe(menu.Game, word);
        string page = MenuVisit.Text("List/Heading");
        menu.Click("Start");
        menu.Arrive();
        menu.Game.Run(1.7f);
        // Read from the watch in the house, so the page and the slip are held against what really
        // runs, whatever the challenge.
        int seconds = Find.First<Watch>()!.GameTime;
        Assert.Equal($"To the hatch in {seconds} seconds:", page);
        Assert.Contains($"After the siren: {seconds} seconds,\nonce round the watch.", Slips());
        menu.Game.RunUntil(() => GlobalTools.GetController<GameFlow>()!.GameRunning, atMost: 60);
        menu.Game.Run(0.5f);
        Assert.DoesNotContain(Slips(), slip => slip.Contains("seconds"));

        // Collects the labels anew at each call, so the check after the siren sees what hangs
        // there by then.
        static string[] Slips() => [.. Find.All<SlipPlace>().SelectMany(one => one.Object.GetAllBelow<Label>()).Select(one => one.Text)];
    }

    [Fact]
    public void Each_noise_has_rings_of_its_own_over_everything_on_the_screen()
    {
        using var run = new HouseRun { Frame = 1 / 16.0 };
        run.LaunchErrand("fuse");
        run.WaitForSiren();
        var rings = Find.First<NoiseRings>()!.Object;
        var drawn = new Dictionary<ScavengeItem, Sprite?>();
        // Stands before each noisy thing in turn and takes the visible ring nearest to it in the
        // picture as its own. The point lies half a metre above the thing, and its depth is set to
        // 0 because rings lie flat on the screen.
        foreach (var thing in Find.All<NoisyThing>().ConvertAll(noise => noise.Object.Get<ScavengeItemController>()!))
        {
            run.PutAt(thing.ScavengeItem.ObjectName);
            run.Wait(0.5);
            var place = Camera.Main!.ToPicture(thing.Position + Vector3.UnitY / 2);
            drawn[thing.ScavengeItem] = rings.GetAllBelow<Image>().Where(ring => ring.Alpha > 0)
                .MinBy(ring => Vector3.Distance(ring.Position, place with { Z = 0 }))!.Sprite;
        }
        // Four things with four different sprites; two that shared one would give (4, 3).
        Assert.Equal((4, 4), (drawn.Count, drawn.Values.Distinct().Count()));

        var canvas = rings.Get<Canvas>()!;
        // An equal order fails as well, since it would not settle which canvas is on top.
        Assert.All(Find.All<Canvas>().Where(other => other.Layer == canvas.Layer && other != canvas),
            other => Assert.True(other.Order < canvas.Order, $"\"{other.Object.ObjectName}\" covers them."));
    }

    [Fact]
    public void Rings_keep_off_watch_and_list_and_are_on_the_side_on_which_their_thing_is()
    {
        using var run = new HouseRun { Frame = 1 / 16.0 };
        // Two places with twelve headings each, at 1.125 s a heading, take 27 s. The times are set
        // before the house loads, so that the watch outlasts them.
        run.LaunchErrand("fuse", prepare: session => session.SetScavengeData(0, 60));
        run.WaitForSiren();
        var rings = Find.First<NoiseRings>()!.Object;
        // Faults are gathered and not asserted one by one, so a failure names each thing, heading
        // and place at once.
        List<string> faults = [];
        foreach (var place in (Vector3[])[Find.Named("Hall")!.Position, run.Hatch.Position - Vector3.UnitZ * 1.5f])
            for (int heading = 0; heading < 360; heading += 30)
            {
                run.Put(place, place + Vector3.Transform(Vector3.UnitZ, Angles.ToRotation(new(0, heading, 0))));
                run.Wait(1);
                var camera = Camera.Main!;
                // Left and right are judged from where the figure appears in the picture, not from
                // the middle of the screen.
                float runner = camera.ToPicture(run.Player.Position).X;
                foreach (var thing in Find.All<NoisyThing>())
                {
                    string name = $"{thing.Object.ObjectName}, {heading} degrees at {place}";
                    var own = rings.GetAllBelow<Image>().FindAll(ring => ring.Alpha > 0 && ring.Sprite == thing.Ring);
                    if (own.Count == 0) faults.Add($"No rings: {name}");
                    foreach (var ring in own)
                    {
                        // The scale, the width and the canvas scale together give the diameter in
                        // pixels, which is then halved.
                        var (middle, radius) = (ring.Position.AsVector2(), ring.Object.LocalScale.X * ring.Box.Width * Canvas.Scale / 2);
                        if (!new Rect(0, 0, Screen.Width, Screen.Height).Contains(middle)) faults.Add($"Outside: {name}");
                        // Clamping the middle to a box gives the box's nearest point, so this
                        // tests a circle against a rectangle, with one pixel to spare. With a
                        // radius of 40, a box 38 pixels away counts as covered and one 39.5 away
                        // does not.
                        var covered = TakesRoom.All.Find(box =>
                            Vector2.Distance(middle, Vector2.Clamp(middle, box.Pixels.Min, box.Pixels.Max)) < radius - 1);
                        if (covered != null) faults.Add($"Over {covered.Object.ObjectName}: {name}");
                        // In the middle they would be taken for those of a thing that lies there.
                        float inside = Math.Min(Math.Min(middle.X, Screen.Width - middle.X), Math.Min(middle.Y, Screen.Height - middle.Y));
                        // Holds only for things out of view. On a screen 720 pixels high, their
                        // rings have to be within 216 pixels of the nearest edge.
                        if (IsOutside(camera, thing.Position) && inside > Screen.Height * 0.3f) faults.Add($"Far from the edge: {name}");
                        var way = thing.Position - run.Player.Position;
                        float aside = Vector3.Dot(camera.Object.Right, Vector3.Normalize(way with { Y = 0 }));
                        // Aside is the sine of the angle off straight ahead or behind. Up to 0.3,
                        // about 17 degrees, either side will do, because the thing is then nearly
                        // in line with the view.
                        if (Math.Abs(aside) > 0.3f && Math.Sign(aside) != Math.Sign(middle.X - runner)) faults.Add($"Other side: {name}");
                    }
                }
            }
        Assert.Empty(faults);

        // The sounds fade out over the film.
        run.WaitForEnd();
        run.Wait(0.25);
        Assert.DoesNotContain(rings.GetAllBelow<Image>(), ring => ring.Alpha > 0);

        static bool IsOutside(Camera camera, Vector3 place)
        {
            // A point behind the camera can still fall within the screen's rectangle, so the depth
            // is checked first.
            var seen = camera.ToPicture(place);
            return seen.Z < 0 || !new Rect(0, 0, Screen.Width, Screen.Height).Contains(seen.AsVector2());
        }
    }

    [Fact]
    public void In_the_dark_things_sound_and_their_labels_tremble_near_them_and_only_the_target_is_outlined()
    {
        using var run = new HouseRun { Frame = 1 / 16.0 };
        run.LaunchErrand("fuse");
        run.WaitForSiren();
        var gong = run.Things.Single(thing => thing.ScavengeItem == HouseRun.Item("gong"));
        var icon = Find.All<ChallengeItemController>().Single(label => label.Item == gong.ScavengeItem).Object.Child("Thing")!;
        // The widest tilt of the gong's label during 16 frames, which is one second. The remainder
        // folds the angle about zero, so 350 degrees count as 10.
        float Swing(Vector3 from)
        {
            run.Put(from, gong.Position);
            return Enumerable.Range(0, 16).Max(_ =>
            {
                run.Wait(run.Frame);
                return Math.Abs(MathF.IEEERemainder(icon.LocalAngles.Z, 360));
            });
        }

        Assert.Equal(0, Swing(Find.Named("Hall")!.Position));
        float fromAfar = Swing(run.Hatch.Position - Vector3.UnitZ * 1.5f);
        run.PutAt("gong");
        // From the hatch the label has to tilt by at least 1 degree, and right before the gong by
        // at least 3 more than that.
        Assert.InRange(fromAfar, 1, Swing(run.Player.Position) - 3);
        Assert.Equal((0, 1), (run.Reach.HighlightColor.A, run.Reach.TargetHighlightColor.A));

        int Sounding() => Find.All<SoundEmitter>().Count(sound => sound.IsPlaying);
        Assert.Equal(4, Sounding());
        run.Grab("gong");
        // Grabbing the gong silences it and leaves the other three sounding.
        Assert.Equal(3, Sounding());
        run.Flow.Terminate();
        run.WaitForVerdict();
        Assert.Equal(0, Sounding());
    }

    [Fact]
    public void On_moving_day_the_chests_stand_still_and_each_room_has_a_longer_way_without_them()
    {
        using var run = new HouseRun { Frame = 1 / 16.0 };
        run.LaunchErrand("moving");
        // The places are noted on arrival; two seconds later a chest that was stacked badly would
        // have slid or fallen by more than 5 cm.
        var chests = Find.AllNamed("Tea chest").ConvertAll(chest => (Chest: chest, Home: chest.Position));
        Assert.InRange(chests.Count, 30, 60);
        run.Wait(2);
        Assert.All(chests, one => Assert.Equal(0, Vector3.Distance(one.Chest.Position, one.Home), 0.05f));

        // Measured while the chests still have their bodies and can be pushed aside. It has to
        // come before they are destroyed, as it is the shorter way that the other is compared
        // with.
        var through = new Way(new(), run.Hatch.Position, reach: 2);
        // Without their bodies they count as fixed.
        chests.ForEach(one => Destroy(one.Chest.Get<Body>()));
        run.Wait(0.25);
        // Needs a grid of its own, made after the bodies are gone. Going round the chests has to
        // cost each room 3 to 40 m more, so that clearing a way is worth it but not the only hope.
        var round = new Way(new(), run.Hatch.Position, reach: 2);
        Assert.All(Find.All<LayoutTile>().Where(room => room.Object.ObjectName != "Yard"), room =>
            Assert.InRange(round.MetresFrom(room.Position) - through.MetresFrom(room.Position), 3, 40));
    }

    [Fact]
    public void Each_of_the_fifteen_hiding_places_can_be_grabbed_from()
    {
        using var run = new HouseRun { Frame = 1 / 16.0 };
        run.LaunchErrand("hide");
        // Makes each spawn point spawn, whichever the launch has used, so that all fifteen places
        // are tested: three kinds with five places each.
        foreach (var point in Find.AllTagged(HouseTags.SpawnPoint)) point.Get<Spawner>()!.Spawn(null);
        run.Wait(0.25);
        Assert.Equal([5, 5, 5], run.Things.CountBy(thing => thing.ScavengeItem).Select(pair => pair.Value));

        var grid = new FloorGrid();
        Assert.All(run.Things, thing =>
        {
            // Ends 0.3 m short of the full reach, so a thing that can only just be touched does
            // not pass.
            var way = new Way(grid, thing.Position, thing.MaxReachDistance - 0.3f);
            Assert.InRange(way.MetresFrom(run.Hatch.Position + Vector3.UnitZ * 2), 10, 25);
            // One fixed spot in front of the thing, without the search that PutAt makes: each
            // place has to be open on the side its thing faces.
            run.Put(thing.Position + thing.Object.Forward * 1.05f, thing.Position);
            Assert.Equal(thing, run.Reach.CurrentTarget);
        });
    }

    [Fact]
    public void Whoever_has_hidden_hangs_upright_from_his_hands()
    {
        using var run = new HouseRun { Frame = 1 / 16.0 };
        run.LaunchErrand("hide");
        run.WaitForSiren();
        run.Grab("mom", "son");
        run.PutAtHatch();
        run.WaitForEnd();
        // The wait for the end returns in the first frame of the jump, so this looks at the
        // figures well into it.
        run.Wait(0.75);

        var hanging = Find.First<LeapScene>()!.Object.Child("Held")!.GetAllBelow<ScavengeItemController>();
        Assert.Equal(["mom", "son"], hanging.Select(one => one.SurvivalName));
        Assert.All(hanging, one => Assert.All((string[])["LegL", "LegR"], side =>
        {
            var leg = one.Object.Child("Hips")!.Child(side)!;
            Assert.Equal(Vector3.One, leg.LocalScale);
            var way = leg.Child("Shin")!.Child("Shoe")!.Position - leg.Position;
            // Measured against the figure's own up: below -0.9 the leg points within about 26
            // degrees of straight down from the body.
            Assert.True(Vector3.Dot(Vector3.Normalize(way), one.Object.Up) < -0.9f, $"The {side} of {one.SurvivalName} goes {way}.");
        }));
    }

    [Fact]
    public void The_good_runner_aims_past_what_is_not_on_the_list()
    {
        using var races = new Races { FrameLength = 1 / 30f };
        // No faults means that the runner won within 60 to 85 per cent of the time and that the
        // run itself noted nothing.
        Assert.Empty(ErrandVerdict.Against(races.Play("good", seed: 1, errand: "list")));
    }

    /// <summary>
    /// Covers each branch of the verdict without playing. A share of 0.6 lies just on the lower
    /// edge and passes; a lost run is refused for the loss before its share is looked at; and a
    /// runner listed as a loser passes only by losing.
    /// </summary>
    [Theory]
    [InlineData("list", "good", true, 0.6f, null)]
    [InlineData("list", "good", true, 0.58f, "58 %")]
    [InlineData("hide", "good", true, 0.87f, "87 %")]
    [InlineData("fuse", "good", false, 1, "has lost")]
    [InlineData("count", "pairs", false, 1, null)]
    [InlineData("list", "greedy", true, 0.7f, "should have lost")]
    public void The_verdict_refuses_a_run_outside_its_band(string errand, string runner, bool won, float share, string? words)
    {
        var faults = ErrandVerdict.Against(new() { Errand = errand, Runner = runner, Won = won, ShareOfTime = share });
        if (words is null) Assert.Empty(faults);
        else Assert.Contains(words, Assert.Single(faults));
    }

    [Fact]
    public void No_thing_on_the_floor_stands_inside_a_piece_of_furniture()
    {
        using var run = new HouseRun();
        Assert.All(Authored.HouseChallenges, word =>
        {
            run.LaunchErrand(word);
            int layer = Engine.Current.Content.Program.Layers["Furniture"];
            var furniture = Find.All<BoxCollider>().Where(box => box.Object.Layer == layer).ToList();
            // Works in the piece's own space, so furniture that is turned is judged rightly. The
            // point lies 0.2 m above the thing's foot, and the box is widened by 0.1 m to the
            // sides but not upwards: a piece 1 m wide refuses things within 0.6 m of its middle.
            // Characters and things standing higher than 0.1 m, such as on a shelf, are left out.
            Assert.Empty(from thing in run.Things
                         from piece in furniture
                         let at = piece.Object.ToLocal(thing.Position + Vector3.UnitY * 0.2f) - piece.Center
                         let half = piece.Size / 2 + new Vector3(0.1f, 0, 0.1f)
                         where !thing.IsCharacter && thing.Position.Y < 0.1f
                             && Vector3.Abs(at).X < half.X && Vector3.Abs(at).Y < half.Y && Vector3.Abs(at).Z < half.Z
                         select $"{thing.Object.ObjectName} in {piece.Object.ObjectName}");
        });
    }
}
