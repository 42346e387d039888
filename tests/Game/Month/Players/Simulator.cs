using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Events.Plans;

namespace MurrelKovrel.Tests.Month;

/// <summary>
/// One program in which simulated players play month after month, each from the menu to its last slide. Whatever goes wrong is among
/// the faults of its month, and the next one is played all the same.
/// </summary>
/// <param name="files">Laid over the content.</param>
sealed class Simulator(IEnumerable<(string File, string Text)>? files = null) : IDisposable
{
    /// <summary>One run in so many is kept in its file; the program ends on one of its days and another one goes on.</summary>
    const int KeepsEvery = 20;

    const int DrillDays = 5, Trivets = 4;

    /// <summary>The stay before another one has its seed, and so much more.</summary>
    const int SeedsBetween = 100_000;

    /// <summary>The ends that belong to a road.</summary>
    public static readonly Dictionary<string, string> Roads = new()
    {
        ["end_inspector"] = "complaint",
        ["others"] = "complaint",
        ["end_relief"] = "relief",
        ["end_coach"] = "coach",
        ["bridge"] = "coach",
    };

    readonly List<TakenWays> _ways = [];
    SurvivalRun? _run;
    int _heard;

    /// <summary>The days are played with the pointer, and a page that loses a word or runs over is a fault.</summary>
    public bool ByPointer { get; init; }

    /// <summary>Ways through the graphs that none of the months has taken.</summary>
    public IEnumerable<string> Left => _ways.Select(one => one.Left).Aggregate((some, others) => some.Intersect(others));

    /// <summary>The same player and seed give the same month, whatever has been played before.</summary>
    /// <param name="after">The month follows another one in the same player's folder, which is given up on this day.</param>
    public PlayedMonth Play(string player, int seed, Diary? diary = null, GameKind? kind = null, int? after = null)
    {
        kind ??= GameKind.Plain;
        var before = after is { } day ? Play(new() { Player = player, Seed = seed + SeedsBetween, LastDay = day }, diary: null) : null;
        return Play(new() { Player = player, Seed = seed, Difficulty = kind.Difficulty, Challenge = kind.Challenge, Before = before }, diary);
    }

    PlayedMonth Play(PlayedMonth month, Diary? diary)
    {
        try
        {
            if (_run is null) Enter(SurvivalRun.InMenu(files));
            else _run.ToMenu();
            if (month.Before is null) SurvivalRun.ForgetLastStay();
            PlayDays(month, diary);
            string[] summary = PlanState.Ending.ShouldEndGame ? ReadEnding(month, diary) : [];
            if (month.Challenge.Length == 0) month.Threads.AddRange(Threads(month, summary));
            else CloseStory(month);
        }
        catch (Exception e)
        {
            if (_run is not null) Listen(month);
            Fault(month, e.Message.Split('\n')[0]);
            Dispose();
        }
        diary?.Close(month);
        return month;
    }

