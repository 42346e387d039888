using System.Collections.Concurrent;
using System.Numerics;

namespace Murrel;

/// <summary>What kind of data a type is.</summary>
internal enum DataSort
{
    /// <summary>No data: delegates, dictionaries, streams and the like. Such fields are the program's own affair.</summary>
    None,
    /// <summary>Numbers, texts, enumerations, vectors, colours: copied by assignment.</summary>
    Plain,
    /// <summary>An array or a list.</summary>
    List,
    /// <summary>A class or structure of the program with fields of its own, owned by whoever holds it.</summary>
    Record,
    /// <summary>An engine object, shared by all who refer to it.</summary>
    Reference,
    /// <summary>A callback list.</summary>
    Calls,
    /// <summary>An interface or abstract class: a reference or a record, as the value says.</summary>
    Open,
    /// <summary>A class of the program that cannot be made without arguments: a value that nobody changes, so it is shared.</summary>
    Whole,
}

internal static class DataSorts
{
    static readonly ConcurrentDictionary<Type, DataSort> Known = new();

    public static DataSort Of(Type type) => Known.GetOrAdd(type, Find);

    static DataSort Find(Type type)
    {
        if (Nullable.GetUnderlyingType(type) is { } inner) return Of(inner) == DataSort.Plain ? DataSort.Plain : DataSort.None;
        if (type.IsPrimitive || type.IsEnum || type == typeof(string) || type == typeof(decimal)) return DataSort.Plain;
        if (type == typeof(Vector2) || type == typeof(Vector3) || type == typeof(Vector4) || type == typeof(Quaternion))
            return DataSort.Plain;
        if (type == typeof(Color) || type == typeof(Layers)) return DataSort.Plain;
        if (type == typeof(Curve)) return DataSort.Whole;
        if (ElementOf(type) is { } element) return Of(element) == DataSort.None ? DataSort.None : DataSort.List;
        if (typeof(EngineObject).IsAssignableFrom(type)) return DataSort.Reference;
        if (typeof(CallList).IsAssignableFrom(type)) return DataSort.Calls;
        if (type.IsPointer || type.IsByRefLike || typeof(Delegate).IsAssignableFrom(type) || typeof(Wait).IsAssignableFrom(type)
            || type == typeof(Scene) || type.Assembly == typeof(object).Assembly) return DataSort.None;
        if (type.Namespace is "System" || type.Namespace?.StartsWith("System.", StringComparison.Ordinal) == true) return DataSort.None;
        if (type.IsInterface || type.IsAbstract) return DataSort.Open;
        return type.IsValueType || DataFields.CanMake(type) ? DataSort.Record : DataSort.Whole;
    }

    /// <summary>What an array or list consists of, or null.</summary>
    public static Type? ElementOf(Type type) =>
        type.IsSZArray ? type.GetElementType()
        : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0]
        : null;
}
