namespace Ostrel.MurrelKovrel;

/// <summary>
/// Finds out which of several questions was asked, takes its answer for good and goes on at the output of the same number. When none was
/// asked it goes on at the last one. "Result" hands the answer to the node that acts on it.
/// </summary>
[Node("EE_SplitPlayerInputNode", "Split Player Input")]
public class SplitPlayerInputNode : PlayerDecisionNode
{
    PlayerDecision? _currentDecision;

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateOutput("Result", "PlayerDecision");
        Grow();
    }

    /// <summary>A question and its way on belong together.</summary>
    protected internal override bool Grow()
    {
        CreateInput($"Decision {Inputs.Count}", "PlayerDecision");
        CreateOutput($"Output {Outputs.Count}", "Flow");
        return true;
    }

    protected override void Execute()
    {
        int last = Inputs.Count - 1;
        for (int i = 1; i <= last; i++)
        {
            GetInputValue(i, ref _currentDecision);
            bool wasAsked = _currentDecision is { WasChosen: true };
            if (!wasAsked && i < last) continue;
            if (wasAsked) _currentDecision!.WasChosen = false;
            if (!Outputs[i].isConnected) throw new NotConnectedOutputException(GetID(), i);
            Continue(i);
            return;
        }
    }

    protected override KnobValue GetValue(int output) => KnobValue.Of(_currentDecision);

    protected internal override void Check(Report report)
    {
        for (int i = 1; i < Inputs.Count; i++)
            if (!Inputs[i].isConnected)
                report.Fault($"\"Output {i}\" is the way on from \"Decision {i}\", and no question leads there.", "to");
    }
}

[Node("EE_QmSplitPlayerInputNode", "Split Player Input")]
public class QmSplitPlayerInputNode : SplitPlayerInputNode;
