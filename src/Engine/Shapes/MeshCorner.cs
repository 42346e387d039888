using System.Runtime.InteropServices;

namespace Murrel;

/// <summary>A corner of a triangle of a shape.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
internal struct MeshCorner
{
    public Vector3 Place;
    public Vector2 Point;

    /// <summary>Alpha is how far the colour glows by itself.</summary>
    public uint Color;

    public Vector3 Normal;

    /// <summary>
    /// Where the ink outline lies from here. The same for all triangles that meet in this corner, so that it has no gaps.
    /// </summary>
    public Vector3 Outward;

    /// <summary>
    /// Metres above what it stands on, or below what it hangs from, and the radians by which a full <see cref="Wind"/> turns it.
    /// </summary>
    public Vector2 Sway;
}
