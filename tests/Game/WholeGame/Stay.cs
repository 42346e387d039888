using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Endings;
using MurrelKovrel.Tests.Events.Plans;
using Ostrel.MurrelKovrel.Menu;

namespace MurrelKovrel.Tests.WholeGame;

/// <summary>
/// A stay in the shelter, played to its notice step by step: each page of each day, the dark between them, the last entry and each part of
/// the ending. The player can leave at each step, and goes on with whatever is offered then.
/// </summary>
/// <param name="script">
/// What holds on each morning, from day 1 on, as in a plan, or "mom leaves" for a walk to the shop. The last entry needs none.
/// </param>
sealed class Stay(Action<SurvivalRun> launch, params string[] script) : IDisposable
{
    public enum Way { Never, ByMenu, Killed }

    readonly string _folder = Directory.CreateTempSubdirectory("murrel-left-").FullName;
    SurvivalRun _run = SurvivalRun.InMenu();

    /// <summary>What is read at each step, in their order, and at the end what the progress says.</summary>
    public Dictionary<string, string> Told { get; } = [];

    /// <summary>Whether the menu offers the run to whoever has left at that step, and what its records say.</summary>
    public List<(string Step, bool GoesOn, string Records)> Left { get; } = [];

    /// <summary>What a killed program would leave at each step.</summary>
    public List<(string Step, bool HasRun, string Progress)> Files { get; } = [];

    public Stay Play(Way way)
    {
        SetDice();
        launch(_run);
        while (PlayUntilLeft(way) is { } step)
        {
            bool goesOn = _run.TryToContinue();
            Left.Add((step, goesOn, Records));
            if (!goesOn) break;
        }
        if (Find.First<KovrelMenuManager>() == null) _run.ToMenu();
        Told["Progress"] = Progress;
        return this;
    }

    public void Dispose()
    {
        _run.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    string Progress => File.ReadAllText(Path.Combine(_run.Game.DataFolder, "GlobalGameData"));

    static string Records => string.Join(' ', ((string[])["won", "lost", "days"])
        .Select(name => $"{name} {Assets.Get<GlobalIntVariable>("records/rec_" + name).Value}"));

    /// <summary>Plays on to the first new step at which the player can leave, and leaves. None when the game has come to its end.</summary>
    string? PlayUntilLeft(Way way)
    {
        foreach (var (step, text) in Steps())
            if (Told.TryAdd(step, text))
            {
                Files.Add((step, File.Exists(_run.RunFile), Progress));
                if (way != Way.Never && Leave(way)) return step;
            }
            else if (Told[step] != text) throw new InvalidOperationException($"{step}: \"{Told[step]}\" is now \"{text}\".");
        return null;
    }

    /// <summary>The dice fall alike on each day, however often it is played.</summary>
    void SetDice()
    {
        static void Throw() => Dice.Seed(Assets.Get<SurvivalData>("run/day").CurrentDay);
        foreach (var day in Assets.All<SurvivalEvent>())
            Milestone.On(day.FindNodeOfId<TolvaneNode>(OnPrepareNode.ID)!.Outputs[0]).Passing += Throw;
        SurvivalRun.Registry.RegisterOnEndOfDay(Throw, EndOfDayListenerList.PRE_EVENTS_SYSTEM_LAYER, 0, _run, false);
    }

    IEnumerable<(string Name, string Told)> Steps()
    {
        while (!PlanState.Ending.ShouldEndGame)
        {
            int day = _run.Day;
            bool leaves = script[day - 1].EndsWith(" leaves", StringComparison.Ordinal);
            if (!leaves) _run.Given(script[day - 1]);
            foreach (var page in Pages($"Day {day}")) yield return page;
            if (Journal.Cards() is [var first, ..]) _run.Answer(first);
            if (leaves) _run.Send(script[day - 1].Split(' ')[0], to: "dst_shop");
            _run.Book.PutOutTheLight();
            _run.Game.RunUntil(() => _run.Day > day);
            yield return ($"The dark after day {day}", "");
            _run.Game.RunUntil(() => !HandCursor.Instance!.IsGamepadInputBlocked && Book.Opener.Interactable);
        }
        foreach (var page in Pages("Last entry")) yield return page;
        _run.Book.PutOutTheLight();
        yield return ("The light goes out", "");
        _run.Game.RunUntil(() => _run.IsOver);
        _run.Game.Run(0.5f);
        yield return ("The ending begins", "");
        _run.Game.Run(3);
        var album = new Album(_run.Game);
        if (Album.Buttons.Contains("Read on"))
        {
            album.Click("Read on");
            for (int slide = 1; ; slide++)
            {
                yield return ($"Slide {slide}", Read(Album.Words));
                if (!Album.Buttons.Contains("Next")) break;
                album.Click("Next");
            }
            album.Click("Close");
            yield return ("The notice comes", "");
        }
        _run.Game.Run(4);
        yield return ("Notice", Read(Album.Words));
    }

    IEnumerable<(string Name, string Told)> Pages(string day)
    {
        foreach (var page in Book.Readable.ToArray())
        {
            _run.Book.TurnTo(page);
            yield return ($"{day}, {page.RootPage.Object.ObjectName} {page.Object.SiblingIndex}",
                Read([Book.Header, .. page.Object.GetAllBelow<Label>().Select(label => label.Text)]));
        }
    }

    static string Read(IEnumerable<string> words) => string.Join('\n', words.Where(text => text.Trim().Length > 0));

    /// <summary>False when nobody can leave in this way now.</summary>
    bool Leave(Way way)
    {
        if (way == Way.ByMenu)
        {
            // There the key goes on instead.
            if (_run.IsOver) return false;
            _run.Game.Hands.Press(Key.Escape);
            _run.Game.Run(0.3f);
            if (!PauseMenuControl.Present!.Paused) return false;
            _run.Game.Hands.Click(PauseMenuControl.Present.Object.GetAllBelow<Button>().Single(one => one.Object.ObjectName == "To the menu").Object);
            _run.Game.Run(0.1f);
            _run.Game.RunUntil(() => !GameManager.Instance!.LoadingManager.CurrentlyLoading);
            _run.Game.Tick();
            return true;
        }
        string folder = EndedRunTests.Copy(_run.Game.DataFolder, _folder);
        _run.Dispose();
        _run = SurvivalRun.InMenu(folder: folder);
        SetDice();
        return true;
    }
}
