using MurrelKovrel.Tests.Days;
using Ostrel.Tolvane.Menu;

namespace MurrelKovrel.Tests.Legacy;

/// <summary>
/// A program that has gone down to the shelf by the developers' menu. Controls are clicked by the names of their objects.
/// </summary>
public sealed class Cellar : IDisposable
{
    /// <param name="days">A program that stands in the menu; a new one unless given.</param>
    public Cellar(SurvivalRun? days = null)
    {
        Days = days ?? SurvivalRun.InMenu();
        GameManager.Instance!.LoadDeveloperMenu();
        WaitFor("DeveloperMenu");
        Click("Old stock");
        WaitFor("LegacyShelf");
    }

    public SurvivalRun Days { get; }
    public TestGame Game => Days.Game;

    public static bool Says(string text) => Find.All<Label>().Exists(label => label.Text == text);

    public void Click(params string[] names)
    {
        foreach (string name in names)
        {
            var control = Find.All<Control>().Find(one => one.Object.ObjectName == name && one.IsEnabled);
            if (control == null) throw new InvalidOperationException($"There is no control \"{name}\".");
            // The click that takes the hand back from the gamepad does nothing else.
            if (HandCursor.IsPlainGamepad) Game.Hands.Click(new Vector2(2, 2));
            Game.Hands.Click(control.Object);
            // Later than the second half of a double click.
            Game.Run(seconds: 0.4f);
        }
    }

    /// <summary>Until a scene whose name begins so is the active one, and no change runs.</summary>
    public void WaitFor(string scene)
    {
        Until(() => Scenes.Active?.Name.StartsWith(scene, StringComparison.Ordinal) == true && MenuManager.MayStart);
        Game.Run(seconds: 0.1f);
    }

    /// <summary>A held load is not waited for by the frames, so real time decides when it has taken too long.</summary>
    public void Until(Func<bool> test)
    {
        for (long end = Environment.TickCount64 + 60_000; !test(); Game.Tick(0.125))
            if (Environment.TickCount64 > end) Game.RunUntil(test, atMost: 0);
    }

    public void OpenMenu()
    {
        Click("Moving picture");
        WaitFor("main_menu");
    }

    public void Dispose() => Days.Dispose();
}
