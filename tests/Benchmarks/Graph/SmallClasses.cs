/*
 * Builds logic out of small objects that each answer Get by asking their children, down to Read,
 * which takes the value from a Holder. Nothing is remembered between calls, so every Get on the
 * root walks the tree again and sees what the holders contain at that moment.
 */
using System.Numerics;

namespace MurrelKovrel.Benchmarks;

/// <summary>What graphs are measured against: logic as somebody would write it who never had to edit it as text.</summary>
abstract class Value<T>
{
    public abstract T Get();
}

sealed class Holder<T>
{
    public T Value = default!;
}

sealed class Read<T>(Holder<T> holder) : Value<T>
{
    public override T Get() => holder.Value;
}

sealed class More(Value<int> value, int bound) : Value<bool>
{
    public override bool Get() => value.Get() > bound;
}

sealed class Less(Value<int> value, int bound) : Value<bool>
{
    public override bool Get() => value.Get() < bound;
}

sealed class All(Value<bool>[] values) : Value<bool>
{
    /// <summary>
    /// Stops at the first false, so the order of the values decides how much is evaluated. An empty
    /// array gives true.
    /// </summary>
    public override bool Get()
    {
        foreach (var value in values)
            if (!value.Get()) return false;
        return true;
    }
}

sealed class Any(Value<bool>[] values) : Value<bool>
{
    /// <summary>
    /// Stops at the first true. An empty array gives false.
    /// </summary>
    public override bool Get()
    {
        foreach (var value in values)
            if (value.Get()) return true;
        return false;
    }
}

sealed class Not(Value<bool> value) : Value<bool>
{
    public override bool Get() => !value.Get();
}

sealed class Turned<T>(Value<T> value) : Value<T> where T : INumber<T>
{
    public override T Get() => -value.Get();
}

/// <summary>
/// Of numbers the places like a heap: place p has the children 2p and 2p + 1, and places above 14
/// become leaves. Place 7 thus adds the sum at 14 to the leaf at 15.
/// </summary>
sealed class Plus<T>(Value<T> a, Value<T> b) : Value<T> where T : INumber<T>
{
    public override T Get() => a.Get() + b.Get();

    /// <summary>A tree of 14 sums over 15 values.</summary>
    public static Value<T> Of(int place, Holder<T> holder) =>
        place > 14 ? new Read<T>(holder) : new Plus<T>(Of(place * 2, holder), Of(place * 2 + 1, holder));
}
