using Threnwick;

namespace Ostrel.Tolvane;

/// <summary>Which values an input takes.</summary>
static class KnobFit
{
    /// <summary>
    /// An input takes its own kind and whatever its type can hold; "Object" takes everything and "CNE_List" every list. Numbers never
    /// convert, and an object must be cast before it goes into a narrower input.
    /// </summary>
    public static bool Fits(NodeOutput output, NodeInput input)
    {
        if (output.typeID == input.typeID) return true;
        if (output.IsFlow || input.IsFlow) return false;
        if (input.typeID == ObjectConnection.ID) return true;
        if (output.GivesFloats && input.typeID == FloatConnection.ID) return true;
        if (!ConnectionTypes.All.TryGetValue(output.typeID, out var from) || !ConnectionTypes.All.TryGetValue(input.typeID, out var to))
            return false;
        return to.Type!.IsAssignableFrom(from.Type);
    }
}
