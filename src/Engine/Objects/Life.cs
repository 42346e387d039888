namespace Murrel;

/// <summary>Brings components to life and switches them on and off, always inside the call that causes it.</summary>
internal static class Life
{
    /// <summary>Empty lists, so that switching an object allocates nothing. A callback may switch others meanwhile.</summary>
    [ThreadStatic] static Stack<List<Component>>? _spare;

    /// <summary>Trees that have just been put into a scene with all their values: fills, then wakes and enables in file order.</summary>
    public static void Joined(IReadOnlyList<SceneObject> roots)
    {
        var all = new List<Component>();
        foreach (var root in roots) CollectAll(root, all);
        foreach (var c in all) Engine.Current.Index.Add(c);

        var waking = new List<Component>();
        foreach (var root in roots) Settle(root, waking, null);
        foreach (var c in all)
        {
            if (c.Is(ComponentState.Filled)) continue;
            c.State |= ComponentState.Filled;
            Guard(c, c.Filled);
        }
        BringUp(waking);
    }

    /// <summary>A component that has just been added to an object in a scene.</summary>
    public static void Joined(Component c)
    {
        Engine.Current.Index.Add(c);
        c.State |= ComponentState.Filled;
        Guard(c, c.Filled);
        if (c.Object.ActiveInScene) BringUp([c]);
    }

    /// <summary>The object's flag, its parent or its scene has changed.</summary>
    public static void Update(SceneObject o)
    {
        var spare = _spare ??= [];
        List<Component> on = spare.Count > 0 ? spare.Pop() : [], off = spare.Count > 0 ? spare.Pop() : [];
        Settle(o, on, off);
        if (off.Count > 0) ShutDown(off);
        if (on.Count > 0) BringUp(on);
        on.Clear();
        off.Clear();
        spare.Push(off);
        spare.Push(on);
    }

    /// <summary>The component's flag or its end has changed.</summary>
    public static void Update(Component c)
    {
        if (!c.Is(ComponentState.Woken) || c.Gone) return;
        bool should = c.SwitchedOn && c.Object.ActiveInScene && !IsDoomed(c);
        if (should == c.Is(ComponentState.Enabled)) return;
        if (should)
        {
            c.State |= ComponentState.Enabled;
            Engine.Current.Callbacks.Enabled(c);
            Guard(c, c, static c => c.Enable());
        }
        else if (!IsDoomed(c) || !c.Object.ActiveInScene || !c.SwitchedOn) Disable(c);
    }

    public static void Disable(Component c)
    {
        if (!c.Is(ComponentState.Enabled)) return;
        c.State &= ~ComponentState.Enabled;
        Engine.Current.Callbacks.Disabled(c);
        Guard(c, c, static c => c.Disable());
    }

    public static bool IsDoomed(Component c) => c.Is(ComponentState.Doomed) || c.Object.Doomed;

    /// <summary>Runs one callback; a failure ends that callback only.</summary>
    public static void Guard(Component c, Action callback) => Guard(c, callback, static call => call());

    static void Guard<T>(Component c, T subject, Action<T> callback)
    {
        try
        {
            callback(subject);
        }
        catch (Exception e)
        {
            Log.Error(e, c);
        }
    }

    static void BringUp(List<Component> waking)
    {
        foreach (var c in waking)
        {
            if (c.Gone || IsDoomed(c)) continue;
            if (!c.Is(ComponentState.Woken | ComponentState.Waking))
            {
                c.State |= ComponentState.Waking;
                c.WakeNumber = Engine.Current.Callbacks.NextWakeNumber();
                Guard(c, c.Wake);
                c.State = c.State & ~ComponentState.Waking | ComponentState.Woken;
            }
            Update(c);
        }
    }

    static void ShutDown(List<Component> resting)
    {
        foreach (var c in resting)
        {
            if (c.Gone || c.Object.ActiveInScene) continue;
            Disable(c);
            RoutineList.EndAll(c);
        }
    }

    /// <summary>Brings the inherited flags of a tree up to date and notes whose activity has changed.</summary>
    static void Settle(SceneObject o, List<Component> on, List<Component>? off)
    {
        bool active = o.ShouldBeActive, doomed = o.ShouldBeDoomed;
        if (active == o.ActiveInScene && doomed == o.Doomed) return;
        if (active != o.ActiveInScene)
        {
            o.ActiveInScene = active;
            (active ? on : off)?.AddRange(o.ComponentList);
        }
        if (doomed != o.Doomed)
        {
            o.Doomed = doomed;
            foreach (var c in o.ComponentList) Engine.Current.Callbacks.DoomChanged(c);
        }
        foreach (var child in o.ChildList) Settle(child, on, off);
    }

    static void CollectAll(SceneObject o, List<Component> all)
    {
        all.AddRange(o.ComponentList);
        foreach (var child in o.ChildList) CollectAll(child, all);
    }
}
