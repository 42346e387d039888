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

    /// <summary>Saved with the run, so that the run itself says whether it can be continued.</summary>
    [Data] GlobalBoolVariable? _isRunOver;

    StorageDataManager? _instance;
    bool _written;

    /// <summary>What the file holds is this run. A text that the disk has refused counts as the file.</summary>
    bool IsRunInFile => _written || SchedulerManager.Instance != null && SchedulerManager.Instance.FromSave;

    /// <summary>The scene was entered with a file that does not say enough to go on.</summary>
    public bool IsRunUnreadable => _saveEvent.LastLoad == LoadOutcome.Unreadable;

    /// <summary>The run's file, then what outlives the run. While the disk refuses the first, the store keeps both.</summary>
    public void ChangeSaveGameState()
    {
        BadNews.TearOff();
        // Goals and events may have ended the run since the flag was decided earlier in the evening.
        bool ends = _endGameData.RuntimeData.ShouldEndGame;
        bool isKept = true;
        if (_shouldGameBeSaved.Value)
        {
            isKept = SaveRun(ends);
            _written = true;
        }
        if (IsRunInFile && ends) _isGameContinue.Value = false;
        if (isKept) Save(_globalData, "Global data failed!!!");
        else if (_instance != null) _instance.SaveAfter(_saveEvent.DataTag, _globalData.DataTag);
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

    /// <summary>The player leaves the last day. An ending that came after the evening's save is not in the run's file yet.</summary>
    public void EndRun()
    {
        bool ends = _endGameData.RuntimeData.ShouldEndGame;
        if (ends && IsRunInFile && _isRunOver != null && !_isRunOver.Value) SaveRun(ends);
        SetGameContinueVariable();
    }

    /// <summary>Nobody can go on with this run. Its file is kept under another name, and it is not offered again.</summary>
    public void GiveUpRun()
    {
        BadNews.Tell(_saveEvent, _saveEvent.LastLoad == LoadOutcome.Missing ? BadNews.Kind.Vanished : BadNews.Kind.NotRead);
        if (_instance != null) _instance.SetAside(_saveEvent.DataTag);
        _isGameContinue.Value = false;
        SaveGlobalGameData();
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

    bool SaveRun(bool isOver)
    {
        if (_isRunOver != null) _isRunOver.Value = isOver;
        return Save(_saveEvent, "Save game failed!!!");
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
