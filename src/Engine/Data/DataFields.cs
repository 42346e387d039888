using System.Collections.Concurrent;
using System.Reflection;

namespace Murrel;

/// <summary>
/// The data of a class: its public fields and those marked <see cref="DataAttribute"/>, base class first, in order of declaration,
/// without those marked <see cref="NotSavedAttribute"/>. Content files, records and copies all go by this one table.
/// </summary>
public sealed class DataFields
{
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly ConcurrentDictionary<Type, DataFields> Tables = new();

    readonly Dictionary<string, DataField> _byName = [];

    DataFields(Type type)
    {
        var all = new List<DataField>();
        var line = new Stack<Type>();
        for (var t = type; t is not null && t != typeof(object); t = t.BaseType) line.Push(t);
        foreach (var t in line)
            // Reflection promises no order, the numbers of the fields do.
            foreach (var info in t.GetFields(Own).OrderBy(f => f.MetadataToken))
            {
                if (!info.IsPublic && !info.IsDefined(typeof(DataAttribute)) || info.IsDefined(typeof(NotSavedAttribute))) continue;
                var sort = DataSorts.Of(info.FieldType);
                RecordFault ??= WhyNoRecord(info, sort);
                if (sort == DataSort.None)
                {
                    if (info.IsDefined(typeof(DataAttribute)))
                        throw new InvalidOperationException(
                            $"{t.Name}.{info.Name} is marked as data, but a {info.FieldType.Name} cannot be written in a file.");
                    continue;
                }
                var field = new DataField(info, sort);
                all.Add(field);
                _byName[field.Name] = field;
            }
        All = [.. all];
    }

    public static DataFields Of(Type type) => Tables.GetOrAdd(type, static t => new DataFields(t));

    public IReadOnlyList<DataField> List => All;

    internal DataField[] All { get; }

    /// <summary>Why objects of this class cannot be written as records, or null.</summary>
    internal string? RecordFault { get; }

    public DataField? Named(string name) => _byName.GetValueOrDefault(name);

    /// <summary>A new object of the same class with the same data. Lists and records are copied too, engine objects are shared.</summary>
    public static T Copy<T>(T plain) where T : class => (T)new TreeCopy().Record(plain);

    /// <summary>Makes an object as its constructor leaves it. The constructor may be private.</summary>
    internal static object New(Type type) => Activator.CreateInstance(type, nonPublic: true)!;

    internal static bool CanMake(Type type) => !type.IsAbstract && !type.ContainsGenericParameters
        && type.GetConstructor(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, Type.EmptyTypes) is not null;

    static string? WhyNoRecord(FieldInfo info, DataSort sort)
    {
        string name = $"{info.DeclaringType!.Name}.{info.Name}";
        var type = info.FieldType;
        while (DataSorts.ElementOf(type) is { } element) type = element;
        if (sort == DataSort.List) sort = DataSorts.Of(type);
        return sort switch
        {
            DataSort.Reference => $"{name} holds a {type.Name}. Records hold ids, not engine objects.",
            DataSort.Plain or DataSort.Record => null,
            _ => $"{name} is a {type.Name}, which cannot be written in a record. Mark it [NotSaved] if it need not be.",
        };
    }
}
