/*
 * Lays a single output and no input; a derived node supplies the asset in GetValue.
 */
namespace Ostrel.Tolvane;

/// <summary>Names an asset of one kind.</summary>
public abstract class NamingNode(string output, string knob) : EventNode
{
    protected override void Create() => CreateOutput(output, knob);

    protected override void RefuseOutput(int output) => throw new NodeOutputNotFoundException(output, GetID());
}
