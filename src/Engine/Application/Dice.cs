namespace Murrel;

/// <summary>The one source of chance for the whole game. The engine itself never draws from it, so a seed always gives the same run.</summary>
public static class Dice
{
    /// <summary>A whole number from a up to, but without, b; a when b is not above it.</summary>
    public static int Int(int a, int b) => throw new NotImplementedException();

    /// <summary>A number from a to b, both included.</summary>
    public static float Float(float a, float b) => throw new NotImplementedException();

    /// <summary>Repeats the same draws on every machine.</summary>
    public static void Seed(int seed) => throw new NotImplementedException();
}
