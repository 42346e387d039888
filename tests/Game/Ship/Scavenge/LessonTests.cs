/*
 * Plays the lesson that comes before the hunt and checks its hints, its tasks and what happens
 * after a missed lifeboat. A launch with lesson set goes through the tutorial state, where the
 * driver works off its Tasks, and then into the hunt; a failed hunt leads back to the tutorial
 * with FailFlowTasks. The static properties read the current ship on each use, so they need a
 * launched lesson. HintSays paces the tests by waiting for words in the hint.
 */
using MurrelKovrel.Tests.Menus;
using Ostrel.MurrelKovrel.Menu;
using Ostrel.Tolvane.Scavenge;
using static MurrelKovrel.Tests.Ship.ShipRun;

namespace MurrelKovrel.Tests.Ship;

public class LessonTests
{
    static ScavengeTutorialDriver Lesson => ShipRun.Ship.GetTutorialDriver()!;
    static string Hint => Lesson.HintAnnouncer.Object.GetBelow<Label>()!.Text;
    static float Soups => ((ConsumableRemedium)Kind("soup").survivalItemRef).RuntimeData.Amount;

    /// <summary>
    /// Single throws unless exactly one of the lesson's points holds the item.
    /// </summary>
    static PriorityItemSpawnPoint PointFor(string name) => Lesson.SpawnPoints.Single(point => point.SpawnItem == Kind(name));

    /// <summary>
    /// The words are matched with their case, and must come within 7 s. The length limit catches
    /// hints that have grown too long as well as an empty one.
    /// </summary>
    static void HintSays(ShipRun run, string words)
    {
        run.Until(() => Hint.Contains(words, StringComparison.Ordinal), atMost: 7);
        Assert.InRange(Hint.Length, 1, 90);
    }

    [Fact]
    public void A_sign_is_not_seen_while_a_hint_lies_over_it()
    {
        using var run = new ShipRun([HuntOf(2)]);
        run.Launch(lesson: true);
        run.WaitFor(ScavengeState.Tutorial);
        HintSays(run, "corridor");
        var sign = Find.All<FadingSign>().Single(one => one.Object.ObjectName == "Sign").Object.Get<SpriteRenderer>()!;
        run.Until(() => sign.Alpha == 0, atMost: 2);
        // Just the pictures are switched off while the announcer stays as it is, so the sign must
        // go by what is really shown.
        Lesson.HintAnnouncer.Object.GetAllBelow<Image>().ForEach(picture => picture.SwitchedOn = false);
        run.Until(() => sign.Alpha == 1, atMost: 1);
    }

    [Fact]
    public void A_grab_that_comes_too_early_is_answered_in_words()
    {
        using var run = new ShipRun([HuntOf(2)]);
        run.Launch(lesson: true);
        run.WaitFor(ScavengeState.Tutorial);
        HintSays(run, "corridor");
        var slip = Lesson.HintAnnouncer.Object.Child("Not yet/Slip")!;
        // First a grab with nothing in reach, which must bring no slip; the toolbox below is in
        // reach but not yet to be had.
        run.Put(Vector3.Zero);
        run.Interact();
        run.Wait(0.5);
        Assert.False(slip.Active);
        run.Put(PointFor("toolbox").Position - Vector3.UnitZ * 0.7f);
        run.Interact();
        run.Wait(0.5);
        Assert.True(slip.Active);
        run.Wait(2.5);
        Assert.False(slip.Active);
    }

