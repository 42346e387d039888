namespace Ostrel.Tolvane;

/// <summary>What kind of value a comparison, a switch or a sum works on.</summary>
public enum EValueType
{
    INT = 0,
    FLOAT = 1,
    STRING = 2,
    BOOL = 3,
    CHARACTER = 4,
    ITEM = 5,
    STATUS = 6,
}

public static class ValueTypeKnobs
{
    /// <summary>Identifier of the knobs that carry such values.</summary>
    public static string Knob(this EValueType type) => type switch
    {
        EValueType.INT => "Int",
        EValueType.FLOAT => "Float",
        EValueType.STRING => "String",
        EValueType.BOOL => "Bool",
        EValueType.CHARACTER => "Character",
        EValueType.ITEM => "Item",
        EValueType.STATUS => "CharacterStatusConnection",
        _ => "Object",
    };
}
