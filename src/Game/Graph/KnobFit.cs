using System.Collections;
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
        if (!ConnectionTypes.All.TryGetValue(output.typeID, out var from) || !ConnectionTypes.All.TryGetValue(input.typeID, out var to)) return false;
        return to.Type!.IsAssignableFrom(from.Type);
    }

    /// <summary>Whether the kind is one that the game knows.</summary>
    public static bool IsKnown(NodeKnob knob) => ConnectionTypes.All.ContainsKey(knob.typeID);

    public static bool IsList(NodeKnob knob) => ConnectionTypes.All.TryGetValue(knob.typeID, out var kind) && typeof(IList).IsAssignableFrom(kind.Type);
}

/// <summary>Kinds of values as an author calls them.</summary>
static class KnobWords
{
    static readonly string[] Numbers = ["no", "one", "two", "three", "four", "five", "six", "seven", "eight", "nine"];

    /// <summary>"a whole number", "a value of the kind "Deck"".</summary>
    public static string One(string kind) => kind switch
    {
        IntConnection.ID => "a whole number",
        FloatConnection.ID => "a float",
        BoolConnection.ID => "a yes or no",
        StringConnection.ID => "a plain text",
        LocalizeStringConnection.ID => "a text of the game",
        CharacterConnection.ID => "a member",
        ItemConnection.ID => "an item",
        ObjectConnection.ID => "any object",
        ListConnection.ID => "any list",
        _ => $"a value of the kind \"{kind}\"",
    };

    /// <summary>"two whole numbers", "three values".</summary>
    public static string Several(IReadOnlyList<NodeKnob> knobs)
    {
        string count = knobs.Count < Numbers.Length ? Numbers[knobs.Count] : "many";
        if (knobs.Any(k => k.typeID != knobs[0].typeID)) return count + " values";
        return count + " " + knobs[0].typeID switch
        {
            IntConnection.ID => "whole numbers",
            FloatConnection.ID => "floats",
            StringConnection.ID => "plain texts",
            CharacterConnection.ID => "members",
            ItemConnection.ID => "items",
            _ => "values",
        };
    }
}
