/*
 * Plays short stretches of the scavenging run in small yards and checks what a press, a held key
 * or a run against something does to the hands, the stock, the sounds and the slips of text. A
 * test builds a HouseRun from its yard, launches it, places the player and then alternates between
 * input and Wait. The waits are part of the checks: they let a slip appear or go before Remarks
 * reads it. HasSavedThings is passed as prepare where the rules of a first run would mix with the
 * slips under test. The hatch lies at the origin, so standing at z = -2.1 means 2.1 m from it.
 */
using Ostrel.MurrelKovrel.Scavenge;

namespace MurrelKovrel.Tests.Scavenge;

public class GrabbingTests
{
    [Fact]
    public void Things_take_as_many_hands_as_they_weigh()
    {
        using var run = new HouseRun([Yard.With("radio gong son")]);
        run.Launch(Yard.Scene, prepare: HasSavedThings);
        run.Wait(2.1);
        Assert.Equal("Just look round. Grab when the siren goes.", Assert.Single(Remarks()));
        var refused = run.Game.Listen();
        run.Grab("radio");
        Assert.Single(refused.Started, "event:/House/Refusal/Dad");
        Assert.True(run.Hands.AreHandsEmpty());

        run.WaitForSiren();
        run.Wait(0.5);
        Assert.Empty(Remarks());
        run.Grab("radio");
        IEnumerable<float> Missing() => run.Hands.Object.GetAllBelow<Image>().Where(image => image.Object.ObjectName == "Missing")
            .Select(image => image.Alpha);
        var shown = run.Hands.Object.GetAllBelow<Image>().FindAll(image => image.Sprite == HouseRun.Item("radio").Icon);
        // The radio fills two hands but is one thing: its icon stands full in one slot and half
        // clear in the other.
        Assert.Equal([1, 0.5f], shown.Select(image => image.Alpha));

        var heard = run.Game.Listen();
        run.Grab("gong");
        // Grab has pressed once already; this second press must add neither another sound nor
        // another slip.
        run.Interact();
        Assert.Equal(2, run.Hands.FreeSlots);
        Assert.Single(heard.Started, "event:/House/Refusal/Dad");
        Assert.Equal("That takes 3 of the hands issued.", Assert.Single(Remarks()));
        // The gong needs 3 hands and 2 are free, so one mark shows what is lacking. For the son,
        // who needs 2, all four stay clear.
        Assert.Equal([0, 1, 0, 0], Missing());

        run.Wait(2);
        run.PutAt("son");
        run.Wait(0.125);
        Assert.Equal([0, 0, 0, 0], Missing());
        run.Interact();
        run.Wait(0.4);
        Assert.Empty(Remarks());
        run.Wait(0.15);
        Assert.Equal("To the hatch!", Assert.Single(Remarks()));
        Assert.Equal("gong", Assert.Single(run.Things).SurvivalName);
    }

    [Fact]
    public void The_target_is_the_nearest_thing_ahead_in_reach_and_in_sight()
    {
        using var run = new HouseRun([Yard.With(more: $$"""
            {{Yard.Place("rope", 20, 0)}}, {{Yard.Place("sock", 20, 0.5f)}}, {{Yard.Place("flare", 30, 0)}},
            { "layer": "Wall", "position": [30, 1.2, -0.4], "components": [{ "type": "BoxCollider", "size": [2, 2.4, 0.2] }] },
            """)]);
        run.Launch(Yard.Scene);
        (float X, float Z, float Heading, string? Target)[] cases =
        [
            (20, -1, 0, "rope"), (20, 1.5f, 180, "sock"), (20, -1.58f, 0, "rope"), (20, -1.62f, 0, null),
            (20, -1, 44.5f, "rope"), (20, -1, 45.5f, null), (30, -1.2f, 0, null), (30, 1.2f, 180, "flare"),
        ];
        // Headings are degrees about the upright axis, and 0 looks along +Z. The pairs bracket the
        // limits: 1.58 m is in reach and 1.62 m is not, 44.5 degrees counts as ahead and 45.5 does
        // not. From z = -1 the rope is 1 m away and the sock 1.5, from z = 1.5 it is the other way
        // round. The wall fills z -0.5 to -0.3, so it hides the flare only from the near side.
        foreach (var (x, z, heading, target) in cases)
        {
            var place = new Vector3(x, 0, z);
            run.Put(place, place + Vector3.Transform(Vector3.UnitZ, Angles.ToRotation(new(0, heading, 0))));
            Assert.Equal(target, run.Reach.CurrentTarget != null ? run.Reach.CurrentTarget.SurvivalName : null);
        }
    }

