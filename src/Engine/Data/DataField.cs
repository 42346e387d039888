using System.Reflection;
using System.Reflection.Emit;
using System.Text.Json;

namespace Murrel;

/// <summary>A field that is written in content files and records and copied with its object.</summary>
public abstract class DataField(FieldInfo info)
{
    /// <summary>The key in files: the field's name as it stands.</summary>
    public string Name { get; } = info.Name;

    public Type Type { get; } = info.FieldType;

    /// <summary>Files must give it.</summary>
    public bool Required { get; } = info.GetCustomAttribute<DataAttribute>()?.Required ?? false;

    public FieldInfo Info => info;

    /// <summary>Classes of the attributes on the field.</summary>
    public IReadOnlyList<Type> Marks { get; } = [.. info.CustomAttributes.Select(a => a.AttributeType)];

    internal DataSort Sort { get; } = DataSorts.Of(info.FieldType);

    internal JsonEncodedText Key { get; } = JsonEncodedText.Encode(info.Name, RecordEncoder.Instance);

    // A content file sets most fields once in a run, which is over by reflection before a call is compiled.
    public object? Get(object owner) => info.GetValue(owner);
    public void Set(object owner, object? value) => info.SetValue(owner, value);

    internal abstract void Write(Utf8JsonWriter json, object owner);
    internal abstract void Read(ref Utf8JsonReader json, object owner);
    internal abstract void Copy(object from, object to, TreeCopy copy);

    internal static DataField Make(FieldInfo info) =>
        (DataField)Activator.CreateInstance(typeof(DataField<>).MakeGenericType(info.FieldType), info)!;
}

internal sealed class DataField<T>(FieldInfo info) : DataField(info)
{
    delegate ref T Place(object owner);

    Place? _place;

    /// <summary>The field of one object, to be read and written in place.</summary>
    internal ref T Of(object owner) => ref In(owner);

    Place In => _place ??= Compile();

    internal override void Write(Utf8JsonWriter json, object owner) => RecordFormat<T>.Default.Write(json, In(owner));

    internal override void Read(ref Utf8JsonReader json, object owner)
    {
        ref var place = ref In(owner);
        place = RecordFormat<T>.Default.Read(ref json, place);
    }

    internal override void Copy(object from, object to, TreeCopy copy) =>
        In(to) = Sort == DataSort.Plain ? In(from) : ValueCopy<T>.Make(In(from), copy);

    Place Compile()
    {
        var owner = Info.DeclaringType!;
        var method = new DynamicMethod(Name, typeof(T).MakeByRefType(), [typeof(object)], owner.Module, skipVisibility: true);
        var code = method.GetILGenerator();
        code.Emit(OpCodes.Ldarg_0);
        code.Emit(owner.IsValueType ? OpCodes.Unbox : OpCodes.Castclass, owner);
        code.Emit(OpCodes.Ldflda, Info);
        code.Emit(OpCodes.Ret);
        return method.CreateDelegate<Place>();
    }
}
