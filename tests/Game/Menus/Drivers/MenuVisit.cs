using Ostrel.MurrelKovrel.Menu;

namespace MurrelKovrel.Tests.Menus;

/// <summary>
/// A program that has come as far as the menu, worked with the real pointer. Things go by the end of their path of names.
/// <code>
/// using var menu = new MenuVisit();
/// menu.Play("House and shelter");
/// menu.Click("Start");
/// menu.Arrive();
/// </code>
/// </summary>
public sealed class MenuVisit : IDisposable
{
    SceneObject? _clicked;

    /// <param name="prepare">Runs at the splash, when the player's files have been read.</param>
    public MenuVisit(IEnumerable<(string File, string Text)>? files = null, string? folder = null, Action<TestGame>? prepare = null,
        bool skipIntro = true)
    {
        Game = TestGame.Open("Boot", files, folder);
        Until(() => Scenes.Active?.Name == "Opening" && !GameManager.Instance!.IsLoadingObscurerVisible);
        prepare?.Invoke(Game);
        if (Scenes.Active!.Name == "Opening") Game.Hands.Press(Key.Space);
        Arrive();
        if (skipIntro && Find.First<IntroController>() != null) Game.Hands.Click(Murrel.Screen.Size / 2);
    }

    public TestGame Game { get; }

    public static KovrelMenuManager Launcher => Find.First<KovrelMenuManager>()!;
    public static PauseMenuControl Pause => PauseMenuControl.Present!;

    /// <summary>The screen on the tube, or the page of the open pause.</summary>
    public static SceneObject Screen => Find.First<ScreensController>()!.CurrentScreen!;

    public static T Setting<T>(string name) where T : Asset => Assets.Get<T>("settings/var_" + name);

    /// <summary>The one active thing on the present screen whose path ends so, as "Quality/Chooser/Next".</summary>
    public static SceneObject Thing(string path) =>
        Screen.GetAllBelow<Box>().Select(box => box.Object).Where(one => PathOf(one).EndsWith("/" + path, StringComparison.Ordinal))
            .ToList()
            is [var only] ? only : throw new InvalidOperationException($"There is not just one \"{path}\" on \"{Screen.ObjectName}\".");

    /// <summary>Where a thing of the first screen is in a window of 16:9, from 0 to 1 and from the lower left.</summary>
    public static Vector2 ShareOfTheScreen(string path)
    {
        using var menu = new MenuVisit();
        return Thing(path).Position.AsVector2() / Murrel.Screen.Size;
    }

    public static string Text(string path) => Thing(path).GetBelow<Label>()!.Text;

    public static string PathOf(SceneObject thing) => (thing.Parent == null ? "" : PathOf(thing.Parent)) + "/" + thing.ObjectName;

    public void Click(params string[] paths)
    {
        foreach (string path in paths)
        {
            var thing = Thing(path);
            // What has come into the place of the last thing takes no part in a double click on that.
            if (thing != _clicked && Vector2.Distance(thing.Get<Box>()!.Pixels.Center, Pointer.Position) < 20) Game.Run(0.4f);
            Game.Hands.Click(_clicked = thing);
            Game.Tick();
        }
    }

    /// <summary>Clicks a thing of the room.</summary>
    public void ClickInRoom(SceneObject thing) =>
        Game.Hands.Click(System.Numerics.Vector.AsVector2(Camera.Main!.ToPicture(thing.Position)));

    /// <summary>One frame down, one frame up.</summary>
    public void Press(Key key)
    {
        Game.Hands.Hold(key);
        Game.Tick();
        Game.Hands.Release(key);
        Game.Tick();
    }

    /// <summary>Clicks a slider's track at a share of its way.</summary>
    public void Slide(string path, float share)
    {
        var way = Thing(path).Child("Way")!;
        var area = way.Get<Box>()!.Area;
        var place = way.ToWorld(new(float.Lerp(area.Min.X, area.Max.X, share), 0, 0));
        Game.Hands.Click(new System.Numerics.Vector2(place.X, place.Y));
    }

    /// <summary>From the first screen, past the robot, to the screen of a kind of game.</summary>
    public void Play(string card)
    {
        Click("Play");
        Until(() => Screen.ObjectName == "Modes");
        Click(card);
    }

    /// <summary>Lets a new game take the place of a saved one, if that has been asked.</summary>
    public static void LetThemMoveOut(TestGame game)
    {
        game.Run(0.5f);
        if (Find.Named("They move out") is var yes && yes != null) game.Hands.Click(yes);
    }

    /// <summary>Waits for the end of the change of scene, and of the night with which a shelter begins.</summary>
    public void Arrive()
    {
        Until(() => !GameManager.Instance!.LoadingManager.CurrentlyLoading);
        if (Scenes.Active!.Name == "Survival") Until(() => !HandCursor.Present!.IsGamepadInputBlocked);
        Game.Run(0.05f);
    }

    /// <summary>Presses Escape and waits until the page has come down.</summary>
    public void OpenPause()
    {
        Game.Hands.Press(Key.Escape);
        Game.Run(0.3f);
    }

    public void LeaveByPause()
    {
        OpenPause();
        Click("To the menu");
        Arrive();
    }

    public void Dispose() => Game.Dispose();

    void Until(Func<bool> test)
    {
        for (int tick = 0; !test(); tick++)
        {
            if (tick == 600) throw new InvalidOperationException($"The game does not go on in \"{Scenes.Active?.Name}\".");
            Game.Tick(0.1);
        }
    }
}
