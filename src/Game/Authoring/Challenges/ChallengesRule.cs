/*
 * Checks challenges against the rest of the content. For each one Check looks at its own fields
 * (CheckParts), then at the lists and screens that must hold it (CheckLists), then at the room for
 * its prizes. After that CheckOwn compares challenges with each other, and a last loop looks at
 * the prizes themselves. No check returns early after a finding, so a single challenge can be
 * reported several times.
 */
using Ostrel.MurrelKovrel.Menu;

namespace Ostrel.MurrelKovrel;

/// <summary>Every challenge can be found in the menu, continued from a save and won, and its prizes can be shown and used.</summary>
sealed class ChallengesRule : ContentRule
{
    protected override void Check(Report report)
    {
        foreach (var challenge in report.All<Challenge>())
        {
            CheckParts(report, challenge);
            CheckLists(report, challenge);
            // With 3 places, 4 prizes are reported and 3 pass. Each conclusion that is too small
            // is reported for itself.
            foreach (var conclusion in report.All<UnlocksController>().Where(one => one.Places < challenge.Rewards.Count))
                report.Fault(challenge,
                    $"{challenge.Guid} has {challenge.Rewards.Count} prizes, and the conclusion shows {conclusion.Places}.",
                    "_rewards");
        }
        CheckOwn(report, "_challengeCompleted", challenge => challenge.ChallengeCompleted, "both would count as won");
        CheckOwn(report, "_gameSetup", challenge => challenge.GameSetup, "both would be played in one house");
        // For other kinds the selector gives null, which CheckOwn leaves out, so only survival
        // challenges are kept from sharing a mission.
        CheckOwn(report, "_mission", challenge => challenge.ChallengeType == Challenge.EChallengeType.SURVIVAL ? challenge.Mission : null,
            "both would have the same days");

        // Null is dropped from the set, so a prize without a variable is not found in it either
        // and is reported like one whose variable unlocks nothing.
        var locks = report.All<HatData>().Select(hat => hat.IsUnlockedVariable)
            .Concat(report.All<SkinData>().Select(look => look.IsUnlockedVariable)).Where(one => one != null).ToHashSet();
        foreach (var prize in report.All<RewardItem>())
        {
            if (!locks.Contains(prize.ScavengeRewardIsUnlockedVariable))
                report.Fault(prize, $"No hat or look in assets/skins.json is unlocked by the variable of {prize.Guid}.",
                    "_scavengeRewardIsUnlockedVariable");
            if (prize.Icon == null || prize.ConclusionIcon == null) report.Fault(prize, $"{prize.Guid} needs both of its icons.");
        }
    }

    static void CheckParts(Report report, Challenge challenge)
    {
        Need(challenge.Name.Term.Length > 0, "_name");
        Need(challenge.Description.Term.Length > 0, "_description");
        Need(challenge.RewardName.Term.Length > 0, "_rewardName");
        Need(challenge.ChallengeGraphic != null, "_challengeGraphic");
        Need(challenge.Mission != null, "_mission");
        Need(challenge.Rewards.Count > 0, "_rewards");
        Need(challenge.ChallengeCompleted != null, "_challengeCompleted");
        Need(challenge.SaveEvent != null, "_saveEvent");
        // A missing variable has been reported by Need already, so null is passed over here,
        // before its members are read.
        if (challenge.ChallengeCompleted is var won && won != null && (won.IsStatic || won.SaveEvent != challenge.SaveEvent))
            report.Fault(challenge, $"{won.Guid} is not saved with {challenge.Guid}, so a win would be forgotten. Both need the same "
                + "\"_saveEvent\".", "_challengeCompleted");

        void Need(bool isThere, string field)
        {
            if (!isThere) report.Fault(challenge, $"{challenge.Guid} needs \"{field}\".", field);
        }
    }

    /// <summary>What was left as it stood where a challenge was copied from.</summary>
    static void CheckOwn(Report report, string field, Func<Challenge, Asset?> part, string consequence)
    {
        // The first challenge of a group is spared and named in the message: three with the same
        // setup give two faults.
        foreach (var same in report.All<Challenge>().Where(challenge => part(challenge) != null).GroupBy(part))
            foreach (var challenge in same.Skip(1))
                report.Fault(challenge, $"{challenge.Guid} has the \"{field}\" of {same.First().Guid}: {consequence}.", field);
    }

    static void CheckLists(Report report, Challenge challenge)
    {
        // Several controllers may share a list. DistinctBy keeps a missing challenge from being
        // reported once for each of them.
        foreach (var carousel in report.All<ChallengeChooseScreenController>().DistinctBy(one => one.List))
            if (!carousel.List.Challenges.Contains(challenge))
                report.Unnamed(challenge, $"{challenge.Guid} is missing from {carousel.List.Guid}.");
        foreach (var screen in report.All<ChallengeDescriptionScreenController>().DistinctBy(one => one.List))
        {
            bool belongs = screen.Kind == challenge.ChallengeType;
            // A difference either way is a mistake: the list lacks a challenge of the screen's
            // kind, or holds one of another kind.
            if (belongs != screen.List.Challenges.Contains(challenge))
                report.Unnamed(challenge,
                    $"{challenge.Guid} is {(belongs ? "missing from" : "of the wrong kind for")} {screen.List.Guid}.");
        }
        if (challenge.ChallengeType == Challenge.EChallengeType.NONE)
            report.Fault(challenge, $"{challenge.Guid} needs \"_challengeType\".", "_challengeType");
        // One list that holds the mission is enough. A missing mission is skipped, since
        // CheckParts has reported it.
        if (challenge.Mission != null && !report.All<MissionList>().Any(list => list.Missions.Contains(challenge.Mission)))
            report.Unnamed(challenge.Mission, $"{challenge.Mission.Guid} is missing from \"run/missions\", so its medals would not count.",
                "_mission", challenge);
    }
}
