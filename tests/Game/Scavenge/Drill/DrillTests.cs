/*
 * Plays the sergeant's drill and checks what she says, when she says it and what the drill leaves
 * behind. A HouseRun holds the game and its clock; a DrillRun on top of it plays the stages by
 * itself up to the one a test is about. From there the test takes over, putting the player
 * somewhere or pressing keys, and reads the spoken line from DrillRun.Line and the task from Goal.
 * Both are empty while there is nothing to show, so many waits are for a text to come or go.
 */
using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Menus;
using MurrelKovrel.Tests.Runners;
using Ostrel.MurrelKovrel.Menu;
using Ostrel.MurrelKovrel.Scavenge;
using static Ostrel.MurrelKovrel.Scavenge.ScavengeTutorialDriver.ETutorialStage;

namespace MurrelKovrel.Tests.Scavenge;

public class DrillTests
{
    const string Terms = "Tutorial/Scavenge/tut_";

    static HandCursor Hand => HandCursor.Present!;

    /// <summary>
    /// The place is given from Anton, the heading in degrees from +Z. In the first row he is 1 m
    /// away, but the player looks along -Z and has him at his left. In the second the distance is
    /// the root of 1.44 + 7.29, about 2.95 m, which is too far whatever the heading.
    /// </summary>
    [Theory]
    [InlineData(-1, 0, 180, "Turn left. Hands only reach ahead.")]
    [InlineData(-1.2f, -2.7f, 20, "Closer. Arms come in one length.")]
    public void Whoever_presses_before_he_has_Anton_in_reach_is_told_what_to_do(float x, float z, float heading, string answer)
    {
        using var house = new HouseRun { Frame = 1 / 16.0 };
        var drill = new DrillRun(house);
        drill.PlayTo(GRAB_SON);
        // Pressing only makes sense once the hands may act, so the answer is about reach and not
        // about the moment.
        house.Until(() => house.Reach.CanAct, frame: 0.125);
        var anton = drill.Driver.Target!.Position;
        var place = anton + new Vector3(x, 0, z);
        house.Put(place, place + Vector3.Transform(Vector3.UnitZ, Angles.ToRotation(new(0, heading, 0))));
        house.Interact();
        house.Wait(0.2);
        // Single also makes sure that no second answer is on the screen.
        Assert.Equal(answer,
            Assert.Single(Find.All<ScavengeTextController>().SelectMany(one => one.Object.GetAllBelow<Label>())).Text);
    }

    /// <summary>Held down, the same key hastens her.</summary>
    [Fact]
    public void Anton_cannot_be_grabbed_before_she_has_said_how()
    {
        using var house = new HouseRun { Frame = 1 / 16.0 };
        var drill = new DrillRun(house);
        drill.PlayTo(GRAB_SON);
        var anton = drill.Driver.Target!.Position;
        // He is 1 m from Anton and faces him, so only the sergeant's talk can keep him from
        // grabbing.
        house.Put(anton - Vector3.UnitX, anton);
        // One press before she begins and one while she speaks: neither may grab, nor be
        // remembered for later.
        house.Interact();
        house.Until(() => DrillRun.Line.Length > 0);
        house.Interact();
        // Holding hurries her through her lines. The key stays down for two more seconds after the
        // last one, because a key that is merely still held must not count as a grab.
        house.Game.Hands.Hold("PickUp");
        house.Until(() => DrillRun.Line.Length == 0);
        house.Wait(2);
        Assert.True(house.Hands.AreHandsEmpty());
        // Only a fresh press after the release takes Anton.
        house.Game.Hands.Release("PickUp");
        house.Wait(0.2);
        house.Interact();
        house.Wait(1);
        Assert.False(house.Hands.AreHandsEmpty());
    }

