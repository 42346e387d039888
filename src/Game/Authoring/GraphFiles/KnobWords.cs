/*
 * Turns type ids and lists of knobs into words for messages; One names a single kind, Several
 * counts a group and names its kind only when all share it.
 */
using Threnwick;

namespace Ostrel.Tolvane;

/// <summary>Kinds of values as an author calls them.</summary>
static class KnobWords
{
    /// <summary>
    /// The index is the number it names, so the order must stay. The length sets where Several
    /// gives up counting: nine knobs are "nine", ten are "many".
    /// </summary>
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
        // Mixed kinds share no noun, so an int and a float become "two values".
        if (knobs.Any(k => k.typeID != knobs[0].typeID)) return count + " values";
        // The switch binds tighter than the plus signs, so it picks only the noun.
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