    [Fact]
    public void Holding_the_key_clears_a_shelf()
    {
        // The food lies at x = 19.3, 20 and 20.7. From 1.1 m before the middle one the outer two
        // are 1.30 m away and 32 degrees aside, so one hold can take all three without a step.
        using var run = new HouseRun(
            [Yard.With(more: string.Concat(Enumerable.Range(-1, 3).Select(i => Yard.Place("food", 20 + i * 0.7f, 0) + ",")))]);
        run.Launch(Yard.Scene);
        run.WaitForSiren();
        run.Put(new(20, 0, -1.1f), new(20, 0, 0));
        run.Game.Hands.Hold("PickUp");
        run.Wait(1.25);
        Assert.Equal(3, HouseRun.Item("food").AmountHolded);
    }

    [Fact]
    public void A_drop_needs_the_hatch_ahead_and_sounds_when_its_clip_ends()
    {
        using var run = new HouseRun([Yard.With("food")]);
        run.Launch(Yard.Scene);
        run.WaitForSiren();
        run.Grab("food");
        var (soup, heard) = (HouseRun.Item("food"), run.Game.Listen());

        // First a little too far out while facing the hatch, then near enough but with his back to
        // it. Neither press may move the food from held to saved.
        foreach (var (z, facing) in new[] { (-2.3f, 0), (-2.1f, -9) })
        {
            run.Put(new(0, 0, z), new(0, 0, facing));
            run.Interact();
            Assert.Equal((0, 1), (soup.Amount, soup.AmountHolded));
        }

        run.Put(new(0, 0, -2.1f), default);
        // W stays down through the drop, so the speed near 0 below shows that the drop itself
        // holds him still.
        run.Game.Hands.Hold(Key.W);
        run.Interact();
        run.Wait(0.4);
        // The stock changes before the sound comes: at 0.4 s the food is saved and the hands are
        // empty, but dropping is still set. By 0.6 s it is cleared and the sound has been heard.
        Assert.Equal((1, 0, true, true), (soup.Amount, soup.AmountHolded, run.Hands.AreHandsEmpty(), run.Figure.Bool("dropping")));
        Assert.Equal(0, run.Player.Get<Body>()!.Velocity.Length(), 0.2);
        Assert.DoesNotContain("event:/House/Drop", heard.Started);
        run.Wait(0.2);
        Assert.Contains("event:/House/Drop", heard.Started);
        Assert.False(run.Figure.Bool("dropping"));
    }

    [Fact]
    public void The_hatch_has_the_targets_outline_exactly_when_a_press_drops()
    {
        using var run = new HouseRun([Yard.With("food")]);
        run.Launch(Yard.Scene);
        run.WaitForSiren();
        var rim = GlobalTools.GetShelter()!.Rim.Get<Highlight>()!;
        foreach (bool loaded in new[] { false, true })
        {
            if (loaded) run.Grab("food");
            // The place where a press drops has to be last: it empties the hands, and the three
            // before it need them loaded. In the first round, with empty hands, not even that
            // place may light the rim.
            foreach (var (z, facing, drops) in new[] { (-2.3f, 0, false), (-2.1f, -9, false), (-2.3f, -9, false), (-2.1f, 0, true) })
            {
                run.Put(new(0, 0, z), new(0, 0, facing));
                run.Wait(0.4);
                Assert.Equal(loaded && drops, rim.IsOn);
                run.Interact();
                Assert.Equal(loaded && drops, run.Figure.Bool("dropping"));
            }
        }
        run.Wait(0.4);
        Assert.False(rim.IsOn);
    }

