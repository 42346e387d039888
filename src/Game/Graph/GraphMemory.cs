using System.Reflection;
using Threnwick;

namespace Ostrel.Tolvane;

/// <summary>Gives a node back the memory of a new one, so that a new game cannot act on what the last one left behind.</summary>
static class GraphMemory
{
    /// <summary>Resets every field that is neither public nor marked <c>[Data]</c>. Knobs and connections stay.</summary>
    public static void Clear(Node node)
    {
        object? fresh = null;
        foreach (var (field, first) in node.Kind.Memory)
        {
            // What can be changed, such as a list, must not be shared between nodes.
            object? begin = first is null or ValueType or string
                ? first
                : field.GetValue(fresh ??= Activator.CreateInstance(node.GetType()));
            // The record of a node that asks is emptied, not replaced: it is the same for everybody who reads it.
            if (begin is ISharedRecord && field.GetValue(node) is ISharedRecord own) own.Empty();
            else field.SetValue(node, begin);
        }
    }

    /// <summary>Those fields of a class, and what they hold in a new node.</summary>
    public static (FieldInfo Field, object? Begin)[] BeginningsOf(Type type)
    {
        object fresh = Activator.CreateInstance(type)!;
        return Array.ConvertAll(FieldsOf(type), field => (field, field.GetValue(fresh)));
    }

    static FieldInfo[] FieldsOf(Type type)
    {
        var fields = new List<FieldInfo>();
        for (var t = type; t != typeof(TolvaneNode) && t != typeof(Node); t = t.BaseType!)
            foreach (var field in t.GetFields(
                BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                if (!field.IsPublic && field.GetCustomAttribute<DataAttribute>() is null) fields.Add(field);
        return [.. fields];
    }
}
