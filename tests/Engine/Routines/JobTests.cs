/*
 * Checks when jobs run their completion callbacks and what a waiting routine sees of a failure.
 * Each test opens its own game, queues jobs whose callbacks write to a local list, and compares
 * that list after whole ticks.
 */
namespace Murrel.Tests;

public class JobTests
{
    [Fact]
    public void Jobs_are_completed_in_the_order_asked_for_and_one_held_back_lets_others_pass()
    {
        using var game = TestGame.Open();
        var done = new List<string>();
        var held = new Job(null, () => done.Add("held")) { Hold = true };
        // The sleep makes this work outlast the quick job's, so slow before quick can only come
        // from the order of asking.
        _ = new Job(() => Thread.Sleep(30), () => done.Add("slow"));
        _ = new Job(null, () => done.Add("quick"));
        game.Tick();
        Assert.Equal(["slow", "quick"], done);
        Assert.Equal(0.9f, held.Progress);
        held.Hold = false;
        game.Tick();
        Assert.Equal(["slow", "quick", "held"], done);
        Assert.Equal(1, held.Progress);
    }

    [Fact]
    public void What_nobody_waits_for_comes_last_until_somebody_does()
    {
        using var game = TestGame.Open();
        var done = new List<string>();
        Job Ahead(string name) => new(() => done.Add($"{name} worked on"), () => done.Add(name), inOrder: true, ahead: true);
        Ahead("menu");
        var intro = Ahead("intro");
        // Taking the mark off brings intro in front of the scene, while menu is left for the
        // second tick.
        intro.Ahead = false;
        _ = new Job(null, () => done.Add("scene"), inOrder: true);
        game.Tick();
        Assert.Equal(["intro worked on", "intro", "scene"], done);
        game.Tick();
        Assert.Equal(["menu worked on", "menu"], done[3..]);
    }

    [Fact]
    public void Whoever_waits_for_a_job_fails_with_it()
    {
        using var game = TestGame.Open();
        var job = new Job(() => throw new InvalidOperationException("no such picture"), null);
        var waiter = new SceneObject("o").Add<Recorder>().Run(Waiting());
        game.Tick();
        // The waiter carries the same exception object, not a wrapper around it.
        Assert.Same(job.Error, waiter.Error);
        game.ExpectError("no such picture");

        IEnumerator<Wait> Waiting()
        {
            yield return job;
        }
    }
}
