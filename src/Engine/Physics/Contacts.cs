/*
 * Collects the touches of a physics step and tells them to components that are IContactEnter or
 * IContactStay. Find walks the contacts of each listener's solid and queues the calls; Tell makes
 * them afterwards, so no listener's code runs during the walk. A touch is a first one if the
 * previous Find did not see that listener with that collider, so Find must run once in each step,
 * with Tell after it.
 */
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;

namespace Murrel;

/// <summary>Tells those who listen what they touch: once at the first touch, then in each step.</summary>
internal sealed class Contacts
{
    readonly List<IContactEnter> _entering = [];
    readonly List<IContactStay> _staying = [];
    readonly List<(Component Listener, Contact Contact, bool First)> _calls = [];
    HashSet<(Component, Collider)> _before = [], _now = [];

    public void Find()
    {
        _entering.Clear();
        _staying.Clear();
        Engine.Current.Index.Collect(_entering);
        Engine.Current.Index.Collect(_staying);
        foreach (var listener in _entering) Find((Component)listener);
        // Whoever listens for both was handled above; a second walk would queue its touches twice.
        foreach (var listener in _staying)
            if (listener is not IContactEnter) Find((Component)listener);
        (_before, _now) = (_now, _before);
        // The pairs just found are now in _before; a pair that is missing for one step counts as
        // new when it returns.
        _now.Clear();
    }

    public void Tell()
    {
        for (int i = 0; i < _calls.Count; i++)
        {
            var (listener, contact, first) = _calls[i];
            // An earlier call in this loop may have switched off either side, so this is asked
            // just before each call.
            if (listener == null || !listener.Object.ActiveInScene || !contact.Other.IsEnabled) continue;
            try
            {
                if (first && listener is IContactEnter enters) enters.ContactEnter(contact);
                else if (!first && listener is IContactStay stays) stays.ContactStay(contact);
            }
            catch (Exception e)
            {
                Log.Error(e, listener);
            }
        }
        _calls.Clear();
    }

    void Find(Component listener)
    {
        var body = listener.Object.Get<Body>();
        if (body != null && body.Solid is not null)
        {
            Find(listener, body.Solid, null);
            return;
        }
        // Without a body on its own object, the listener hears only of its own colliders. Their
        // solid may belong to a body above and carry other shapes, which the last argument keeps
        // out.
        foreach (var component in listener.Object.ComponentList)
            if (component is Collider { Shape: { } shape } collider) Find(listener, shape.RigidBody!, collider);
    }

    void Find(Component listener, RigidBody solid, Collider? only)
    {
        foreach (var touch in solid.Contacts)
        {
            ref var data = ref touch.Handle.Data;
            // A pair may be listed without any contact point in use.
            if ((data.UsageMask & ContactData.MaskContactAll) == 0) continue;
            bool first = ReferenceEquals(touch.Body1, solid);
            var mine = ColliderOf(first ? touch.Body1 : touch.Body2, data.Key);
            var other = ColliderOf(first ? touch.Body2 : touch.Body1, data.Key);
            if (mine == null || other == null || only != null && mine != only) continue;
            _now.Add((listener, other));
            _calls.Add((listener, new(other, other.Body, PointOf(ref data, touch.Body1)), !_before.Contains((listener, other))));
        }
    }

    static Collider? ColliderOf(RigidBody solid, ArbiterKey key)
    {
        // The key holds the ids of both shapes, and the one found on this solid is its side of the
        // touch.
        foreach (RigidBodyShape shape in solid.Shapes)
            if (shape.ShapeId == key.Key1 || shape.ShapeId == key.Key2) return (shape as ISolidShape)?.Owner;
        return null;
    }

    /// <summary>
    /// Takes the first point in use, not the middle of them. Its offset counts from Body1,
    /// whichever side listens; the last needs no test, as the caller has made sure that one is in
    /// use.
    /// </summary>
    static Vector3 PointOf(ref ContactData data, RigidBody first)
    {
        var from = first.Position.ToVector();
        if ((data.UsageMask & ContactData.MaskContact0) != 0) return from + data.Contact0.RelativePosition1.ToVector();
        if ((data.UsageMask & ContactData.MaskContact1) != 0) return from + data.Contact1.RelativePosition1.ToVector();
        if ((data.UsageMask & ContactData.MaskContact2) != 0) return from + data.Contact2.RelativePosition1.ToVector();
        return from + data.Contact3.RelativePosition1.ToVector();
    }
}
