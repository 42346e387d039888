namespace Murrel;

/// <summary>
/// A place and a lens that the main camera can take over. Of all that are switched on the one with the highest priority is live, the one
/// switched on last among equals, unless one is made the only one by <see cref="Solo"/>.
/// </summary>
public abstract class VirtualCamera : Component
{
    static VirtualCamera? _solo;

    /// <summary>In the order in which they were switched on.</summary>
    internal static readonly List<VirtualCamera> All = [];

    [Data] int priority;
    [Data] SceneObject? follow, lookAt;
    [Data] float fieldOfView = 60, halfHeight = 5;

    /// <summary>Live whatever the priorities say, while it is switched on.</summary>
    public static VirtualCamera? Solo
    {
        get => _solo;
        set => _solo = value;
    }

    public int Priority
    {
        get => priority;
        set => priority = value;
    }

    /// <summary>What it moves with; it stands still without.</summary>
    public SceneObject? Follow
    {
        get => follow;
        set => follow = value;
    }

    /// <summary>What it turns to; it keeps its own turn without.</summary>
    public SceneObject? LookAt
    {
        get => lookAt;
        set => lookAt = value;
    }

    /// <summary>Degrees from the lower to the upper edge.</summary>
    public float FieldOfView
    {
        get => fieldOfView;
        set => fieldOfView = value;
    }

    /// <summary>Half of the height that is seen, for an orthographic main camera.</summary>
    public float HalfHeight
    {
        get => halfHeight;
        set => halfHeight = value;
    }

    /// <summary>Moves and turns the object, once a frame while this is switched on, after everything else has moved.</summary>
    /// <param name="seconds">Game time since the last frame; negative in the first one, when nothing is to be smoothed.</param>
    protected internal abstract void Place(float seconds);

    internal bool Placed;

    /// <summary>Turned so that forward leads along a direction, upright as far as possible.</summary>
    protected static Quaternion Toward(Vector3 direction)
    {
        if (direction.LengthSquared() < 1e-8f) return Quaternion.Identity;
        direction = Vector3.Normalize(direction);
        return Quaternion.CreateFromYawPitchRoll(MathF.Atan2(direction.X, direction.Z), -MathF.Asin(direction.Y), 0);
    }

    /// <summary>The share of a way to go in some time so that half of it is gone after each half-life.</summary>
    protected static float Share(float seconds, float halfLife) =>
        seconds < 0 || halfLife <= 0 ? 1 : 1 - MathF.Pow(0.5f, seconds / halfLife);

    protected internal override void Enable() => All.Add(this);

    protected internal override void Disable()
    {
        All.Remove(this);
        Placed = false;
    }

    [AtStart(-100)]
    static void Begin()
    {
        _solo = null;
        All.Clear();
    }
}
