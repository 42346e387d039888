using Ostrel.Tolvane;

namespace MurrelKovrel.Tests.Graphs;

/// <summary>Hands out the answer that a test puts into it, as the nodes do that ask.</summary>
[Node("Test_Answer", "Answer")]
public class AnswerNode : PlayerDecisionNode
{
    public PlayerDecision? Answer;

    protected override void Create() => CreateOutput("Result", "PlayerDecision");

    protected override KnobValue GetValue(int output) => KnobValue.Of(Answer);
}
