namespace Ostrel.Tolvane;

/// <summary>
/// Turns the end of a day into the next day: covers the screen, lets everybody do their part meanwhile, shows the new number and
/// uncovers. What goes wrong on the way is logged; the new day always comes.
/// </summary>
public partial class EndOfDayManager : Component
{
    public const string SFX_BUS = "bus:/Master/SFX";

    static EndOfDayManager? _instance;

    public SurvivalData Data;
    public EndOfDayListenerList ListenerList;
    public ComputerLampsListenerList ComputerLampsListenerList;
    public RationingListenerList RationingListenerList;
    public PlanetLandingController? PlanetLandingController;

    /// <summary>What is written on the cover, and what fades it in and out.</summary>
    public Label ObscurerText;
    public AlphaFadeController Text;
    public LoadingObscurerController Obscurer;
    public DayDisplayView? DayDisplayView;

    /// <summary>What the coming day is called. Shown once.</summary>
    public LocalizedText DayTitle;

    /// <summary>The title stands in place of the number, not after it.</summary>
    public bool DayTitleReplacesDayNumber;

    /// <summary>Seconds before the number of the first day appears, and how long it stays.</summary>
    public float PostLoadingObscurerFadeoutDelay = 4;
    public float TextDisplayTime = 1;

    /// <summary>Events that authors let report every evening.</summary>
    public List<CustomEndOfDayProcessingRegistrationData?> EventRegistrationData = [];

    [Data] LocalizedText _textDay;
    [Data] ExpeditionData _expeditionData;
    [Data] bool _showDaySkipAnimation;
    [Data] float _timeBetweenNumbersDuringDaySkipAnimation;
    [Data, SoundEvent] string _skipDaySound = "";
    [Data] LocalizedText _endGameText;
    [Data] GlobalBoolVariable? _isSurvivalInteractable;
    [Data] bool _storeSpacePlanetDaysStats = true;

    /// <summary>The number that was shown last.</summary>
    int _previousDay;

    /// <summary>The one that woke last.</summary>
    public static EndOfDayManager? Instance { get => _instance; internal set => _instance = value; }

    public int AcutalDay => Data.CurrentDay;

    protected override void Wake()
    {
        _instance = this;
        ListenerList.RegisterOnEndOfDay(ComputerLampsListenerList.UpdateLampsOnEndOfDay, EndOfDayListenerList.VISUALS_LAYER,
            EndOfDayOrders.Visuals.Lamps, this, false);
        ListenerList.RegisterOnEndOfDay(RationingListenerList.UpdateRationingOnEndOfDay, EndOfDayListenerList.VISUALS_LAYER,
            EndOfDayOrders.Visuals.RationScreens, this, false);
        foreach (var registration in EventRegistrationData)
            if (registration != null && registration.IsValid()) registration.RegisterInEndOfDayListenerList(ListenerList);
    }

    protected override void Start()
    {
        Obscurer.InstantlyShowObscurer();
        Run(InitializeEndOfDay());
    }

    protected override void TearDown()
    {
        ListenerList.UnregisterOnEndOfDay(ComputerLampsListenerList.UpdateLampsOnEndOfDay, EndOfDayListenerList.VISUALS_LAYER);
        ListenerList.UnregisterOnEndOfDay(RationingListenerList.UpdateRationingOnEndOfDay, EndOfDayListenerList.VISUALS_LAYER);
        foreach (var registration in EventRegistrationData)
            if (registration != null && registration.IsValid()) registration.UnregisterFromEndOfDayListenerList(ListenerList);
    }

    protected override void Check(Report report)
    {
        const int Day = 1234;
        if (!_textDay.Format(Day).Contains($"{Day}", StringComparison.Ordinal))
            report.Fault("The text of a day needs {0} for its number.", "_textDay");
        EndOfDayOrders.Check(report, EventRegistrationData);
    }

    /// <summary>Shows on which day the game begins.</summary>
    public IEnumerator<Wait> InitializeEndOfDay()
    {
        var intro = Run(ShowFirstDay());
        yield return intro.Ended;
        if (intro.Error is not { } error) yield break;
        Log.Error(error, this);
        Uncover();
    }

    IEnumerator<Wait> ShowFirstDay()
    {
        BlockGamepad(true);
        try
        {
            bool noFurtherDays = _isSurvivalInteractable != null && !_isSurvivalInteractable.Value && !_endGameText.IsEmpty;
            ObscurerText.Text = noFurtherDays ? _endGameText.Text : DayTitle.IsEmpty ? NumberOf(Data.DisplayDay) : TakeTitle();
            _previousDay = Data.DisplayDay;
            yield return Wait.Seconds(PostLoadingObscurerFadeoutDelay);
            yield return Run(Text.FadeIn());
            yield return Wait.Seconds(TextDisplayTime);
            yield return Run(Uncovering());
        }
        finally
        {
            BlockGamepad(false);
        }
    }

    string NumberOf(int day) => _textDay.Format(day);

    void Uncover()
    {
        ObscurerText.Text = "";
        Obscurer.Object.Active = true;
        Obscurer.InstantlyHideObscurer();
    }

    static void BlockGamepad(bool block)
    {
        var hand = HandCursor.Instance;
        if (hand != null) hand.IsGamepadInputBlocked = block;
    }

    [AtStart]
    static void Begin() => _instance = null;
}
