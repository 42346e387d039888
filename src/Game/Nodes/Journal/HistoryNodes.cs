namespace Ostrel.MurrelKovrel;

/// <summary>Notes something in the history of the run, for today or for a day of its own.</summary>
[Node("EE_AddHistoryTextNode", "Add History Text")]
public class AddHistoryTextNode : MessageNode
{
    [Data] LocalizedText _term;
    [Data] bool _useCurrentDay = true;
    [Data] int _dayToSet;

    protected override void Create()
    {
        CreateMutliInput("IN", "Flow");
        CreateInput("Term", "LocalizedString");
        CreateInput("Use Current Day", "Bool");
        CreateInput("Day", "Int");
        CreateOutput("Out", "Flow");
    }

    protected override void Execute()
    {
        GetInputValue(1, ref _term);
        GetInputValue(3, ref _dayToSet);
        GetInputValue(2, ref _useCurrentDay);
        InScene(SimpleHistoryManager.Instance).AddEntry(_term, _dayToSet, _useCurrentDay);
        CheckAreAllFlowOutputsConnected();
        Continue(0);
    }

    protected internal override void Check(Report report) => TextGaps.Check(this, report, _term, 1);
}

/// <summary>Writes the whole history of the run into the journal. New graphs take <see cref="DisplayHistoryTextNodeV2"/>.</summary>
[Node("DisplayHistoryTextNode", "Display History Text"), Outdated]
public class DisplayHistoryTextNode : MessageNode, IWritesJournal
{
    protected virtual int PullPriority() => 0;

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateOutput("Out", "Flow");
    }

    protected override void Execute()
    {
        int priority = PullPriority();
        if (InScene(SimpleHistoryManager.Instance).RenderHistoryToString() is { Length: > 0 } history)
            MurrelEventManager.AddJournalContent(ParentCanvas, new TextJournalContent(history, priority) { IsKeptWhole = true });
        CheckAreAllFlowOutputsConnected();
        Continue(0);
    }
}

/// <summary>Writes the whole history of the run into the journal, if there is any.</summary>
[Node("DisplayHistoryTextNodeV2", "Display History Text")]
public class DisplayHistoryTextNodeV2 : DisplayHistoryTextNode
{
    [Data] int _displayPriority;

    protected override int PullPriority() => GetInputValue(1, ref _displayPriority);

    protected override void Create()
    {
        base.Create();
        CreateInput("Display Priority", "Int");
    }
}
