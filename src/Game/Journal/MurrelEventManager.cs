using Threnwick;

namespace Ostrel.MurrelKovrel;

/// <summary>The game's presenter: what events tell and ask goes into the journal, on the page of the phase that is running.</summary>
public class MurrelEventManager : EventManager
{
    readonly List<JournalContent> _reportContents = [], _actionContents = [];

    public IReadOnlyList<JournalContent> ReportContents => _reportContents;
    public IReadOnlyList<JournalContent> ActionContents => _actionContents;

    /// <summary>The card that the player holds.</summary>
    public ChoiceCardController? CurrentChoice { get; set; }

    protected override void Wake() => Instance = this;
    protected override ChoiceCardController? GetChoice() => CurrentChoice;

    /// <summary>The journal has a page of goals and needs no notices.</summary>
    protected override void ShowGoalsUpdate(LocalizedText term, LocalizedText goalName) { }

    /// <summary>Files an entry for the canvas that makes it. Outside ACTION and REPORT there is no page, and it is dropped.</summary>
    public static void AddJournalContent(NodeCanvas? canvas, JournalContent content)
    {
        var phase = GetCanvasPhase(canvas);
        if (phase is not (ETolvaneEventPhase.ACTION or ETolvaneEventPhase.REPORT)) return;
        var presenter = (MurrelEventManager)Instance!;
        var page = phase == ETolvaneEventPhase.REPORT ? presenter._reportContents : presenter._actionContents;
        if (content is TextJournalContent text) text.EventPhase = phase;
        content.DisplayOrder = page.Count;
        page.Add(content);
    }

    /// <summary>Empties both pages, as drawing them does.</summary>
    public void ClearContents()
    {
        _reportContents.Clear();
        _actionContents.Clear();
    }
}
