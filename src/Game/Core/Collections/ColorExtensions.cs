namespace Ostrel.Core;

public static class ColorExtensions
{
    /// <summary>Whether two colours are the same in 8 bits for each of red, green, blue and alpha.</summary>
    public static bool IsEqualTo(this Color a, Color b) => Bits(a) == Bits(b);

    static (byte, byte, byte, byte) Bits(Color c) => (Byte(c.R), Byte(c.G), Byte(c.B), Byte(c.A));

    static byte Byte(float share) => (byte)MathF.Round(Math.Clamp(share, 0, 1) * 255);
}
