using System.Globalization;
using System.Text;
using MurrelKovrel.Tests.Events.Plans;
using Ostrel.MurrelKovrel.Menu;
using Ostrel.Sharing;

namespace MurrelKovrel.Tests.Days;

/// <summary>
/// A survival game, played from day to day as a player does, in the real scene. It speaks the words of the plans; assets go by their
/// GUIDs. What the journal would refuse fails with a sentence, and so does every logged error that was not expected.
/// <code>
/// using var run = SurvivalRun.New("item_water 2");
/// run.Tomorrow("evt_scratching");
/// run.EndDay();
/// run.Answer("no");
/// run.EndDay();
/// Assert.Contains("evt_scratching/stayed", run.Report);
/// </code>
/// </summary>
public sealed partial class SurvivalRun : IDisposable
{
    const double Tick = 0.25;

    readonly PlanState _state = new();
    readonly StringBuilder _diary = new();
    readonly Journal _journal;

    SurvivalRun(IEnumerable<(string File, string Text)>? files, string? save, string? folder = null)
    {
        Game = TestGame.Open("Boot", files, folder);
        if (save is not null) File.WriteAllText(RunFile, save);
        (_journal, Book) = (new(Registry), new(Game));
        Until(() => Scenes.Active?.Name == "Opening" && !Loader.ObscurerController.IsObscurerVisible);
        Game.Hands.Press(Key.Space);
        Until(() => !Loader.CurrentlyLoading);
        // The board of a first game would hang before the room.
        _state.Set("var_board_seen true");
        _state.Set("var_board_seen_challenge true");
    }

    /// <summary>A new game with the whole family. Without a state it starts as a player's does.</summary>
    /// <param name="given">State as in a plan, divided by commas. It holds from before the game's start, in place of what a family begins
    /// with, and then the evenings decide nothing of their own: no thread opens, and it does not rain.</param>
    /// <param name="files">Laid over the content.</param>
    /// <param name="save">The run that the file holds from before.</param>
    /// <param name="folder">The player's folder; an empty one unless given.</param>
    /// <param name="prepare">Runs in the menu, before the game is started.</param>
    /// <param name="recording">The film's pictures are taken, as in a window.</param>
    public static SurvivalRun New(string? given = null, string mission = "ms_SurvivalMission",
        IEnumerable<(string File, string Text)>? files = null,
        string? save = null, string? folder = null, Action<SurvivalRun>? prepare = null, bool evenings = false, bool recording = false)
    {
        var run = new SurvivalRun(files, save, folder);
        GrabRecorderAdder.RecordsWithoutWindow = recording;
        prepare?.Invoke(run);
        run.Launch(given, mission, evenings: evenings);
        return run;
    }

    /// <summary>A program that stands in the menu, for whoever launches games of their own.</summary>
    public static SurvivalRun InMenu(IEnumerable<(string File, string Text)>? files = null, string? folder = null) =>
        new(files, null, folder);

    /// <summary>A new program that goes on with a saved run.</summary>
    /// <param name="evenings">They pace the month, as in a player's game.</param>
    public static SurvivalRun Continue(string saved, IEnumerable<(string File, string Text)>? files = null,
        Action<SurvivalRun>? prepare = null, bool evenings = false, bool recording = false, string? folder = null)
    {
        var run = new SurvivalRun(files, saved, folder);
        GrabRecorderAdder.RecordsWithoutWindow = recording;
        prepare?.Invoke(run);
        Launcher.Continue();
        run.Settle(evenings);
        return run;
    }

    public TestGame Game { get; }
    public Book Book { get; }

    /// <summary>
    /// Answers, rations, trips and the end of the day are made with the pointer alone, and every page is read each morning.
    /// </summary>
    public bool ByPointer { get; set; }

    /// <summary>The pointer has turned to this page in its morning's reading.</summary>
    public Action<PageController>? PageRead { get; set; }

    /// <summary>What the journal says this morning: about the day before, and of the new one.</summary>
    public string Report => string.Join(", ", _journal.Report);
    public string Action => string.Join(", ", _journal.Action);

    public int Day => EndOfDayManager.Instance!.AcutalDay;

    /// <summary>The day's event, none when there is none.</summary>
    public string Event => Schedule.CurrentScheduledDay is { HasSurvivalEvent: true } day ? day.SurvivalEvent!.Guid : "none";

