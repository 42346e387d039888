/*
 * Finds after each step which colliders entered or left each trigger, and tells the components on
 * both sides. Find compares what overlaps now with the trigger's Inside set, brings that set up to
 * date and notes the differences; Tell then hands them out and empties the list. The world's Step
 * finds both zones and contacts before it tells of either, so handlers run only when the search is
 * over.
 */
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.DataStructures;

namespace Murrel;

/// <summary>Compares after each step who is inside each trigger with the step before.</summary>
internal sealed class Triggers(PhysicsWorld world)
{
    readonly List<(Collider Trigger, Collider Other, bool Enters)> _changes = [];
    readonly List<IDynamicTreeProxy> _near = [];
    readonly HashSet<Collider> _now = [];
    readonly List<Collider> _gone = [];

    public void Find()
    {
        foreach (var trigger in world.TriggerList)
        {
            // Lives on the trigger from step to step. Removal sets it to null, so a trigger that
            // comes back reports all it holds as entering.
            var inside = trigger.Inside ??= [];
            _near.Clear();
            _now.Clear();
            // Gives candidates by their boxes only; Pair and Overlap decide.
            world.Tree.Query(_near, trigger.Shape!.WorldBoundingBox);
            foreach (var proxy in _near)
            {
                var other = ((ISolidShape)proxy).Owner;
                if (!Pair(trigger, other) || !Overlap(trigger.Shape, (RigidBodyShape)proxy)) continue;
                _now.Add(other);
                if (inside.Add(other)) _changes.Add((trigger, other, true));
            }
            // Whatever is in _now is also in inside by here, so equal counts mean that nobody
            // left. With A and B before and B and C now, inside holds three and _now two, so A is
            // gone.
            if (inside.Count == _now.Count) continue;
            _gone.Clear();
            foreach (var other in inside)
                if (!_now.Contains(other)) _gone.Add(other);
            foreach (var other in _gone)
            {
                inside.Remove(other);
                _changes.Add((trigger, other, false));
            }
        }
    }

    /// <summary>Both sides hear of it, on the collider's object and on that of its body.</summary>
    public void Tell()
    {
        for (int i = 0; i < _changes.Count; i++)
        {
            var (trigger, other, enters) = _changes[i];
            Tell(trigger, other, enters);
            Tell(other, trigger, enters);
        }
        _changes.Clear();
    }

    /// <summary>
    /// Notes no change, so no exit is told. A collider taken in again while still inside enters
    /// anew.
    /// </summary>
    public void Forget(Collider collider)
    {
        foreach (var trigger in world.TriggerList) trigger.Inside?.Remove(collider);
    }

    /// <summary>
    /// Two fixed colliders never pair, nor do two of the same body, nor two triggers.
    /// </summary>
    bool Pair(Collider trigger, Collider other) =>
        !other.IsTrigger && (trigger.Body != null || other.Body != null) && !ReferenceEquals(trigger.Body, other.Body)
            && world.Meet(trigger, other);

    static bool Overlap(RigidBodyShape a, RigidBodyShape b) =>
        NarrowPhase.Overlap(a, b, a.RigidBody!.Orientation, b.RigidBody!.Orientation, a.RigidBody.Position, b.RigidBody.Position);

    static void Tell(Collider about, Collider other, bool enters)
    {
        // Checked for each change, because an earlier handler may have switched off either side
        // since Find.
        if (!about.IsEnabled || !other.IsEnabled) return;
        Tell(about.Object, other, enters);
        // Skipped when the body sits on the collider's own object, which would otherwise hear
        // twice.
        if (about.Body != null && !ReferenceEquals(about.Body.Object, about.Object)) Tell(about.Body.Object, other, enters);
    }

    static void Tell(SceneObject o, Collider other, bool enters)
    {
        for (int i = 0; i < o.ComponentList.Count; i++)
        {
            var component = o.ComponentList[i];
            // Caught for each component, so that one failing handler doesn't keep the news from
            // the rest.
            try
            {
                if (enters && component is ITriggerEnter entered) entered.TriggerEnter(other);
                else if (!enters && component is ITriggerExit left) left.TriggerExit(other);
            }
            catch (Exception e)
            {
                Log.Error(e, component);
            }
        }
    }
}
