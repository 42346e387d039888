using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Events.Plans;

namespace MurrelKovrel.Tests.Month;

/// <summary>Holds the book to what it says of each walk: exactly those with the warning are six times as dangerous.</summary>
sealed class Walks(PlayedMonth month)
{
    bool _isWarned;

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
        if (run.CanPlanTrip) _isWarned = Sight.IsWarned;
        bool anybody = run.CanPlanTrip && Sight.AtHome.Any(one => !one.RuntimeData.HasStatusPreventingGoingOnExpeditions());
        return IsSet("events/relief/var_dry_tomorrow") && !anybody ? "A dry day is announced, and nobody can go out on it." : null;
    }

    /// <summary>In the evening. Tells what was wrong if somebody has left. A run that is over has no dangers.</summary>
    public string? Judge()
    {
        if (Trips is not { IsOngoing: true, ElapsedExpeditionTime: 1 } || PlanState.Ending.ShouldEndGame) return null;
        month.Walks++;
        if (_isWarned) month.WarnedWalks++;
        return (_isWarned, Times) switch
        {
            (true, < 6) when !IsSafe => "The book has warned of a walk that was as safe as any other.",
            (false, > 1) => "A walk was six times as dangerous, and the book had not warned of it.",
            _ => null,
        };
    }

    static bool IsSet(string flag) => Assets.Get<GlobalBoolVariable>(flag).Value;
}
