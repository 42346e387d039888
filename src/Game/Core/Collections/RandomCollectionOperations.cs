namespace Ostrel.Core;

/// <summary>Chance and extremes over lists and arrays. Those that give an element need a collection that has one.</summary>
public static class RandomCollectionOperations
{
    public static void Shuffle<T>(this IList<T> list)
    {
        for (int n = list.Count; n > 1;)
        {
            int k = Dice.Int(0, n--);
            (list[k], list[n]) = (list[n], list[k]);
        }
    }

    public static T RandomElement<T>(this IReadOnlyList<T> list) => list[Dice.Int(0, list.Count)];

    /// <summary>The element at the seed, or at random for a negative one. Tells which it was.</summary>
    public static T RandomElement<T>(this T[] array, int seed, out int index)
    {
        index = seed >= 0 ? seed : Dice.Int(0, array.Length);
        return array[index];
    }

    public static T LastElement<T>(this IReadOnlyList<T> list) => list[^1];

    /// <summary>The first element with the greatest value. Elements without a value are passed over.</summary>
    public static T? MaxElement<T>(this IReadOnlyList<T> list, Func<T, float?> selector)
    {
        T? best = default;
        float most = float.MinValue;
        foreach (var element in list)
            if (selector(element) is { } value && value > most) (best, most) = (element, value);
        return best;
    }

    /// <summary>The first element with the smallest value. Elements without a value are passed over.</summary>
    public static T? MinElement<T>(this IReadOnlyList<T> list, Func<T, float?> selector)
    {
        T? best = default;
        float least = float.MaxValue;
        foreach (var element in list)
            if (selector(element) is { } value && value < least) (best, least) = (element, value);
        return best;
    }
}
