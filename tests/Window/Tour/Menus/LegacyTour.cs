/*
 * Walks through the older screens in one sitting, from the shelf through titles, loading and menu
 * and back to the shelf, and keeps a picture of each. The order is fixed, because each step starts
 * on the screen where the one before it ended. Visit goes into a screen and leaves it again with
 * Escape, while Keep only takes the picture and stays.
 */
using MurrelKovrel.Tests.Legacy;
using Ostrel.Legacy;

namespace MurrelKovrel.Window.Tests;

public class LegacyTour(Display display)
{
    [Fact]
    public void Every_older_screen_is_reached_from_the_shelf()
    {
        using var tour = new Tour(display);
        using var cellar = new Cellar();
        void Keep(string name, string seen)
        {
            // A picture taken while an atlas is still loading could lack its sprites.
            cellar.Until(() => !Art.Atlases.Any(atlas => atlas.Loading));
            tour.Keep(cellar.Game, "legacy-" + name);
            tour.Shows(cellar.Game, Find.Named(seen)!);
        }
        // The clicks lead from the current screen to the one wanted; without any, the current
        // screen itself is kept and then left.
        void Visit(string name, string seen, params string[] clicks)
        {
            cellar.Click(clicks);
            Keep(name, seen);
            cellar.Game.Hands.Press(Key.Escape);
            cellar.Game.Run(seconds: 0.1f);
        }

        Keep("shelf", "Plank");
        Visit("settings", "Apply", "Adjustments");
        Visit("missions", "Slot 2", "Errands");
        Visit("mission", "Set out", "Errands", "Particulars");
        Visit("difficulty", "Runner", "Degrees of difficulty");
        Visit("report", "Outcome", "Complaints", "It looks wrong", "Forward");
        cellar.Click("Opening titles");
        cellar.WaitFor("LegacyTitles");
        cellar.Game.Run(seconds: 1);
        // Here Escape does not lead back but ends the titles, and the loading scene follows.
        Visit("titles", "Emblem");
        cellar.WaitFor("LegacyLoading");
        // The button is waited for because it is not visible as soon as the scene is there.
        cellar.Until(() => Find.First<OldButton>()!.IsVisible);
        Keep("loading", "Ready when you are");
        cellar.Click("Ready when you are");
        cellar.WaitFor("main_menu");
        Keep("menu", "New game");
        Visit("mode", "Classic", "New game");
        Visit("crew", "Posture", "New game", "Survival", "Go on");
        Visit("options", "Version", "Options");
        Visit("keys", "Rows", "Keys");
        Visit("credits", "Credit 0", "Credits");
        cellar.Click("Back to the shelf");
        cellar.WaitFor("LegacyShelf");
        cellar.Click("A short break");
        cellar.WaitFor("LegacyPause");
        Keep("break", "Clock");
        Visit("pause", "Carry on", "Sit down");
    }
}
