using System.Globalization;
using System.Text;
using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Events.Plans;

namespace MurrelKovrel.Tests.Month;

/// <summary>What became of one run.</summary>
sealed class PlayedMonth
{
    /// <summary>A run that is still open then is left.</summary>
    const int LastDay = 60;

    /// <summary>One run in so many is kept in its file; the program ends on one of its days and another one goes on.</summary>
    const int KeepsEvery = 20;

    public string Player = "";
    public int Seed;
    public int Days;
    public bool Won;

    /// <summary>How it ended, in one word; "open" when it did not.</summary>
    public string End = "open";

    /// <summary>Each day's event with its answer, if there was one: "evt_drip item_kettle".</summary>
    public List<string> Events = [];

    /// <summary>On every seventh day.</summary>
    public List<int> People = [];
    public List<float> Water = [];
    public List<float> Soup = [];

    /// <summary>How far each thread came; -1 is closed.</summary>
    public List<string> Threads = [];

    /// <summary>Logged errors, each with its day, and days that had no event.</summary>
    public List<string> Faults = [];

    /// <summary>Plays in a game that stands in the menu.</summary>
    /// <param name="restart">Ends the program and goes on with the saved run in another one.</param>
    public static PlayedMonth Play(SurvivalRun run, string player, int seed, Func<string, SurvivalRun> restart, StringBuilder? diary = null)
    {
        var month = new PlayedMonth { Player = player, Seed = seed };
        var mind = Month.Player.Kinds[player](seed);
        int told = run.Game.Log.Count;
        int lastDayOfProgram = seed % KeepsEvery == 0 ? new Random(seed).Next(2, LastDay / 2) : 0;
        run.Launch(seed: seed, keep: lastDayOfProgram > 0);
        while (true)
        {
            foreach (var error in run.Game.Log.Skip(told).Where(entry => entry.Level == LogLevel.Error)) month.Faults.Add($"day {run.Day}: {error.Text}");
            told = run.Game.Log.Count;
            month.Days = run.Day;
            if (run.Day % 7 == 0) month.Count();
            var ending = Assets.Get<EndGameData>("run/ending").RuntimeData;
            if (diary is not null) Tell(run, diary);
            if (ending.ShouldEndGame)
            {
                month.Won = ending.IsGameWon;
                month.End = ending.IsGameWon ? ending.MainQuestSummary!.ObjectName : CauseOfLoss();
                break;
            }
            if (run.Day >= LastDay) break;
            if (run.Day == lastDayOfProgram)
            {
                run = restart(run.Saved);
                lastDayOfProgram = told = 0;
                diary?.AppendLine("  (The program was started anew.)");
                continue;
            }
            if (run.Event == "none") month.Faults.Add($"day {run.Day}: there is no event.");

            string answer = mind.Play(run);
            month.Events.Add($"{run.Event} {answer}".TrimEnd());
            if (answer.Length > 0) diary?.AppendLine(CultureInfo.InvariantCulture, $"    > {answer}");
            run.EndDay();
        }
        foreach (var thread in Assets.In<GlobalIntVariable>("threads"))
            if (thread.Value != 0) month.Threads.Add($"{thread.Guid["var_".Length..]} {thread.Value}");
        if (diary is not null && month.End != "open") TellEnding(run, diary);
        diary?.AppendLine(CultureInfo.InvariantCulture, $"\n{(month.Won ? "Won" : month.End == "open" ? "Still open" : "Lost")} on day {month.Days}: {month.End}");
        return month;
    }

    void Count()
    {
        People.Add(Sight.Family.Count());
        Water.Add(Sight.Water);
        Soup.Add(Sight.Soup);
    }

    /// <summary>The last line of the journal says it; without one, what the captain died of.</summary>
    static string CauseOfLoss()
    {
        string term = Assets.Get<DynamicEndGameText>("month/end_line").RuntimeData.RuntimeValue.Term;
        if (term.Length > 0) return term[(term.IndexOf('/') + 1)..];
        var captain = PlanState.Crew.AllCharacters.First(one => one.RuntimeData.IsCaptain).RuntimeData;
        if (captain.GetNeedById("need_thirst") is { Value: <= 0 }) return "thirst";
        if (captain.GetNeedById("need_hunger") is { Value: <= 0 }) return "hunger";
        return captain.HasStatus("status_missing") ? "overdue" : "fever";
    }

    static void Tell(SurvivalRun run, StringBuilder diary)
    {
        diary.AppendLine(CultureInfo.InvariantCulture, $"\nDay {run.Day}   water {Sight.Water:0.##}, soup {Sight.Soup:0.##}   {string.Join(", ", Sight.Family.Select(Condition))}");
        foreach (var entry in run.Pages.Report) diary.AppendLine("  " + Read(entry));
        if (run.Pages.Report.Count > 0 && run.Pages.Action.Count > 0) diary.AppendLine("  --");
        foreach (var entry in run.Pages.Action) diary.AppendLine("  " + Read(entry));
        if (run.IsSendingDay) diary.AppendLine("  (Somebody is being sent out.)");
    }

    static void TellEnding(SurvivalRun run, StringBuilder diary)
    {
        run.EndDay();
        diary.AppendLine();
        var line = Assets.Get<DynamicEndGameText>("month/end_line").RuntimeData.RuntimeValue;
        if (!line.IsEmpty) diary.AppendLine("  " + line.Text);
        if (!Assets.Get<EndGameData>("run/ending").RuntimeData.IsGameWon) return;
        foreach (var slide in Slide.All)
        {
            foreach (string text in Slide.Tell(slide)) diary.AppendLine("  " + text);
            diary.AppendLine();
        }
    }

    static string Read(Entry entry) => entry.Wording.Length > 0 ? entry.Wording : $"[{entry.Name}]";

    static string Condition(Character member)
    {
        string[] statuses = [.. member.RuntimeData.CurrentStatuses.Where(status => status.IsVisibleInUI).Select(status => status.Name.Text.ToLowerInvariant())];
        return member.StaticData.Name.Text + (statuses.Length > 0 ? $" ({string.Join(", ", statuses)})" : "");
    }
}
