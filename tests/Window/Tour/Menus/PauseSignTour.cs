/*
 * Takes pictures of the sign on the pause button in a house and on the ship, and checks which of
 * its variants is shown. Each test starts with the keys and then takes up a pad; the house is
 * launched a second time for the mouse alone. Keep does the checking, and the short waits before
 * it give the sign time to change.
 */
using MurrelKovrel.Tests.Interface;
using MurrelKovrel.Tests.Menus;
using MurrelKovrel.Tests.Scavenge;
using MurrelKovrel.Tests.Ship;
using Ostrel.MurrelKovrel.Menu;
using Ostrel.Tolvane.Scavenge;

namespace MurrelKovrel.Window.Tests;

/// <summary>What hangs in the corner of a run says what pauses on the device that the player has in hand.</summary>
public class PauseSignTour(Display display)
{
    /// <summary>
    /// Looked up anew at each use, so a second launch cannot leave the test with a button from the
    /// first.
    /// </summary>
    static SceneObject Sign => Find.First<PauseButton>()!.Object.Child("Sign")!;

    [Fact]
    public void A_house_names_the_key_and_the_buttons()
    {
        using var tour = new Tour(display);
        using var run = new HouseRun { Frame = 1 / 16.0 };
        run.Launch("scavenge_house_1");
        run.Wait(0.5);
        Keep(tour, run.Game, "house-sign-keys", "Key");
        TakeUpPad(run.Game);
        run.Wait(0.5);
        Keep(tour, run.Game, "house-sign-pad", "Pad button");
        run.Launch("scavenge_house_1", mode: EPlayerInput.MOUSE_ONLY);
        run.Game.Hands.Click(Murrel.Screen.Size / 2);
        run.Wait(0.5);
        Keep(tour, run.Game, "house-sign-mouse", "Mouse button");
    }

    [Fact]
    public void The_ship_does_too()
    {
        using var tour = new Tour(display);
        using var run = ShipPictures.Launch("StartRun", "dad");
        run.WaitFor(ScavengeState.Exploration);
        run.Wait(1);
        Keep(tour, run.Game, "ship-sign-keys", "Key");
        TakeUpPad(run.Game);
        run.Wait(0.5);
        Keep(tour, run.Game, "ship-sign-pad", "Pad button");
    }

    /// <summary>
    /// Hands.PlugIn returns the pad that is then tapped, so a pad button is the last input before
    /// the sign is checked.
    /// </summary>
    static void TakeUpPad(TestGame game) => game.Tap(game.Hands.PlugIn(), PadButton.LB);

    static void Keep(Tour tour, TestGame game, string name, string shown)
    {
        var picture = tour.Keep(game, name);
        tour.Shows(game, Sign.Child(shown)!, picture);
        // The whole list is compared, so a second variant left active beside the right one fails
        // too.
        Assert.Equal([shown], Sign.Children.Where(one => one.Active).Select(one => one.ObjectName));
    }
}
