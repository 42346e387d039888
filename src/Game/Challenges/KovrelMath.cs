namespace Ostrel.MurrelKovrel;

public static class KovrelMath
{
    /// <summary>The remainder of a by b, never negative. A negative multiple of b gives b, so an index must be reduced once more.</summary>
    public static int Modulo(int a, int b) => a % b + (a < 0 ? b : 0);

    /// <summary>Goes round a list: what lies behind its end begins again at 0, and the other way round.</summary>
    public static int Wrap(int index, int count) => Modulo(index, count) % count;
}
