using System.Runtime.CompilerServices;
using Murrel;

namespace Ostrel.Tolvane;

/// <summary>
/// A value on its way from an output to an input. Bools, whole numbers and floats travel in place, everything else by reference.
/// Any of the usual kinds converts by itself; <see cref="Of"/> takes the rest, such as items and lists.
/// </summary>
public readonly struct KnobValue
{
    static readonly object BoolMark = new(), IntMark = new(), FloatMark = new(), AnyNumberMark = new();
    static readonly object True = true, False = false;

    readonly object? _reference;
    readonly int _bits;

    KnobValue(object? reference, int bits = 0)
    {
        _reference = reference;
        _bits = bits;
    }

    public static implicit operator KnobValue(bool value) => new(BoolMark, value ? 1 : 0);
    public static implicit operator KnobValue(int value) => new(IntMark, value);
    public static implicit operator KnobValue(float value) => new(FloatMark, BitConverter.SingleToInt32Bits(value));
    public static implicit operator KnobValue(string? value) => new(value);
    public static implicit operator KnobValue(EngineObject? value) => new(value);

    /// <summary>A number that is a float for whoever wants one, and without its fraction a whole number for whoever wants that.</summary>
    public static KnobValue AnyNumber(float value) => new(AnyNumberMark, BitConverter.SingleToInt32Bits(value));

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static KnobValue Of<T>(T value)
    {
        if (typeof(T) == typeof(bool)) return Unsafe.As<T, bool>(ref value);
        if (typeof(T) == typeof(int)) return Unsafe.As<T, int>(ref value);
        if (typeof(T) == typeof(float)) return Unsafe.As<T, float>(ref value);
        return Unbox(value);
    }

    static KnobValue Unbox(object? value) => value switch
    {
        bool b => b,
        int i => i,
        float f => f,
        KnobValue v => v,
        _ => new(value),
    };

    /// <summary>The value as an ordinary object.</summary>
    public object? Boxed =>
        _reference == BoolMark ? _bits != 0 ? True : False
        : _reference == IntMark ? _bits
        : _reference == FloatMark || _reference == AnyNumberMark ? BitConverter.Int32BitsToSingle(_bits)
        : _reference;

    /// <summary>The value as an object for a knob of that kind, which decides what <see cref="AnyNumber"/> becomes.</summary>
    public object? BoxedFor(string kind) => _reference == AnyNumberMark && kind == IntConnection.ID ? As<int>() : Boxed;

    /// <summary>
    /// The value as exactly this type, without conversion between numbers; the type's default for none. Raises a
    /// <see cref="MismatchedOutputTypeException"/> for any other content.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public T As<T>()
    {
        if (typeof(T) == typeof(bool) && _reference == BoolMark)
        {
            bool b = _bits != 0;
            return Unsafe.As<bool, T>(ref b);
        }
        if (typeof(T) == typeof(int) && _reference == IntMark)
        {
            int i = _bits;
            return Unsafe.As<int, T>(ref i);
        }
        if (typeof(T) == typeof(float) && _reference == FloatMark)
        {
            float f = BitConverter.Int32BitsToSingle(_bits);
            return Unsafe.As<float, T>(ref f);
        }
        if (typeof(T) == typeof(KnobValue))
        {
            var v = this;
            return Unsafe.As<KnobValue, T>(ref v);
        }
        return Cast<T>();
    }

    T Cast<T>() => Boxed switch
    {
        null => default!,
        T value => value,
        float number when _reference == AnyNumberMark && typeof(T) == typeof(int) => (T)(object)(int)number,
        var other => throw new MismatchedOutputTypeException(other.GetType(), typeof(T)),
    };
}