    [Fact]
    public void A_press_that_neither_grabs_nor_drops_always_gets_an_answer()
    {
        using var run = new HouseRun([Yard.With("food")]);
        run.Launch(Yard.Scene, prepare: HasSavedThings);
        run.WaitForSiren();
        const string Voice = "event:/House/Refusal/Dad", Gloves = "event:/Interface/Refuse";
        (bool Loaded, float Z, float Facing, string[] Said, string Heard)[] cases =
        [
            (false, -2.1f, 0, [], Gloves), (false, -3, -9, [], Gloves), (false, -6, 0, [], Gloves),
            (true, -2.1f, -9, ["Turn right, to face the hole."], Voice), (true, -2.3f, 0, ["Into the ring with it."], Voice),
            (true, -3.1f, -9, ["Into the ring with it."], Voice), (true, -3.3f, 0, [], Gloves), (true, -6, 0, [], Gloves),
        ];
        // The empty-handed cases come first, since the food, once grabbed, stays in his hands for
        // the rest. With it, standing outside the ring is answered in words at 3.1 m and by the
        // gloves alone at 3.3 m.
        foreach (var (loaded, z, facing, said, answer) in cases)
        {
            if (loaded && run.Hands.AreHandsEmpty()) run.Grab("food");
            run.Put(new(0, 0, z), new(0, 0, facing));
            run.Wait(2);
            var heard = run.Game.Listen();
            run.Interact();
            run.Wait(0.1);
            // The place is compared with itself so that a failure names the case. Single demands
            // exactly one of the two sounds, not both and not none.
            Assert.Equal((z, facing, answer), (z, facing, Assert.Single(heard.Started, sound => sound is Voice or Gloves)));
            Assert.Equal(said, Remarks());
            // A glove counts as shaking when its Swing is more than 3 degrees off, read 0.1 s
            // after the press. Shaking has to go with the sound of the gloves and not with the
            // voice.
            bool shakes = run.Hands.Object.GetAllBelow<Animator>()
                .Exists(glove => MathF.Abs(glove.Object.Child("Swing")!.LocalAngles.Z) > 3);
            Assert.Equal(answer == Gloves, shakes);
        }
    }

    [Theory]
    [InlineData(0, 0.2f, "It is at your feet. Step back first.")]
    [InlineData(0.1f, -0.6f, "Turn right. Hands only reach ahead.")]
    [InlineData(0.7f, 0, "Turn right. Hands only reach ahead.")]
    [InlineData(-1.4f, -0.5f, "Turn left. Hands only reach ahead.")]
    [InlineData(0, -1.7f, null)]
    [InlineData(0, -1.8f, "One step closer.", true)]
    [InlineData(0, -3, "Closer. Arms come in one length.", true)]
    [InlineData(0, -5.5f, null, true)]
    public void A_thing_near_him_that_he_does_not_face_is_answered_in_words(float aside, float ahead, string? answer, bool isFaced = false)
    {
        using var run = new HouseRun([Yard.With("lantern")]);
        run.Launch(Yard.Scene, prepare: HasSavedThings);
        run.WaitForSiren();
        // Puts the thing aside metres along +X and ahead metres along +Z from him. Facing +Z he
        // has +X on his right, so an aside of 0.1 is answered with right and -1.4 with left.
        var place = run.Things[0].Position - new Vector3(aside, 0, ahead);
        run.Put(place, place + Vector3.UnitZ);
        // With ahead above 0 the thing would be in front of him, so he is turned to have it at his
        // back. The faced rows turn him towards it instead: at -1.8 it is then 1.8 m straight
        // before him, just out of reach.
        if (ahead > 0 || isFaced) run.Put(place, place - Vector3.UnitZ);
        Assert.Null(run.Reach.CurrentTarget);
        run.Wait(2);
        run.Interact();
        run.Wait(0.1);
        // Without a slip SingleOrDefault gives null, which is what the rows with null expect; with
        // two slips it throws.
        Assert.Equal(answer, Remarks().SingleOrDefault());
    }

