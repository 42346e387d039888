/*
 * Works once, when its scene starts, on the challenge held in the shared challenge data; with none
 * there it neither shows nor saves anything. Start fills the prize places, then gives the
 * achievements through AchievementsSystem, which reports them and sets their flags. The save is
 * requested last, after those flags have changed.
 */
namespace Ostrel.MurrelKovrel;

/// <summary>
/// Shows the prizes of the challenge that has just been won, gives its achievements, and saves all that the win has brought.
/// </summary>
public sealed class UnlocksController : Component
{
    public sealed class ChallengeAchievementPair
    {
        public Challenge? ChallengeToComplete;
        public Achievement? AchievementToUnlock;
    }

    public sealed class RewardSceneRepresentation
    {
        public SceneObject UnlockObject;
        public Image Image;
    }

    [Data] CurrentChallengeData _challengeRewards;

    /// <summary>For the first win in the house, and in the shelter.</summary>
    [Data] Achievement? _challengerAchievement, _survivalChallengeAchievement;
    [Data] List<ChallengeAchievementPair> _challengeAchievements = [];
    [Data] List<RewardSceneRepresentation> _challengeRewardRepresentations = [];

    internal int Places => _challengeRewardRepresentations.Count;

    protected override void Start()
    {
        var challenge = _challengeRewards.RuntimeData.Challenge;
        if (challenge == null) return;
        // Prizes take places in list order. Three prizes for two places show none; one prize for
        // two places fills the first and leaves the second as the scene has it.
        if (challenge.Rewards.Count <= Places)
            foreach (var (reward, place) in challenge.Rewards.Zip(_challengeRewardRepresentations))
            {
                place.Image.Sprite = reward.ConclusionIcon;
                place.UnlockObject.Active = true;
            }

        foreach (var pair in _challengeAchievements)
            if (pair.ChallengeToComplete == challenge && pair.AchievementToUnlock != null)
                AchievementsSystem.UnlockAchievement(pair.AchievementToUnlock);
        if (challenge.ChallengeType == Challenge.EChallengeType.SCAVENGE) UnlockOnce(_challengerAchievement);
        if (challenge.ChallengeType == Challenge.EChallengeType.SURVIVAL) UnlockOnce(_survivalChallengeAchievement);
        GlobalSave.Request();
    }

    /// <summary>
    /// Skips what is already earned, so a later win sends no second report; the pairs in Start go
    /// without this check.
    /// </summary>
    static void UnlockOnce(Achievement? achievement)
    {
        if (achievement != null && !achievement.IsAchieved) AchievementsSystem.UnlockAchievement(achievement);
    }
}
