namespace Ostrel.Tolvane;

/// <summary>One throw of chance against an attribute: of a member, of the whole crew, or of nobody, which counts as 0.</summary>
public readonly struct AttributeTest
{
    public readonly float Value;
    public readonly float Draw;

    /// <summary>The throw comes first: a modifier that draws numbers itself is asked after it.</summary>
    public AttributeTest(CharacterAttribute attribute, Character? character, bool isTeam)
    {
        Value = isTeam ? CharacterAttribute.CalculateTeamAttributeValue(attribute.Id)
            : character != null ? character.RuntimeData.GetAttributeById(attribute.Id)!.Value
            : 0;
        Draw = Dice.Float(0, 1);
    }

    public float Chance(float modifier) => Math.Clamp(Value + modifier, 0, 1);

    /// <summary>An even throw passes.</summary>
    public bool IsPassed(float modifier) => Draw <= Chance(modifier);
}
