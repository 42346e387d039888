/*
 * Plays scavenging runs from start to end and keeps the pictures in which a sign, a form or a
 * person has to be seen. ShipPictures.Launch opens the ship at its intro, the ShipRun then waits
 * for a state, delivers people and things or places the captain, and ShipPictures.Keep takes the
 * picture and checks its subject. The first test flies three hunts in a row through the replay
 * button, so its steps depend on their order. The others open a ship of their own.
 */
using System.Numerics;
using MurrelKovrel.Tests.Ship;
using Ostrel.Tolvane.Scavenge;
using Walker = MurrelKovrel.Tests.Ship.Walker;

namespace MurrelKovrel.Window.Tests;

public class ShipRunTour(Display display)
{
    [Fact]
    public void A_lost_run_ends_on_the_form_and_a_won_one_with_the_jump()
    {
        using var tour = new Tour(display);
        using var run = ShipPictures.Launch("StartRun", "dad", ShipRun.HuntOf(30));
        var game = run.Game;
        run.Wait(0.5);
        Keep("ship-intro", Find.Named("Rocket")!);
        run.Wait(2);
        Keep("ship-whole", Find.Named("Earth")!);

        run.WaitFor(ScavengeState.Hunt);
        run.Deliver("soup", "son", "soup");
        run.Deliver("mom", "weatherman");
        run.Deliver("chair", "radio");
        run.Deliver("globe", "umbrella", "sock", "medkit");
        // Grabbed but not delivered: with these in her or his hands the captain cannot take the
        // kettle, and its cross is to be seen.
        run.Grab("water", "toolbox", "oddments");
        ShipRun.Ship.CloseDors();
        ShipRun.Ship.CloseDors();
        var kettle = run.PutAt("kettle");
        run.Put(kettle.Position + Vector3.UnitX * 0.9f);
        run.Wait(0.75);
        Keep("ship-hunt",
            ShipRun.Captain.Target!.Item!.Object.GetAllBelow<SpriteRenderer>().Single(one => one.Object.ObjectName == "Cross").Object);
        // The captain is still beside the kettle when the time runs out, so this run is lost.
        run.WaitFor(ScavengeState.Outro);
        run.Wait(2);
        Keep("ship-lost", Find.Named("Meteor")!);
        // The first form lists what was delivered. The replay then passes without a single
        // delivery, so the second form is empty.
        KeepFormAndFlyAgain("ship-form-full");
        KeepFormAndFlyAgain("ship-form-empty");

        // The third hunt: standing on the mat from the start is what makes it end with the jump.
        run.Put(ShipRun.Mat);
        run.Until(() => ShipRun.Manager.CurrentTime == 5);
        run.Wait(0.25);
        Keep("ship-leave", Find.First<LeaveSign>()!.Object);
        run.WaitFor(ScavengeState.Outro);
        run.Wait(0.5);
        Keep("ship-jump", ShipRun.Captain.Object);
        run.Wait(3);
        Keep("ship-won", Find.Named("Lifeboat")!);

        void Keep(string name, SceneObject subject) => ShipPictures.Keep(tour, game, name, subject);

        // Waits for the form, keeps its picture and starts the next hunt. It returns only when
        // that hunt has begun, so the caller can act at once.
        void KeepFormAndFlyAgain(string name)
        {
            run.WaitFor(ScavengeState.Summary);
            run.Wait(1.5);
            Keep(name, Find.Named("Stamp")!);
            game.Hands.Click(ShipRun.Form.ReplayButton.Object);
            run.WaitFor(ScavengeState.Hunt);
        }
    }

    [Fact]
    public void From_the_other_end_of_the_corridor_one_sees_whether_a_broken_door_is_open()
    {
        using var tour = new Tour(display);
        using var run = ShipPictures.Launch("StartRun", "dad");
        run.WaitFor(ScavengeState.Exploration);
        // Those on the left break at once, so that they keep the same time.
        var doors = Find.All<SpaceDoors>().FindAll(door => MathF.Abs(door.Position.X) < 2 && door.Position.Z > -7);
        // Left of the middle the doors are broken and on the right they work, so one picture shows
        // both kinds.
        foreach (var door in doors) door.SetDoorState(door.Position.X < 0 ? DoorOperationalState.Damaged : DoorOperationalState.Working);
        run.Put(new(0, 0, -2.5f));
        run.Wait(0.5);
        var broken = doors.Find(door => door.Position.X < 0)!;
        foreach (bool open in (bool[])[true, false])
        {
            // The broken door opens and shuts by itself, so the test waits for the state it wants.
            // The further 0.75 lets the movement finish, but has to be shorter than the time the
            // door stays that way.
            run.Until(() => broken.IsOpen == open);
            run.Wait(0.75);
            ShipPictures.Keep(tour, run.Game, open ? "ship-door-open" : "ship-door-shut", broken.Object.Child("Sign")!);
        }
    }

