using Ostrel.MurrelKovrel.Menu;
using Ostrel.Tolvane.Menu;

namespace Ostrel.MurrelKovrel;

/// <summary>Every achievement can be earned. Those of <c>assets/achievements.json</c> are in its list and on the menu's card too.</summary>
sealed class AchievementsRule : ContentRule
{
    const string OfTheMenu = "assets/achievements.json";

    protected override void Check(Report report)
    {
        var given = Given(report);
        var listed = report.All<AchievementList>().SelectMany(list => list.Achievements).ToHashSet();
        var onCard = report.All<KovrelAchievementTooltipContent>().Select(badge => badge.Achievement).ToHashSet();
        foreach (var achievement in report.All<Achievement>())
        {
            if (!given.Contains(achievement)) report.Unnamed(achievement, $"Nothing gives {achievement.Guid}.");
            if (report.FileOf(achievement) != OfTheMenu) continue;
            if (!listed.Contains(achievement)) report.Fault(achievement, $"{achievement.Guid} is missing from the list of achievements.");
            if (!onCard.Contains(achievement)) report.Unnamed(achievement, $"{achievement.Guid} has no badge on the menu's card.");
        }
    }

    /// <summary>Whatever names a single achievement gives it, but for the few classes that only show one.</summary>
    static HashSet<Achievement> Given(Report report) =>
    [
        .. report.All<object>().Where(one => one is not (TooltipContent or EnableIfAchievementUnlocked))
            .Where(one => one is Component or Asset or GoalAchievementConnection or UnlocksController.ChallengeAchievementPair
                or TolvaneNode)
            .SelectMany(one => DataFields.Of(one.GetType()).List.Select(field => field.Get(one))).OfType<Achievement>(),
    ];
}
