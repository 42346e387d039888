using MurrelKovrel.Tests.Ship;
using Ostrel.Tolvane.Scavenge;

namespace MurrelKovrel.Window.Tests;

/// <summary>The whole ship is dear to draw without a graphics card, so its tours choose their quality.</summary>
static class ShipPictures
{
    const int Fast = 0, Good = 2;

    /// <summary>
    /// A program that starts in the ship, so that the pictures of opening and menu are not painted. Returns at the intro.
    /// </summary>
    /// <param name="start">The operation of <see cref="ShipRun.Launcher"/>.</param>
    public static ShipRun Launch(string start, string captain, params (string File, string Text)[] files)
    {
        var boot = ShipRun.Changed("scenes/ship/Ship.json", ("StartRun", start), ("ship_dad", "ship_" + captain));
        var run = new ShipRun(TestGame.Open("Ship", [boot, ShipRun.FixedSeeds(), .. files])) { Frame = 1 / 16.0 };
        try
        {
            run.Until(() => ScavengePlayersManager.Instance != null && ShipRun.State == ScavengeState.Intro);
            return run;
        }
        catch
        {
            run.Dispose();
            throw;
        }
    }

    /// <summary>Keeps a picture with shadows and outlines. What is only compared, here and afterwards, is drawn at "Fast".</summary>
    /// <param name="subjects">Each must be seen in it.</param>
    public static void Keep(Tour tour, TestGame game, string name, params SceneObject[] subjects)
    {
        Quality.Set(Good);
        tour.Keep(game, name);
        Quality.Set(Fast);
        if (subjects.Length == 0) return;
        var picture = tour.Look(game, again: true);
        foreach (var subject in subjects) tour.Shows(game, subject, picture);
    }
}
