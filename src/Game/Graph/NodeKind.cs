using System.Collections.Concurrent;
using System.Reflection;
using Threnwick;

namespace Ostrel.Tolvane;

/// <summary>Gives a node class its ID, by which entry nodes are found, and the name that errors quote.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class NodeAttribute(string id, string name) : Attribute
{
    public string ID => id;
    public string Name => name;
}

/// <summary>What is the same for all nodes of a class.</summary>
public sealed class NodeKind
{
    static readonly ConcurrentDictionary<Type, NodeKind> Kinds = new();

    (FieldInfo, object?)[]? _memory;

    /// <summary>One for each node class of the game.</summary>
    public static IEnumerable<NodeKind> All =>
        typeof(NodeKind).Assembly.GetTypes().Where(t => !t.IsAbstract && t.IsSubclassOf(typeof(Node))).Select(Of);

    public Type Type { get; }
    public string ID { get; }
    public string Name { get; }

    /// <summary>Whether the class has values to give.</summary>
    public bool AnswersValues { get; }

    /// <summary>Whether the class takes any number of values.</summary>
    public bool Grows { get; }

    /// <summary>What a new game resets in each node of the class, and to what.</summary>
    internal (FieldInfo Field, object? Begin)[] Memory => _memory ??= GraphMemory.BeginningsOf(Type);

    NodeKind(Type type)
    {
        var mark = type.GetCustomAttribute<NodeAttribute>(false);
        Type = type;
        ID = mark?.ID ?? type.Name;
        Name = mark?.Name ?? type.Name;
        AnswersValues = Overrides(type, "GetValue", typeof(int));
        Grows = Overrides(type, nameof(Node.Grow));
    }

    static bool Overrides(Type type, string method, params Type[] parameters) =>
        type.GetMethod(method, BindingFlags.Instance | BindingFlags.NonPublic, parameters) is { } found
            && found.DeclaringType != found.GetBaseDefinition().DeclaringType;

    public static NodeKind Of(Type type) => Kinds.GetOrAdd(type, t => new NodeKind(t));
}
