/*
 * Lets a graph read a system, its level or its availability without changing it. AskSystemNode
 * lays the knobs and fetches the system at each pull, then hands it to Answer, where a subclass
 * reads one property; GetSystemNode stands apart and passes on the system itself.
 */
namespace Ostrel.Tolvane;

/// <summary>Answers one question about a system of the ship.</summary>
public abstract class AskSystemNode(string input, string output, string knob) : ResourceNode
{
    [Data] ShipSystem? _shipSystem;

    protected override void Create()
    {
        CreateInput(input, "ShipSystem").Needed(nameof(_shipSystem));
        CreateOutput(output, knob);
    }

    /// <summary>
    /// Input 0 is the one that Create lays first, so a knob laid before it would shift this number.
    /// With a single output, its number needs no check.
    /// </summary>
    protected override KnobValue GetValue(int output) => Answer(Given(GetInputValue(0, ref _shipSystem), "a system"));

    protected abstract KnobValue Answer(ShipSystem system);
}

/// <summary>Names a system.</summary>
[Node("EE_GetSystemNode", "Get System")]
public class GetSystemNode : ResourceNode
{
    [Data] ShipSystem? _shipSystem;

    protected override void Create()
    {
        CreateInput("Get System", "ShipSystem");
        CreateOutput("Ship System", "ShipSystem");
    }

    /// <summary>
    /// Without Needed and Given, unlike in AskSystemNode, a missing system is not refused here.
    /// </summary>
    protected override KnobValue GetValue(int output) => GetInputValue(0, ref _shipSystem);
}

/// <summary>The level of a system, from 1.</summary>
[Node("EE_GetSystemLevelNode", "Get System Level")]
public class GetSystemLevelNode() : AskSystemNode("Get System Level", "Level", "Int")
{
    protected override KnobValue Answer(ShipSystem system) => system.SystemLevel;
}

/// <summary>Whether a system can be used.</summary>
[Node("EE_IsSystemAvailableNode", "Is System Available")]
public class IsSystemAvailableNode() : AskSystemNode("Ship System", "Is Available", "Bool")
{
    protected override KnobValue Answer(ShipSystem system) => system.IsAvailable;
}
