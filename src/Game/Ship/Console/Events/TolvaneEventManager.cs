/*
 * Keeps one list of contents per day and ties the event window and the log to the end of the day.
 * Wake makes the first console the static instance through which the static display methods work,
 * and registers its listeners; TearDown takes them back. In the evening ResetCounter marks where
 * new reports begin, and FollowSkippedDays later moves them to the present day if its number has
 * changed. The lists and the report count are saved, and loading them redraws today's page.
 */
namespace Ostrel.Tolvane;

/// <summary>
/// The console's presenter. What events ask and tell by day stands in the event window, what they report in the log, which can show
/// every day again.
/// </summary>
public partial class TolvaneEventManager : EventManager, ISaveable
{
    public const string SAVE_ID = "MB_EventManager";
    public const int RESET_LISTENER_LIST_PRIORITY = EndOfDayOrders.Reset.ConsoleContents;

    static TolvaneEventManager? _instance;
    static bool _toldMissing;

    [Data] EventView _eventView;
    [Data] StarlogView _starlogView;
    [Data] ReportPanelController _reportPanelController;
    [Data] TextContent _textContentTemplate;
    [Data] TopTextContent _topTextContentTemplate;
    [Data] SpriteContent _spriteContentTemplate;
    [Data] TextIconContent _textIconContentTemplate;
    [Data] ChoiceSummaryEventContent _choiceSummaryEventContent;
    [Data] Sprite? _yesIcon;
    [Data] Sprite? _noIcon;
    [Data] Sprite? _noChoiceIcon;
    [Data] SaveEvent _saveEvent;
    /// <summary>
    /// Index 0 holds day 1. Go through Day, which fills gaps before it reads.
    /// </summary>
    List<DayEventContentList> _dayEventContentLists = [];

    /// <summary>How many of the day's contents belong to its report. They come first.</summary>
    int _reportLastDayCounter;

    /// <summary>Where this evening's contents begin.</summary>
    (int Day, int First) _evening;

    /// <summary>
    /// Set only on the console that registered its listeners, so that a second one, destroyed in
    /// Wake, does not unregister anything.
    /// </summary>
    bool _installed;

    /// <summary>The scene has a console to speak to.</summary>
    public static bool IsInstalled => _instance != null;

    /// <summary>What the present day has told so far. The first <see cref="ReportCount"/> of them are its report.</summary>
    internal static IReadOnlyList<EventContentData> Today => _instance!.Day(_instance._survivalData.CurrentDay).EventContentList;
    /// <summary>
    /// Like Today, it needs a console; ask IsInstalled first.
    /// </summary>
    internal static int ReportCount => _instance!._reportLastDayCounter;

    /// <summary>
    /// Without a console these icons are null, so callers get an empty place instead of a failure.
    /// </summary>
    public static Sprite? YesIcon => _instance == null ? null : _instance._yesIcon;
    public static Sprite? NoIcon => _instance == null ? null : _instance._noIcon;
    public static Sprite? NoChoiceIcon => _instance == null ? null : _instance._noChoiceIcon;

    public ChoiceCardController? PlayerChoice => GetChoice();

    protected override ChoiceCardController? GetChoice() => _eventView.GetPlayerChoice();

    protected override void ShowGoalsUpdate(LocalizedText term, LocalizedText goalName)
    {
        // A goal without a term or text gives the bare sentence. Otherwise the goal's name goes
        // along under a placeholder. Doubled braces come out single: were the constant GOAL, the
        // placeholder would read {[GOAL]}.
        var content = goalName.Term.Length == 0 || goalName.IsEmpty
            ? new EventContentData(EEventContentType.TOP_TEXT, term)
            : new EventContentData(EEventContentType.TOP_TEXT, term, $"{{[{GoalsUpdateLocalization.GOAL_NAME_LOCALIZATION_VARIABLE}]}}",
                goalName);
        DisplayTopTextContent(ETolvaneEventPhase.REPORT, content, false);
    }

