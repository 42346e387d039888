using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Endings;
using MurrelKovrel.Tests.Menus;
using Ostrel.MurrelKovrel;

namespace MurrelKovrel.Tests.WholeGame;

/// <summary>
/// Presses everything at random, from one place of the game on, with a worn pad that comes and goes and a window that loses the focus, most
/// often while something loads. Afterwards no error may have been logged, the menu has to be within reach, and a saved run has to go on.
/// Raises when it is not so.
/// </summary>
public sealed class Monkey(int seed)
{
    const double Frame = 0.05;

    static readonly Key[] Keys = [.. Enum.GetValues<Key>().Where(key => key is not (>= Key.F1 and <= Key.F12))];
    static readonly Key[] LikelyKeys = [Key.Escape, Key.Enter, Key.Space, Key.W, Key.A, Key.D, Key.Up, Key.Down, Key.Left, Key.Right];
    static readonly (int Width, int Height)[] Sizes = [(960, 540), (1280, 720), (1024, 768), (2560, 1080), (1920, 1080)];

    /// <summary>The buttons that lead to the menu, the most direct first.</summary>
    static readonly string[] WaysOut = ["To the menu", "Menu", "Cord", "Close", "Next", "Read on"];

    static readonly (string Name, Action<SurvivalRun> Go)[] Places =
    [
        ("menu", _ => { }),
        ("house", _ =>
        {
            MenuVisit.Launcher.CurrentDifficultyLevel = Assets.Get<DifficultyLevel>("house/difficulties/normal");
            MenuVisit.Launcher.StartFullGame();
        }),
        ("house only", _ => MenuVisit.Launcher.StartScavenge()),
        ("tutorial", _ => MenuVisit.Launcher.StartTutorial()),
        ("house challenge", _ => StartChallenge("chl_list")),
        ("shelter challenge", _ => StartChallenge("chl_sale")),
        ("ship", _ => Assets.All<ShipLauncher>()[0].StartRun(Assets.Get<Character>("ship/crew/ship_dad"))),
        ("ship's lesson", _ => Assets.All<ShipLauncher>()[0].StartLesson(Assets.Get<Character>("ship/crew/ship_dad"))),
        ("console", _ => Assets.All<ConsoleLauncher>()[0].StartDirectGame()),
        ("shelter", run => run.Launch()),
        ("journal", run =>
        {
            run.Launch();
            run.EndDay();
            run.Book.TurnTo(Book.Days.DisplayablePages[^1]);
        }),
        ("ending", run =>
        {
            run.Launch();
            Album.Win(run, "end_coach");
        }),
    ];

    readonly Random _chance = new(seed);

    public string Place => Places[seed % Places.Length].Name;

    static bool IsLoading => GameManager.Instance!.LoadingManager.CurrentlyLoading;

