namespace Murrel;

/// <summary>
/// Opens its object's shapes where something stands behind them, so that it is seen through them. Their ink lines stay. Only one can be
/// open at a time.
/// </summary>
public sealed class LookThrough : Component
{
    /// <summary>Pixels of a picture 1080 lines high that are seen round the thing, for its outline.</summary>
    const float Around = 26;

    static readonly List<MeshRenderer> Found = [];

    [Data] float seconds = 0.12f;

    /// <summary>How much of the shapes goes where they are open.</summary>
    [Data] float depth = 0.9f;

    Vector3 _middle;
    float _radius, _share;

    /// <summary>Whatever has another thing behind it at first moves the hole there, without closing it.</summary>
    public SceneObject? At { get; set; }

    /// <summary>The one that is open.</summary>
    internal static LookThrough? Present { get; private set; }

    /// <summary>The list holds until the next call.</summary>
    internal List<MeshRenderer> Shapes
    {
        get
        {
            Highlight.CollectSolid(Object, Found);
            return Found;
        }
    }

    /// <summary>Middle and radius of the hole in pixels of the target, and how far it is open.</summary>
    internal Vector4 Hole(in Matrix4x4 toPicture, Vector2 target, float fieldOfView)
    {
        var seen = Vector4.Transform(new Vector4(_middle, 1), toPicture);
        if (seen.W <= 0.1f) return default;
        var at = (new Vector2(seen.X, seen.Y) / seen.W + Vector2.One) / 2 * target;
        float radius = _radius / (seen.W * MathF.Tan(fieldOfView * MathF.PI / 360)) * target.Y / 2;
        return new(at, radius * 1.15f + Around * target.Y / 1080, depth * _share * (2 - _share));
    }

    protected internal override void Late()
    {
        if (At != null) Follow(At);
        _share = Math.Clamp(_share + (At != null ? 1 : -1) * Clock.Step / seconds, 0, 1);
        if (_share > 0) Present = this;
        else if (Present == this) Present = null;
    }

    protected internal override void Disable()
    {
        _share = 0;
        if (Present == this) Present = null;
    }

    void Follow(SceneObject thing)
    {
        Highlight.CollectSolid(thing, Found);
        var box = Bounds.None;
        foreach (var shape in Found) box = box.With(shape.Bounds);
        if (box.IsNone) return;
        float way = _share == 0 ? 1 : 1 - MathF.Pow(0.5f, Clock.Step / (seconds / 4));
        _middle = Vector3.Lerp(_middle, box.Center, way);
        _radius = float.Lerp(_radius, box.Size.Length() / 2, way);
    }

    [AtStart(-100)]
    static void Begin()
    {
        Present = null;
        Found.Clear();
    }
}
