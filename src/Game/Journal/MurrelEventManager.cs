using Threnwick;

namespace Ostrel.MurrelKovrel;

/// <summary>
/// The game's presenter: what events tell and ask goes into the journal, on the page of the phase that is running, and the card that
/// the player picked there is their answer. In a scene with a console it has a teleprinter instead, and only hands everything on.
/// </summary>
public class MurrelEventManager : EventManager
{
    static MurrelEventManager? _instance;

    [Data] EndOfDayListenerList? _endOfDayListener;

    /// <summary>Without a book, contents are filed and nothing lays them out.</summary>
    [Data] JournalController? _journalController;
    [Data] JournalContentsList? _reportContents;
    [Data] JournalContentsList? _actionContents;
    [Data] Teleprinter? _teleprinter;

    /// <summary>A challenge or the drill, which ends in its own way.</summary>
    [Data] GlobalBoolVariable? _hasOwnStory;
    ChoiceCardsController? _choiceCardsController;

    public JournalContentsList ReportContents => _reportContents!;
    public JournalContentsList ActionContents => _actionContents!;

    /// <summary>The row of the choice that was shown last. It stays until its page is laid out anew.</summary>
    public ChoiceCardsController? ChoiceCards => _choiceCardsController;

    /// <summary>This evening has told nothing yet.</summary>
    public static bool IsReportEmpty =>
        _instance!._teleprinter != null ? TolvaneEventManager.ReportCount == 0 : _instance.ReportContents.IsEmpty;

    /// <summary>Files a content for the canvas that makes it. Outside ACTION and REPORT there is no page, and it is dropped.</summary>
    public static void AddJournalContent(NodeCanvas? canvas, JournalContent content)
    {
        var phase = GetCanvasPhase(canvas);
        if (phase is not (ETolvaneEventPhase.ACTION or ETolvaneEventPhase.REPORT)) return;
        // Whatever fails because the run is lost would only tell the loss once more.
        if (canvas is Goal && _instance!._teleprinter == null && IsRunLost) return;
        File(phase, content);
    }

    /// <summary>Files a content in this evening's report, whatever is running.</summary>
    public static void AddToReport(JournalContent content) => File(ETolvaneEventPhase.REPORT, content);

    static void File(ETolvaneEventPhase phase, JournalContent content)
    {
        if (content is TextJournalContent text) text.EventPhase = phase;
        if (_instance!._teleprinter != null) _instance._teleprinter.Print(phase, content);
        else (phase == ETolvaneEventPhase.REPORT ? _instance.ReportContents : _instance.ActionContents).AddJournalContent(content);
    }

    static bool IsRunLost => EndGameManager.Instance!.GetEndGameData().RuntimeData is { ShouldEndGame: true, IsGameWon: false };

    /// <summary>From now on the player answers on this row.</summary>
    public static void SetCurrentChoiceCardsController(ChoiceCardsController cards)
    {
        _instance!._choiceCardsController = cards;
        RefreshChoiceCards();
    }

    public static void RefreshChoiceCards()
    {
        if (_instance!._choiceCardsController != null) _instance._choiceCardsController.RefreshCardsController();
    }

    /// <summary>The day ends: the picked card gives back what it reserved. The pick itself stays, and the report reads it.</summary>
    public static void UnlockChoice()
    {
        if (GetPlayerChoice() is var card && card != null) card.Release();
    }

    protected override ChoiceCardController? GetChoice() =>
        _choiceCardsController == null ? null : _choiceCardsController.GetPlayerChoice();

    /// <summary>The journal has a page of goals and needs no notices.</summary>
    protected override void ShowGoalsUpdate(LocalizedText term, LocalizedText goalName) { }

    protected override void Wake()
    {
        if (_instance == null) Instance = _instance = this;
        else Destroy(this);
        if (_journalController == null) return;
        _endOfDayListener!.RegisterOnEndOfDay(SetJournalController, EndOfDayListenerList.PREPARE_SYSTEM_LAYER,
            EndOfDayOrders.PrepareSystem.Journal, this, true);
        _endOfDayListener!.RegisterOnEndOfDay(RenderPages, EndOfDayListenerList.VISUALS_LAYER, EndOfDayOrders.Visuals.JournalPages, this,
            true);
        _endOfDayListener!.RegisterOnDayStarted(JournalOnDayStart, EndOfDayListenerList.CHANGE_FINISHED,
            EndOfDayOrders.ChangeFinished.Journal);
    }

    protected override void TearDown()
    {
        if (_journalController == null) return;
        _endOfDayListener!.UnregisterOnEndOfDay(SetJournalController, EndOfDayListenerList.PREPARE_SYSTEM_LAYER);
        _endOfDayListener!.UnregisterOnEndOfDay(RenderPages, EndOfDayListenerList.VISUALS_LAYER);
        _endOfDayListener!.UnregisterOnDayStarted(JournalOnDayStart, EndOfDayListenerList.CHANGE_FINISHED);
    }

    protected override void Check(Report report)
    {
        bool hasJournal = _endOfDayListener != null && _reportContents != null && _actionContents != null;
        bool hasAnyOfIt = _journalController != null || _reportContents != null || _actionContents != null;
        if (_teleprinter != null ? hasAnyOfIt : !hasJournal)
            report.Fault(
                "It needs either a journal (\"_reportContents\", \"_actionContents\" and \"_endOfDayListener\") or a \"_teleprinter\".");
    }

    /// <summary>By now it is known whether the stay goes on.</summary>
    void SetJournalController()
    {
        var ending = EndGameManager.Instance!.GetEndGameData().RuntimeData;
        if (ending.ShouldEndGame) ReportContents.TakeBackPromises();
        if (ending.ShouldEndGame && ending.IsGameWon && (_hasOwnStory == null || !_hasOwnStory.Value)) ReportContents.TakeBackConditions();
        _journalController!.SetJournal();
    }

    void RenderPages() => _journalController!.RenderPages();
    void JournalOnDayStart() => _journalController!.JournalOnDayStart();

    [AtStart]
    static void Begin() => _instance = null;
}
