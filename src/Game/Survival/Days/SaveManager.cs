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

    /// <summary>
    /// The run's file, then what outlives the run. While the disk refuses the first, the store keeps both. A run that has ended is counted
    /// before.
    /// </summary>
    public void ChangeSaveGameState()
    {
        BadNews.TearOff();
        bool isSaved = _shouldGameBeSaved.Value, isKept = true;
        if (_endGameData.RuntimeData.ShouldEndGame) _endGameData.Count(isSaved);
        if (isSaved)
        {
            if (_isRunOver != null) _isRunOver.Value = false;
            isKept = Save(_saveEvent, "Save game failed!!!");
            _written = true;
        }
        if (isKept) Save(_globalData, "Global data failed!!!");
        else if (_instance != null) _instance.SaveAfter(_saveEvent.DataTag, _globalData.DataTag);
    }

    /// <summary>The new day's event may end the run after the evening's save. Later its pages are laid out, and can't be saved any more.</summary>
    public void SaveLateEnding()
    {
        if (_endGameData.RuntimeData.ShouldEndGame && !_endGameData.IsCounted) ChangeSaveGameState();
    }

    /// <summary>The player leaves the last day. A run that has only ended during that day has a file without its last entry.</summary>
    public void CountLateEnding()
    {
        if (_endGameData.IsCounted) return;
        _endGameData.Count(IsRunInFile);
        if (IsRunInFile) _isGameContinue.Value = false;
        SaveGlobalGameData();
    }

    /// <summary>Only what outlives the run.</summary>
    public void SaveGlobalGameData() => Save(_globalData, "Global game data save failed!!!");

    /// <summary>Also the last entry can be continued, until the notice of the end has been shown.</summary>
    public void SetGameContinueVariable()
    {
        if (IsRunInFile) _isGameContinue.Value = true;
    }

    /// <summary>
    /// The notice of the end has been shown. Only now the run is over and cannot be continued any more. Its file says so when the disk has
    /// the progress.
    /// </summary>
    public void EndRun()
    {
        if (!IsRunInFile || _isRunOver == null || _isRunOver.Value) return;
        (_isRunOver.Value, _isGameContinue.Value) = (true, false);
        if (Save(_globalData, "Global data failed!!!")) Save(_saveEvent, "Save game failed!!!");
        else if (_instance != null) _instance.SaveAfter(_globalData.DataTag, _saveEvent.DataTag);
    }

    /// <summary>From the screen with the notice. A game of the house alone has no run to end.</summary>
    public static void TellOfShownNotice()
    {
        var saves = Find.First<SaveManager>();
        if (saves != null) saves.EndRun();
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
        ListenerList.RegisterOnEndOfDay(SaveLateEnding, EndOfDayListenerList.ACTION_EVENTS_LAYER, EndOfDayOrders.ActionEvents.LateEnding,
            this, false);
    }

    protected override void Start() => _saveEvent.FinishLoad();

    protected override void TearDown()
    {
        ListenerList.UnregisterOnEndOfDay(ChangeSaveGameState, EndOfDayListenerList.PREPARE_SYSTEM_LAYER);
        ListenerList.UnregisterOnEndOfDay(SetGameContinueVariable, EndOfDayListenerList.GOAL_SYSTEM_LAYER);
        ListenerList.UnregisterOnEndOfDay(SaveLateEnding, EndOfDayListenerList.ACTION_EVENTS_LAYER);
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
