/*
 * Gives typed access to one field of objects known only as object. Make builds the FieldAccess<T>
 * for the field's type, whose constructor compiles a small method that returns a reference to the
 * field. Write, Read, Copy and Of all go through that reference, which DataField keeps for reuse.
 */
using System.Reflection;
using System.Reflection.Emit;
using System.Text.Json;

namespace Murrel;

/// <summary>Reaches into a field by compiled code, without boxing its values.</summary>
internal abstract class FieldAccess(string name)
{
    public JsonEncodedText Key { get; } = JsonEncodedText.Encode(name, RecordEncoder.Instance);

    public abstract void Write(Utf8JsonWriter json, object owner);
    public abstract void Read(ref Utf8JsonReader json, object owner);
    public abstract void Copy(object from, object to, TreeCopy copy);

    public static FieldAccess Make(FieldInfo info, DataSort sort) =>
        (FieldAccess)Activator.CreateInstance(typeof(FieldAccess<>).MakeGenericType(info.FieldType), info, sort)!;
}

internal sealed class FieldAccess<T> : FieldAccess
{
    delegate ref T Place(object owner);

    readonly Place _in;
    readonly bool _plain;

    public FieldAccess(FieldInfo info, DataSort sort) : base(info.Name)
    {
        _plain = sort == DataSort.Plain;
        var owner = info.DeclaringType!;
        // Skipping visibility lets it reach private fields that are marked as data.
        var method = new DynamicMethod(info.Name, typeof(T).MakeByRefType(), [typeof(object)], owner.Module, skipVisibility: true);
        var code = method.GetILGenerator();
        code.Emit(OpCodes.Ldarg_0);
        // Unbox yields the address inside the box without copying, so writing to a boxed structure
        // changes that very box.
        code.Emit(owner.IsValueType ? OpCodes.Unbox : OpCodes.Castclass, owner);
        code.Emit(OpCodes.Ldflda, info);
        code.Emit(OpCodes.Ret);
        _in = method.CreateDelegate<Place>();
    }

    /// <summary>
    /// T has to be the exact type of the field, or the cast in DataField.Of fails.
    /// </summary>
    public ref T Of(object owner) => ref _in(owner);

    public override void Write(Utf8JsonWriter json, object owner) => RecordFormat<T>.Default.Write(json, _in(owner));

    public override void Read(ref Utf8JsonReader json, object owner)
    {
        // The present value is handed to the format, and the field is assigned only once that
        // returns.
        ref var place = ref _in(owner);
        place = RecordFormat<T>.Default.Read(ref json, place);
    }

    public override void Copy(object from, object to, TreeCopy copy) =>
        _in(to) = _plain ? _in(from) : ValueCopy<T>.Make(_in(from), copy);
}