    /// <summary>
    /// At 3 m from the hatch there is no arrow to speak of, at 8 m there is.
    /// </summary>
    [Theory]
    [InlineData(3, false)]
    [InlineData(8, true)]
    public void The_sergeant_speaks_of_the_red_arrow_where_there_is_one(float metres, bool isNamed)
    {
        using var house = new HouseRun { Frame = 1 / 16.0 };
        var drill = new DrillRun(house);
        drill.PlayTo(DROP);
        var place = house.Hatch.Position - Vector3.UnitZ * metres;
        house.Put(place, house.Hatch.Position);
        HashSet<string> lines = [];
        // Collects what is said in 40 s, looking four times a second. That misses no line, as even
        // a hurried one stays for about half a second.
        for (double end = Clock.Time + 40; Clock.Time < end; house.Wait(0.25)) lines.Add(DrillRun.Line);
        Assert.Equal(isNamed, lines.Any(line => line.Contains("red arrow")));
        // The lines before and after are said at both distances, so it is only the one about the
        // arrow that is left out.
        Assert.Contains(lines, line => line.StartsWith("I have opened the hatch", StringComparison.Ordinal));
        Assert.Contains(lines, line => line.StartsWith("You must face the hatch", StringComparison.Ordinal));
    }

    /// <summary>Whoever has gone on while she spoke of the hatch gets there as she comes to the arrow.</summary>
    [Theory]
    [InlineData(3, false)]
    [InlineData(6, true)]
    public void She_breaks_off_what_she_says_of_the_arrow_when_it_goes(float metres, bool isSaidToTheEnd)
    {
        using var house = new HouseRun { Frame = 1 / 16.0 };
        var drill = new DrillRun(house);
        drill.PlayTo(DROP);
        // At 8 m she is sure to begin about the arrow; the distance under test comes only after
        // that.
        house.Put(house.Hatch.Position - Vector3.UnitZ * 8, house.Hatch.Position);
        house.Until(() => DrillRun.Line.Contains("red arrow"));
        house.Put(house.Hatch.Position - Vector3.UnitZ * metres, house.Hatch.Position);
        // Much shorter than the line would take to read, so if it is gone by now it was broken
        // off.
        house.Wait(0.6);
        Assert.Equal(isSaidToTheEnd, DrillRun.Line.Contains("red arrow"));
        // Broken off or not, she goes on to the same next line.
        house.Until(() => DrillRun.Line.StartsWith("Go there", StringComparison.Ordinal));
    }

