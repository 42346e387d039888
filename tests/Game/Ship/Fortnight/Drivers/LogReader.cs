using System.Globalization;
using System.Text.RegularExpressions;
using MurrelKovrel.Tests.Events.Plans;
using static MurrelKovrel.Tests.Ship.Lifeboat;

namespace MurrelKovrel.Tests.Ship;

/// <summary>
/// Reads the log every morning of one game as somebody who believes it: it speaks of nobody who is dead, tells who has to be helped
/// today, and what it announces for a day comes on that day.
/// </summary>
sealed partial class LogReader
{
    const string LastWords = "ship_rep_last_words/last";

    static readonly string[] Ends =
        ["ship_rep_dead/one", "ship_rep_dead/two", "ship_rep_dead/three", "ship_rep_dead/four", "ship_sts_missing/told"];

    /// <summary>The lines that announce an event, and the event.</summary>
    static readonly Dictionary<string, string> Announcements = new()
    {
        ["ship_ini/van"] = "ship_evt_van",
        ["ship_evt_landing/arrived"] = "ship_evt_takeoff",
        ["ship_evt_queue/arrived"] = "ship_evt_van",
        ["ship_goal_van/description"] = "ship_evt_van",
    };

    /// <summary>The events that wait while somebody is out, and the line that says so on the day for which they were announced.</summary>
    static readonly Dictionary<string, string> Waits = new()
    {
        ["ship_evt_takeoff"] = "ship_rep_waits/parked",
        ["ship_evt_van"] = "ship_rep_waits/van",
    };

    readonly HashSet<Character> _gone = [];
    bool _isTooLate;
    readonly Dictionary<string, int> _due = [];

    /// <summary>What is not so in this morning's log.</summary>
    public IEnumerable<string> Faults()
    {
        Entry[] page = [.. Printout.Today.Where(entry => entry.Wording.Length > 0)];
        return [.. OfTheGone(page), .. OfTheLastDay(page), .. OfDates(page), .. OfTheRadio(page)];
    }

    /// <summary>On the day of the van there is a radio for it, unless the log has said before that there cannot be.</summary>
    IEnumerable<string> OfTheRadio(Entry[] page)
    {
        _isTooLate |= Array.Exists(page, entry => entry.Name.StartsWith("ship_rep_too_late/", StringComparison.Ordinal));
        if (Event == null || Event.Guid != "ship_evt_van" || Day.CurrentDay != _due["ship_evt_van"]) yield break;
        bool isReady = Item<Item>("radio") is var radio && radio.BaseRuntimeData.IsAvailable && radio.IsMaxLevel();
        if (isReady && _isTooLate) yield return "The log has said that the radio would not be ready, and it is.";
        if (!isReady && !_isTooLate) yield return "The radio is not ready for the van, and the log has not said so.";
    }

    IEnumerable<string> OfTheGone(Entry[] page)
    {
        // Of whoever is out nothing is known.
        foreach (var member in Crew.Where(one => !one.RuntimeData.IsAlive() && !one.RuntimeData.IsOnExpedition()))
        {
            // On the day itself the line that tells of it comes last.
            int from = _gone.Add(member) ? Array.FindLastIndex(page, entry => Ends.Contains(entry.Name) && Names(entry, member)) + 1 : 0;
            foreach (var entry in page.Skip(from).Where(entry => Names(entry, member)))
                yield return $"{entry.Name} speaks of {member.Guid}, who is dead: \"{entry.Wording}\"";
        }
        int end = Array.FindIndex(page, entry => entry.Name == LastWords);
        if (end >= 0 && end < page.Length - 1) yield return $"After its last words the log says {page[^1].Name}.";
    }

    static IEnumerable<string> OfTheLastDay(Entry[] page)
    {
        if (Ending.RuntimeData.ShouldEndGame) yield break;
        foreach (var (need, line) in new[] { ("need_thirst", "ship_rep_drink_today"), ("need_hunger", "ship_rep_eat_today") })
            foreach (var member in Crew.Where(one => one.RuntimeData.IsAlive() && !one.RuntimeData.HasStatusPreventingRationing()))
                if (member.RuntimeData.GetNeedById(need)!.EveningsLeft(most: 1) == 0
                    && !Array.Exists(page, entry => entry.Name == line + "/four"
                        || entry.Name.StartsWith(line, StringComparison.Ordinal) && Names(entry, member)))
                    yield return $"The log does not say that {member.Guid} has to be helped today ({need}).";
    }

    /// <summary>An event waits while somebody is out, and the log says so.</summary>
    IEnumerable<string> OfDates(Entry[] page)
    {
        var goals = GoalManager.Instance!.ActiveGoals.Select(goal => new Entry(goal.Description.Term, goal.Description.Text));
        foreach (var entry in page.Concat(goals))
            if (Announcements.TryGetValue(entry.Name, out string? announced))
            {
                var found = DayNumber().Match(entry.Wording);
                int day = found.Success ? int.Parse(found.Groups[1].Value, CultureInfo.InvariantCulture) : 0;
                if (day == 0 || _due.TryGetValue(announced, out int before) && before != day)
                    yield return $"{entry.Name} gives no day, or another one than before.";
                _due[announced] = day;
            }
        foreach (var (announced, line) in Waits)
        {
            bool waits = _due.TryGetValue(announced, out int due) && Day.CurrentDay == due
                && Airlock.RuntimeData.IsOngoing && !Ending.RuntimeData.ShouldEndGame;
            if (waits != Array.Exists(page, entry => entry.Name == line))
                yield return waits ? $"{announced} waits, and the log does not say so." : $"{line} is told, and nothing waits.";
        }
        foreach (var (announced, day) in _due)
            if (Event != null && Event.Guid == announced ? Day.CurrentDay < day : Day.CurrentDay == day && !Airlock.RuntimeData.IsOngoing)
                yield return $"{announced} was announced for day {day}, but {(Day.CurrentDay < day ? "comes before" : "did not come")}.";
    }

    static bool Names(Entry entry, Character member) =>
        entry.Wording.Contains(member.StaticData.Name.Text, StringComparison.OrdinalIgnoreCase);

    [GeneratedRegex(@"\bday (\d+)")]
    private static partial Regex DayNumber();
}
