/*
 * Plays runs through the house and keeps a picture at each moment that matters. Each test launches
 * a scene on a HouseRun, sets the runner down with the Put methods instead of walking him there,
 * lets him act, and waits until the result is on screen. The order of these calls is the story of
 * the run: hands, clock and texts carry over from one step to the next, so a step that is moved or
 * left out changes the later pictures.
 */
using MurrelKovrel.Tests.Scavenge;
using Ostrel.MurrelKovrel.Scavenge;

namespace MurrelKovrel.Window.Tests;

public class HouseRunTour(Display display)
{
    /// <summary>
    /// Leads one run through six situations and checks the slip in each. The local Keep expects
    /// just one slip to be showing, so the waits before it have to reach a moment when that is so.
    /// </summary>
    [Fact]
    public void Each_slip_hangs_where_it_covers_neither_runner_nor_hatch()
    {
        using var tour = new Tour(display);
        using var run = new HouseRun { Frame = 1 / 16.0 };
        run.Launch("scavenge_house_1");
        run.Wait(2);
        Keep("house-slip-keys");
        run.WaitForSiren();
        run.Grab("food");
        Keep("house-slip-outline");
        run.Wait(6);
        run.PutAtHatch();
        run.Wait(0.5);
        Keep("house-slip-ring");
        run.Wait(6);
        // Turns the runner about on the spot: his place stays, and he looks at a point behind him.
        run.Put(run.Player.Position, run.Player.Position - run.Player.Forward);
        run.Interact();
        run.Wait(0.5);
        Keep("house-slip-face-hole");
        run.Put(run.Hatch.ToWorld(new(0, 0, -2.6f)), run.Hatch.Position);
        run.Wait(2);
        run.Interact();
        run.Wait(0.5);
        Keep("house-slip-into-ring");
        run.Until(() => run.Flow.TheWatch.TimeLeft <= 9, atMost: 80, frame: 0.125);
        Keep("house-slip-last");

        void Keep(string name)
        {
            tour.Keep(run.Game, name);
            // Only the alpha goes to 0, so the slip stays active and its rectangle can still be
            // read further down, while the pixels under it become visible.
            var slip = Assert.Single(Find.All<SlipPlace>().ConvertAll(place => place.Object.Child("Slip")), one => one != null && one.Active)!;
            slip.GetAllBelow<Graphic>().ForEach(graphic => graphic.Alpha = 0);
            // A shadow may fall under the slip.
            Quality.Set(0);
            var with = tour.Look(run.Game);
            SceneObject[] things = [run.Player, run.Hatch.Child("Collar")!];
            // Keeps only renderers that are on, so that switching them back on doesn't reveal any
            // that were hidden before.
            var renderers = things.SelectMany(thing => thing.GetAllBelow<Renderer>()).Where(renderer => renderer.SwitchedOn).ToList();
            renderers.ForEach(renderer => renderer.SwitchedOn = false);
            var without = tour.Look(run.Game, again: true);
            renderers.ForEach(renderer => renderer.SwitchedOn = true);
            Quality.Set(2);
            slip.GetAllBelow<Graphic>().ForEach(graphic => graphic.Alpha = 1);
            // Whatever differs between the two pictures is runner or hatch. A changed pixel inside
            // this rectangle is one that the slip would have hidden.
            var place = slip.Get<TakesRoom>()!.Pixels;
            int changed = 0, covered = 0;
            for (int x = 0; x < with.Width; x++)
                for (int y = 0; y < with.Height; y++)
                    if (with.GetPixel(x, y) != without.GetPixel(x, y))
                    {
                        changed++;
                        // The rectangle counts from the bottom and the bitmap from the top, so in
                        // a picture 1080 high row 0 becomes 1079.
                        if (place.Contains(new(x, with.Height - 1 - y))) covered++;
                    }
            // Without this check, a runner and hatch out of view would pass, as nothing could then
            // be covered.
            Assert.True(changed > 500, $"Neither runner nor hatch can be seen in \"{name}\".");
            Assert.True(covered == 0, $"In \"{name}\" the slip covers {covered} pixels of runner and hatch.");
        }
    }

    /// <summary>
    /// One run from the opening to the shelter. Soup, son and water fill the hands, so the gong
    /// finds no room; what was dropped at the hatch is counted once the shelter is reached.
    /// </summary>
    [Fact]
    public void Osbert_grabs_drops_and_jumps_and_the_soup_is_in_the_shelter()
    {
        using var tour = new Tour(display);
        using var run = new HouseRun { Frame = 1 / 16.0 };
        var game = run.Game;
        run.Launch("scavenge_house_1", prepare: session => session.SetScavengeData(0, 30));
        tour.Keep(game, "house-opening");
        tour.Shows(game, run.Player);
        tour.Shows(game, run.Flow.TheWatch.ClockController.Object);

        run.WaitForSiren();
        run.Wait(1);
        var soup = run.PutAt("food");
        // Aims 0.8 beside the soup, so it is a target without being straight ahead behind the
        // runner.
        run.Put(run.Player.Position, soup.Position + run.Player.Right * 0.8f);
        run.Wait(0.5);
        tour.Keep(game, "house-target");
        tour.Shows(game, soup.Object);
        run.Interact();
        run.Wait(0.3);
        tour.Keep(game, "house-grab");
        run.Wait(0.3);

        run.Grab("son", "water");
        run.PutAt("gong");
        run.Wait(0.4);
        tour.Keep(game, "house-hands-full");
        tour.Shows(game, run.Hands.Object);
        run.Wait(2);
        run.Interact();
        run.Wait(0.5);
        tour.Keep(game, "house-no-room");
        tour.Shows(game, run.Flow.NoRoomText.Object);

        run.Wait(1.5);
        run.PutAtHatch();
        run.Interact();
        run.Wait(0.8);
        tour.Keep(game, "house-drop");

        run.Put(run.Hatch.ToWorld(new(-3, 0, -4)), run.Hatch.Position);
        // Steps of 1/16 and 1/4 are exact in binary, so a clock counted down by them can hit 6
        // exactly. Steps such as 0.1 could pass it by and never meet the equality.
        run.Until(() => run.Flow.TheWatch.TimeLeft == 6, frame: 0.25);
        run.Wait(0.1);
        tour.Keep(game, "house-last-seconds");
        tour.Shows(game, Find.Named(HouseTags.Guider)!);

        // He has to be at the hatch before time runs out, or there would be no jump to show. The
        // pictures then follow 0.75, 2.25, 4 and 5.5 s after the end.
        run.PutAtHatch();
        run.WaitForEnd();
        run.Wait(0.75);
        tour.Keep(game, "house-jump");
        tour.Shows(game, run.Player);
        run.Wait(1.5);
        tour.Keep(game, "house-hatch-closes");
        run.Wait(1.75);
        tour.Keep(game, "house-blast");
        run.Wait(1.5);
        tour.Keep(game, "house-doormat");

        run.WaitForShelter();
        run.Days.Expect("item_food 1, item_water 1");
    }

