/*
 * Keeps a table from names to curves, filled once when the class is first used. Add makes three
 * entries from one "in" curve, while linear and spring stand alone. Find looks names up exactly,
 * capitals included, and FaultOf words the complaint for an unknown one.
 */
namespace Murrel;

/// <summary>The named ways from 0 to 1. "In" begins slowly, "out" ends slowly.</summary>
public static class Ease
{
    static readonly Dictionary<string, Func<float, float>> Known = new()
    {
        ["linear"] = t => t,
        ["spring"] = Spring,
    };

    static Ease()
    {
        Add("Sine", t => 1 - MathF.Cos(t * MathF.PI / 2));
        Add("Quad", t => t * t);
        Add("Cubic", t => t * t * t);
        Add("Quart", t => t * t * t * t);
        // The power is still about 0.001 at 0, so the start is set to 0 by hand.
        Add("Expo", t => t <= 0 ? 0 : MathF.Pow(2, 10 * (t - 1)));
        // Falls below 0 until t is about 0.63, so eased values can leave the range between two
        // keys.
        Add("Back", t => t * t * (2.70158f * t - 1.70158f));
        // Bounce has its bounces at the end, so it is turned round to serve as the "in" curve.
        Add("Bounce", t => 1 - Bounce(1 - t));
        Add("Elastic", t => t is <= 0 or >= 1 ? t : -MathF.Pow(2, 10 * t - 10) * MathF.Sin((t * 10 - 10.75f) * MathF.Tau / 3));
    }

    public static IEnumerable<string> Names => Known.Keys;

    /// <summary>Null for a name that there is not.</summary>
    public static Func<float, float>? Find(string name) => Known.GetValueOrDefault(name);

    internal static string FaultOf(string name) => $"There is no ease \"{name}\".{Nearest.To(name, Known.Keys)}";

    static void Add(string shape, Func<float, float> easeIn)
    {
        Known["easeIn" + shape] = easeIn;
        Known["easeOut" + shape] = t => 1 - easeIn(1 - t);
        // Two half-size copies meet at 0.5. For Quad, 0.25 gives 0.125 and 0.75 gives 0.875.
        Known["easeInOut" + shape] = t => t < 0.5f ? easeIn(2 * t) / 2 : 1 - easeIn(2 - 2 * t) / 2;
    }

    /// <summary>Overshoots and settles.</summary>
    static float Spring(float t) => t is <= 0 or >= 1 ? t : 1 - MathF.Exp(-6 * t) * MathF.Cos(t * 4.5f * MathF.PI) * (1 - t);

    static float Bounce(float t)
    {
        const float n = 7.5625f, d = 2.75f;
        if (t < 1 / d) return n * t * t;
        // The subtraction changes t before the second factor is read, so this is n times the
        // shifted t squared.
        if (t < 2 / d) return n * (t -= 1.5f / d) * t + 0.75f;
        if (t < 2.5f / d) return n * (t -= 2.25f / d) * t + 0.9375f;
        return n * (t -= 2.625f / d) * t + 0.984375f;
    }
}
