using Jitter2.Dynamics;

namespace Murrel;

/// <summary>
/// Lets the colliders of its object and below move by physics. Outside the fixed steps its object stands between the last two of them,
/// so that it moves evenly at any frame rate. Placing the object by code puts the body there at once; to move it, push it.
/// </summary>
public sealed class Body : Component
{
    [Data] float mass = 1;
    [Data] bool kinematic;
    [Data] bool gravity = true;
    [Data] bool lockRotation;

    /// <summary>May rest until something touches it. Whoever is moved by the player never does.</summary>
    [Data] bool sleeps = true;

    [Data] float friction = 0.4f;

    /// <summary>Share of its speed that it loses in a second, roughly.</summary>
    [Data] float drag;

    /// <summary>Metres a second that no blow takes it beyond; 0 for no limit.</summary>
    [Data] float maxSpeed;

    /// <summary>Nothing presses it through a fixed collider.</summary>
    [Data] bool staysOutOfWalls;

    Vector3 _lastPlace, _place;
    Quaternion _lastTurn, _turn;
    int _written;

    internal readonly List<Collider> Colliders = [];
    internal RigidBody? Solid;

    /// <summary>From the object to the middle of its mass.</summary>
    Vector3 _middle;

    /// <summary>Moved by code alone; it pushes others and nothing pushes it.</summary>
    public bool Kinematic
    {
        get => kinematic;
        set
        {
            kinematic = value;
            if (Solid is not null) Solid.MotionType = value ? MotionType.Kinematic : MotionType.Dynamic;
        }
    }

    public float Mass => mass;

    /// <summary>Metres a second, along the axes of the world.</summary>
    public Vector3 Velocity
    {
        get => Solid is null ? default : Solid.Velocity.ToVector();
        set
        {
            if (Ready is not { } solid) return;
            solid.Velocity = value.ToJitter();
            solid.SetActivationState(true);
        }
    }

    /// <summary>Changes the velocity along the object's own axes, whatever the mass.</summary>
    public void Push(float x, float y, float z) => Push(new(x, y, z));

    public void Push(Vector3 change) => Velocity += Vector3.Transform(change, _turn);

    /// <summary>A blow along the axes of the world: the heavier the body, the less it does.</summary>
    public void Hit(Vector3 impulse)
    {
        Ready?.ApplyImpulse(impulse.ToJitter(), true);
        LimitSpeed();
    }

    /// <summary>The same at a point of the world. Away from the middle it also turns the body.</summary>
    public void Hit(Vector3 impulse, Vector3 point)
    {
        Ready?.ApplyImpulse(impulse.ToJitter(), point.ToJitter(), true);
        LimitSpeed();
    }

    /// <summary>Turns the body without letting go of what it touches.</summary>
    public void TurnTo(Quaternion rotation)
    {
        if (Ready is not { } solid) return;
        _turn = Quaternion.Normalize(rotation);
        solid.Data.Orientation = _turn.ToJitter();
        solid.SetActivationState(true);
        WriteTruePlace();
    }

    protected internal override void Enable() => PhysicsWorld.Current.Add(this);

    protected internal override void Disable() => PhysicsWorld.Current.Remove(this);

    protected internal override void Check(Report report)
    {
        if (mass <= 0) report.Fault("A body has a mass above 0.", nameof(mass));
    }

    internal bool StaysOutOfWalls => staysOutOfWalls && !kinematic;

    /// <summary>Where the middle of its mass was when the step began.</summary>
    internal Vector3 MiddleBefore => _place + Vector3.Transform(_middle, _turn);

    /// <summary>In the simulation, with all that code has changed since the last step.</summary>
    RigidBody? Ready
    {
        get
        {
            if (!IsEnabled) return null;
            PhysicsWorld.Current.Settle();
            return Solid;
        }
    }