    [Fact]
    public void The_sergeants_words_never_cover_Anton()
    {
        using var house = new HouseRun { Frame = 1 / 16.0 };
        var drill = new DrillRun(house);
        drill.PlayTo(GRAB_SON);
        house.Until(() => DrillRun.Line != "");
        var anton = drill.Driver.Target!.Position;
        var words = Find.First<SergeantSpeechController>()!.Object.Child("Box")!.Get<TakesRoom>()!;
        foreach (float ahead in (float[])[1.5f, 0.6f])
        {
            // He looks along +X with Anton 1.5 m to the side and first 1.5 m, then 0.6 m ahead,
            // which moves Anton across the picture.
            var place = anton - new Vector3(ahead, 0, 1.5f);
            house.Put(place, place + Vector3.UnitX);
            house.Wait(0.5);
            // With no words on the screen, the check below would prove nothing.
            Assert.NotEqual("", DrillRun.Line);
            // Knee, waist and head are tried, each projected into the picture and compared with
            // the box of her words.
            foreach (float height in (float[])[0.1f, 0.6f, 1.1f])
                Assert.False(words.Pixels.Contains(Camera.Main!.ToPicture(anton + Vector3.UnitY * height).AsVector2()));
        }
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(960, 720)]
    public void The_answer_to_a_press_for_the_radio_never_hangs_behind_what_is_to_be_fetched(int width, int height)
    {
        using var house = new HouseRun { Frame = 1 / 16.0 };
        // A wide and a narrow picture, as the answer and the goal have less room beside each other
        // in the narrow one.
        Screen.Set(width, height, full: false);
        var drill = new DrillRun(house);
        drill.PlayTo(SPECIALS);
        // The goal must be on the screen, since its slip is what the answers are compared with,
        // and her talk must be over.
        house.Until(() => drill.Goal.Length > 0 && !drill.Driver.IsTalking);
        var radio = drill.Driver.Target!.Position with { Y = 0 };
        var goal = Find.Named("Goal")!.Get<TakesRoom>()!;
        int answers = 0;
        List<string> covered = [];
        // In the garden, before the open door.
        for (float x = -2; x <= 3; x++)
            for (float z = 1.5f; z <= 5; z++)
                foreach (int turn in (int[])[-40, 0, 40])
                {
                    // Six values of x, four of z and three turns make 72 presses.
                    var place = radio + new Vector3(x, 0, z);
                    // Looks at the radio and then 40 degrees to either side, so that the answer
                    // appears at different places of the picture.
                    house.Put(place, place + Vector3.Transform(radio - place, Angles.ToRotation(new(0, turn, 0))));
                    house.Wait(0.2);
                    house.Interact();
                    house.Wait(0.3);
                    foreach (var slip in Find.All<ScavengeTextController>().SelectMany(one => one.Object.GetAllBelow<TakesRoom>()))
                    {
                        answers++;
                        if (slip.Pixels.Overlaps(goal.Pixels)) covered.Add($"\"{slip.Object.GetBelow<Label>()!.Text}\" from {x}, {z}, turned by {turn}");
                    }
                }
        // Not each press need bring an answer, but with too few of them an empty list would say
        // nothing.
        Assert.True(answers > 20, $"{answers}");
        Assert.Empty(covered);
    }

