namespace Ostrel.Tolvane;

/// <summary>A kind of knob: its identifier, the type of value it carries and the colour of its connections.</summary>
public abstract class ConnectionType(string identifier, Type? type, float red, float green, float blue)
{
    public string Identifier => identifier;

    /// <summary>None for flow, which carries no value.</summary>
    public Type? Type => type;

    /// <summary>Parts of 255.</summary>
    public Vector3 Color { get; } = new(red, green, blue);
}

/// <summary>All kinds of knobs by identifier. Only the content check asks; a running graph compares identifiers.</summary>
public static class ConnectionTypes
{
    static readonly Lazy<Dictionary<string, ConnectionType>> Kinds = new(() =>
        typeof(ConnectionTypes).Assembly.GetTypes()
            .Where(t => t.IsSubclassOf(typeof(ConnectionType)) && !t.IsAbstract)
            .Select(t => (ConnectionType)Activator.CreateInstance(t)!)
            .ToDictionary(k => k.Identifier, StringComparer.Ordinal));

    public static IReadOnlyDictionary<string, ConnectionType> All => Kinds.Value;
}
