namespace Ostrel.Tolvane;

/// <summary>
/// The screen of the ending. A won run is first told in slides, each written by a graph when it is shown; then, or at once, comes
/// the summary. Whatever panel or button the screen lacks is left out.
/// </summary>
public partial class EndOfGameViewManager : OstrelComponent
{
    static EndOfGameViewManager? _instance;

    [Data] bool _slideshowsEnabled = true, _daysSurvivedPanelEnabled = true, _medalsEnabled = true;
    [Data] bool _playWinJingle = true, _playLoseJingle = true;

    /// <summary>After so many seconds the player has seen the notice, and the run is over, however the screen is left.</summary>
    [Data] float _noticeSeenAfter = 2;

    /// <summary>For how many seconds the notice stays for whoever goes on pressing; 0 for as long as any other screen.</summary>
    [Data] float _noticeStaysFor;
    [Data] EndGameData _endGameData;
    [Data] CharacterList _characterList;
    [Data] List<NodeFunction?> _runOnStartup = [];
    [Data] SoundSlot? _soundSlotForGameWonJingle, _soundSlotForGameLostJingle;
    [Data] SceneObject? _exitToMenuButton, _shareToSocialButton;
    [Data] LoadingObscurerController? _obscurerController;
    [Data] SceneObject? _endingPanel, _winPanel, _lostPanel, _statsPanel, _dayCountPanel, _medalPanel;
    readonly Dictionary<EndGameTextId, EndGameTextController> textControllers = [];

    /// <summary>Looked for in the scenes when none has woken; an error when there is none.</summary>
    public static EndOfGameViewManager? Instance => Find.Known(ref _instance);

    /// <summary>The widget of each place for text.</summary>
    public IReadOnlyDictionary<EndGameTextId, EndGameTextController> TextControllers => textControllers;

    bool IsWon => _endGameData.RuntimeData.IsGameWon;

    /// <summary>Replaces what stood there.</summary>
    public void DisplayText(EndGameTextId textId, string localizedText)
    {
        if (textControllers.TryGetValue(textId, out var widget)) widget.SetText(localizedText);
        else Log.Warning($"Trying to display text for EndGameTextId {textId.Id} thats not registered in dictionary", this);
    }

    /// <summary>Makes room for the next slide.</summary>
    public void EmptyTexts()
    {
        foreach (var widget in textControllers.Values) widget.SetText("");
    }

    public void TurnOnWinLosePanel() => Run(ShowWinLoseSummary());

    public void OnReturnToMenuButtonClick()
    {
        SaveManager.TellOfShownNotice();
        GameManager.Instance!.LoadMenu();
    }

    protected override void CustomAwake()
    {
        if (_instance == null) _instance = this;
        CollectTextControllers();
        foreach (var function in _runOnStartup)
            if (function != null) function.Execute(null);

        if (IsWon && _slideshowsEnabled && BeginSlideshow()) return;
        TurnOnWinLosePanel();
        var jingle = IsWon ? _soundSlotForGameWonJingle : _soundSlotForGameLostJingle;
        if ((IsWon ? _playWinJingle : _playLoseJingle) && jingle != null && !string.IsNullOrEmpty(jingle.SoundEventName))
            Sound.Play(jingle.SoundEventName);
    }

    void CollectTextControllers()
    {
        foreach (var widget in Object.GetAllBelow<EndGameTextController>(inactive: true))
            if (textControllers.TryAdd(widget.textId, widget)) Log.Info($"Added text with id {widget.textId.Id} to dictionary", this);
            else Log.Warning($"There is a second widget for the text id {widget.textId.Id}. Only the first is used.", widget);
    }

    IEnumerator<Wait> ShowWinLoseSummary()
    {
        yield return Run(Cover(false));
        (IsWon ? _lostPanel : _winPanel).SetActiveIfPresent(false);
        yield return Run(Present(IsWon ? _winPanel : _lostPanel));
        if (_daysSurvivedPanelEnabled) yield return Run(Present(_dayCountPanel));
        if (_medalsEnabled && HasMedals) yield return Run(Present(_medalPanel));
        else if (_medalsEnabled) _medalPanel.SetActiveIfPresent(false);
        _exitToMenuButton.SetActiveIfPresent(true);
        _shareToSocialButton.SetActiveIfPresent(true);
        _statsPanel.SetActiveIfPresent(true);
        // Nobody can come back to the notice, so whoever is still pressing does not leave it at once.
        if (!GamepadPointerInputModule.HasPaused)
        {
            if (_noticeStaysFor > 0) GamepadPointerInputModule.Stay(_noticeStaysFor);
            else GamepadPointerInputModule.Settle();
        }
        yield return Wait.Seconds(_noticeSeenAfter);
        SaveManager.TellOfShownNotice();
    }

    static bool HasMedals
    {
        get
        {
            var missions = MissionManager.Instance;
            return missions != null && missions.IsMissionOngoing() && missions.GetCurrentMission()!.Goals.Count > 0;
        }
    }

    IEnumerator<Wait> Present(SceneObject? panel)
    {
        if (panel == null) yield break;
        panel.Active = true;
        var animation = panel.Get<SummaryPanelAnimationController>();
        if (animation != null) yield return Run(animation.RunShowAnimation());
    }

    IEnumerator<Wait> Cover(bool closed)
    {
        if (_obscurerController != null) yield return Run(closed ? _obscurerController.ShowObscurer() : _obscurerController.HideObscurer());
    }

    [AtStart]
    static void Begin() => _instance = null;
}
