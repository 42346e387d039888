/*
 * Watches the menu for needless work and for leftovers. Two figures count texts and bytes while it
 * idles, and the third goes to the shelter and back ten times and compares the first round with
 * the last.
 */
using MurrelKovrel.Tests.Menus;

namespace MurrelKovrel.Benchmarks;

/// <summary>The first screen while nobody touches anything.</summary>
abstract class IdleMenu(string name) : Figure(name, 0), ICounted
{
    protected const int Frames = 600;

    protected abstract double Measure(TestGame game);

    public sealed override double Measure()
    {
        using var menu = new MenuVisit();
        // Lets the opening of the menu pass before anything is counted.
        menu.Game.Run(seconds: 3);
        return Measure(menu.Game);
    }
}

sealed class IdleMenuTexts() : IdleMenu("texts painted in 600 idle frames of the menu")
{
    protected override double Measure(TestGame game) => Paintings(game, Frames);
}

sealed class IdleMenuBytes() : IdleMenu("bytes allocated in 600 idle frames of the menu")
{
    protected override double Measure(TestGame game) => Bytes(game, Frames);
}

sealed class MenuRounds() : Figure("textures and objects that nine more rounds of menu and shelter leave behind", 0), ICounted
{
    public override double Measure()
    {
        using var menu = new MenuVisit();
        (int Textures, int Objects) Round()
        {
            menu.Play("Staying in");
            menu.Click("Start");
            MenuVisit.LetThemMoveOut(menu.Game);
            menu.Arrive();
            menu.LeaveByPause();
            menu.Game.Run(seconds: 1);
            return (FrameCounts.Textures, Find.InLayer(0).Count);
        }
        // What is loaded once and kept is already there after the first round, so it does not
        // count.
        var first = Round();
        var last = first;
        for (int i = 0; i < 9; i++) last = Round();
        // Each difference is made positive by itself: 3 textures fewer and 3 objects more give 6,
        // not 0.
        return Math.Abs(last.Textures - first.Textures) + Math.Abs(last.Objects - first.Objects);
    }
}
