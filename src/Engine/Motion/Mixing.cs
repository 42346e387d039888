/*
 * Finds, once for each type T, the function that blends two of its values by a share, or null
 * where the type has none.
 */
namespace Murrel;

/// <summary>Values between two others, for the types that have some. All others change at once.</summary>
internal static class Mixing<T>
{
    public static readonly Func<T, T, float, T>? Between = Find() as Func<T, T, float, T>;

    /// <summary>
    /// The arms are delegates of different types, so they pass as object until Between casts them
    /// back. A reference type has null as its default and ends in the last arm. An int halfway from
    /// 0 to 5 is 2.5, rounded to the even 2.
    /// </summary>
    static object? Find() => default(T) switch
    {
        float => (Func<float, float, float, float>)((a, b, t) => a * (1 - t) + b * t),
        int => (Func<int, int, float, int>)((a, b, t) => (int)MathF.Round(a * (1 - t) + b * t)),
        Vector2 => (Func<Vector2, Vector2, float, Vector2>)((a, b, t) => a * (1 - t) + b * t),
        Vector3 => (Func<Vector3, Vector3, float, Vector3>)((a, b, t) => a * (1 - t) + b * t),
        Vector4 => (Func<Vector4, Vector4, float, Vector4>)((a, b, t) => a * (1 - t) + b * t),
        Color => (Func<Color, Color, float, Color>)((a, b, t) => t >= 1 ? b : Color.Mix(a, b, t)),
        _ => null,
    };
}
