/*
 * Ends a run and hands on its result. Outro settles GameWon by whether the lifeboat is near, adds
 * the statistics and plays the timeline for a win or a loss; a lost lesson goes back to the hunt
 * instead. A SHOW_SUMMARY cue calls ShowSummary, which saves and then starts the survival part or
 * shows the summary screen. GameWon has to be settled before that, since both the saving and the
 * way on depend on it.
 */
using Ostrel.Tolvane.Menu;

namespace Ostrel.Tolvane.Scavenge;

// The outros, what they count, and the way out of the ship.
public partial class ScavengeManager
{
    /// <summary>One more than there are seats, so somebody is always left.</summary>
    const int Aboard = PlayerController.MAX_CREW_SIZE + 1;

    [Data] SaveEvent gameProgressSaveEvent, statsSaveEvent;
    [Data] GlobalBoolVariable isContinueAvailable;

    public bool GameWon { get; private set; }

    /// <summary>Saves what has come of the run, and goes on whatever has become of that.</summary>
    public void ShowSummary()
    {
        Log.Info("before save", this);
        if (IsTutorial.Value && GameWon) TutorialCompleted.Value = true;
        if (StorageDataManager.TheInstance is var store && store != null && store.Initialized)
        {
            if (GameWon) SaveVoyage(store);
            else store.Save(statsSaveEvent.DataTag, null, null, syncToCloud: true);
        }
        ShowSummaryAfterSave();
    }

    /// <summary>A won run begins a voyage, which takes the place of the saved one. A lost run leaves that one as it is.</summary>
    void SaveVoyage(StorageDataManager store)
    {
        bool isWritten = false;
        store.Save(gameProgressSaveEvent.DataTag, () => isWritten = true, null, syncToCloud: true);
        // What the disk refuses counts as the file all the same.
        isContinueAvailable.Value = true;
        // The flag is true here only if the callback ran within Save. Otherwise the statistics are
        // handed to SaveAfter, together with the tag of the voyage's save.
        if (isWritten) store.Save(statsSaveEvent.DataTag, null, null, syncToCloud: true);
        else store.SaveAfter(gameProgressSaveEvent.DataTag, statsSaveEvent.DataTag);
    }

    void ShowSummaryAfterSave()
    {
        Log.Info("after save", this);
        ScavengeState = ScavengeState.Summary;
        DeclareState(BasePauseMenu.EGameState.Menu);
        if (GameWon)
        {
            SendEvent(ScavengeManagerEvents.Won);
            GameManager.Instance!.StartSurvival(ShipGenerator.GetScavangeScenes());
            return;
        }
        LoadingManager.ShowPointer();
        SendEvent(ScavengeManagerEvents.Lost);
        ScavengeSummaryScreen.Active = true;
    }

    IEnumerator<Wait> Outro()
    {
        Sound.Bus(SFX_BUS).Stop();
        Enter(ScavengeState.Outro, ScavengeManagerEvents.StartedOutro);
        GameWon = ScavengePlayersManager.IsNearRescuePod();
        if (GameWon)
        {
            ScavengePlayersManager.StopMovement();
            if (RescurePodEntrance != null) ScavengePlayersManager.Jump(RescurePodEntrance.GetPosition());
            SendEvent(ScavengeManagerEvents.StartedOutroWon);
            AddStats(success: true);
            PlayableWinOutro.Play();
        }
        else if (_tutorialDriver != null)
        {
            // Outro has just been entered, so the state is set back before the lesson's part for
            // failure runs. HuntAndOutro then ends in a new Outro, so the lesson repeats after
            // each loss.
            ScavengeState = ScavengeState.Tutorial;
            AlertPanel.Stop();
            clock.Hide();
            TellEntrance(RescurePodEntranceEvents.TheHuntStarted);
            SendEvent(ScavengeManagerEvents.TutorialRestart);
            yield return Run(_tutorialDriver.TutorialFailedExploration());
            yield return Run(HuntAndOutro());
        }
        else
        {
            SendEvent(ScavengeManagerEvents.StartedOutroLost);
            AddStats(success: false);
            Later(LostStopMovementDelay, ScavengePlayersManager.StopMovement);
            PlayableLoseOutro.Play();
        }
    }

    void AddStats(bool success)
    {
        // Stands before the check for the lesson, so that escaping in the lesson counts too,
        // though nothing else is recorded for it.
        if (success) ScavengeAchievementsDatabase.CheckFirstEscape();
        if (IsTutorial.Value || StatsManager.Instance is var stats && stats == null) return;
        if (!success)
        {
            // A lost run adds a record with its default values, and no achievement is looked at.
            stats.AddScavengeStats(new());
            return;
        }
        // A crew of MAX_CREW_SIZE gives a LeftForDead of 1, and one fewer gives 2; the lower bound
        // keeps it at 1 for any larger crew.
        int crew = CrewList.crew.GetCharacterCount();
        var items = ShipGenerator.itemsDistribute.itemsDatabase;
        List<string> ids = [];
        stats.AddScavengeStats(new()
        {
            IsSuccessful = true,
            LeftForDead = Math.Max(Aboard - crew, 1),
            TotalItems = items.TotalItemsGathered(ids),
            TotalSoups = items.TotalSoupsGathered(),
            ItemsIds = ids,
        });
        // These checks read totals over all runs, so this run's record is added before them.
        ScavengeAchievementsDatabase.CheckHandsFull(stats.GetGlobalData(CounterSetNames.ScavengedItemsIDs));
        ScavengeAchievementsDatabase.CheckSoupHoard(stats.GetGlobalData(CounterNames.ScavengedSoups));
        ScavengeAchievementsDatabase.CheckAllSeatsTaken(crew);
    }
}
