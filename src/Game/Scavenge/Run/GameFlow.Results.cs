/*
 * Settles what a run was worth once it has ended. SubmitResults hands the haul over and then
 * branches: a challenge only learns whether it was lost, a tutorial stops after the captain's
 * status, and other games go on to counters and achievements. The judging rests on the amounts in
 * the transfer manager, so held things have to be transferred first. A won challenge gets its
 * rewards earlier, at the jump, while SubmitResults runs only after the blast.
 */
namespace Ostrel.MurrelKovrel.Scavenge;

// What the run has achieved: the haul, counters, rewards and achievements.
public sealed partial class GameFlow
{
    /// <summary>
    /// How much each achievement of the house asks for: things, soups, people, furniture that is run into, and bottles of water.
    /// </summary>
    public const int ITEMS_TO_SCAVENGE = 15, SOUPS_TO_COLLECT = 10, FAMILY_MEMBERS_TO_GET = 3, COLLISIONS_TO_MAKE = 1337,
        SCAVENGED_WATER_FOR_ACHIEVEMENT = 10;

    [Data] CurrentChallengeData? _currentChallenge;
    [Data] CharacterStatus _failedScavenge;
    [Data] CharacterList _characterList;
    [Data] GlobalBoolVariable? _shouldCheckAskForRatingConditions;
    [Data] GlobalIntVariable? _totalWonGamesCount;
    [Data] Achievement? _allItems, _souper, _waterAchievement, _collisionAchievement;

    // For each difficulty: its achievement, the flag that a house was survived at it, and all the flags that the achievement needs.
    [Data] Achievement? _easyDifficultyAchievement, _mediumDifficultyAchievement, _hardDifficultyAchievement;
    [Data] GlobalBoolVariable? _easyScavengeWon, _mediumScavengeWon, _hardScavengeWon;
    [Data] List<GlobalBoolVariable> _easyDifficultyCompletionVariables = [], _mediumDifficultyCompletionVariables = [];
    [Data] List<GlobalBoolVariable> _hardDifficultyCompletionVariables = [];

    static StatsManager Stats => StatsManager.Instance!;

    IEnumerable<ScavengeItem> AllItems => _survivalTransferManager.Items;

    public void SubmitResults()
    {
        bool survived = _playerInteraction.IsPlayerNearShelter();
        // What is still in the hands counts only for a player at the hatch, and it must go in
        // before the haul is passed on below.
        if (survived) _survivalTransferManager.TransferHeldItems();
        else _showJournal.Value = false;
        if (!IsChallenge) Stats.AddGlobalData(survived ? CounterNames.NukeDropSurvived : CounterNames.BlastPerished, 1);
        _survivalTransferManager.TransferScavengedItems();

        if (IsChallenge)
        {
            // The jump has already set this to false. Whoever jumped with something missing gets
            // true again here, and ConcludeChallenge reads it next to choose between the restart
            // panel and the conclusion.
            _wasScavengeFailed.Value = !IsChallengeConditionAchieved();
            return;
        }
        // Ending has set the flag before this runs. A tutorial gets the status too, as it leaves
        // only on the next line.
        if (_addFailedStatus) _characterList.GetCaptain()!.RuntimeData.AddStatus(_failedScavenge);
        if (IsTutorial) return;
        // Comes before the checks, since they read the global counters.
        _playerInteraction.UpdateGlobalStats(survived);
        CheckScavengeAchievements(survived);
        CheckTotalItemCollectedRecord();
        CheckPeoplePershied(survived);
    }

    /// <summary>All that the challenge asks for lies in the shelter.</summary>
    public bool IsChallengeConditionAchieved()
    {
        // A GUID that the challenge does not name counts as 0 wanted, so other things never spoil
        // the result. If it names one GUID twice, an amount of 1 fails and 2 passes.
        var wanted = CreateItemsToCollect();
        return AllItems.All(item => item.Amount >= wanted.GetValueOrDefault(item.Guid));
    }

    /// <summary>How many the challenge asks for, by GUID.</summary>
    public Dictionary<string, int> CreateItemsToCollect() =>
        Session.CurrentChallenge!.Collectables.CountBy(item => item.Guid).ToDictionary();

