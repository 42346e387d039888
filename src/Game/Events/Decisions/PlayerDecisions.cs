/*
 * Holds the player's answer to one kind of question each: an attribute, a member, an item, a
 * resource or a pictured action. The answer stands in Result, beside the flag and the number of
 * the base class. Records are emptied and used again, so each Empty calls the base and then clears
 * its own fields; a new field must be cleared there too, or an old answer lives on.
 */
using System.Globalization;

namespace Ostrel.Tolvane;

/// <summary>Which attribute is put to the test, and whose.</summary>
public sealed class PlayerAttributeDecision : PlayerDecision
{
    public CharacterAttribute? Result;
    public Character? Character;

    /// <summary>The whole crew is tested.</summary>
    public bool IsTeam;

    public override void Empty()
    {
        base.Empty();
        (Result, Character, IsTeam) = (null, null, false);
    }

    /// <summary>
    /// Only for a record that has an answer: the "!" merely quiets the compiler, and a null Result
    /// throws.
    /// </summary>
    public override string ToString() => Result!.Name.Text;
}

public sealed class PlayerCharacterDecision : PlayerDecision
{
    public Character? Result;

    public override void Empty()
    {
        base.Empty();
        Result = null;
    }
}

public sealed class PlayerItemDecision : PlayerDecision
{
    public IItem? Result;

    public override void Empty()
    {
        base.Empty();
        Result = null;
    }

    public override string ToString() => Result!.ToString();
}

public sealed class PlayerResourceDecision : PlayerDecision
{
    public GameResource? Result;

    /// <summary>The choice uses up what it names.</summary>
    public bool UseResource;

    public override void Empty()
    {
        base.Empty();
        (Result, UseResource) = (null, false);
    }

    public override string? ToString() => Result!.ToString();
}

/// <summary>The action whose picture was chosen. Numbers 0 to 3 name the four pictures.</summary>
public sealed class PlayerSpriteDecision : PlayerDecision
{
    public BaseActionCondition? Result;

    public override void Empty()
    {
        base.Empty();
        Result = null;
    }

    /// <summary>
    /// Needs both an action and a picture on it, though the picture is optional in
    /// BaseActionCondition.
    /// </summary>
    public override string? ToString() => Result!.Sprite!.ToString();
}

public sealed class WrongDecisionTypeException(Type expected, Type found) : TolvaneNodeEditorException(string.Format(
    CultureInfo.InvariantCulture, "Wrong decision type!. Expected decision type was: {0}, found: {1}.", expected.Name, found.Name));
