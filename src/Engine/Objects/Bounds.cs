namespace Murrel;

/// <summary>An upright box in the world that holds something.</summary>
public readonly record struct Bounds(Vector3 Min, Vector3 Max)
{
    /// <summary>Holds nothing; joining it to another changes nothing.</summary>
    public static readonly Bounds None = new(new(float.PositiveInfinity), new(float.NegativeInfinity));

    public bool IsNone => Min.X > Max.X;
    public Vector3 Center => (Min + Max) / 2;
    public Vector3 Size => Max - Min;

    public Bounds With(Vector3 point) => new(Vector3.Min(Min, point), Vector3.Max(Max, point));

    public Bounds With(Bounds other) => new(Vector3.Min(Min, other.Min), Vector3.Max(Max, other.Max));

    /// <summary>The upright box around this one when it has been moved and turned.</summary>
    public Bounds Moved(in Matrix4x4 by)
    {
        if (IsNone) return this;
        var center = Vector3.Transform(Center, by);
        var half = Size / 2;
        var reach = new Vector3(
            MathF.Abs(by.M11) * half.X + MathF.Abs(by.M21) * half.Y + MathF.Abs(by.M31) * half.Z,
            MathF.Abs(by.M12) * half.X + MathF.Abs(by.M22) * half.Y + MathF.Abs(by.M32) * half.Z,
            MathF.Abs(by.M13) * half.X + MathF.Abs(by.M23) * half.Y + MathF.Abs(by.M33) * half.Z);
        return new(center - reach, center + reach);
    }
}