    internal void Build(RigidBody solid)
    {
        Solid = solid;
        solid.Tag = this;
        ReadPlace();
        _middle = default;
        float whole = 0;
        foreach (var collider in Colliders)
        {
            collider.Shape = collider.Make(collider.Object.Scale);
            collider.Shape.CalculateMassInertia(out _, out var middle, out float weight);
            if (collider.IsTrigger) continue;
            _middle += weight * FromWorld(
                collider.Object.ToWorld(collider.Center) + Vector3.Transform(middle.ToVector(), collider.Object.Rotation));
            whole += weight;
        }
        if (whole > 0) _middle /= whole;

        solid.ClearShapes(MassInertiaUpdateMode.Preserve);
        foreach (var collider in Colliders)
        {
            var place = FromWorld(collider.Object.ToWorld(collider.Center)) - _middle;
            var turn = Quaternion.Normalize(Quaternion.Inverse(_turn) * collider.Object.Rotation);
            if (place.LengthSquared() > 1e-10f || Math.Abs(turn.W) < 0.999999f)
                collider.Shape = new PlacedShape(collider, collider.Shape!, place.ToJitter(),
                    Jitter2.LinearMath.JMatrix.CreateFromQuaternion(turn.ToJitter()));
            solid.AddShape(collider.Shape!, MassInertiaUpdateMode.Preserve);
        }
        solid.SetMassInertia(mass);
        solid.MotionType = kinematic ? MotionType.Kinematic : MotionType.Dynamic;
        solid.AffectedByGravity = gravity;
        solid.Friction = friction;
        solid.AllowedMotion = lockRotation ? MotionAxes.Linear : MotionAxes.All;
        if (!sleeps) solid.DeactivationTime = TimeSpan.MaxValue;
        solid.Damping = (Math.Clamp(drag * Clock.FixedStep, 0, 1), 0.005f);
        PutSolid();
    }

    /// <summary>Code has put the object somewhere else: the body is there now.</summary>
    internal void FollowObject()
    {
        if (Object.PlaceVersion == _written || Solid is null) return;
        ReadPlace();
        PutSolid();
    }

    /// <summary>After a step: the true place, which callbacks of the steps see.</summary>
    internal void TakeStep()
    {
        (_lastPlace, _lastTurn) = (_place, _turn);
        if (!Solid!.IsActive) return;
        LimitSpeed();
        _turn = Quaternion.Normalize(Solid.Orientation.ToRotation());
        _place = Solid.Position.ToVector() - Vector3.Transform(_middle, _turn);
        WriteTruePlace();
    }

    internal void WriteTruePlace() => Write(_place, _turn);

    /// <summary>Between the last two steps.</summary>
    internal void WriteShownPlace(float share)
    {
        if (_lastPlace == _place && _lastTurn == _turn) return;
        Write(Vector3.Lerp(_lastPlace, _place, share), Quaternion.Slerp(_lastTurn, _turn, share));
    }

    /// <summary>Spin is limited with it, or a light body would whirl and throw itself off the floor.</summary>
    void LimitSpeed()
    {
        const float reach = 0.5f;
        if (maxSpeed <= 0 || Solid is null || kinematic) return;
        float speed = Solid.Velocity.Length(), rim = Solid.AngularVelocity.Length() * reach;
        if (speed > maxSpeed) Solid.Velocity *= maxSpeed / speed;
        if (rim > maxSpeed) Solid.AngularVelocity *= maxSpeed / rim;
    }

    Vector3 FromWorld(Vector3 point) => Vector3.Transform(point - _place, Quaternion.Inverse(_turn));

    void ReadPlace()
    {
        (_place, _turn) = (Object.Position, Object.Rotation);
        (_lastPlace, _lastTurn, _written) = (_place, _turn, Object.PlaceVersion);
    }

    void PutSolid()
    {
        Solid!.Orientation = _turn.ToJitter();
        Solid.Position = (_place + Vector3.Transform(_middle, _turn)).ToJitter();
    }

    void Write(Vector3 place, Quaternion turn)
    {
        Object.Position = place;
        Object.Rotation = turn;
        _written = Object.PlaceVersion;
    }
}