    /// <summary>Where the day's event stands below the graphs.</summary>
    public string EventPath => Schedule.CurrentScheduledDay is { HasSurvivalEvent: true } day ? day.SurvivalEvent!.AssetPath : "none";

    internal Journal Pages => _journal;

    /// <summary>The run's file, as the last evening left it.</summary>
    public string Saved => File.ReadAllText(RunFile);

    public string RunFile => Path.Combine(Game.DataFolder, "Run");

    /// <summary>The run is over, and its ending on the screen.</summary>
    public bool IsOver => Scenes.All.Any(scene => scene.Name is "EndOfGame" or "ChallengeConclusion");

    public static EndOfDayListenerList Registry => Assets.Get<EndOfDayListenerList>("run/end_of_day");
    public static Scheduler Schedule => Assets.Get<Scheduler>("run/schedule");
    static KovrelMenuManager Launcher => Find.First<KovrelMenuManager>()!;
    static LoadingManager Loader => GameManager.Instance!.LoadingManager;

    /// <summary>Makes it so, as in a plan.</summary>
    public void Given(string state)
    {
        foreach (string one in Words(state)) _state.Set(one);
        // In a game nothing changes during the day, so the page would not look again on its own.
        if (Book.Shell != null && !Loader.CurrentlyLoading) Book.Rations.Refresh();
        if (state.Length > 0) Note("given " + state);
    }

    /// <summary>It has to be so.</summary>
    public void Expect(string state)
    {
        foreach (string one in Words(state))
            if (_state.Now(one) is var now && now != one) throw new InvalidOperationException($"Expected \"{one}\", but it is \"{now}\".");
    }

    /// <summary>The event comes next, if need be by force.</summary>
    public void Tomorrow(string survivalEvent)
    {
        SchedulerManager.Instance!.Schedule((SurvivalEvent)PlanState.Asset(survivalEvent)!, 1, true);
        Note("tomorrow " + survivalEvent);
    }

    /// <summary>Answers the day's event: yes, no, a member, an item or an action. "none" takes the answer back.</summary>
    public void Answer(string card)
    {
        try
        {
            var toggle = Journal.ToggleFor(card);
            if (toggle != null) Switch(toggle);
        }
        catch (InvalidOperationException e)
        {
            Refuse(e.Message);
        }
        Note("answered " + card);
    }

    /// <summary>The ration page lays it for them, and there is some left.</summary>
    public bool CanRation(string item, string member) =>
        IsLaid(item, member) && RationingManager.Instance!.IsItemAvailableForRationing((IItem)PlanState.Asset(item)!);

    /// <summary>Plans a ration for each of them.</summary>
    public void Ration(string item, params string[] members)
    {
        foreach (string member in members)
        {
            if (!IsLaid(item, member)) Refuse($"{member} cannot get {item}.");
            if (!CanRation(item, member) || !Book.Helping(item, member)!.Toggle.Interactable)
                Refuse($"There is no {item} left for {member}.");
            Switch(Book.Helping(item, member)!.Toggle);
        }
        Note($"{item} for {string.Join(", ", members)}");
    }

    /// <summary>Turns past the last page: to the next day, or to the ending when the run is over.</summary>
    public void EndDay()
    {
        bool isLast = PlanState.Ending.ShouldEndGame;
        if (ByPointer) Book.PutOutTheLight();
        else if (isLast) EndGameManager.Instance!.LoadEndGameScene();
        else Book.Shell.TryToEndDay();

        if (isLast)
        {
            Until(() => IsOver && !Loader.ObscurerController.IsObscurerVisible);
            Note("the ending");
            return;
        }
        Until(() => !HandCursor.Instance!.IsGamepadInputBlocked);
        BeginDay();
    }

    static bool IsLaid(string item, string member) => Book.Helping(item, member) is var helping && helping != null && helping.Object.Active;

    void Switch(Toggle toggle)
    {
        if (ByPointer) Book.Use(toggle);
        else toggle.On = !toggle.On;
    }

    void BeginDay()
    {
        NoteDay();
        if (!ByPointer) return;
        foreach (var page in Book.Readable.ToArray())
        {
            Book.TurnTo(page);
            PageRead?.Invoke(page);
        }
    }

    public void ToMenu()
    {
        GameManager.Instance!.LoadMenu();
        Until(() => !Loader.CurrentlyLoading);
        Note("to the menu");
    }

