using System.Runtime.InteropServices;

namespace Murrel;

/// <summary>A corner of a quad as the graphics card reads it.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
internal struct DrawnCorner(Vector3 place, Vector2 point, uint color)
{
    public Vector3 Place = place;
    public Vector2 Point = point;

    /// <summary>Red in the lowest byte, not multiplied by alpha.</summary>
    public uint Color = color;

    public static uint Pack(Color c) => Byte(c.R) | Byte(c.G) << 8 | Byte(c.B) << 16 | Byte(c.A) << 24;

    static uint Byte(float share) => (uint)(Math.Clamp(share, 0, 1) * 255 + 0.5f);
}
