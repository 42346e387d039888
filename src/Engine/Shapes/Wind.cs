namespace Murrel;

/// <summary>Blows along its object's forward and bends over what sways in shapes. Its gusts stand still with the game's clock.</summary>
public sealed class Wind : Component
{
    /// <summary>How fast gusts follow each other, in radians a second.</summary>
    const float Haste = 5;

    static readonly List<Wind> All = [];

    [Data] float strength;

    /// <summary>0 is a calm, 1 a storm.</summary>
    public float Strength
    {
        get => strength;
        set => strength = value;
    }

    /// <summary>Along x and z, and how far its gusts have come.</summary>
    static Vector3 Present
    {
        get
        {
            var way = All.Count == 0 ? Vector3.Zero : All[0].Object.Forward * All[0].strength;
            return new(way.X, way.Z, (float)(Clock.Time * Haste % MathF.Tau));
        }
    }

    internal static void GiveTo(ShaderProgram program) => program.Set("Wind", Present);

    /// <summary>Where a shape's corners are drawn, as the function "inWorld" of all shaders has it.</summary>
    internal static void Place(ReadOnlySpan<MeshCorner> corners, in Matrix4x4 toWorld, List<Vector3> to)
    {
        var wind = Present;
        float strength = wind.AsVector2().Length(), size = Vector3.TransformNormal(Vector3.UnitY, toWorld).Length();
        foreach (var corner in corners)
        {
            var place = Vector3.Transform(corner.Place, toWorld);
            if (strength > 0 && corner.Sway.Y != 0)
            {
                float gust = 0.85f + 0.15f * MathF.Sin(wind.Z - place.X * 1.1f - place.Z * 0.7f);
                var (sin, cos) = MathF.SinCos(corner.Sway.Y * strength * gust);
                float height = corner.Sway.X * size, aside = MathF.Abs(height) * sin / strength;
                place += new Vector3(wind.X * aside, height * (cos - 1), wind.Y * aside);
            }
            to.Add(place);
        }
    }

    protected internal override void Enable() => All.Add(this);

    protected internal override void Disable() => All.Remove(this);

    [AtStart(-100)]
    static void Begin() => All.Clear();
}
