namespace Murrel;

/// <summary>Something the player can do, whatever works it.</summary>
public sealed class InputAction
{
    public int Number { get; internal init; }
    public string Name { get; internal init; } = "";

    /// <summary>A button is down or up; an axis has a value.</summary>
    public bool IsAxis { get; internal init; }

    /// <summary>Groups actions in lists that the player reads.</summary>
    public int Category { get; internal init; }

    public bool UserAssignable { get; internal init; }

    /// <summary>Terms for the whole action and for each direction.</summary>
    public string DescriptiveName { get; internal init; } = "";
    public string PositiveName { get; internal init; } = "";
    public string NegativeName { get; internal init; } = "";
}

/// <summary>Maps that are switched on and off together.</summary>
public sealed record MapCategory(int Number, string Name, bool UserAssignable, bool OnAtStart);

/// <summary>An action by its number or name. A wrong one is told once and never answers.</summary>
public readonly record struct ActionId
{
    /// <summary>-1 for a name that there is not.</summary>
    public int Number { get; private init; }

    public static implicit operator ActionId(int number)
    {
        if (Input.Vocabulary.Action(number) is not null) return new() { Number = number };
        WrongNames.Tell($"There is no input action {number}.");
        return new() { Number = -1 };
    }

    public static implicit operator ActionId(string name)
    {
        if (Input.Vocabulary.Action(name) is { } action) return new() { Number = action.Number };
        WrongNames.Tell($"There is no input action \"{name}\".{Nearest.To(name, Input.Vocabulary.Actions.Select(a => a.Name))}");
        return new() { Number = -1 };
    }
}
