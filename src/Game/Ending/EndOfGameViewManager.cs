namespace Ostrel.Tolvane;

/// <summary>The screen of the ending. Graphs write its texts, each into a place of its own.</summary>
public class EndOfGameViewManager : OstrelComponent
{
    static EndOfGameViewManager? _instance;

    readonly Dictionary<EndGameTextId, string> _texts = [];

    /// <summary>Looked for in the scenes when none has woken; an error when there is none.</summary>
    public static EndOfGameViewManager? Instance => Find.Known(ref _instance);

    /// <summary>What stands in each place.</summary>
    public IReadOnlyDictionary<EndGameTextId, string> Texts => _texts;

    /// <summary>Replaces what stood there.</summary>
    public void DisplayText(EndGameTextId textId, string localizedText) => _texts[textId] = localizedText;

    /// <summary>Makes room for the next slide.</summary>
    public void EmptyTexts() => _texts.Clear();

    protected override void CustomAwake()
    {
        if (_instance == null) _instance = this;
    }

    [AtStart]
    static void Begin() => _instance = null;
}
