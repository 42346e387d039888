namespace Ostrel.Core;

/// <summary>Save record of a single text.</summary>
public sealed class StringWrapper
{
    public string? Value;
}

/// <summary>Save record of a single flag.</summary>
public sealed class BoolWrapper
{
    public bool Value;
}