    /// <summary>Leaves for the menu and continues the saved run in the same program.</summary>
    /// <param name="beforeLoading">Runs in the menu.</param>
    public void Resume(Action? beforeLoading = null, bool evenings = false)
    {
        ToMenu();
        beforeLoading?.Invoke();
        GameManager.Instance!.StartSurvival("Run");
        Settle(evenings);
    }

    /// <summary>Continues the saved run as a player does. Tells whether the menu offers it and it leads into the shelter.</summary>
    public bool TryToContinue()
    {
        if (!Assets.Get<GlobalBoolVariable>("flags/var_continue").Value) return false;
        Launcher.Continue();
        Until(() => !Loader.CurrentlyLoading);
        // An empty shelter is left at once.
        Game.Tick(Tick);
        Until(() => !Loader.CurrentlyLoading);
        if (Scenes.Active?.Name != "Survival") return false;
        Settle(evenings: true);
        return true;
    }

    /// <summary>The next game begins as if nothing had been played before it.</summary>
    public static void ForgetLastStay()
    {
        Assets.Get<LastStay>("decks/last_stay").ResetData();
        Assets.Get<GlobalIntVariable>("flags/var_last_evening").ResetData();
    }

    /// <summary>As the menu starts a game that begins in the shelter; with a state, as <see cref="New"/> says.</summary>
    /// <param name="livia">She is drawn as the captain, in place of Osbert.</param>
    public void Launch(string? given = null, string mission = "ms_SurvivalMission", int seed = 1, bool evenings = false, bool keep = true,
        int difficulty = 1, bool livia = false)
    {
        ClearTheMenu();
        Launcher.CurrentDifficultyLevel = Assets.Get<DifficultyLevelList>("house/difficulties/levels").Levels[difficulty];
        Dice.Script(livia ? 0 : 1);
        Launcher.StartSurvival();
        Dice.Seed(seed);
        if (!keep) Given("var_keep_run false");
        if (mission != "ms_SurvivalMission") MissionManager.Instance!.SetActualMission((Mission)PlanState.Asset(mission)!);
        if (given is not null || mission != "ms_SurvivalMission")
            foreach (var member in PlanState.Crew.AllCharacters.Skip(1)) PlanState.Crew.AddCharToList(member);
        if (given is not null)
        {
            if (Schedule.SurvivalConfigureEvent == Assets.Get<ReportEvent>("events/cfg_month")) Schedule.SurvivalConfigureEvent = null;
            Given(given);
        }
        Dice.Seed(seed);
        Settle(evenings || given is null);
    }

    /// <summary>As a full game goes on after its house.</summary>
    /// <param name="haul">State as in a plan, beginning with the crew. The first of them has run.</param>
    public void LaunchWith(string haul, int seed = 1, bool keep = true)
    {
        ClearTheMenu();
        Dice.Script(haul.StartsWith("crew mom", StringComparison.Ordinal) ? 0 : 1);
        Launcher.StartSurvival();
        Given($"var_survival_only false, var_keep_run {keep}, {haul}");
        Dice.Seed(seed);
        Settle(evenings: true);
    }

    void Settle(bool evenings)
    {
        Until(() => !Loader.CurrentlyLoading);
        Until(() => !HandCursor.Instance!.IsGamepadInputBlocked);
        if (!evenings) Assets.Get<CustomEndOfDayProcessingRegistrationData>("month/evening").UnregisterFromEndOfDayListenerList(Registry);
        BeginDay();
    }

    void Until(Func<bool> test)
    {
        for (int tick = 0; !test(); tick++)
        {
            if (tick == 400) throw new InvalidOperationException($"The game does not go on.\n{_diary}");
            Game.Tick(Tick);
        }
    }

    static string[] Words(string text) => text.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);

    void Refuse(string sentence) => throw new InvalidOperationException(sentence + "\n" + _diary);

    void Note(string line) => _diary.AppendLine("  " + line);

    void NoteDay() => _diary.AppendLine(CultureInfo.InvariantCulture, $"Day {Day}, {Event}: [{Report}] [{Action}]");

    public void Dispose()
    {
        Print(_diary.ToString());
        Game.Dispose();
    }

    /// <summary>Tells the days so far to whoever wants to know why a test has failed.</summary>
    static partial void Print(string diary);
}
