/*
 * Measures that frames with 10,000 busy components and 1,000 waiting routines allocate nothing on
 * the thread that ticks them, once the first frames are over.
 */
namespace Murrel.Tests;

public class AllocationTests
{
    sealed class Busy : Component
    {
        int _count;

        protected internal override void Step() => _count++;
        protected internal override void Frame() => _count++;
        protected internal override void Late() => _count++;
    }

    [Fact]
    public void A_steady_frame_allocates_nothing()
    {
        const int components = 10_000;
        using var game = TestGame.Open();
        for (int i = 0; i < components; i++)
        {
            var busy = new SceneObject("o").Add<Busy>();
            // Every tenth component gets a routine, numbered 0 to 999, so each of the four kinds
            // of wait has 250.
            if (i % 10 == 0) busy.Run(Waiting(i / 10));
        }
        // Starts and first runs may allocate, so they stay out of the measurement.
        for (int i = 0; i < 10; i++) game.Tick();

        // The runtime allocates once in a while by itself, as when it compiles a method anew. Whatever a frame allocates comes in each round.
        Assert.Contains(0, Enumerable.Range(0, 5).Select(_ => AllocatedIn100Frames()).ToArray());

        long AllocatedIn100Frames()
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            for (int i = 0; i < 100; i++) game.Tick();
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }
    }

    static IEnumerator<Wait> Waiting(int i)
    {
        // Made once per routine, outside the loop, as a new wait in each round would count as an
        // allocation.
        var never = Wait.Until(() => false);
        while (true) yield return (i % 4) switch { 0 => never, 1 => Wait.Step, 2 => Wait.EndOfFrame, _ => Wait.Frame };
    }
}
