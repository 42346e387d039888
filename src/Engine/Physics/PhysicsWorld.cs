using Jitter2;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;

namespace Murrel;

/// <summary>The one simulation of all loaded scenes. It steps in the Steps phase, on the main thread.</summary>
internal sealed partial class PhysicsWorld : IDisposable
{
    /// <summary>The same pushes give the same run, so that a fault found by a simulated runner can be played again.</summary>
    readonly World _world = new() { SolveMode = SolveMode.Deterministic };
    readonly LayerPairs _pairs;
    readonly List<Body> _bodies = [];

    /// <summary>Those that no body carries.</summary>
    readonly List<Collider> _fixed = [];
    readonly List<Collider> _triggers = [];

    /// <summary>Came since the last step or question, or must be made anew.</summary>
    readonly List<Collider> _newColliders = [];
    readonly List<Body> _newBodies = [];

    readonly Contacts _contacts = new();
    readonly Triggers _zones;

    PhysicsWorld(Engine engine)
    {
        _pairs = new(engine.Content.Program);
        _zones = new(this);
        _world.DynamicTree.Filter = MayTouch;
    }

    public static PhysicsWorld Current { get; private set; } = null!;

    public DynamicTree Tree => _world.DynamicTree;

    public List<Collider> TriggerList => _triggers;

    public bool IsBusy => _bodies.Exists(static body => body.Solid is { IsActive: true });

    [AtStart]
    static void Plug(Engine engine)
    {
        Current?.Dispose();
        var world = Current = new(engine);
        engine.BeforeSteps += world.BeginSteps;
        engine.At(Phase.Steps, world.Step);
        engine.AfterSteps += () => world.EndSteps(engine.Times.ShareOfStep);
    }

    public void Dispose() => _world.Dispose();

    public void Add(Body body) => _newBodies.Add(body);

    public void Add(Collider collider) => _newColliders.Add(collider);

    /// <summary>Its colliders stay where they are, but nobody hears that they left a trigger.</summary>
    public void Remove(Body body)
    {
        _newBodies.Remove(body);
        _bodies.Remove(body);
        // First, or each collider that leaves would ask for the body to be built anew.
        if (body.Solid is not null) _world.Remove(body.Solid);
        body.Solid = null;
        foreach (var collider in body.Colliders.ToArray())
        {
            Remove(collider);
            if (collider.IsEnabled) _newColliders.Add(collider);
        }
    }

    public void Remove(Collider collider)
    {
        _newColliders.Remove(collider);
        _fixed.Remove(collider);
        _triggers.Remove(collider);
        _zones.Forget(collider);
        if (collider.Solid is not null) _world.Remove(collider.Solid);
        if (collider.Body != null && collider.Body.Colliders.Remove(collider) && collider.Body.Solid is not null
            && !_newBodies.Contains(collider.Body))
            _newBodies.Add(collider.Body);
        (collider.Solid, collider.Shape, collider.Body, collider.Inside) = (null, null, null, null);
    }

    public bool Meet(Collider a, Collider b) => _pairs.Meet(a.Object.Layer, b.Object.Layer);

    /// <summary>Brings the simulation up to date with everything that came or was moved by something else than itself.</summary>
    public void Settle()
    {
        if (_newBodies.Count > 0 || _newColliders.Count > 0) TakeIn();
        foreach (var body in _bodies) body.FollowObject();
        foreach (var collider in _fixed)
        {
            if (collider.Object.PlaceVersion == collider.PlaceVersion && collider.Object.Layer == collider.MadeLayer) continue;
            if (collider.Object.Scale != collider.MadeScale || collider.Object.Layer != collider.MadeLayer) MakeFixed(collider);
            else PutFixed(collider);
        }
    }

    void TakeIn()
    {
        // Taking a collider from another body adds that one.
        for (int i = 0; i < _newBodies.Count; i++)
        {
            var body = _newBodies[i];
            if (!_bodies.Contains(body)) _bodies.Add(body);
            // Colliders that woke before their body stood still until now.
            foreach (var collider in body.Object.GetAllBelow<Collider>())
            {
                if (!collider.IsEnabled || ReferenceEquals(collider.Body, body) || !ReferenceEquals(BodyOf(collider), body)) continue;
                Remove(collider);
                _newColliders.Add(collider);
            }
        }
        foreach (var collider in _newColliders)
        {
            if (collider.IsTrigger) _triggers.Add(collider);
            var body = BodyOf(collider);
            if (body == null)
            {
                _fixed.Add(collider);
                MakeFixed(collider);
                continue;
            }
            collider.Body = body;
            body.Colliders.Add(collider);
            if (!_newBodies.Contains(body)) _newBodies.Add(body);
        }
        foreach (var body in _newBodies)
        {
            if (body.Solid is null) body.Build(_world.CreateRigidBody());
            else body.Build(body.Solid);
        }
        _newColliders.Clear();
        _newBodies.Clear();
    }

    static Body? BodyOf(Collider collider)
    {
        for (var o = collider.Object; o != null; o = o.Parent)
        {
            var body = o.Get<Body>();
            if (body != null && body.IsEnabled) return body;
        }
        return null;
    }

    void MakeFixed(Collider collider)
    {
        if (collider.Solid is not null) _world.Remove(collider.Solid);
        collider.Solid = _world.CreateRigidBody();
        collider.Solid.MotionType = MotionType.Static;
        collider.Shape = collider.Make(collider.Object.Scale);
        (collider.MadeScale, collider.MadeLayer) = (collider.Object.Scale, collider.Object.Layer);
        collider.Solid.AddShape(collider.Shape, MassInertiaUpdateMode.Preserve);
        PutFixed(collider);
    }

    static void PutFixed(Collider collider)
    {
        collider.Solid!.Orientation = collider.Object.Rotation.ToJitter();
        collider.Solid.Position = collider.Object.ToWorld(collider.Center).ToJitter();
        collider.PlaceVersion = collider.Object.PlaceVersion;
    }

    bool MayTouch(IDynamicTreeProxy a, IDynamicTreeProxy b)
    {
        if (!World.DefaultDynamicTreeFilter(a, b)) return false;
        Collider one = ((ISolidShape)a).Owner, other = ((ISolidShape)b).Owner;
        return !one.IsTrigger && !other.IsTrigger && Meet(one, other);
    }

    void BeginSteps()
    {
        Settle();
        foreach (var body in _bodies) body.WriteTruePlace();
    }

    void Step()
    {
        Settle();
        _world.Step(Clock.FixedStep, multiThread: false);
        foreach (var body in _bodies)
        {
            if (body.StaysOutOfWalls) KeepOutOfWalls(body);
            body.TakeStep();
        }
        _zones.Find();
        _contacts.Find();
        _zones.Tell();
        _contacts.Tell();
    }

    void EndSteps(float share)
    {
        // Zones, contacts and routines of the last step may have put a body elsewhere.
        Settle();
        foreach (var body in _bodies) body.WriteShownPlace(share);
    }
}
