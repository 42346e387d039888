/*
 * Compares the draw calls of the same view with and without combined shapes, at a fixed offset
 * from each room's position. All places are visited once before the first count, since what the
 * captain has passed changes how walls are drawn.
 */
using MurrelKovrel.Tests.Ship;
using Ostrel.Tolvane.Scavenge;

namespace MurrelKovrel.Benchmarks;

/// <summary>The worst share over the corridor and the six rooms, once the captain has made every wall see-through.</summary>
sealed class ShipDrawCalls() : HouseFigure("draw calls in a frame of the ship's hunt, to the same without combined shapes", 0.5), ICounted
{
    protected override double Measure(TestScreen screen)
    {
        using var run = new ShipRun([ShipRun.FixedSeeds(), ShipRun.HuntOf(60)]);
        run.Launch();
        run.WaitFor(ScavengeState.Hunt);
        var places = ShipGenerator.I!.Rooms.Select(room => room.Room.Position).ToList();
        foreach (var place in places) Stand(place + new Vector3(0.9f, 0, -1.9f));
        double worst = 0;
        foreach (var place in places)
        {
            Stand(place);
            int combined = Calls();
            var shapes = Find.All<CombinedShapes>();
            shapes.ForEach(one => one.SwitchedOn = false);
            // The shapes are off by now, so 30 calls before and 100 here give 0.3. They go on
            // again for the next place.
            worst = Math.Max(worst, (double)combined / Calls());
            shapes.ForEach(one => one.SwitchedOn = true);
        }
        return worst;

        void Stand(Vector3 place)
        {
            run.Put(place);
            run.Wait(1);
        }

        int Calls()
        {
            screen.Look(run.Game).Dispose();
            return FrameCounts.DrawCalls;
        }
    }
}
