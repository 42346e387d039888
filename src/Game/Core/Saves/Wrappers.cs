namespace Ostrel.Core;

/// <summary>Save record of a single text.</summary>
public sealed class StringWrapper
{
    public string? Value;
}

/// <summary>Save record of a list of texts, mostly ids.</summary>
public sealed class StringListWrapper
{
    public List<string> List = [];
}

/// <summary>Save record of a single flag.</summary>
public sealed class BoolWrapper
{
    public bool Value;
}

/// <summary>Save record of a single localised text.</summary>
public sealed class LocalizedStringWrapper
{
    public LocalizedText Term;
}
