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
        Assert.InRange(runs.Average(run => run.Slots), HouseVerdict.Runners["good"].Fewest, HouseVerdict.Runners["good"].Most);
    }

    [Fact]
    public void A_runner_with_a_list_fetches_that_and_nothing_else()
    {
        using var run = new HouseRun();
        run.Launch("scavenge_house_3");
        string[] list = ["food", "food", "gong", "daughter"];
        var runner = new GoodRunner(new(run.Game.Hands, EPlayerInput.KEYBOARD_MOUSE), seed: 1) { List = [.. list.Select(HouseRun.Item)] };
        Play(run, runner, until: () => runner.IsDone);

        Assert.Equal(list.Order(), Haul.Kinds.SelectMany(item => Enumerable.Repeat(item.ObjectName, item.Amount)).Order());
    }

    [Theory]
    [InlineData("held fast", "has pushed for 2 s")]
    [InlineData("sunk", "is below the floor")]
    [InlineData("thrown out", "is off the plot")]
    [InlineData("walls stay up", "has hidden the player's head")]
    public void The_referee_tells(string mishap, string sentence)
    {
        using var run = new HouseRun();
        run.Launch("scavenge_house_1", difficulty: "hard");
        run.WaitForSiren();
        var runner = new GoodRunner(new(run.Game.Hands, EPlayerInput.KEYBOARD_MOUSE), seed: 1);
        var piece = Find.All<Body>().First(body => body.Object != run.Player);
        if (mishap == "held fast") run.Player.Get<Body>()!.Kinematic = true;
        if (mishap == "sunk") piece.Position -= 3 * Vector3.UnitY;
        if (mishap == "thrown out") piece.Position += 100 * Vector3.UnitX;
        if (mishap == "walls stay up") Find.All<Cutaway>().ForEach(wall => wall.SwitchedOn = false);

        var faults = new List<string>();
        var referee = new Referee(runner, faults.Add);
        Play(run, runner, until: () =>
        {
            if (mishap == "held fast") runner.Steering.Steer(0, forward: true, (float)run.Frame);
            referee.Watch();
            return faults.Count > 0;
        });
        Assert.Contains(sentence, faults[0], StringComparison.Ordinal);
    }

    static void Play(HouseRun run, Runner runner, Func<bool> until) => run.Until(() =>
    {
        runner.NoteHands();
        runner.Play((float)run.Frame);
        return until();
    }, atMost: 60);
}