    /// <summary>
    /// Goes through the practice three times: with eight things, which is too few; with nine, but
    /// away from the hatch at the end; and in full. Around it lies a saved run of day 20, which
    /// must be the same afterwards.
    /// </summary>
    [Fact]
    public void The_practice_is_repeated_until_nine_things_and_Osbert_are_at_the_hatch_and_the_saved_run_stays()
    {
        using var house = new HouseRun { Frame = 1 / 16.0 };
        house.Days.Launch("day 19, item_water 9, item_food 7");
        house.Days.EndDay();
        string saved = house.Days.Saved;
        Assert.Equal(20, house.Days.Day);
        // Read before the drill, so that bumping into furniture during it can be shown not to
        // count.
        int bumps = Counter(CounterNames.ScavengeCollision);

        // A quota of 8 makes the recruit stop one short of the nine that are needed.
        var drill = new DrillRun(house) { Recruit = { Quota = 8 } };
        drill.PlayUntil(() => drill.IsPractising);
        var began = house.Player.Position;
        var set = Find.Named("Television")!;
        var stood = set.Position;
        // Pushed aside by hand so that the reset has a piece of furniture to put back.
        set.Position -= Vector3.UnitX * 0.7f;
        drill.PlayUntil(() => DrillRun.Line == Texts.Get(Terms + "timed_drop_bad_01"));
        // She scolds about half way, with 28 to 29 of the 60 seconds left.
        Assert.InRange(house.Flow.TheWatch.TimeLeft, 28, 29);
        drill.PlayUntil(() => !drill.IsPractising);
        // Being at the hatch in time is not enough: eight of nine things leave one to go, and the
        // practice starts over.
        Assert.Equal((8, true), (house.Flow.SurvivalTransferManager.GetCurrentItemsCount(), house.Reach.IsPlayerNearShelter()));
        Assert.Equal("One more thing down the hatch", drill.Goal);
        ExpectReset();

        drill.Recruit.Quota = 9;
        drill.PlayUntil(() => DrillRun.Line == Texts.Get(Terms + "timed_drop_ok_01"));
        Assert.Equal("", drill.Goal);
        // Praised already, he takes one more thing and leaves the hatch. Nine things without him
        // there do not pass, and the reset has to empty his hands as well.
        house.Grab(house.Things[0].ScavengeItem.ObjectName);
        house.Put(began, house.Hatch.Position);
        ExpectReset();

        // Listening starts only now, so what is heard belongs to the last attempt and the jump
        // into the hatch.
        var heard = house.Game.Listen();
        drill.PlayTo(OUTRO);
        house.Until(() => house.Figure.Bool("jumping"), frame: 0.125);
        house.WaitForShelter();
        Assert.DoesNotContain("event:/House/Blast", heard.Started);
        // The drill ends in a shelter like a real run does, yet no record, total, collision or
        // achievement may come from it.
        house.Days.Expect("rec_hatch_made 0, rec_things_saved 0, item_radio 1");
        Assert.Equal((0, bumps), (Counter(CounterNames.TotalItemsCollected), Counter(CounterNames.ScavengeCollision)));
        Assert.False(Assets.Get<Achievement>("achievements/achievement_inside").IsAchieved);

        // Ending a day and leaving for the menu are moments at which a run could be saved. The
        // drill must not write over the one from before.
        house.Days.EndDay();
        house.Days.ToMenu();
        Assert.Equal(saved, house.Days.Saved);
        house.Days.Expect("var_continue true");
        MenuVisit.Launcher.Continue();
        house.WaitForShelter();
        house.Days.Expect("day 20, item_water 9, item_food 7, var_tutorial false");

        void ExpectReset()
        {
            // The reset happens behind the cover: first wait until it is there, then until it has
            // gone, and only then look at the house.
            var cover = GameManager.Instance!.LoadingManager.ObscurerController;
            house.Until(() => cover.IsObscurerVisible, atMost: 90, frame: 0.125);
            Assert.Equal("", drill.Goal);
            house.Until(() => !cover.IsObscurerVisible);
            // Adds what is stowed to what is in his hands. Just the four things from before the
            // practice may be left. They are sorted by name, so the order of Kinds does not
            // matter.
            Assert.Equal(["food 1", "radio 1", "son 1", "water 1"], Haul.Kinds.Where(item => item.Amount + item.AmountHolded > 0)
                .Select(item => $"{item.ObjectName} {item.Amount + item.AmountHolded}").Order());
            Assert.Equal(0, Vector3.Distance(stood, set.Position), 0.05f);
            Assert.True(house.Hands.AreHandsEmpty());
            Assert.Equal(0, FloorGrid.Between(began, house.Player.Position), 0.05f);
            // Ten things lie there but cannot be picked up yet. The next line, without the filter,
            // shows that none has been lost or doubled.
            Assert.Equal(10, house.Things.Count(thing => thing.Object.Active && !thing.CanBePickedUp));
            Assert.Equal(10, house.Things.Count);
            Assert.DoesNotContain(Find.All<Highlight>(), outline => outline.IsOn);
            // He may walk while she explains it once more.
            house.Until(() => !GlobalTools.GetThirdPersonController()!.IsMovementBlocked, atMost: 1);
            Assert.False(drill.IsPractising);
            house.Until(() => drill.IsPractising, frame: 0.125);
            // The watch is full again when the practice really begins, so her explaining takes
            // none of his time.
            Assert.Equal((60, TIMED_SCAVENGE), (house.Flow.TheWatch.TimeLeft, drill.Driver.Stage));
            // Nine are needed and the four listed above are down already, which leaves five.
            Assert.Equal("Five more things down the hatch", drill.Goal);
            Assert.All(house.Things, thing => Assert.True(thing.Object.GetBelow<Highlight>()!.IsOn));
        }
    }