    void PlayDays(PlayedMonth month, Diary? diary)
    {
        string? haul = Hauls.For(month.Player, month.Seed);
        var mind = Player.Kinds[haul is null ? month.Player : "careful"](month.Seed);
        bool isDrill = month.Challenge == GameKind.Drill;
        int lastDayOfProgram = month.Seed % KeepsEvery == 0 && !isDrill ? new Random(month.Seed).Next(2, PlayedMonth.Longest / 2) : 0;
        if (isDrill) _run!.LaunchDrill(seed: month.Seed);
        else if (month.Challenge.Length > 0) _run!.LaunchChallenge(month.Challenge, month.Seed, keep: lastDayOfProgram > 0);
        else if (haul is null)
            _run!.Launch(seed: month.Seed, keep: lastDayOfProgram > 0, difficulty: month.Difficulty, livia: Hauls.IsLivias(month.Seed));
        else _run!.LaunchWith(haul, month.Seed, keep: lastDayOfProgram > 0);
        var walks = new Walks(month);
        var bottles = new Bottles();
        string[] evening = [.. Sight.AtHome.Select(one => one.ID)];
        string[] silent = [];
        var absent = Absences.Now;
        while (true)
        {
            month.Days = _run.Day;
            Listen(month);
            if (month.Days == lastDayOfProgram && !PlanState.Ending.ShouldEndGame) StartAnew(month, diary);
            if (month.Days % 7 == 0) Count(month);
            diary?.Tell(_run);
            Read(month, _run.Pages.Report.Concat(_run.Pages.Action).Select(entry => entry.Wording));
            // Whoever has left or come home meanwhile was not there all evening.
            string[] home = [.. Sight.AtHome.Select(one => one.ID)];
            foreach (string sentence in Company.Missing(_run.Pages.Report, evening.Intersect(home).Count())
                .Concat(Company.Missing(_run.Pages.Action, home.Length))
                .Concat(Company.Voices(_run.Pages.Report.Concat(_run.Pages.Action), [.. silent.Intersect(Silent)]))
                .Concat(Absences.Named(_run.Pages.Report, absent, Absences.Now))
                .Concat(Absences.Named(_run.Pages.Action, Absences.Now, Absences.Now)))
                Fault(month, sentence);
            if (_run.Pages.Report.Count + _run.Pages.Action.Count == 0) Fault(month, "There is nothing to read.");
            if (PlanState.Ending.ShouldEndGame || month.Days >= month.LastDay) return;
            if (_run.Event == "none") Fault(month, "There is no event.");
            if (Journal.AsksInVain) Fault(month, $"{_run.Event} asks, and no card can be picked.");
            if (Journal.OffersNone && Journal.Cards().Length > 0)
                Fault(month, $"{_run.Event} has a card for choosing nothing, and another one can be picked.");

            if (walks.Read(_run) is { } weather) Fault(month, weather);
            foreach (string broken in bottles.Read(_run)) Fault(month, broken);
            string answer = mind.Play(_run);
            month.Events.Add($"{_run.Event} {answer}".TrimEnd());
            if (IsFromDeck(_run.Event)) month.FromDecks.Add(_run.Event);
            diary?.Answer(answer);
            (evening, silent, absent) = (home, [.. Silent], Absences.Now);
            _run.EndDay();
            if (walks.Judge(_run.Day) is { } wrong) Fault(month, wrong);
        }
    }

    static bool IsFromDeck(string name) =>
        PlayedMonth.IsEventful(name) && Assets.All<Deck>().Any(deck => deck.SurvivalEvents.Any(one => one.SurvivalEvent.Guid == name));

    static IEnumerable<string> Silent => Sight.Family.Where(one => one.Is("silent")).Select(one => one.StaticData.Name.Text);

    void StartAnew(PlayedMonth month, Diary? diary)
    {
        string saved = _run!.Saved, before = _run.Event;
        Dispose();
        Enter(SurvivalRun.Continue(saved, files, evenings: true));
        // Every new program would throw the same dice.
        Dice.Seed(-month.Seed);
        Listen(month);
        if (_run.Day != month.Days || _run.Event != before)
            Fault(month, $"It was saved with {before}, and goes on with {_run.Event} on day {_run.Day}.");
        diary?.Remark("The program was started anew.");
    }

    /// <summary>
    /// Gives what the last slide says of the month. A lost run does not show it, but it knows how the threads have ended.
    /// </summary>
    string[] ReadEnding(PlayedMonth month, Diary? diary)
    {
        var line = Assets.Get<DynamicEndGameText>("month/end_line").RuntimeData.RuntimeValue;
        month.Won = PlanState.Ending.IsGameWon;
        bool blank = line.Term == "end_line/blank";
        bool hasPrize = month.Won && GameKind.Challenges.Contains(month.Challenge);
        month.End = hasPrize ? "prize" : month.Won ? PlanState.Ending.MainQuestSummary!.ObjectName : blank ? "untold"
            : line.Term.Split('/')[^1];
        if (month.Won != blank)
            Fault(month, month.Won ? $"The run is won, and lost too: {line.Term}." : "The run is lost without a last line.");
        if (month.Won && !Sight.Captain.RuntimeData.IsAlive()) Fault(month, "The run is won without its captain.");

        _run!.EndDay();
        if (hasPrize != Scenes.All.Any(scene => scene.Name == "ChallengeConclusion")) Fault(month, "The run ends on the wrong screen.");
        if (hasPrize) return [];
        foreach (string[] page in month.Won ? Slide.All.Select(slide => Slide.Tell(slide).ToArray()) : [[line.Text]])
        {
            if (page.Length == 0 || page.Contains("")) Fault(month, "The ending has an empty text.");
            Read(month, page);
            diary?.Show(page);
        }
        string[] summary = Slide.Write(Assets.Get<EndGameCanvas>("endings/end_month"));
        Listen(month);
        return summary;
    }

