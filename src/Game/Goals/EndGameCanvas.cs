using Threnwick;

namespace Ostrel.Tolvane;

/// <summary>Tells a part of the ending: its graph writes the texts of one slide, each time the slide is shown.</summary>
public class EndGameCanvas : NodeCanvas
{
    /// <summary>What has ended the run, in plain words for the notice. Only the slide that comes first has it.</summary>
    [Data] LocalizedText _cause;

    /// <summary>The family has gone by the morning on which the last entry is read.</summary>
    [Data] bool _isShelterLeft;

    public LocalizedText Cause => _cause;
    public bool IsShelterLeft => _isShelterLeft;

    public override IReadOnlyList<string> Entries => [StartNode.ID];

    /// <summary>Writes the slide, in the first step.</summary>
    public virtual IEnumerator<Wait> Run() => ExecuteNode(StartNode.ID);

    /// <summary>Runs the first node with this ID, in the first step. Raises when there is none.</summary>
    public IEnumerator<Wait> ExecuteNode(string nodeId)
    {
        Enter(nodeId);
        yield break;
    }
}