    [Fact]
    public void The_board_keeps_the_pointer_free_through_a_pause_and_names_the_keys_that_are_bound()
    {
        using var house = new HouseRun();
        var drill = new DrillRun(house, EPlayerInput.KEYBOARD);
        Assert.False(Hand.MouseCursorVisible);
        house.Until(() => Find.First<ControlsBoard>() != null);
        // Already in the first picture.
        Assert.EndsWith("device_keyboard", Find.Named("Device")!.Get<Image>()!.Sprite!.ObjectName);
        var board = drill.WaitForBoard().Object;
        // Other objects are called "Key" too, so only those whose root is this board are read.
        string Keys() => string.Join('|', Find.AllNamed("Key").Where(key => key.Root == board).Select(key => key.GetBelow<Label>()!.Text));
        Assert.Equal(("W|A, D|Space", true), (Keys(), Hand.MouseCursorVisible));

        // Whoever takes up a pad before the board reads of the pad at once.
        house.Game.Hands.PlugIn();
        // Goes to the pad and back, so that both directions of the change are seen on the board.
        foreach (var (mode, keys, device) in new[]
        {
            (EPlayerInput.GAMEPAD, "left stick|right stick|A", "device_pad"), (EPlayerInput.KEYBOARD, "W|A, D|Space", "device_keyboard"),
        })
        {
            house.TakeUp(mode);
            Assert.Equal(keys, Keys());
            Assert.EndsWith(device, Find.Named("Device")!.Get<Image>()!.Sprite!.ObjectName);
        }

        house.Game.Hands.Press(Key.Escape);
        house.Wait(1);
        // Forward is bound anew while the game is paused. The old binding's id says which one is
        // replaced, and the rest of it is kept.
        var (forward, map) = ControlModes.BindingOf(InputMapConsts.Action.MOVEVERTICAL, Pole.Positive, EMapCategory.KEYBOARD)!.Value;
        map.Replace(forward.Id, forward with { Key = Key.I, ElementName = "I" });
        // This key would close the board. During the pause it must not get through, which is why
        // the stage is still TOUCHBOARD afterwards.
        house.Game.Hands.Press(Key.Space);
        house.Wait(0.1);
        house.Game.Hands.Press(Key.Escape);
        house.Wait(2);
        Assert.Equal(("I|A, D|Space", true, TOUCHBOARD), (Keys(), Hand.MouseCursorVisible, drill.Driver.Stage));

        // Two long names take a line each.
        var turn = Find.AllNamed("Key").Single(key => key.Root == board && key.GetBelow<Label>()!.Text == "A, D").GetBelow<Label>()!;
        // Set by hand, as only the breaking of the line is tested. The short wait lets the label
        // lay itself out.
        turn.Text = "Left Control, Right Control";
        house.Wait(0.1);
        Assert.Equal(["Left Control,", "Right Control"], turn.Lines.Select(line => line.Trim()));

        drill.CloseBoard();
        house.Wait(1);
        Assert.Equal((false, false), (Hand.MouseCursorVisible, board.Active));
        // Her lines name the new key as well, not only the board.
        Assert.Equal("Forward is: I.", Texts.Get(Terms + "move1_02"));

        var texts = Assets.Get<ScavengeTutorialTexts>("house/drill/texts");
        // Gathered once, but each Text is read again after the device has changed, so the same
        // lines are checked for each of the three.
        var stages = ScavengeTutorialDriver.RunOrder.Select(stage => texts.GetTexts(stage)!).ToList();
        foreach (var (one, names) in new[]
        {
            (EPlayerInput.KEYBOARD_MOUSE, "W|the mouse|Space"), (EPlayerInput.MOUSE_ONLY, "left button|the mouse|right button"),
            (EPlayerInput.GAMEPAD, "left stick|right stick|A"),
        })
        {
            house.TakeUp(one);
            Assert.Equal(names, string.Join('|', "walk turn grab".Split(' ').Select(step => Texts.Get($"Tutorial/Board/{step}_key"))));
            // A brace left in a line would be a placeholder that was not filled in. No line may be
            // empty or longer than 90 characters.
            Assert.All(stages.SelectMany(stage => stage.Texts.Concat(stage.Success).Concat(stage.Fail)),
                line => Assert.Matches("^[^{]{1,90}$", line.Text));
        }
    }

