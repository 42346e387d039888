/*
 * Gathers requests through Request and carries them out in Run, which hands them in batches to
 * Remove. Request dooms an object or component at once, and an object's doom spreads down its tree
 * through Life.Update. Remove goes through the components in separate passes, so that callbacks
 * run before any component of the batch is marked gone by it, and calls itself for what those
 * callbacks added.
 */
namespace Murrel;

/// <summary>Carries out requests to destroy: all disables, then all tear-downs, and only then everything counts as null.</summary>
internal sealed class Removal
{
    List<EngineObject> _requests = [];

    public void Request(EngineObject x)
    {
        switch (x)
        {
            case SceneObject o:
                if (o.EndRequested) return;
                o.EndRequested = true;
                // EndRequested has to be set first, since Life.Update derives the doomed flags
                // from it.
                Life.Update(o);
                break;
            case Component c:
                if (c.Is(ComponentState.Doomed)) return;
                c.State |= ComponentState.Doomed;
                Engine.Current.Callbacks.DoomChanged(c);
                break;
        }
        _requests.Add(x);
    }

    /// <summary>Serves all requests, also those made meanwhile.</summary>
    public void Run()
    {
        while (_requests.Count > 0)
        {
            var batch = _requests;
            // A fresh list takes the requests made by callbacks, so the batch does not change
            // while it is being read.
            _requests = [];
            Remove(batch);
        }
    }

    public static void Remove(IReadOnlyList<EngineObject> batch)
    {
        var objects = new List<SceneObject>();
        var components = new List<Component>();
        foreach (var x in batch)
        {
            if (x.Gone) continue;
            if (x is SceneObject o) Collect(o, objects, components);
            else if (x is Component c) components.Add(c);
        }

        foreach (var c in components)
        {
            if (c.Gone) continue;
            Life.Disable(c);
            RoutineList.EndAll(c);
        }
        foreach (var c in components)
        {
            if (c.Gone || !c.Is(ComponentState.Woken | ComponentState.Waking)) continue;
            // Clearing the flags before the call keeps a component listed twice, say by its own
            // request and its object's, from being torn down twice.
            c.State &= ~(ComponentState.Woken | ComponentState.Waking);
            Life.Guard(c, c.TearDown);
        }

        foreach (var c in components)
        {
            if (c.Gone) continue;
            c.Gone = true;
            Engine.Current.Index.Remove(c);
            c.Object.ComponentList.Remove(c);
        }
        foreach (var o in objects)
        {
            o.ActiveInScene = false;
            o.Gone = true;
        }
        // From the last to the first: taking the last child out of a list costs nothing.
        for (int i = batch.Count - 1; i >= 0; i--)
            if (batch[i] is SceneObject o) o.Detach();
            else if (batch[i] is not Component and { Gone: false } other)
            {
                other.Gone = true;
                other.Release();
            }

        // The last callbacks may have put something new into the ending trees.
        List<EngineObject> late = [.. objects.SelectMany(o => o.ComponentList),
            .. objects.SelectMany(o => o.ChildList).Where(c => !c.Gone)];
        // The late ones go through the same passes, again and again until callbacks add nothing
        // more.
        if (late.Count > 0) Remove(late);
    }

    static void Collect(SceneObject o, List<SceneObject> objects, List<Component> components)
    {
        if (o.Gone) return;
        objects.Add(o);
        components.AddRange(o.ComponentList);
        foreach (var child in o.ChildList) Collect(child, objects, components);
    }
}
