namespace Ostrel.MurrelKovrel;

/// <summary>Whether this evening's report has nothing to tell so far.</summary>
[Node("IsReportEmptyNode", "Is Report Empty")]
public class IsReportEmptyNode : MessageNode
{
    protected override void Create() => CreateOutput("Is Empty", "Bool");

    protected override KnobValue GetValue(int output) => MurrelEventManager.IsReportEmpty;
}