    [Theory]
    [InlineData("English", 1)]
    [InlineData("Japanese", 2.5f)]
    public void A_line_stays_for_its_length_and_is_skipped_by_holding_the_key_over_two_polls(string language, float factor)
    {
        // Only the name of the language changes and the lines stay English, so any difference in
        // pace comes from the name.
        using var house =
            new HouseRun([("texts/English/language.json", $$"""{ "name": "{{language}}", "code": "en", "enabled": true }""")]);
        var drill = new DrillRun(house);
        drill.CloseBoard();
        house.Until(() => DrillRun.Line.Length > 0);
        // Gives the whole time the line stood. The key is let go when the time is up or the line
        // has changed, whichever is first.
        double Stays(double keyHeld)
        {
            var (line, since) = (DrillRun.Line, Clock.Time);
            house.Game.Hands.Hold("PickUp");
            house.Until(() => DrillRun.Line != line || Clock.Time - since >= keyHeld);
            house.Game.Hands.Release("PickUp");
            house.Until(() => DrillRun.Line != line);
            return Clock.Time - since;
        }

        // Worked out before the line is gone. 40 characters take 3 s in English and 7.5 s with the
        // factor 2.5.
        double reading = DrillRun.Line.Length * 0.075 * factor;
        // Held for 0.375 s, the key does not shorten the line; held on, it ends the line after 0.5
        // s.
        Assert.InRange(Stays(keyHeld: 0.375), reading - 0.05, reading + 0.3);
        Assert.Equal(0.5, Stays(keyHeld: 10), 0.05);
    }

    [Fact]
    public void A_stage_without_texts_is_played_and_a_hint_comes_after_sixteen_silent_seconds()
    {
        // Gives the texts of MOVE1 to another stage, so that MOVE1 has none.
        using var house =
            new HouseRun(Survival.Shelter.Changed(("assets/house/drill.json", "\"State\": \"MOVE1\"", "\"State\": \"SHELTER\"")));
        var drill = new DrillRun(house);
        drill.PlayTo(MOVE1);
        house.Game.ExpectError("no texts for the stage MOVE1");
        house.Wait(2);
        Assert.Equal(("", ""), (DrillRun.Line, drill.Goal));

        // Silence must not stop the drill: reaching the target leads on to the next stage all the
        // same.
        house.Put(drill.Driver.Target!.Position, house.Hatch.Position);
        house.Until(() => drill.Driver.Stage == MOVE2, atMost: 5);
        // Twice, because the hint has to come again after another silence, with the same words.
        for (int hint = 0; hint < 2; hint++)
        {
            house.Until(() => !drill.Driver.IsTalking, frame: 0.125);
            double since = Clock.Time;
            house.Until(() => DrillRun.Line.Length > 0, frame: 0.125);
            // Measured from the end of her talk. The clock is read in steps of 0.125 s, hence the
            // range instead of one number.
            Assert.InRange(Clock.Time - since, 15, 16.25);
            Assert.Equal((Texts.Get(Terms + "move2_hint_01"), Texts.Get(Terms + "move2_goal")), (DrillRun.Line, drill.Goal));
        }

        // A piece that is pushed into the ring after Osbert does not take his place.
        var ring = drill.Driver.Target!;
        house.Put(ring.Position, house.Hatch.Position);
        // The gnome is 0.6 m from the middle while he stands in it, so both are in the ring and
        // the first to come must stay its user.
        Find.Named("Gnome")!.Position = ring.Position + Vector3.UnitX * 0.6f;
        house.Wait(0.25);
        Assert.Equal(house.Player, ring.Get<Marker>()!.CurrentUser);

        // She does not go on explaining what has been done.
        house.Until(() => DrillRun.Line == Texts.Get(Terms + "move2_ok_01"), atMost: 3.5);
    }

    static int Counter(string name) => Assets.Get<GlobalStats>("records/stats").GetData(name);
}
