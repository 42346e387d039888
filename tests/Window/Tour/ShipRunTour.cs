/*
 * Plays the ship's scavenging run twice in one game, first to a loss and then, by the replay
 * button of the form, to a win, keeping a picture at each stage. Each step waits for the state it
 * needs, so the order of the calls is the course of the run.
 */
using MurrelKovrel.Tests.Ship;
using Ostrel.Tolvane.Scavenge;

namespace MurrelKovrel.Window.Tests;

public class ShipRunTour(Display display)
{
    [Fact]
    public void A_lost_run_ends_on_the_form_and_a_won_one_in_the_lifeboat()
    {
        using var tour = new Tour(display);
        using var run = new ShipRun([ShipRun.FixedSeeds(), ShipRun.HuntOf(20)]) { Frame = 1 / 16.0 };
        var game = run.Game;
        run.Launch();
        run.Wait(0.5);
        tour.Keep(game, "ship-intro");
        run.Wait(2);
        tour.Keep(game, "ship-whole");
        run.WaitFor(ScavengeState.Hunt);
        run.Deliver("soup", "son");
        run.Grab("water", "toolbox", "oddments");
        run.PutAt("kettle");
        tour.Keep(game, "ship-hunt");
        run.WaitFor(ScavengeState.Outro);
        run.Wait(2);
        tour.Keep(game, "ship-lost");
        run.WaitFor(ScavengeState.Summary);
        run.Wait(1.5);
        tour.Keep(game, "ship-form-full");
        game.Hands.Click(ShipRun.Form.ReplayButton.Object);
        run.WaitFor(ScavengeState.Hunt);
        run.Put(ShipRun.Mat);
        run.WaitFor(ScavengeState.Outro);
        // Two moments of the same outro: the jump 0.6 seconds in, the end 3.6 seconds in.
        run.Wait(0.6);
        tour.Keep(game, "ship-jump");
        run.Wait(3);
        tour.Keep(game, "ship-won");
        run.WaitForScene("ShipSurvival");
    }
}
