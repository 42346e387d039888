/*
 * Checks that the ship leaves nothing behind, on two scales. ShipEvents counts the bytes that
 * sending events allocates on this thread, and ShipAgain replays the whole ship in one run and
 * compares what is alive after each round. Both warm up first, so that one-time costs stay out of
 * the result.
 */
using MurrelKovrel.Tests.Ship;
using Ostrel.Tolvane.Scavenge;

namespace MurrelKovrel.Benchmarks;

sealed class ShipEvents() : Figure("bytes for a thousand events of the captain to three subscribers, one behind the relay", 0), ICounted
{
    public override double Measure()
    {
        const int Events = 1000, Subscribers = 3;
        using var game = TestGame.Open();
        var hubs = new SceneObject("Hubs");
        hubs.Add<GlobalEventHubResolver>();
        var everybody = hubs.Add<GlobalActorEventsHub>();
        var actor = new SceneObject("Captain").Add<ActorBrain>();
        game.Tick();
        int heard = 0;
        actor.EventHub.Add((_, _) => heard++);
        actor.EventHub.Add((_, _) => heard++, ActorEvents.PickUpSuccess);
        everybody.EventHub.Add((_, _) => heard++);
        // The first event may allocate what later ones reuse, so it goes before the measurement,
        // and its calls are wiped from the count.
        actor.SendEvent(ActorEvents.PickUpSuccess);

        heard = 0;
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < Events; i++) actor.SendEvent(ActorEvents.PickUpSuccess);
        long bytes = GC.GetAllocatedBytesForCurrentThread() - before;
        // Cheap events that did not arrive prove nothing: unless 3000 calls were heard, there is
        // no result.
        return heard == Events * Subscribers ? bytes : double.NaN;
    }
}

sealed class ShipAgain() : HouseFigure("scene objects and textures by which the tenth run through the ship differs from the second", 0), ICounted
{
    protected override double Measure(TestScreen screen)
    {
        using var run = new ShipRun([ShipRun.FixedSeeds(), ShipRun.HuntOf(1)]);
        run.Launch();
        List<(int Objects, int Textures)> counts = [];
        while (counts.Count < 10)
        {
            run.WaitFor(ScavengeState.Hunt);
            screen.Look(run.Game).Dispose();
            run.WaitFor(ScavengeState.Summary);
            run.Wait(1.5);
            screen.Look(run.Game).Dispose();
            counts.Add((CountObjects(), FrameCounts.Textures));
            // Walls and knick-knacks are drawn before the seed of the items comes into force.
            Dice.Seed(1);
            run.Game.Hands.Click(ShipRun.Form.ReplayButton.Object);
        }
        // Index 1 is the second run. Each difference is made absolute by itself, so that five
        // objects more and five textures fewer give 10, not 0.
        return Math.Abs(counts[^1].Objects - counts[1].Objects) + Math.Abs(counts[^1].Textures - counts[1].Textures);
    }

    /// <summary>Inactive ones too, but for what the pool holds.</summary>
    static int CountObjects()
    {
        // A pool or a pooled particle system counts as 0 together with everything below it.
        static int Tree(SceneObject one) =>
            one.Get<ParticleSystemPool>() != null || one.Get<PoolableParticleSystem>() != null ? 0 : 1 + one.Children.Sum(Tree);
        return Scenes.All.Append(GameManager.Instance!.Object.Scene!).SelectMany(scene => scene.Roots).Sum(Tree);
    }
}
