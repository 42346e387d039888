using System.Globalization;
using System.Text.RegularExpressions;
using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Events.Plans;

namespace MurrelKovrel.Tests.Month;

/// <summary>
/// Holds the book to what it says of each walk: exactly those with the warning are eight times as dangerous, and whoever goes is back, or known
/// to be lost, on one of the days that it has named.
/// </summary>
sealed partial class Walks(PlayedMonth month)
{
    bool _isWarned;

    /// <summary>The first and the last day, as the page has them on which a walk is planned, and that on which somebody is chosen.</summary>
    int[] _planned = [], _chosen = [];

    /// <summary>As it stands below the portrait of whoever is out.</summary>
    int? _dueBy;

    static ExpeditionRuntimeData Trips => Assets.Get<ExpeditionData>("run/system_expedition").RuntimeData;

    /// <summary>How many times as dangerous as usual the walk is that has just begun.</summary>
    float Times => Assets.Get<GlobalFloatVariable>("trips/var_risk").Value / (0.5f + month.Difficulty * 0.5f);

    /// <summary>
    /// Nobody is lost who leaves on a dry day or in the good coat, which may have been finished since the walk was planned.
    /// </summary>
    static bool IsSafe => IsSet("events/relief/var_left_dry") || IsSet("events/coat/var_coat_worn");

    /// <summary>In the morning, before a walk is planned. Tells what is wrong with the weather.</summary>
    public string? Read(SurvivalRun run)
    {
        if (run.CanPlanTrip) (_isWarned, _planned) = (Sight.IsWarned, DaysOn(Book.Planning));
        if (run.IsSendingDay) _chosen = DaysOn(Book.Sending);
        _dueBy = Trips.IsOngoing ? DayBelow(Trips.OngoingExpeditionData.ExpeditionCharacter!) : null;
        bool anybody = run.CanPlanTrip && Sight.AtHome.Any(one => !one.RuntimeData.HasStatusPreventingGoingOnExpeditions());
        return IsSet("events/relief/var_dry_tomorrow") && !anybody ? "A dry day is announced, and nobody can go out on it." : null;
    }

    /// <summary>On the next morning. Tells what was wrong if somebody has left or come back. A run that is over has no dangers.</summary>
    public string? Judge(int day)
    {
        if (_dueBy is { } last && !Trips.IsOngoing && !PlanState.Ending.ShouldEndGame)
            return day >= _chosen[0] && day <= last && last <= _chosen[^1] && _planned.SequenceEqual(_chosen) ? null : string.Create(
                CultureInfo.InvariantCulture,
                $"A walk ended on day {day}. The book had named {string.Join(" to ", _planned)}, then {string.Join(" to ", _chosen)}, then {last}.");
        if (Trips is not { IsOngoing: true, ElapsedExpeditionTime: 1 } || PlanState.Ending.ShouldEndGame) return null;
        month.Walks++;
        if (_isWarned) month.WarnedWalks++;
        return (_isWarned, Times) switch
        {
            (true, < 8) when !IsSafe => "The book has warned of a walk that was as safe as any other.",
            (false, > 1) => "A walk was eight times as dangerous, and the book had not warned of it.",
            _ => null,
        };
    }

    static int[] DaysOn(PageController page)
    {
        var line = page.Object.GetAllBelow<ReturnLine>(inactive: true).Single();
        line.Refresh();
        return DaysIn(line.Object);
    }

    static int DayBelow(Character member)
    {
        var remark = Book.PlaceOf(member.ID).Object.GetAllBelow<MemberRemark>(inactive: true).Single();
        remark.Tell(member);
        return DaysIn(remark.Object).Single();
    }

    static int[] DaysIn(SceneObject words) =>
        [.. Digits().Matches(words.Get<Label>()!.Text).Select(day => int.Parse(day.Value, CultureInfo.InvariantCulture))];

    [GeneratedRegex("[0-9]+")]
    private static partial Regex Digits();

    static bool IsSet(string flag) => Assets.Get<GlobalBoolVariable>(flag).Value;
}