    /// <summary>Notes the place of the picture that was chosen today.</summary>
    public static void SetDaysChoiceForStarlog(int choice)
    {
        // A choice made before any day has a list is dropped without a word.
        if (_instance != null && _instance._dayEventContentLists.Count > 0)
            _instance.Day(_instance._survivalData.CurrentDay).SetPlayerChoice(choice);
    }

    protected override void Wake()
    {
        // A second console destroys itself before it registers anything, so no listener runs
        // twice.
        if (_instance != null)
        {
            Destroy(this);
            return;
        }
        _installed = true;
        Instance = _instance = this;
        // TearDown names the same method and layer for each entry here, so a new listener has to
        // be added in both.
        _endOfDayListenerList.RegisterOnEndOfDay(_eventView.SetPlayerChoice, EndOfDayListenerList.PRE_EVENTS_SYSTEM_LAYER,
            EndOfDayOrders.PreEventSystems.ConsoleChoice, this, false);
        _endOfDayListenerList.RegisterOnEndOfDay(_eventView.PrepareEventView, EndOfDayListenerList.PRE_EVENTS_SYSTEM_LAYER,
            EndOfDayOrders.PreEventSystems.ConsoleEventWindow, this, false);
        _endOfDayListenerList.RegisterOnEndOfDay(_starlogView.PrepareStarlogView, EndOfDayListenerList.PRE_EVENTS_SYSTEM_LAYER,
            EndOfDayOrders.PreEventSystems.ConsoleLog, this, false);
        // Sets the mark that FollowSkippedDays reads in the prepare layer, so it has to run before
        // that one.
        _endOfDayListenerList.RegisterOnEndOfDay(ResetCounter, EndOfDayListenerList.PRE_EVENTS_SYSTEM_LAYER,
            EndOfDayOrders.PreEventSystems.ConsoleReportCount, this, false);
        _endOfDayListenerList.RegisterOnEndOfDay(_starlogView.UpdateDayCounter, EndOfDayListenerList.PREPARE_SYSTEM_LAYER,
            EndOfDayOrders.PrepareSystem.ConsoleDayCounter, this, false);
        _endOfDayListenerList.RegisterOnEndOfDay(_starlogView.SetNewDayTexts, EndOfDayListenerList.PREPARE_SYSTEM_LAYER,
            EndOfDayOrders.PrepareSystem.ConsoleDayText, this, false);
        _endOfDayListenerList.RegisterOnEndOfDay(FollowSkippedDays, EndOfDayListenerList.PREPARE_SYSTEM_LAYER,
            EndOfDayOrders.PrepareSystem.ConsoleSkippedDays, this, false);
        _endOfDayListenerList.RegisterOnEndOfDay(OnEndOfDay, EndOfDayListenerList.RESET_LAYER, RESET_LISTENER_LIST_PRIORITY, this, false);
        _endOfDayListenerList.RegisterOnDayStarted(_starlogView.OnDayStarted, EndOfDayListenerList.CHANGE_FINISHED,
            EndOfDayOrders.ChangeFinished.ConsoleLog);
        _endOfDayListenerList.RegisterOnDayStarted(_starlogView.UpdateStatsAndGoalsLaye, EndOfDayListenerList.CHANGE_FINISHED,
            EndOfDayOrders.ChangeFinished.ConsoleGoals);
        Register();
    }

