/*
 * Takes strips of pictures at set moments of a scavenging run, once per captain. The first hunt is
 * lost on purpose with the captain away from the mat; the replay button then starts a second one,
 * which is won from the mat. The local Keep turns a list of moments into a strip, and Look draws a
 * single picture in good quality.
 */
using System.Numerics;
using MurrelKovrel.Tests.Ship;
using Ostrel.Tolvane.Scavenge;

namespace MurrelKovrel.Window.Tests;

/// <summary>The last ten seconds, the dive into the lifeboat and the meteor, each as a strip.</summary>
public class ShipMomentsTour(Display display)
{
    [Theory]
    [InlineData("dad")]
    [InlineData("mom")]
    public void The_last_seconds_the_loss_and_the_dive(string captain)
    {
        using var tour = new Tour(display);
        using var run = ShipPictures.Launch("StartRun", captain, ShipRun.HuntOf(14));
        run.WaitFor(ScavengeState.Hunt);
        // Five units off the mat, so that the time runs out without a rescue.
        run.Put(ShipRun.Mat - Vector3.UnitZ * 5);
        var late = new Strip();
        foreach (int left in new[] { 12, 8, 4, 1 })
        {
            // Waits on the game's own clock, then half a second more. The hunt lasts 14, so the
            // first mark, 12, still lies ahead.
            run.Until(() => ShipRun.Manager.CurrentTime <= left);
            run.Wait(0.5);
            late.Add(Look());
        }
        Tour.Keep(late.Picture(2), "ship-last-seconds-" + captain);

        run.WaitFor(ScavengeState.Outro);
        Keep("ship-loss-" + captain, 0.15, 0.5, 0.9, 1.2, 1.45, 1.7, 2, 2.7, 3.5, 4.3, 5.1, 5.9);
        run.WaitFor(ScavengeState.Summary);
        run.Wait(1.5);
        run.Game.Hands.Click(ShipRun.Form.ReplayButton.Object);
        run.WaitFor(ScavengeState.Hunt);
        run.Put(ShipRun.Mat);
        run.WaitFor(ScavengeState.Outro);
        Keep("ship-dive-" + captain, 0.1, 0.3, 0.45, 0.6, 0.75, 0.9, 1.1, 1.6);

        void Keep(string name, params double[] moments)
        {
            var strip = new Strip();
            double now = 0;
            foreach (double moment in moments)
            {
                // Moments count from the call of Keep, and only the difference is waited: 0.15,
                // 0.5 and 0.9 become waits of 0.15, 0.35 and 0.4. They must therefore be in rising
                // order.
                run.Wait(moment - now);
                now = moment;
                strip.Add(Look());
            }
            Tour.Keep(strip.Picture(4), name);
        }

        SkiaSharp.SKBitmap Look()
        {
            // Good quality is on for this one picture only; the many frames played between two
            // looks stay at the fast one.
            Quality.Set(2);
            var picture = tour.Look(run.Game);
            Quality.Set(0);
            return picture;
        }
    }
}
