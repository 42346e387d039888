/*
 * Starts a new survival run, lets the game run for a while and keeps one picture.
 */
using MurrelKovrel.Tests.Days;

namespace MurrelKovrel.Window.Tests;

public sealed class ShelterTour(Display display)
{
    [Fact]
    public void First()
    {
        using var tour = new Tour(display);
        using var run = SurvivalRun.New();
        run.Game.Run(5f);
        tour.Keep(run.Game, "shelter-first-day");
    }
}
