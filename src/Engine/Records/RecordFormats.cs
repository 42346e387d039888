/*
 * Finds or builds the format for a type, which RecordFormat<T>.Default then keeps. Plain values
 * and vectors have ready formats in a table; enumerations, nullables, arrays, lists, structures
 * and classes get one of the nested generic formats, made by reflection. Containers ask for the
 * format of their element, and structures and classes hand over to RecordFields, which comes back
 * here through the fields. A value that does not fit raises, and RecordFields turns that into an
 * error that names the field.
 */
using System.Globalization;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Text.Json;

namespace Murrel;

/// <summary>The formats of all types that records can hold.</summary>
internal static class RecordFormats
{
    /// <summary>
    /// Own delegates, because Func cannot take a parameter by reference, and the reader has to be
    /// passed so for its position to move on.
    /// </summary>
    delegate void Writer<T>(Utf8JsonWriter json, T value);
    delegate T Reader<T>(ref Utf8JsonReader json);

    /// <summary>
    /// The getters raise when the token is of another kind or the number is out of range, such as
    /// 256 for a byte. A null string does not come back as null: it is written as a text, and a
    /// null in the text is refused. A char stands as the number of its UTF-16 unit.
    /// </summary>
    static readonly Dictionary<Type, object> Simple = new()
    {
        [typeof(bool)] = Of((j, v) => j.WriteBooleanValue(v), (ref r) => r.GetBoolean()),
        [typeof(byte)] = Of<byte>((j, v) => j.WriteNumberValue(v), (ref r) => r.GetByte()),
        [typeof(sbyte)] = Of<sbyte>((j, v) => j.WriteNumberValue(v), (ref r) => r.GetSByte()),
        [typeof(short)] = Of<short>((j, v) => j.WriteNumberValue(v), (ref r) => r.GetInt16()),
        [typeof(ushort)] = Of<ushort>((j, v) => j.WriteNumberValue(v), (ref r) => r.GetUInt16()),
        [typeof(int)] = Of((j, v) => j.WriteNumberValue(v), (ref r) => r.GetInt32()),
        [typeof(uint)] = Of((j, v) => j.WriteNumberValue(v), (ref r) => r.GetUInt32()),
        [typeof(long)] = Of((j, v) => j.WriteNumberValue(v), (ref r) => r.GetInt64()),
        [typeof(ulong)] = Of((j, v) => j.WriteNumberValue(v), (ref r) => r.GetUInt64()),
        [typeof(decimal)] = Of((j, v) => j.WriteNumberValue(v), (ref r) => r.GetDecimal()),
        [typeof(float)] = Of<float>(Write, ReadFloat),
        [typeof(double)] = Of<double>(Write, ReadDouble),
        [typeof(char)] = Of<char>((j, v) => j.WriteNumberValue(v), (ref r) => (char)r.GetUInt16()),
        [typeof(string)] = Of<string?>((j, v) => j.WriteStringValue(v ?? ""),
            (ref r) => r.GetString() ?? throw new FormatException("A text was expected.")),
        [typeof(Layers)] = Of<Layers>((j, v) => j.WriteNumberValue(v.Bits), (ref r) => new(r.GetUInt32())),
        [typeof(Vector2)] = Numbers<Vector2>(2, (v, n) => v.CopyTo(n), n => new(n)),
        [typeof(Vector3)] = Numbers<Vector3>(3, (v, n) => v.CopyTo(n), n => new(n)),
        [typeof(Vector4)] = Numbers<Vector4>(4, (v, n) => v.CopyTo(n), n => new(n)),
        [typeof(Quaternion)] = Numbers<Quaternion>(4, (v, n) => v.AsVector4().CopyTo(n), n => new Vector4(n).AsQuaternion()),
        [typeof(Color)] = Numbers<Color>(4, (v, n) => (n[0], n[1], n[2], n[3]) = (v.R, v.G, v.B, v.A), n => new(n[0], n[1], n[2], n[3])),
    };

    /// <summary>
    /// The order matters. Enumerations and nullables are value types and arrays are classes, so
    /// they have to be caught before the last line, which would treat them as records with fields.
    /// Number, Maybe, Array and List are the formats nested below, not the system's types; for int?
    /// the format is Maybe&lt;int&gt;, made from the inner type. The result must be a RecordFormat
    /// of the type asked for, since Default casts it.
    /// </summary>
    public static object For(Type type)
    {
        if (Simple.TryGetValue(type, out var simple)) return simple;
        if (type.IsEnum) return Make(typeof(Number<>), type);
        if (Nullable.GetUnderlyingType(type) is { } inner) return Make(typeof(Maybe<>), inner);
        if (type.IsSZArray) return Make(typeof(Array<>), type.GetElementType()!);
        if (DataSorts.ElementOf(type) is { } element) return Make(typeof(List<>), element);
        return Make(type.IsValueType ? typeof(Structure<>) : typeof(Record<>), type);
    }

