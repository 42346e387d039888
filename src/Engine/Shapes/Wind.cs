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

    internal static void GiveTo(ShaderProgram program)
    {
        var wind = All.Count > 0 ? All[0] : null;
        var way = wind == null ? Vector3.Zero : wind.Object.Forward * wind.strength;
        program.Set("Wind", new Vector3(way.X, way.Z, (float)(Clock.Time * Haste % MathF.Tau)));
    }

    protected internal override void Enable() => All.Add(this);

    protected internal override void Disable() => All.Remove(this);

    [AtStart(-100)]
    static void Begin() => All.Clear();
}