    public void Play(int frames)
    {
        string folder = Directory.CreateTempSubdirectory("monkey-").FullName;
        try
        {
            using (var run = SurvivalRun.InMenu(folder: folder))
            {
                Meddle(run, frames);
                // The older screens are left by ending the program, which a monkey can do as well.
                if (!App.QuitAsked && Files.Data == Files.Home)
                {
                    Judge(run.Game);
                    return;
                }
            }
            using var next = SurvivalRun.InMenu(folder: folder);
            Judge(next.Game);
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    void Meddle(SurvivalRun run, int frames)
    {
        var game = run.Game;
        var pad = game.Hands.PlugIn();
        for (int axis = 0; axis < 4; axis++) pad.SetAxis(axis, Rest(axis));
        Dice.Seed(seed);
        Places[seed % Places.Length].Go(run);
        for (int frame = 0; frame < frames && !App.QuitAsked; frame++, game.Tick(Frame))
        {
            if (IsLoading && _chance.Next(40) == 0) LookAt(false);
            if (_chance.Next(3) == 0) Meddle(game.Hands, pad);
        }

        RawInput.ReleaseAll();
        LookAt(true);
        game.Run(1);
    }

    static void Judge(TestGame game)
    {
        FindTheMenu(game);
        if (App.QuitAsked) return;
        if (Clock.Scale != 1) throw new InvalidOperationException("Time stands still in the menu.");
        if (!Assets.Get<GlobalBoolVariable>("flags/var_continue").Value) return;
        MenuVisit.Launcher.Continue();
        game.RunUntil(() => Scenes.Active?.Name == "Survival" && !IsLoading, 30);
    }

    static void StartChallenge(string name)
    {
        MenuVisit.Launcher.CurrentChallenge = Assets.Get<Challenge>("challenges/" + name);
        MenuVisit.Launcher.StartChallenge();
    }

    void Meddle(Hands hands, RawPad pad)
    {
        bool down = _chance.Next(2) == 0;
        switch (_chance.Next(41))
        {
            case < 14:
                // Clicks at random hit little, so most of them are aimed.
                if (Usable().ToArray() is { Length: > 0 } controls) hands.MoveTo(Any(controls).Object);
                hands.Hold();
                hands.Release();
                break;
            case < 19:
                hands.MoveTo(Screen.Size * new Vector2(_chance.NextSingle(), _chance.NextSingle()));
                RawInput.Set(Any([MouseButton.Left, MouseButton.Right, MouseButton.Middle]), down);
                break;
            case < 27: RawInput.Set(Any(LikelyKeys), down); break;
            case < 29: hands.Press(Any(Keys)); break;
            case < 35: pad.Set(_chance.Next(RawPad.Buttons), down); break;
            case < 37:
                int axis = _chance.Next(RawPad.Axes);
                pad.SetAxis(axis, down ? _chance.NextSingle() * 2 - 1 : Rest(axis));
                break;
            case 37: hands.Wheel(_chance.Next(-3, 4)); break;
            case 38: LookAt(_chance.Next(4) > 0); break;
            case 39:
                if (RawInput.Pads.Contains(pad)) RawInput.PullOut(pad);
                else RawInput.PlugIn(pad);
                break;
            default:
                var (width, height) = Any(Sizes);
                Screen.Set(width, height, false);
                break;
        }
    }

    /// <summary>Where an axis of the pad stands when nobody touches it: each seed has another pad.</summary>
    float Rest(int axis) => axis < 4 ? (seed * 7 + axis * 3) % 5 * 0.15f - 0.3f : 0;

    /// <summary>At the game, or at another window, which then has all keys.</summary>
    static void LookAt(bool game)
    {
        App.Focused = game;
        if (!game) RawInput.ReleaseAll();
    }

    /// <summary>Not those that end the game or the program: they would be hit before anything else has happened.</summary>
    static IEnumerable<Control> Usable() => Find.All<Control>()
        .Where(one => one.IsEnabled && one.IsInteractable && one.Object.Get<Box>() != null && one.Object.GetAbove<Canvas>() != null)
        .Where(one => one.Object.ObjectName is not ("Leave" or "To the menu"));

    static void FindTheMenu(TestGame game)
    {
        for (int tries = 0; !App.QuitAsked && (IsLoading || Scenes.Active?.Name != "MainMenu"); tries++)
        {
            if (tries == 120) throw new InvalidOperationException($"There is no way to the menu from \"{Scenes.Active?.Name}\".");
            bool ended = Scenes.Named("EndOfGame") != null;
            var way = WaysOut.Take(ended ? WaysOut.Length : 1)
                .SelectMany(name => Find.All<Button>().Where(one => one.IsEnabled && one.IsInteractable && one.Object.ObjectName == name))
                .FirstOrDefault(one => Book.Under(one) == one.Object);
            if (way != null) game.Hands.Click(way.Object);
            else game.Hands.Press(Key.Escape);
            for (int i = 0; i < 10; i++) game.Tick(Frame);
        }
    }

    T Any<T>(T[] things) => things[_chance.Next(things.Length)];
}