    /// <summary>A story ends on its day, and its own events come once.</summary>
    void CloseStory(PlayedMonth month)
    {
        var goals = GoalManager.Instance!;
        month.Medals.AddRange(MissionManager.Instance!.GetCurrentMission()!.Goals
            .Where(reward => goals.IsGoalAchieved(reward.Goal)).Select(reward => reward.Medal.ObjectName));
        if (month.End == PlayedMonth.Open) Fault(month, "The story has not ended.");
        if (month.Won != month.Medals.Count > 0) Fault(month, month.Won ? "The run is won without a medal." : "A lost run has a medal.");
        if (month.Challenge == GameKind.Drill && (!month.Won || month.Days != DrillDays || Sight.Family.Count() < Trivets))
            Fault(month, $"The drill is to be won on day {DrillDays}, with everybody alive.");
        foreach (var (name, times) in month.EventNames.Where(name => name != "none").CountBy(name => name))
            if (times > 1 && GameKind.Of(PlanState.Asset(name)!.AssetPath) == month.Kind) Fault(month, $"{name} has come {times} times.");
        Listen(month);
    }

    /// <summary>A side thread that has come to its end has its place on the last slide: "txt_tins tins wall".</summary>
    static IEnumerable<string> Threads(PlayedMonth month, string[] summary)
    {
        foreach (var step in Steps.Where(one => one.Value != 0))
        {
            string thread = ThreadOf(step), place = $"txt_{thread} ";
            if (HasEnded(step) && Array.Find(summary, text => text.StartsWith(place, StringComparison.Ordinal)) is { } told)
                yield return told[place.Length..];
            else if (Roads.GetValueOrDefault(month.End) == thread) yield return $"{thread} {(month.Won ? "won" : "lost")}";
            else yield return step.Value < 0 ? $"{thread} closed" : $"{thread} at step {step.Value}";
        }
    }

    static IEnumerable<GlobalIntVariable> Steps => Assets.In<GlobalIntVariable>("events").Where(IsStep);

    static string ThreadOf(GlobalIntVariable step) => step.Guid["var_".Length..];

    /// <summary>A thread's step is named after the file in which it stands: "events/coach/var_coach".</summary>
    static bool IsStep(GlobalIntVariable variable) => variable.AssetPath.Split('/') is [_, var thread, var name] && name == $"var_{thread}";

    /// <summary>Closed, or with an end of its own behind which it goes on, as when somebody has moved in.</summary>
    static bool HasEnded(GlobalIntVariable step) =>
        step.Value < 0 || Assets.In<GlobalIntVariable>("events").Any(one => one.Guid == $"{step.Guid}_end" && one.Value != 0);

    static void Count(PlayedMonth month)
    {
        month.People.Add(Sight.Family.Count());
        month.Water.Add(Sight.Water);
        month.Soup.Add(Sight.Soup);
        month.OpenRoads.Add(Steps.Count(step => step.Value > 0 && Roads.ContainsValue(ThreadOf(step))));
    }

    static void Read(PlayedMonth month, IEnumerable<string> texts)
    {
        foreach (string text in texts.Where(one => one.Contains("{[", StringComparison.Ordinal)))
            Fault(month, $"A text has a gap: \"{text}\"");
    }

    /// <summary>Takes over the errors that have been logged meanwhile.</summary>
    void Listen(PlayedMonth month)
    {
        var log = _run!.Game.Log;
        foreach (var error in log.Skip(_heard).Where(entry => entry.Level == LogLevel.Error)) Fault(month, error.Text);
        _heard = log.Count;
    }

    static void Fault(PlayedMonth month, string sentence) => month.Faults.Add($"{sentence}\n  {month.Cite(month.Days)}");

    void Enter(SurvivalRun run)
    {
        (_run, _heard) = (run, 0);
        if (ByPointer) ProofReader.Follow(run);
        _ways.Add(new());
    }

    /// <summary>
    /// Ends the program. Errors that it has logged belong to its months, and only those that came behind the last one are raised.
    /// </summary>
    public void Dispose()
    {
        if (_run is not { } run) return;
        _run = null;
        foreach (var error in run.Game.Log.Take(_heard).Where(entry => entry.Level == LogLevel.Error)) run.Game.ExpectError(error.Text);
        run.Dispose();
    }
}