    [Theory]
    [InlineData(true, "Turn left, to face the hole.")]
    [InlineData(false, "Turn left. Hands only reach ahead.")]
    public void A_slip_that_says_which_way_to_turn_goes_once_he_has_turned(bool toHole, string answer)
    {
        using var run = new HouseRun([Yard.With("food", Yard.Place("lantern", 20, 0) + ",")]);
        run.Launch(Yard.Scene, prepare: HasSavedThings);
        run.WaitForSiren();
        if (toHole) run.Grab("food");
        var goal = new Vector3(toHole ? 0 : 20, 0, 0);
        var place = goal + Vector3.UnitX * (toHole ? 1.6f : 1);
        run.Put(place, place + Vector3.UnitZ);
        run.Interact();
        run.Wait(0.2);
        Assert.Equal(answer, Assert.Single(Remarks()));
        // The goal is 90 degrees to his left. A turn of -0.5 rad is 29 degrees and leaves 61, so
        // the slip stays; at -1 rad 33 are left and it goes.
        run.Player.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, -0.5f);
        run.Wait(0.1);
        Assert.Equal(answer, Assert.Single(Remarks()));
        run.Player.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, -1);
        run.Wait(0.1);
        Assert.Empty(Remarks());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Before_a_table_a_press_for_what_lies_behind_it_is_answered_with_the_way_round(bool runsOn)
    {
        // The table fills z -0.4 to 0.4 and the lantern lies at 1.5. He runs up from -2, and the
        // table stops him while the lantern is still out of reach.
        using var run = new HouseRun([Yard.With(more: Yard.Place("lantern", 20, 1.5f) + """
            , { "layer": "Furniture", "position": [20, 0.4, 0], "components": [{ "type": "BoxCollider", "size": [3, 0.8, 0.8] }] },
            """)]);
        run.Launch(Yard.Scene, prepare: HasSavedThings);
        run.WaitForSiren();
        run.Put(new(20, 0, -2), new(20, 0, 0));
        run.Game.Hands.Hold(Key.W);
        run.Wait(0.8);
        // With W let go, only the press can bring the answer. With W still down, running on must
        // not put another in its place.
        if (!runsOn) run.Game.Hands.Release(Key.W);
        run.Interact();
        run.Wait(0.1);
        Assert.Equal("Doors and furniture stay. Go round.", Assert.Single(Remarks()));
        run.Wait(1);
        Assert.Equal("Doors and furniture stay. Go round.", Assert.Single(Remarks()));
    }

    [Fact]
    public void No_arrow_points_elsewhere_while_a_slip_says_which_way_to_turn()
    {
        using var run = new HouseRun([Yard.With("lantern")]);
        run.Launch(Yard.Scene, prepare: HasSavedThings);
        run.WaitForSiren();
        var place = run.Things[0].Position - new Vector3(0.7f, 0, 0);
        run.Put(place, place + Vector3.UnitZ);
        run.Wait(1);
        bool IsArrowSeen() => GlobalTools.GetShelter()!.Arrow!.Object.GetBelow<MeshRenderer>() != null;
        Assert.True(IsArrowSeen());
        run.Interact();
        run.Wait(0.2);
        Assert.Equal(("Turn right. Hands only reach ahead.", false), (Assert.Single(Remarks()), IsArrowSeen()));
        // The slip goes by itself, and the arrow has to come back without another press.
        run.Wait(2);
        Assert.Empty(Remarks());
        Assert.True(IsArrowSeen());
    }

    [Fact]
    public void Whoever_runs_on_against_Anton_with_one_hand_free_is_told_how_many_he_takes()
    {
        using var run = new HouseRun([Yard.With("son")]);
        run.Launch(Yard.Scene, prepare: HasSavedThings);
        run.WaitForSiren();
        while (run.Hands.FreeSlots > 1) run.Hands.AddItem(HouseRun.Item("food"));
        run.PutAt("son");
        run.Interact();
        run.Wait(0.1);
        Assert.Equal("That takes 2 of the hands issued.", Assert.Single(Remarks()));
        run.Wait(2);
        Assert.Empty(Remarks());
        // No press this time: running against the son for 2 s has to bring the same slip.
        run.Game.Hands.Hold(Key.W);
        run.Wait(2);
        Assert.Equal("That takes 2 of the hands issued.", Assert.Single(Remarks()));
    }

    [Fact]
    public void No_answer_leads_to_a_thing_that_is_to_be_found()
    {
        var (file, text) = Yard.Errand("lantern");
        using var run = new HouseRun([Yard.With("lantern"), (file, text.Replace("players/dad", "players/dad_unaided", StringComparison.Ordinal))]);
        run.Launch(Yard.Scene, prepare: Yard.PlayErrand);
        run.WaitForSiren();
        var place = run.Things[0].Position;
        // Elsewhere a thing 3 m or 1.8 m in front of him is answered with words about coming
        // closer. On the errand the same distances have to stay without words, which would give
        // away where the lantern is.
        foreach (float away in (float[])[3, 1.8f, -1])
        {
            // The last time with his back to it.
            run.Put(place - Vector3.UnitZ * away, place + Vector3.UnitZ * 5);
            run.Wait(2);
            run.Interact();
            run.Wait(0.1);
            Assert.Empty(Remarks());
        }
    }

    [Theory]
    [InlineData(180, "One step closer.")]
    [InlineData(-140, "One step closer.")]
    [InlineData(0, "Into the ring with it.")]
    [InlineData(30, "Into the ring with it.")]
    public void Just_outside_the_ring_a_press_is_answered_for_what_he_faces(float heading, string answer)
    {
        using var run = new HouseRun([Yard.With("food", Yard.Place("rope", 0, -4.6f) + ",")]);
        run.Launch(Yard.Scene, prepare: HasSavedThings);
        run.WaitForSiren();
        run.Grab("food");
        // Facing the hole he has it 2.7 m ahead and the rope 1.9 m behind. Both are too far, so
        // his heading alone decides: -140 is 40 degrees off the rope, and 30 is 30 degrees off the
        // hole.
        var place = new Vector3(0, 0, -2.7f);
        run.Put(place, place + Vector3.Transform(Vector3.UnitZ, Angles.ToRotation(new(0, heading, 0))));
        run.Wait(2);
        run.Interact();
        run.Wait(0.1);
        Assert.Equal(answer, Assert.Single(Remarks()));
    }

    [Fact]
    public void A_press_on_the_run_takes_what_has_the_outline_or_has_just_come_into_reach()
    {
        using var run = new HouseRun([Yard.With(more: $"{Yard.Place("rope", 20, 0)}, {Yard.Place("sock", 20.8f, 0)},")]);
        run.Launch(Yard.Scene, prepare: HasSavedThings);
        run.WaitForSiren();
        // Halfway between rope and sock is x = 20.4. A step from 20.39 to 20.41 makes the sock the
        // nearer one, yet the rope, which had the outline, is to be taken. At 23 nothing was in
        // reach, so there the press takes the sock he has only just come to.
        foreach (var (from, to, taken) in new[] { (20.39f, 20.41f, "rope"), (23, 20.8f, "sock") })
        {
            run.Put(new(from, 0, -1), new(from, 0, 0));
            run.Player.Position = new(to, 0, -1);
            run.Interact();
            run.Wait(0.1);
            Assert.Empty(Remarks());
            Assert.Equal(taken, run.Reach.Held[^1].SurvivalName);
            run.Wait(0.5);
        }
    }

    [Fact]
    public void Another_answer_takes_the_place_of_the_last_one_at_once()
    {
        using var run = new HouseRun([Yard.With("lantern")]);
        run.Launch(Yard.Scene, prepare: HasSavedThings);
        run.WaitForSiren();
        var thing = run.Things[0].Position;
        (float Ahead, float Aside, string? Answer)[] cases =
        [
            (1.8f, 0, "One step closer."), (0.7f, 0.9f, "Turn right. Hands only reach ahead."), (0.7f, -0.9f, "Turn left. Hands only reach ahead."),
            (-5, 0, null),
        ];
        // There is no wait for the old slip to go: 0.1 s after each press only the new answer may
        // stand. At 0.7 ahead and 0.9 aside the lantern is 1.14 m away but 52 degrees off, so he
        // is told to turn. The last case, 5 m past it, has no answer and must still clear the
        // slip.
        foreach (var (ahead, aside, answer) in cases)
        {
            var place = thing - new Vector3(aside, 0, ahead);
            run.Put(place, place + Vector3.UnitZ);
            run.Interact();
            run.Wait(0.1);
            Assert.Equal(answer, Remarks().SingleOrDefault());
        }
    }

    [Fact]
    public void A_key_that_is_held_down_on_the_way_asks_for_nothing_until_he_is_there()
    {
        using var run = new HouseRun([Yard.With("lantern")]);
        run.Launch(Yard.Scene, prepare: HasSavedThings);
        run.WaitForSiren();
        var thing = run.Things[0].Position;
        run.Put(thing - Vector3.UnitZ * 4, thing);
        run.Game.Hands.Hold(Key.W);
        run.Wait(0.1);
        var heard = run.Game.Listen();
        run.Game.Hands.Hold("PickUp");
        // Steps one frame at a time, so that even a slip of a single frame is caught. The second
        // condition ends the loop if he gets past the lantern without taking it.
        while (run.Reach.Held.Count == 0 && run.Player.Position.Z < thing.Z)
        {
            run.Game.Tick(run.Frame);
            Assert.Empty(Remarks());
        }
        Assert.Single(run.Reach.Held);
        Assert.DoesNotContain("event:/House/Refusal/Dad", heard.Started);

        // Whoever lets go on the way has pressed for nothing.
        run.Put(new(60, 0, -20), new(60, 0, 0));
        run.Wait(1);
        heard = run.Game.Listen();
        run.Game.Hands.Release("PickUp");
        run.Game.Tick(run.Frame);
        // Pressed again where nothing is near, the key brings no refusal while it is down, since a
        // held key may still come to something. The sound follows only on the release.
        run.Game.Hands.Hold("PickUp");
        run.Wait(0.2);
        Assert.DoesNotContain("event:/Interface/Refuse", heard.Started);
        run.Game.Hands.Release("PickUp");
        run.Wait(0.1);
        Assert.Contains("event:/Interface/Refuse", heard.Started);
    }

    [Fact]
    public void The_first_press_before_empty_shoes_says_what_they_are_unless_a_wall_hides_them()
    {
        // Two equal tables, but the second has a wall at z -0.65 to -0.55, between it and the
        // place at z = -1 where he presses.
        using var run = new HouseRun([Yard.With(more: """
            { "template": "house/pieces/draped_table", "position": [20, 0, 0] }, { "template": "house/pieces/draped_table", "position": [30, 0, 0] },
            { "layer": "Wall", "position": [30, 1.2, -0.6], "components": [{ "type": "BoxCollider", "size": [4, 2.4, 0.1] }] },
            """)]);
        run.Launch(Yard.Scene, prepare: HasSavedThings);
        run.WaitForSiren();
        run.Put(new(20, 0, -1), new(20, 0, 0));
        run.Wait(2);
        run.Interact();
        run.Wait(0.1);
        Assert.Equal("Only shoes. Nobody is in them.", Assert.Single(Remarks()));
        run.Put(new(30, 0, -1), new(30, 0, 0));
        run.Interact();
        run.Wait(0.1);
        Assert.Empty(Remarks());
    }

    [Fact]
    public void Whoever_comes_over_the_open_lid_gets_straight_to_the_hole()
    {
        using var run = new HouseRun([Yard.With("food")]);
        run.Launch(Yard.Scene);
        run.WaitForSiren();
        run.Grab("food");
        run.Put(new(0.1f, 0, 5), new(0.1f, 0, 0));
        run.Game.Hands.Hold(Key.W);
        run.Wait(1.2);
        run.Game.Hands.Release(Key.W);
        // He comes from the lid's side, and 1.2 s of running have to bring him to about 1 m from
        // the hole, where the press below drops the food.
        Assert.InRange(run.Player.Position.Z, 0.8f, 1.1f);
        // He is drawn on the lid, so it has to be flat.
        Assert.InRange(Find.Named("Lid")!.Get<MeshRenderer>()!.Bounds.Max.Y, 0, 0.35f);
        run.Interact();
        run.Wait(0.6);
        Assert.True(run.Hands.AreHandsEmpty());
    }

    [Fact]
    public void Whoever_runs_on_against_the_rim_with_empty_hands_is_told_to_go_round_it()
    {
        using var run = new HouseRun([Yard.With("food")]);
        run.Launch(Yard.Scene, prepare: HasSavedThings);
        run.WaitForSiren();
        run.Put(new(0.3f, 0, -2), new(0.3f, 0, 0));
        run.Game.Hands.Hold(Key.W);
        run.Wait(2);
        Assert.Equal("The hole stays. Go round it.", Assert.Single(Remarks()));
    }

    [Fact]
    public void Whoever_runs_on_against_furniture_is_told_to_go_round_it_unless_he_has_something_to_do_there()
    {
        // Invariant, because JSON needs a point in 0.6 and some cultures would write a comma. The
        // piece ends in a comma, so another has to follow it in the list.
        static string Solid(string layer, float x, float z) => FormattableString.Invariant($$"""
            { "layer": "{{layer}}", "position": [{{x}}, 0.45, {{z}}], "components": [{ "type": "BoxCollider", "size": [3, 0.9, 0.6] }] },
            """);
        // A chest with nothing on it, one with a rope, and a wall alone. Behind all of them his way ends.
        using var run = new HouseRun([Yard.With(more: $$"""
            {{Solid("Furniture", 20, 0)}} {{Solid("Furniture", 30, 0)}} {{Solid("Wall", 20, 0.6f)}} {{Solid("Wall", 30, 0.6f)}} {{Solid("Wall", 40, 0)}}
            { "template": "house/things/rope", "position": [30, 0.9, 0] },
            """)]);
        run.Launch(Yard.Scene, prepare: HasSavedThings);
        run.WaitForSiren();
        run.Wait(0.5);

        // Leaning for 0.8 s is not enough for the slip; by 1.8 s it has come.
        RunAt(20);
        run.Wait(0.8);
        Assert.Empty(Remarks());
        run.Wait(1);
        Assert.Equal("Doors and furniture stay. Go round.", Assert.Single(Remarks()));
        // It does not come again while he leans there.
        run.Wait(5);
        Assert.Empty(Remarks());
        run.Wait(2);
        Assert.Empty(Remarks());

        RunAt(20);
        // W is down for 3.5 s in all, but no direction is kept longer than 0.7 s. The time of
        // leaning has to begin anew with each turn, or a slip would come.
        foreach (int turn in (int[])[0, 60, -60, 0, 60])
        {
            run.Player.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(turn));
            run.Wait(0.7);
            Assert.Empty(Remarks());
        }

        RunAt(40);
        run.Wait(2);
        Assert.Empty(Remarks());

        // The rope on this chest is what he has to do there: leaning brings no slip about going
        // round, and the press takes the rope.
        RunAt(30);
        run.Wait(2);
        Assert.Empty(Remarks());
        run.Interact();
        run.Wait(2.5);
        Assert.False(run.Hands.AreHandsEmpty());
        Assert.Empty(Remarks());

        // Lets go of W before moving him, so that each run is a new one. He starts at z = -0.7,
        // 0.4 m before the front of the box.
        void RunAt(float x)
        {
            run.Game.Hands.Release(Key.W);
            run.Put(new(x, 0, -0.7f), new(x, 0, 0));
            run.Game.Hands.Hold(Key.W);
        }
    }

    [Fact]
    public void Whoever_has_read_twice_in_a_run_that_he_can_go_round_something_knows_it_from_then_on()
    {
        using var run = new HouseRun([Yard.With("food")]);
        List<int> told = [];
        // The same HouseRun is launched twice, and what he has read outlasts the second launch.
        // told holds three tries for each run: 1, 1, 0 and then 0, 0, 0.
        for (int runs = 0; runs < 2; runs++)
        {
            run.Launch(Yard.Scene, prepare: HasSavedThings);
            run.WaitForSiren();
            for (int tries = 0; tries < 3; tries++)
            {
                run.Put(new(0.3f, 0, -2), new(0.3f, 0, 0));
                run.Game.Hands.Hold(Key.W);
                run.Wait(2);
                told.Add(Remarks().Length);
                run.Game.Hands.Release(Key.W);
                // Lets the last slip go, so that the next try does not count it again.
                run.Wait(4);
            }
        }
        Assert.Equal([1, 1, 0, 0, 0, 0], told);
    }

    [Fact]
    public void What_is_told_before_the_siren_goes_once_it_is_read_and_sooner_for_whoever_walks()
    {
        using var run = new HouseRun { Frame = 1 / 16.0 };
        // stays and gone count seconds after the first 1.25. Standing still, he sees both slips at
        // 6 and none at 11; walking, he sees both at 2 and none at 6.
        foreach (var (walks, stays, gone) in new[] { (false, 6, 11), (true, 2, 6) })
        {
            run.LaunchErrand("hide");
            run.Wait(1.25);
            if (walks) run.Game.Hands.Hold(Key.W);
            run.Wait(stays);
            Assert.Equal(2, Remarks().Length);
            run.Wait(gone - stays);
            // The siren has not gone yet, so it cannot be what took the slips away.
            Assert.True(run.Flow.PreGame);
            Assert.Empty(Remarks());
            run.Game.Hands.Release(Key.W);
            // A press asks for them again.
            run.Interact();
            run.Wait(0.5);
            Assert.StartsWith("Walk: W.", Assert.Single(Remarks()));
            run.Wait(11);
            Assert.Empty(Remarks());
        }
    }

    [Fact]
    public void Whoever_runs_on_against_the_rim_is_told_to_drop_and_gets_past_when_he_sets_off_beside_the_hole()
    {
        using var run = new HouseRun([Yard.With("food")]);
        run.Launch(Yard.Scene, prepare: HasSavedThings);
        run.WaitForSiren();
        run.Grab("food");
        run.Put(new(0.55f, 0, -2), new(0.55f, 0, 0));
        run.Game.Hands.Hold(Key.W);
        run.Wait(1);
        Assert.Empty(Remarks());
        run.Wait(1);
        Assert.Equal("Face the hole. Space throws it all in.", Assert.Single(Remarks()));
        Assert.InRange(run.Player.Position.Z, -1, -0.5f);

        // The rim holds a run that meets it, but not one that begins beside it. The key is up for
        // 0.1 s so that the next hold counts as setting off anew.
        run.Game.Hands.Release(Key.W);
        run.Wait(0.1);
        run.Game.Hands.Hold(Key.W);
        run.Wait(1);
        Assert.True(run.Player.Position.Z > 0);
    }

    [Fact]
    public void The_rules_of_the_first_run_are_only_shown_while_they_hold()
    {
        using var run = new HouseRun([Yard.With("food gong")]);
        run.Launch(Yard.Scene);
        run.WaitForSiren();
        while (run.Hands.FreeSlots > 2) run.Hands.AddItem(HouseRun.Item("food"));
        // With 2 hands free he cannot take the gong, which needs 3, so the rule that Space takes
        // what has the outline does not hold and must stay away.
        run.PutAt("gong");
        run.Wait(0.3);
        Assert.Empty(Remarks());

        run.PutAtHatch();
        run.Wait(0.3);
        Assert.Equal("Face the hole. Space throws it all in.", Assert.Single(Remarks()));
        run.Interact();
        run.Wait(0.5);
        Assert.Empty(Remarks());
    }

    [Theory]
    [InlineData(5, "left")]
    [InlineData(-5, "right")]
    public void Who_looks_past_the_hatch_is_told_which_way_to_turn(float x, string side)
    {
        using var run = new HouseRun([Yard.With("food")]);
        run.Launch(Yard.Scene, prepare: HasSavedThings);
        run.WaitForSiren();
        run.Grab("food");
        // The hole lies along +Z from here. Looking towards x = 5 he has it on his left, looking
        // towards x = -5 on his right.
        run.Put(new(0, 0, -2), new(x, 0, -2));
        run.Wait(2);
        run.Interact();
        run.Wait(0.1);
        Assert.Equal($"Turn {side}, to face the hole.", Assert.Single(Remarks()));
    }

    [Fact]
    public void The_first_run_tells_its_rules_when_they_count_and_no_later_one_does()
    {
        using var run = new HouseRun([Yard.With("food food")]);
        // The second launch, on hard, tells all the rules again: a former launch does not make a
        // run a later one, but the record set by HasSavedThings does.
        foreach (string difficulty in (string[])["normal", "hard"])
        {
            run.Launch(Yard.Scene, difficulty: difficulty);
            run.Wait(1.5);
            Assert.Equal("Walk: W. Turn: the mouse.\nGrab, once the siren goes: Space.\nKeys that turn are in the pause, under Settings.",
                Assert.Single(Remarks()));
            run.WaitForSiren();
            run.Wait(0.5);
            Assert.Empty(Remarks());
            run.PutAt("food");
            run.Wait(0.3);
            Assert.Equal("Space takes what has the white outline.", Assert.Single(Remarks()));
            run.Interact();
            run.Wait(5);
            Assert.Empty(Remarks());
            run.PutAtHatch();
            run.Wait(0.3);
            Assert.Equal("Face the hole. Space throws it all in.", Assert.Single(Remarks()));
            // Waits for the watch itself and not for a fixed time, since this rule belongs to the
            // last 10 s.
            run.Until(() => run.Flow.TheWatch.TimeLeft <= 10, atMost: 80);
            run.Wait(0.3);
            Assert.Equal("Be in the ring at zero.\nWhat you hold then counts, too.", Assert.Single(Remarks()));
        }
        // With the record set, normal keeps one slip before the siren and hard has none; the rule
        // about the outline is gone from both.
        foreach (var (difficulty, slips) in new[] { ("normal", new[] { "Just look round. Grab when the siren goes." }), ("hard", []) })
        {
            run.Launch(Yard.Scene, difficulty: difficulty, prepare: HasSavedThings);
            run.Wait(1.5);
            Assert.Equal(slips, Remarks());
            run.WaitForSiren();
            run.PutAt("food");
            run.Wait(0.3);
            Assert.Empty(Remarks());
        }
    }

    /// <summary>
    /// Fits the prepare argument of Launch. It sets the record of saved things to 1, by which the
    /// run counts as a later one and leaves out the rules of the first.
    /// </summary>
    static void HasSavedThings(GameSessionData session) => Assets.Get<GlobalIntVariable>("records/rec_things_saved").Value = 1;

    /// <summary>
    /// Collects the text of each label below the text controllers, anew at each call. With no slip
    /// on show the array is empty, so the tests can tell none, one and several apart.
    /// </summary>
    static string[] Remarks() =>
        [.. Find.All<ScavengeTextController>().SelectMany(one => one.Object.GetAllBelow<Label>()).Select(one => one.Text)];
}