    /// <summary>
    /// Runs into the dining chair nearest to the middle of its room and waits for any chair to tip
    /// over.
    /// </summary>
    [Fact]
    public void A_chair_that_is_run_into_goes_over()
    {
        using var tour = new Tour(display);
        using var run = new HouseRun();
        run.Launch("scavenge_house_1", difficulty: "hard");
        run.WaitForSiren();
        var chairs = Find.AllNamed("Chair");
        var room = Find.Named("Dining")!;
        var chair = chairs.MinBy(one => Vector3.Distance(one.Position, room.Position))!;
        // From its side: from behind it would only be pushed under the table.
        var outward = Vector3.Normalize((chair.Position - room.Position) with { Y = 0 });
        // The aim lies a little outside the chair, and the start 1.5 to the side of the aim. The
        // cross product gives that side: for outward = (1, 0, 0) it is (0, 0, 1), so he runs past
        // the table and not towards it.
        var aim = chair.Position + outward * 0.2f;
        run.Put(aim + Vector3.Cross(outward, Vector3.UnitY) * 1.5f, aim);
        run.Game.Hands.Hold(Key.W);
        // An upright chair has Up.Y = 1, and below 0.7 it leans by more than about 45 degrees. The
        // check for null allows for chairs that are gone by then.
        run.Until(() => chairs.Exists(one => one != null && one.Up.Y < 0.7f), atMost: 2);
        tour.Keep(run.Game, "house-chair-flies");
    }

    /// <summary>
    /// The runner stands off the middle of the room and faces it, which leaves the wall at his back
    /// between him and the camera.
    /// </summary>
    [Fact]
    public void The_wall_behind_the_runner_is_down()
    {
        using var tour = new Tour(display);
        using var run = new HouseRun();
        run.Launch("scavenge_house_1", ECharacter.MOM, "hard");
        run.WaitForSiren();
        var room = Find.Named("Dining")!;
        run.Put(room.ToWorld(new(0, 0, -2.1f)), room.Position);
        run.Wait(1);
        tour.Keep(run.Game, "house-wall-sunk");
        // Two halves of one check: some wall has sunk completely, and no wall still hides the
        // point half a metre above the runner's feet. The second alone would also hold if no wall
        // had been in the way.
        Assert.Contains(Find.All<Cutaway>(), wall => wall.Sunk == 1);
        Assert.DoesNotContain(Find.All<Cutaway>(), wall => wall.Hides(Camera.Main!.Position, run.Player.Position + Vector3.UnitY / 2));
    }

    /// <summary>
    /// She is never brought to the hatch, so the time runs out with her in the house. The picture
    /// is taken 1.25 s after that, while she ducks.
    /// </summary>
    [Fact]
    public void Livia_ducks_on_the_floor_that_she_stood_on()
    {
        using var tour = new Tour(display);
        using var run = new HouseRun();
        run.Launch("scavenge_house_2", ECharacter.MOM, prepare: session => session.SetScavengeData(0, 2));
        run.WaitForEnd();
        run.Wait(1.25);
        tour.Keep(run.Game, "house-duck");
        tour.Shows(run.Game, run.Player);
    }

    /// <summary>
    /// Takes two pictures from one run. The labels are hidden before the goal and the speech are
    /// shown, and both of these are called up directly, without playing a drill.
    /// </summary>
    [Fact]
    public void A_challenge_has_its_labels_and_the_drill_its_goal_and_speech()
    {
        using var tour = new Tour(display);
        using var run = new HouseRun([Yard.Errand("food", "food", "water", "son", "gong", "radio", "rope", "kettle", "globe")]);
        run.Launch("scavenge_house_1", prepare: Yard.PlayErrand);
        run.WaitForSiren();
        run.Wait(0.5);
        tour.Keep(run.Game, "house-labels");
        tour.Shows(run.Game, run.Flow.ChallengeItemsController.Object);

        run.Flow.ChallengeItemsController.HideChallengeUI();
        run.Flow.ShowGoal(true, "Take the soup to the hatch.");
        run.Flow.EnableSergeantText(true, false, "This is a drill. In the event of the real thing, it will be the same, only later.");
        run.Wait(0.5);
        tour.Keep(run.Game, "house-speech");
        tour.Shows(run.Game, Find.First<SergeantSpeechController>()!.Object);
    }
}