    public void CheckScavengeAchievements(bool scavengeStatus)
    {
        Progress(_collisionAchievement, CounterNames.ScavengeCollision, COLLISIONS_TO_MAKE);
        Progress(_souper, CounterNames.ScavengedSoups, SOUPS_TO_COLLECT);
        Progress(_allItems, CounterSetNames.ScavengedItemsIDs, ITEMS_TO_SCAVENGE);
        Progress(_waterAchievement, CounterNames.ScavengedWater, SCAVENGED_WATER_FOR_ACHIEVEMENT);
        // The four counters above progress after a lost run too. The difficulty achievements need
        // a survived run of this one game type.
        if (Setup.GameType != EGameType.SCAVENGE || !scavengeStatus) return;

        var (achievement, won, needed) = Session.Difficulty switch
        {
            EGameDifficulty.EASY => (_easyDifficultyAchievement, _easyScavengeWon, _easyDifficultyCompletionVariables),
            EGameDifficulty.NORMAL => (_mediumDifficultyAchievement, _mediumScavengeWon, _mediumDifficultyCompletionVariables),
            EGameDifficulty.HARD => (_hardDifficultyAchievement, _hardScavengeWon, _hardDifficultyCompletionVariables),
            _ => default,
        };
        // A difficulty without a case gives three nulls and ends here, as does one whose flag is
        // already set.
        if (achievement == null || won == null || achievement.IsAchieved || won.Value) return;
        // Set before the check, so that this win counts when its own flag is among those needed.
        won.Value = true;
        if (CheckDifficultyAchievementVariables(needed)) Unlock(achievement);
    }

    /// <summary>
    /// An empty list gives true.
    /// </summary>
    public bool CheckDifficultyAchievementVariables(List<GlobalBoolVariable> variables) => variables.TrueForAll(flag => flag.Value);

    public void CheckTotalItemCollectedRecord()
    {
        // The counter is raised by the difference: a record of 12 and a haul of 15 add 3, while a
        // haul of 9 gives -3 and leaves it alone.
        int more = AllItems.Sum(item => item.Amount) - Stats.GetGlobalData(CounterNames.MostItemsCollected);
        if (more > 0) Stats.AddGlobalData(CounterNames.MostItemsCollected, more);
    }

    /// <summary>Counts who was left upstairs, and the captain when the hatch was missed.</summary>
    public void CheckPeoplePershied(bool win)
    {
        var captain = _characterList.GetCaptain();
        // The captain is kept out of this count because the hatch decides about him. With three
        // others and one of them taken, 2 are left; a missed hatch makes it 3.
        int left = AllItems.Count(item => item.Character != null && item.Character != captain && !item.WasTaken);
        Stats.AddGlobalData(CounterNames.TotalCharactersDeadOnScavenge, win ? left : left + 1);
    }

    public void SetShouldAskForRatingValue(bool shouldAsk)
    {
        if (_shouldCheckAskForRatingConditions != null) _shouldCheckAskForRatingConditions.Value = shouldAsk;
    }

    public void IncreaseTotalSurvivalsWon()
    {
        if (_totalWonGamesCount != null) _totalWonGamesCount.Value++;
    }

    static void Progress(Achievement? achievement, string counter, int target)
    {
        // What is passed on is the counter's whole total, not what this run added.
        if (achievement == null || AchievementsSystem.IsAchievementUnlocked(achievement)) return;
        AchievementsSystem.ProgressAchievement(achievement, Stats.GetGlobalData(counter), target);
    }

    void GiveRewards()
    {
        // WinChallenge calls this only when the condition is met. Flags are only ever set to true
        // here, so winning the same challenge again changes nothing.
        if (_currentChallenge == null || _currentChallenge.RuntimeData.Challenge == null) return;
        foreach (var reward in _currentChallenge.RuntimeData.Challenge.Rewards)
            if (reward.ScavengeRewardIsUnlockedVariable != null) reward.ScavengeRewardIsUnlockedVariable.Value = true;
    }
}
