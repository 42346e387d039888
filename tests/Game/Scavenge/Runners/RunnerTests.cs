/*
 * Plays the scavenge houses with scripted runners and checks both the runners and the Referee that
 * watches them. The first test judges whole runs by their faults and by the band in HouseVerdict,
 * the second steps a GoodRunner frame by frame, and the third brings about one fault after another
 * and expects the referee to name each.
 */
using MurrelKovrel.Tests.Scavenge;
using Ostrel.MurrelKovrel.Scavenge;

namespace MurrelKovrel.Tests.Runners;

public class RunnerTests
{
    [Fact]
    public void The_good_runner_keeps_its_band_at_fifteen_frames_a_second_in_every_plan_and_control_mode()
    {
        using var races = new Races { FrameLength = 1 / 15f };
        PlayedHouse[] runs = [.. Enumerable.Range(1, Steering.Modes.Length).Select(seed => races.Play("good", seed))];

        Assert.Empty(runs.SelectMany(run => run.Faults));
        Assert.All(runs, run => Assert.True(run.Reached, run.Cite()));
        // Only the mean over the seeds has to lie in the band, so a single run may fall outside
        // it.
        Assert.InRange(runs.Average(run => run.Slots), HouseVerdict.Runners["good"].Fewest, HouseVerdict.Runners["good"].Most);
    }

    [Fact]
    public void A_runner_with_a_list_fetches_that_and_nothing_else()
    {
        using var run = new HouseRun();
        run.Launch("scavenge_house_3");
        string[] list = ["food", "food", "gong", "daughter"];
        var runner = new GoodRunner(new(run.Game.Hands, EPlayerInput.KEYBOARD_MOUSE), seed: 1) { List = [.. list.Select(HouseRun.Item)] };
        run.Until(() =>
        {
            runner.NoteHands();
            runner.Play((float)run.Frame);
            return runner.IsDone;
        }, atMost: 60);

        // Haul.Kinds holds a kind with its amount, so two of food are spread out into two names.
        // Both sides are sorted: the order of fetching does not matter, but one piece too many or
        // too few fails.
        Assert.Equal(list.Order(), Haul.Kinds.SelectMany(item => Enumerable.Repeat(item.ObjectName, item.Amount)).Order());
    }

    [Fact]
    public void The_referee_tells_of_lost_pieces_a_hidden_head_a_misplaced_arrow_and_a_runner_who_gets_nowhere()
    {
        using var run = new HouseRun();
        run.Launch("scavenge_house_1");
        var runner = new GoodRunner(new(run.Game.Hands, EPlayerInput.KEYBOARD_MOUSE), seed: 1);
        var faults = new List<string>();
        var referee = new Referee(runner, faults.Add);
        // Watches frame by frame until the first fault and requires it to be the only one. The
        // list is then emptied for the next case. Nothing puts a displaced piece back, so a
        // referee that told of it again would fail a later call.
        void Expect(string words)
        {
            run.Until(() =>
            {
                referee.Watch();
                return faults.Count > 0;
            }, atMost: 10);
            Assert.Contains(words, Assert.Single(faults), StringComparison.Ordinal);
            faults.Clear();
        }

        // The player has a Body too and must not be among the pieces that are moved.
        var pieces = Find.All<Body>().FindAll(body => body.Object != run.Player);
        pieces[0].Position -= 3 * Vector3.UnitY;
        Expect("is below the floor");
        pieces[1].Position += 100 * Vector3.UnitX;
        Expect("is off the plot");

        runner.Steering.Steer(0, forward: true, seconds: 1);
        Expect("has pushed for 2 s");
        // The keys must be up before the next cases, or the pushing would go on into them.
        runner.Steering.LetGo();

        run.WaitForSiren();
        run.Wait(1);
        run.Put(run.Hatch.ToWorld(new(0, 0, -7)), run.Hatch.Position);
        var arrow = GlobalTools.GetShelter()!.Arrow!;
        foreach (var (place, words) in new[] { (new Vector2(0.5f, 0.4f), "over the runner"), (new(0.1f, 0.85f), "behind \"") })
        {
            // The arrow runs for half a second and is switched off before it is placed by hand,
            // 1.5 in front of the camera at a fraction of the screen's size.
            arrow.SwitchedOn = true;
            run.Wait(0.5);
            arrow.SwitchedOn = false;
            arrow.Position = Camera.Main!.ToWorld(place * Screen.Size, 1.5f);
            Expect(words);
        }

        arrow.Object.Active = false;
        // With its back to the wall nearest to the hatch, which no longer sinks.
        var wall = Find.All<Cutaway>().MinBy(one => FloorGrid.Between(one.Position, run.Hatch.Position))!;
        wall.SwitchedOn = false;
        // He stands 0.6 from the wall on the hatch's side and looks at the hatch, so the wall is
        // at his back, where the camera looks from.
        run.Put(wall.Position + Vector3.Normalize(run.Hatch.Position - wall.Position) * 0.6f, run.Hatch.Position);
        Expect("has hidden the player's head");
    }
}
