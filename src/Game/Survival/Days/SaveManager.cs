namespace Ostrel.Tolvane;

/// <summary>
/// Saves the run every evening, after the next day is prepared and before its event begins: a continued game starts with that day.
/// A run that is not saved leaves the existing save and its continue flag untouched.
/// </summary>
public class SaveManager : Component
{
    [Data] SaveEvent _saveEvent;
    [Data] SaveEvent _globalData;
    [Data] EndOfDayListenerList ListenerList;
    [Data] EndGameData _endGameData;
    [Data] GlobalBoolVariable _isGameContinue;
    [Data] GlobalBoolVariable _shouldGameBeSaved;

    StorageDataManager? _instance;
    bool _written;

    /// <summary>What the file holds is this run.</summary>
    bool IsRunInFile => _written || SchedulerManager.Instance != null && SchedulerManager.Instance.FromSave;

    /// <summary>The run's file, then what outlives the run. Without the first there is no second.</summary>
    public void ChangeSaveGameState()
    {
        if (_shouldGameBeSaved.Value)
        {
            if (!Save(_saveEvent, "Save game failed!!!")) return;
            _written = true;
        }
        // Goals and events may have ended the run since the flag was decided earlier in the evening.
        if (IsRunInFile && _endGameData.RuntimeData.ShouldEndGame) _isGameContinue.Value = false;
        Save(_globalData, "Global data failed!!!");
    }

    /// <summary>Only what outlives the run.</summary>
    public void SaveGlobalGameData() => Save(_globalData, "Global game data save failed!!!");

    /// <summary>A run that ends can no longer be continued. That is written at once.</summary>
    public void SetGameContinueVariable()
    {
        bool ends = _endGameData.RuntimeData.ShouldEndGame;
        if (IsRunInFile) _isGameContinue.Value = !ends;
        if (ends) Save(_globalData, "Global data failed!!!");
    }

    protected override void Enable()
    {
        _instance = StorageDataManager.TheInstance;
        ListenerList.RegisterOnEndOfDay(ChangeSaveGameState, EndOfDayListenerList.PREPARE_SYSTEM_LAYER, EndOfDayOrders.PrepareSystem.Save,
            this, false);
        ListenerList.RegisterOnEndOfDay(SetGameContinueVariable, EndOfDayListenerList.GOAL_SYSTEM_LAYER, EndOfDayOrders.Goals.Continuable,
            this, false);
    }

    protected override void Start() => _saveEvent.FinishLoad();

    protected override void TearDown()
    {
        ListenerList.UnregisterOnEndOfDay(ChangeSaveGameState, EndOfDayListenerList.PREPARE_SYSTEM_LAYER);
        ListenerList.UnregisterOnEndOfDay(SetGameContinueVariable, EndOfDayListenerList.GOAL_SYSTEM_LAYER);
    }

    /// <summary>A store that is missing or not ready answers nothing, which is a failure like others.</summary>
    bool Save(SaveEvent channel, string failure)
    {
        bool saved = false;
        if (_instance != null) _instance.Save(channel.DataTag, () => saved = true, null);
        if (!saved) Log.Error(failure, this);
        return saved;
    }
}
