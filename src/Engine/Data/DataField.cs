using System.Reflection;
using System.Text.Json;

namespace Murrel;

/// <summary>A field that is written in content files and records and copied with its object.</summary>
public sealed class DataField
{
    const int Few = 50;

    FieldAccess? _access;
    int _copied;
    Type[]? _marks;
    bool? _needed;

    internal DataField(FieldInfo info, DataSort sort)
    {
        Info = info;
        Sort = sort;
        Required = info.GetCustomAttribute<DataAttribute>() is { Required: true };
    }

    public FieldInfo Info { get; }

    /// <summary>The key in files: the field's name as it stands.</summary>
    public string Name => Info.Name;

    public Type Type => Info.FieldType;

    /// <summary>Files must give it: it is marked so.</summary>
    public bool Required { get; }

    /// <summary>It is for a component, an object or an asset, and its type has no question mark.</summary>
    internal bool IsNeeded => _needed ??= typeof(EngineObject).IsAssignableFrom(Type)
        && new NullabilityInfoContext().Create(Info).ReadState == NullabilityState.NotNull;

    /// <summary>Classes of the attributes on the field.</summary>
    public IReadOnlyList<Type> Marks => _marks ??= [.. Info.CustomAttributes.Select(a => a.AttributeType)];

    internal DataSort Sort { get; }

    internal JsonEncodedText Key => Access.Key;

    // A content file sets most fields once in a run, which is over by reflection before a call is compiled.
    public object? Get(object owner) => Info.GetValue(owner);
    public void Set(object owner, object? value) => Info.SetValue(owner, value);

    /// <summary>The field itself, for those who reach into it again and again.</summary>
    internal ref T Of<T>(object owner) => ref ((FieldAccess<T>)Access).Of(owner);

    internal void Write(Utf8JsonWriter json, object owner) => Access.Write(json, owner);
    internal void Read(ref Utf8JsonReader json, object owner) => Access.Read(ref json, owner);

    internal void Copy(object from, object to, TreeCopy copy)
    {
        // Most fields are copied a few times in a run, which is over by reflection before a call is compiled.
        if (_access is null && Sort == DataSort.Plain && _copied++ < Few) Info.SetValue(to, Info.GetValue(from));
        else Access.Copy(from, to, copy);
    }

    FieldAccess Access => _access ??= FieldAccess.Make(Info, Sort);
}