    [Fact]
    public void Before_somebody_for_whom_there_is_no_seat_stands_the_sign_of_a_full_boat()
    {
        using var tour = new Tour(display);
        using var run = ShipPictures.Launch("StartRun", "dad");
        run.WaitFor(ScavengeState.Hunt);
        run.Deliver("son", "mom");
        run.Deliver("daughter");
        // The captain and the three delivered make four, so the weatherman is the fifth, for whom
        // no seat is left.
        var fifth = run.PutAt("weatherman");
        run.Wait(0.75);
        ShipPictures.Keep(tour, run.Game, "ship-full-boat",
            fifth.Item!.Object.GetAllBelow<SpriteRenderer>().Single(one => one.Object.ObjectName == "Full boat").Object);
    }

    [Fact]
    public void Gloves_portraits_and_timer_let_whoever_is_to_be_fetched_be_seen()
    {
        using var tour = new Tour(display);
        using var run = ShipPictures.Launch("StartRun", "dad");
        run.WaitFor(ScavengeState.Hunt);
        run.Grab("soup");
        var son = ShipRun.PointsOf("son").First().Item!;
        // A point one unit above the son's position, in picture coordinates. It is worked out anew
        // at each call, because the camera moves with the captain.
        Vector2 Face() => Camera.Main!.ToPicture(son.Object.Position + Vector3.UnitY).AsVector2();
        // The portraits are on the left, so the captain has to stand on Anton's right. The timer is there, too, and further up.
        foreach (var (cover, aside, before) in new[] { ("Glove", -2, 2), ("Porthole", 3, 2), ("Face", 3, -5) })
        {
            var places = from x in Enumerable.Range(aside, 5) from z in Enumerable.Range(before, 4) select new Vector3(x, 0, z);
            // Any stops at the first place that fits and so leaves the captain standing there,
            // which the picture below relies on. Collecting the results first would end at the
            // last place.
            bool found = places.Any(place =>
            {
                run.Put(son.Object.Position + place);
                run.Wait(1);
                return Find.All<PaleOverThings>().Exists(one => one.Object.ObjectName == cover && one.Object.Get<Box>()!.Pixels.Contains(Face()));
            });
            Assert.True(found, $"Anton was never behind a {cover}.");
            ShipPictures.Keep(tour, run.Game, $"ship-behind-{(cover == "Face" ? "timer" : cover.ToLowerInvariant())}", son.Object);
        }
    }

    [Fact]
    public void The_lesson_shows_its_hints_on_a_strip()
    {
        using var tour = new Tour(display);
        using var run = ShipPictures.Launch("StartLesson", "dad");
        run.WaitFor(ScavengeState.Tutorial);
        run.Wait(1.5);
        ShipPictures.Keep(tour, run.Game, "ship-lesson", Find.Named("Strip")!);
        // Two looks at one moment are alike, or anything would pass as seen.
        Assert.Throws<Xunit.Sdk.FalseException>(() => tour.Shows(run.Game, new("Thin air"), tour.Look(run.Game, again: true)));

        var soup = Find.All<PriorityItemSpawnPoint>().Single(point => point.SpawnItem == ShipRun.Kind("soup"));
        run.Put(soup.Position - Vector3.UnitZ * 0.7f);
        // Taken too early on purpose: the lesson has not yet come to the soup and answers with the
        // "Not yet" slip.
        run.Interact();
        run.Wait(0.5);
        ShipPictures.Keep(tour, run.Game, "ship-lesson-not-yet", Find.Named("Not yet")!.Child("Slip")!);
        run.Put(Vector3.Zero);
        // Goes there on foot with the keyboard, and stops as soon as the soup is the captain's
        // target, so that its outline is shown.
        new Walker(run, Device.Keyboard).Walk(soup.Position, () => ShipRun.Captain.Target == soup);
        run.Wait(0.5);
        ShipPictures.Keep(tour, run.Game, "ship-lesson-soup", soup.Item!.outline!.Object);
        var lesson = ShipRun.Ship.GetTutorialDriver()!;
        // Tasks in between are declared done without being played. The loop only goes forward, so
        // the names have to stand in the order of the lesson.
        foreach (string task in (string[])["Needs", "Doors"])
        {
            while (lesson.CurrentTask!.Object.ObjectName != task) lesson.CurrentTask.InvokeSuccess();
            run.Wait(1);
            ShipPictures.Keep(tour, run.Game, $"ship-lesson-{task.ToLowerInvariant()}", Find.Named("Strip")!);
        }
    }
}