    /// <summary>
    /// Words for the messages of errors. The last case takes in the closing brackets, met where a
    /// value should begin.
    /// </summary>
    public static string Told(JsonTokenType token) => token switch
    {
        JsonTokenType.StartObject => "a record",
        JsonTokenType.StartArray => "a list",
        JsonTokenType.String => "a text",
        JsonTokenType.Number => "a number",
        JsonTokenType.True or JsonTokenType.False => "true or false",
        JsonTokenType.Null => "nothing",
        _ => "its end",
    };

    static object Make(Type format, Type type) => Activator.CreateInstance(format.MakeGenericType(type))!;

    static Pair<T> Of<T>(Writer<T> write, Reader<T> read) => new(write, read);

    /// <summary>
    /// JSON has no number for NaN or the infinities, and WriteNumberValue raises on them, so they
    /// are written as texts. ReadFloat and ReadDouble take numbers only, so such a text is refused
    /// when it is read.
    /// </summary>
    static void Write(Utf8JsonWriter json, float value)
    {
        if (float.IsFinite(value)) json.WriteNumberValue(value);
        else json.WriteStringValue(value.ToString(CultureInfo.InvariantCulture));
    }

    static void Write(Utf8JsonWriter json, double value)
    {
        if (double.IsFinite(value)) json.WriteNumberValue(value);
        else json.WriteStringValue(value.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>
    /// The check is needed although the token is a number: 1e40 is valid JSON, but too large for a
    /// float, and is parsed as infinity.
    /// </summary>
    static float ReadFloat(ref Utf8JsonReader json) => json.GetSingle() is var value && float.IsFinite(value) ? value : throw Endless();

    static double ReadDouble(ref Utf8JsonReader json) => json.GetDouble() is var value && double.IsFinite(value) ? value : throw Endless();

    static FormatException Endless() => new("A fraction in a record has to be finite.");

    /// <summary>
    /// A value of a fixed count of floats stands as a plain list: a Vector2 of 1 and 2.5 is
    /// [1,2.5]. A list of another length raises, so make can rely on getting exactly count numbers.
    /// </summary>
    static Pair<T> Numbers<T>(int count, Action<T, float[]> take, Func<float[], T> make) => new(
        (json, value) =>
        {
            var numbers = new float[count];
            take(value, numbers);
            json.WriteStartArray();
            foreach (float n in numbers) Write(json, n);
            json.WriteEndArray();
        },
        (ref json) =>
        {
            // Asked for only when a value is read. Numbers itself runs while Simple is being
            // filled, when a lookup would find no table yet.
            var numbers = RecordFormat<float[]>.Default.Read(ref json, []);
            return numbers.Length == count
                ? make(numbers)
                : throw new FormatException($"{count} numbers were expected, not {numbers.Length}.");
        });

    /// <summary>
    /// Joins two functions to a format. The present value is ignored, as a plain value is replaced
    /// whole.
    /// </summary>
    sealed class Pair<T>(Writer<T> write, Reader<T> read) : RecordFormat<T>
    {
        public override void Write(Utf8JsonWriter json, T value) => write(json, value);
        public override T Read(ref Utf8JsonReader json, T present) => read(ref json);
    }

    /// <summary>Enumerations are numbers, so that renaming a member breaks no saved game.</summary>
    sealed class Number<T> : RecordFormat<T> where T : struct, Enum
    {
        /// <summary>
        /// True for ulong alone; an enumeration based on uint goes the way of four bytes.
        /// </summary>
        static readonly bool Unsigned = Enum.GetUnderlyingType(typeof(T)) == typeof(ulong);
        static readonly bool IsFlagSet = typeof(T).IsDefined(typeof(FlagsAttribute), false);

        public override void Write(Utf8JsonWriter json, T value)
        {
            // Four bytes are taken over bit by bit as an int, without boxing. A uint member of
            // 0x80000000 is thus written as -2147483648, and ReadNumber has to use the same int to
            // get it back.
            if (Unsafe.SizeOf<T>() == 4) json.WriteNumberValue(Unsafe.BitCast<T, int>(value));
            else if (Unsigned) json.WriteNumberValue(Convert.ToUInt64(value, CultureInfo.InvariantCulture));
            else json.WriteNumberValue(Convert.ToInt64(value, CultureInfo.InvariantCulture));
        }

        public override T Read(ref Utf8JsonReader json, T present)
        {
            var value = ReadNumber(ref json);
            // A set of flags may hold a sum that no member names, such as 3 for 1 and 2, so only
            // other enumerations are checked for known members.
            return IsFlagSet || Enum.IsDefined(value) ? value : throw new FormatException($"{typeof(T).Name} has no {value}.");
        }

        static T ReadNumber(ref Utf8JsonReader json)
        {
            if (Unsafe.SizeOf<T>() == 4) return Unsafe.BitCast<int, T>(json.GetInt32());
            return Unsigned ? (T)Enum.ToObject(typeof(T), json.GetUInt64()) : (T)Enum.ToObject(typeof(T), json.GetInt64());
        }
    }

    sealed class Maybe<T> : RecordFormat<T?> where T : struct
    {
        public override void Write(Utf8JsonWriter json, T? value)
        {
            if (value is { } v) RecordFormat<T>.Default.Write(json, v);
            else json.WriteNullValue();
        }

        /// <summary>
        /// A value that is there already is handed on, so a structure keeps the fields that the
        /// text leaves out; without one, reading starts from the default.
        /// </summary>
        public override T? Read(ref Utf8JsonReader json, T? present) =>
            json.TokenType == JsonTokenType.Null ? null : RecordFormat<T>.Default.Read(ref json, present.GetValueOrDefault());
    }

    sealed class List<T> : RecordFormat<System.Collections.Generic.List<T>?>
    {
        public override void Write(Utf8JsonWriter json, System.Collections.Generic.List<T>? value)
        {
            // A null list is written as an empty one, and so comes back empty, not null.
            json.WriteStartArray();
            var format = RecordFormat<T>.Default;
            if (value is not null)
                foreach (var item in value) format.Write(json, item);
            json.WriteEndArray();
        }

        public override System.Collections.Generic.List<T> Read(ref Utf8JsonReader json, System.Collections.Generic.List<T>? present)
        {
            // A fresh list is filled and the present one left alone. Items start from the default
            // too, so nothing of an old item survives in a new one.
            var list = new System.Collections.Generic.List<T>();
            if (json.TokenType != JsonTokenType.StartArray)
                throw new FormatException($"A list was expected, but the text has {Told(json.TokenType)}.");
            var format = RecordFormat<T>.Default;
            try
            {
                while (json.Read() && json.TokenType != JsonTokenType.EndArray) list.Add(format.Read(ref json, default!));
            }
            catch (RecordFieldException e)
            {
                // The failing item has not been added yet, so the count is its index: 2 when two
                // items were read before it. Only errors from fields inside an item come here; a
                // plain value of the wrong kind is reported for the field that holds the list.
                e.IsInside(list.Count);
                throw;
            }
            return list;
        }
    }

    sealed class Array<T> : RecordFormat<T[]?>
    {
        public override void Write(Utf8JsonWriter json, T[]? value)
        {
            json.WriteStartArray();
            var format = RecordFormat<T>.Default;
            foreach (var item in value ?? []) format.Write(json, item);
            json.WriteEndArray();
        }

        /// <summary>
        /// Read as a list first, because the length is known only at the end; then copied into an
        /// array of that length.
        /// </summary>
        public override T[] Read(ref Utf8JsonReader json, T[]? present) =>
            [.. RecordFormat<System.Collections.Generic.List<T>>.Default.Read(ref json, null!)];
    }

    sealed class Structure<T> : RecordFormat<T> where T : struct
    {
        public override void Write(Utf8JsonWriter json, T value) => RecordFields.Write(json, value);

        public override T Read(ref Utf8JsonReader json, T present)
        {
            // The box has to be kept in a variable: the fields are set on the boxed copy, and
            // unboxing brings them back. Passing the structure itself would fill a box that nobody
            // sees again.
            object box = present;
            RecordFields.Read(ref json, box);
            return (T)box;
        }
    }

    sealed class Record<T> : RecordFormat<T?> where T : class
    {
        public override void Write(Utf8JsonWriter json, T? value)
        {
            if (value is null) json.WriteNullValue();
            else RecordFields.Write(json, value);
        }

        public override T? Read(ref Utf8JsonReader json, T? present)
        {
            if (json.TokenType == JsonTokenType.Null) return null;
            // A present record is filled and returned as the same object, so other references to
            // it see the new values. When a later field raises, those read before it stay changed.
            object record = present ?? DataFields.New(typeof(T));
            RecordFields.Read(ref json, record);
            return (T)record;
        }
    }
}
