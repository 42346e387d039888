namespace Ostrel.Tolvane.Scavenge;

/// <summary>What can be earned by reaching the lifeboat. Each is given once.</summary>
public sealed class ScavengeAchievementsDatabase : Asset
{
    const int DifferentThings = 12, HoardedSoups = 111;

    public Achievement FirstEscape, SoupHoard, HandsFull, AllSeats;

    public void CheckFirstEscape()
    {
        if (!FirstEscape.IsAchieved) AchievementsSystem.UnlockAchievement(FirstEscape);
    }

    /// <param name="count">Different things over all runs.</param>
    public void CheckHandsFull(int count)
    {
        if (!HandsFull.IsAchieved) AchievementsSystem.ProgressAchievement(HandsFull, count, DifferentThings);
    }

    /// <param name="soups">Over all runs.</param>
    public void CheckSoupHoard(int soups)
    {
        if (!SoupHoard.IsAchieved) AchievementsSystem.ProgressAchievement(SoupHoard, soups, HoardedSoups);
    }

    public void CheckAllSeatsTaken(int crew)
    {
        if (!AllSeats.IsAchieved && crew >= PlayerController.MAX_CREW_SIZE) AchievementsSystem.UnlockAchievement(AllSeats);
    }
}
