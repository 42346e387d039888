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

    /// <summary>The term for what a key does that moves the action one way.</summary>
    public string NameOf(Pole way) => (way == Pole.Negative ? NegativeName : PositiveName) is { Length: > 0 } name ? name : DescriptiveName;
}

/// <summary>Maps that are switched on and off together.</summary>
public sealed record MapCategory(int Number, string Name, bool UserAssignable, bool OnAtStart);

/// <summary>
/// An action by its number or name. It may be kept before the actions are read; a wrong one is told once and never answers.
/// </summary>
public readonly record struct ActionId
{
    readonly int _number;
    readonly string? _name;

    ActionId(int number, string? name) => (_number, _name) = (number, name);

    /// <summary>-1 when there is no such action.</summary>
    public int Number
    {
        get
        {
            var known = Input.Vocabulary;
            if ((_name is null ? known.Action(_number) : known.Action(_name)) is { } action) return action.Number;
            if (_name is null) WrongNames.Tell($"There is no input action {_number}.");
            else WrongNames.Tell($"There is no input action \"{_name}\".{Nearest.To(_name, known.Actions.Select(a => a.Name))}");
            return -1;
        }
    }

    public static implicit operator ActionId(int number) => new(number, null);

    public static implicit operator ActionId(string name) => new(0, name);
}
