using System.Globalization;

namespace MurrelKovrel.Tests.Month;

/// <summary>What became of one run. Plain data: it travels from the process that played it to the one that counts.</summary>
sealed class PlayedMonth
{
    /// <summary>The end of a run that was left on its last day.</summary>
    public const string Open = "open";

    /// <summary>Stands among the events for a day on which somebody was being sent out.</summary>
    public const string SendingDay = "evt_expedition_day";

    /// <summary>A run that is still open then is left.</summary>
    public const int Longest = 60;

    /// <summary>The event of a day on which nothing happens.</summary>
    public const string QuietDay = "evt_quiet_day";

    public string Player = "";
    public int Seed;
    public int Difficulty = 1;
    public string Challenge = "";

    /// <summary>The stay before it in the same player's folder. Without one it is the first.</summary>
    public PlayedMonth? Before;

    /// <summary>The day on which it is given up, if it has not ended by then.</summary>
    public int LastDay = Longest;

    public int Days;
    public bool Won;

    /// <summary>How it ended, in one word: the summary of a won run, the last line of a lost one.</summary>
    public string End = Open;

    /// <summary>From day 1 on: each day's event with its answer, if there was one: "evt_drip item_kettle".</summary>
    public List<string> Events = [];

    /// <summary>Those that stand in a deck, without the quiet days.</summary>
    public List<string> FromDecks = [];

    /// <summary>On every seventh day.</summary>
    public List<float> People = [];
    public List<float> Water = [];
    public List<float> Soup = [];

    /// <summary>How many roads out were open then.</summary>
    public List<int> OpenRoads = [];

    /// <summary>How often somebody has left, and how often the book had warned of it.</summary>
    public int Walks, WarnedWalks;

    /// <summary>Each thread that has opened, and how it ended: "tins wall", "coach closed", "relief at step 2".</summary>
    public List<string> Threads = [];

    /// <summary>Stands behind the name of a thread that the month has ended before.</summary>
    public const string Unfinished = " at step ";

    /// <summary>Those that this run has earned: "medal_tin".</summary>
    public List<string> Medals = [];

    /// <summary>What must never happen, each with its day: logged errors, days without event, texts with gaps.</summary>
    public List<string> Faults = [];

    public GameKind Kind => new(Difficulty, Challenge);

    /// <summary>The events without their answers.</summary>
    public IEnumerable<string> EventNames => Events.Select(one => one.Split(' ')[0]);

    /// <summary>Neither a sending day nor a quiet one.</summary>
    public static bool IsEventful(string name) => name is not (SendingDay or QuietDay);

    /// <summary>The days with an event that had come within the week before.</summary>
    public IEnumerable<int> Repeats()
    {
        const int Week = 7;
        string[] names = [.. EventNames];
        for (int day = 1; day <= names.Length; day++)
            if (IsEventful(names[day - 1]) && names.AsSpan(Math.Max(0, day - 1 - Week)..(day - 1)).Contains(names[day - 1])) yield return day;
    }

    /// <summary>Names the run and one of its days, and says how to read it.</summary>
    public string Cite(int day) => string.Create(CultureInfo.InvariantCulture,
        $"{Player}, seed {Seed}, day {day}: dotnet run --project tests/Benchmarks -c Release -- --run {Seed} --player \"{Player}\"")
        + string.Concat(Kind.Switches.Select(word => " " + word))
        + (Before is null ? "" : string.Create(CultureInfo.InvariantCulture, $" --after {Before.LastDay}"));
}