    [Theory]
    [InlineData(Device.Keyboard)]
    [InlineData(Device.Mouse)]
    [InlineData(Device.Pad)]
    public void The_lesson_is_played_to_the_lifeboat_with_one_device(Device device)
    {
        using var run = new ShipRun([HuntOf(2)]);
        var walker = new Walker(run, device);
        run.Launch(lesson: true);
        List<string> told = [];
        // The listeners are added before the tutorial state is reached, so the start of the first
        // task is recorded too.
        foreach (var task in Lesson.Tasks) task.EventHub.Add((sender, args) => told.Add($"{args.Event} {Lesson.Tasks.IndexOf(sender)}"));
        run.WaitFor(ScavengeState.Tutorial);
        Assert.DoesNotContain(Find.All<SpaceDoors>(), door => door.doorOperational == DoorOperationalState.Damaged);
        HintSays(run, "corridor");
        walker.Walk(Vector3.Zero, () => Captain.Position.Z < 4);
        HintSays(run, "bunks");
        // The next task starts before the finished one reports its end.
        Assert.Equal(["Started 0", "Started 1", "Finished 0"], told);
        Assert.False(PointFor("toolbox").IsItemAvailable);
        walker.Walk(PointFor("soup").Position, () => Captain.Target == PointFor("soup"));

        // The press that ends the pause grabs nothing, although on a pad it is the same button.
        walker.Pause();
        Assert.True(PauseMenuControl.IsGamePaused);
        walker.Confirm(MenuVisit.Thing("Carry on"));
        // Soups still at 0 shows that the confirming press did not reach the tin he stands at.
        Assert.Equal((false, 0), (PauseMenuControl.IsGamePaused, Soups));

        walker.Interact();
        HintSays(run, "mat");
        walker.WalkToMat();
        walker.Interact();
        HintSays(run, "Anton");
        walker.Fetch(PointFor("son"));
        walker.Fetch(PointFor("toolbox"));
        HintSays(run, "two hands");
        walker.WalkToMat();
        walker.Interact();
        HintSays(run, "kettle");
        // Until then there is nothing of it that can be taken.
        Assert.StartsWith("When the timer starts", Hint, StringComparison.Ordinal);
        // The doors were whole at the start of the lesson and break with this hint, before the
        // hunt begins.
        HintSays(run, "doors are broken");
        Assert.Contains(Find.All<SpaceDoors>(), door => door.doorOperational == DoorOperationalState.Damaged);
        HintSays(run, "timer");
        run.WaitFor(ScavengeState.Hunt);
        Assert.True(Hint == "" && Lesson.HintAnnouncer.Object.GetAllBelow<Image>().TrueForAll(picture => !picture.SwitchedOn));

        // He is still on the mat from his last throw, so the short hunt ends with him saved.
        run.WaitForScene("ShipSurvival");
        Assert.True(Assets.Get<GlobalBoolVariable>("ship/flags/ship_tutorial_done").Value);
        Assert.Equal(["ship_dad", "ship_son"], Crew.Select(member => member.Guid));
        // The evacuation in the lesson does not count in the player's records.
        Assert.Equal(0, Assets.Get<GlobalStats>("ship/records/ship_stats").GetData(CounterNames.TotalTryEvacuations));
    }

    [Fact]
    public void A_missed_lifeboat_puts_back_what_the_hunt_has_taken_and_is_tried_again_in_the_same_ship()
    {
        using var run = new ShipRun([HuntOf(8)]);
        run.Launch(lesson: true);
        var ship = ShipRun.Ship;
        // The task is moved to the front of the fail flow and wants two waters, while the normal
        // list is emptied so that the first hunt begins without a lesson. This has to be done
        // before the state is waited for.
        var both = Lesson.Tasks.OfType<PickUpTaskMultiple>().Single();
        both.Items = [Kind("water"), Kind("water")];
        Lesson.FailFlowTasks.Insert(0, both);
        Lesson.Tasks = [];
        run.WaitFor(ScavengeState.Hunt);
        var machine = Find.First<DropSoup>()!;
        int tins = PointsOf("soup").Count();

        // The second round shows that putting things back also works on a ship that has been put
        // back before.
        for (int attempt = 0; attempt < 2; attempt++)
        {
            run.Deliver("daughter", "oddments");
            run.Put(machine.Position - Vector3.UnitZ * 0.6f);
            // The machine drops nothing while its own tin lies there, so that one is taken first
            // if he can reach it.
            if (Captain.Target != null && Captain.Target.SpawnType == ESpawnPointType.Container_soup) run.Interact();
            run.Game.Hands.Hold(Key.W);
            run.Wait(0.75);
            RawInput.ReleaseAll();
            Assert.Equal(1, machine.DropCount);
            var dropped = Find.First<RuntimeItemSpawnPoint>()!;
            Assert.Equal(90, dropped.Item!.Object.WorldAngles.Z, 1);
            run.Put(dropped.Position);
            // The tin is put into his range by hand, so the grab does not depend on his noticing
            // it by himself.
            Captain.AddSpawnPointInRange(dropped);
            run.Interact();
            Assert.Equal((true, 2), (Soups > 0, Crew.Count));

            // The same task is done a second time, and wants both of its things again.
            run.WaitFor(ScavengeState.Tutorial);
            Assert.False(Manager.clock.Object.Active);
            Assert.DoesNotContain(Find.All<SpaceDoors>(), door => door.doorOperational == DoorOperationalState.Damaged);
            Assert.Equal("ship", Camera.Main!.Object.Get<PostEffects>()!.Profile!.ObjectName);
            run.Grab("water");
            // One water does not finish the task, even in the second round, when it has been
            // completed before.
            Assert.Same(both, Lesson.CurrentTask);
            run.Grab("water");
            HintSays(run, "pretend");

            run.WaitFor(ScavengeState.Hunt);
            Assert.Same(ship, ShipRun.Ship);
            // In order: no soup kept, as many tins lying about as at first, the machine's count
            // back at zero, the captain alone in the crew and four hands free.
            Assert.Equal((0, tins, 0, 1, 4),
                (Soups, PointsOf("soup").Count(), machine.DropCount, Crew.Count, ShipRun.Hands.AvailableHands));
            Assert.All(Lifeboat.Store.RuntimeResources, held => Assert.Equal(0, held.Amount));
            // The daughter, who was delivered, is back at her point and at full size, compared to
            // one decimal place.
            Assert.Equal(1, PointsOf("daughter").Single().Item!.Object.Scale.X, 1);
        }
    }
}
