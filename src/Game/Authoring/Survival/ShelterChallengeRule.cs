using Ostrel.Tolvane;

namespace Ostrel.MurrelKovrel;

/// <summary>
/// A challenge in the shelter says that it is one before anything else runs, all its rules can be read again in the journal, and medals
/// outlive their run.
/// </summary>
sealed class ShelterChallengeRule : ContentRule
{
    /// <summary>Without the first a win leads to no prize; without the second the month's own roads open.</summary>
    static readonly string[] Flags = ["flags/var_survival_challenge", "month/var_own_story"];

    protected override void Check(Report report)
    {
        foreach (var challenge in report.All<Challenge>())
            if (challenge.ChallengeType == Challenge.EChallengeType.SURVIVAL && challenge.Mission != null)
                foreach (string flag in Flags.Where(flag => !Raises(challenge.Mission.ConfigureEvent, flag)))
                    report.Fault(challenge, $"The _configureEvent of {challenge.Mission.ObjectName} has to set {flag} to true.",
                        "_mission");

        foreach (var page in report.All<RulesPageController>())
            foreach (var mission in report.All<Mission>().Where(one => one.Rules.Count > page.Places))
                report.Fault(mission, $"{mission.ObjectName} has {mission.Rules.Count} rules, and the notes for guests have room for "
                    + $"{page.Places}.", "_rules");

        var runChannels = report.All<Scheduler>().Select(schedule => schedule.SaveEvent).ToHashSet();
        foreach (var mission in report.All<Mission>())
            foreach (var goal in mission.Goals.Select(reward => reward.Goal)
                .Where(one => one != null && runChannels.Contains(one.SaveEvent)))
                report.Fault(goal, $"This goal earns a medal of {mission.ObjectName}, and would be forgotten with the run. Save it on "
                    + "\"channels/global\".", "_saveEvent");
    }

    static bool Raises(ReportEvent? configure, string flag) =>
        configure != null && configure.nodes.OfType<OnReportNode>().SelectMany(GraphWays.From).Any(node =>
            GraphWays.Does(node, one => one is SetVariableNode { Raises: true } set && set.Variable.AssetPath == flag));
}