    protected override void TearDown()
    {
        if (!_installed) return;
        _endOfDayListenerList.UnregisterOnEndOfDay(_eventView.SetPlayerChoice, EndOfDayListenerList.PRE_EVENTS_SYSTEM_LAYER);
        _endOfDayListenerList.UnregisterOnEndOfDay(_eventView.PrepareEventView, EndOfDayListenerList.PRE_EVENTS_SYSTEM_LAYER);
        _endOfDayListenerList.UnregisterOnEndOfDay(_starlogView.PrepareStarlogView, EndOfDayListenerList.PRE_EVENTS_SYSTEM_LAYER);
        _endOfDayListenerList.UnregisterOnEndOfDay(ResetCounter, EndOfDayListenerList.PRE_EVENTS_SYSTEM_LAYER);
        _endOfDayListenerList.UnregisterOnEndOfDay(_starlogView.UpdateDayCounter, EndOfDayListenerList.PREPARE_SYSTEM_LAYER);
        _endOfDayListenerList.UnregisterOnEndOfDay(_starlogView.SetNewDayTexts, EndOfDayListenerList.PREPARE_SYSTEM_LAYER);
        _endOfDayListenerList.UnregisterOnEndOfDay(FollowSkippedDays, EndOfDayListenerList.PREPARE_SYSTEM_LAYER);
        _endOfDayListenerList.UnregisterOnEndOfDay(OnEndOfDay, EndOfDayListenerList.RESET_LAYER);
        _endOfDayListenerList.UnregisterOnDayStarted(_starlogView.OnDayStarted, EndOfDayListenerList.CHANGE_FINISHED);
        _endOfDayListenerList.UnregisterOnDayStarted(_starlogView.UpdateStatsAndGoalsLaye, EndOfDayListenerList.CHANGE_FINISHED);
        Unregister();
    }

    void ResetCounter()
    {
        _reportLastDayCounter = 0;
        // On a day 4 that holds 6 contents this gives (4, 6). The evening's first report is then
        // filed at 6 + 1 - 1 = 6, behind all of them.
        _evening = (_survivalData.CurrentDay, Day(_survivalData.CurrentDay).EventContentList.Count);
    }

    /// <summary>The evening's report belongs to the day on which the crew wakes.</summary>
    void FollowSkippedDays()
    {
        // With the same day number the reports already stand in the right list and on the page.
        if (_evening.Day == _survivalData.CurrentDay) return;
        // First parts the evening's contents from what the old day held before. As the evening's
        // day now differs from the present one, File reckons later reports from 0.
        Day(_evening.Day).MoveTo(Day(_survivalData.CurrentDay), _evening.First);
        ShowTodaysPageAnew();
    }

    void ShowTodaysPageAnew()
    {
        // Clears first, because CreateStarlogPage adds its widgets to the same panel and would
        // double them.
        _reportPanelController.ClearContents();
        _reportPanelController.SetDataAfterLoad();
        CreateStarlogPage(_survivalData.CurrentDay);
    }

    void OnEndOfDay()
    {
        // On day 3 with three lists a fourth is added for the day to come; with four already there
        // nothing happens.
        if (_survivalData.CurrentDay >= _dayEventContentLists.Count) _dayEventContentLists.Add(new());
    }

    /// <summary>The contents of a day, which begin with 1. Days that were skipped have none.</summary>
    DayEventContentList Day(int day)
    {
        while (_dayEventContentLists.Count < day) _dayEventContentLists.Add(new());
        // Asked for day 5 with three lists, the loop adds two empty ones and index 4 is returned.
        // A day below 1 has no list and throws.
        return _dayEventContentLists[day - 1];
    }

    public string ID => SAVE_ID;
    public void Register() => _saveEvent.RegisterListener(this);
    public void Unregister() => _saveEvent.UnregisterListener(this);
    public void ResetData() { }

    public string Serialize() => Records.Write(new EventManagerWrapper
    {
        List = _dayEventContentLists.ConvertAll(day => day.Save()),
        ReportCount = _reportLastDayCounter,
    });

    public void Deserialize(string jsonData)
    {
        var saved = Records.Read<EventManagerWrapper>(jsonData);
        // Count and lists must be in place before the page is redrawn, since the count limits what
        // today's page shows. The day itself comes from _survivalData as it stands at that moment.
        _reportLastDayCounter = saved.ReportCount;
        _dayEventContentLists = saved.List.ConvertAll(day => new DayEventContentList(day.PlayerChoice, day.DayList, _saveEvent));
        ShowTodaysPageAnew();
    }

    /// <summary>
    /// Static fields can outlive a scene. With an old instance left in place, Wake could take the
    /// next console for a second one and destroy it; with the old flag, a missing console would no
    /// longer be logged.
    /// </summary>
    [AtStart]
    static void Begin() => (_instance, _toldMissing) = (null, false);
}
