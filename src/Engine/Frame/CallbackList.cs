namespace Murrel;

/// <summary>The components that have one of the repeated callbacks, kept in calling order.</summary>
internal sealed class CallbackList(ComponentState member)
{
    static readonly Comparison<Component> ByOrder = (a, b) =>
        a.Kind.Order != b.Kind.Order ? a.Kind.Order.CompareTo(b.Kind.Order) : a.WakeNumber.CompareTo(b.WakeNumber);

    readonly List<Component> _components = [];
    readonly List<Component> _added = [];

    /// <summary>Somebody on the list has been disabled.</summary>
    public bool Stale;

    public void Add(Component c)
    {
        if (c.Is(member)) return;
        c.State |= member;
        _added.Add(c);
    }

    public void Run(long frame)
    {
        if (Stale || _added.Count > 0) Tidy();
        int i = 0, count = _components.Count;
        while (i < count)
        {
            // One guard for many calls: the loop is entered anew only after a failure.
            try
            {
                for (; i < count; i++)
                {
                    var c = _components[i];
                    if (c.RunsFrom > frame) continue;
                    // A switch on a constant is foretold by the processor; a delegate would double the cost of an empty frame.
                    if (member == ComponentState.InFrames) c.Frame();
                    else if (member == ComponentState.InSteps) c.Step();
                    else c.Late();
                }
            }
            catch (Exception e)
            {
                Log.Error(e, _components[i]);
                i++;
            }
        }
    }

    void Tidy()
    {
        if (Stale)
        {
            _components.RemoveAll(Left);
            Stale = false;
        }
        if (_added.Count == 0) return;
        _added.RemoveAll(Left);
        bool ordered = _components.Count == 0 || _added.Count == 0 || ByOrder(_components[^1], Earliest()) <= 0;
        _added.Sort(ByOrder);
        _components.AddRange(_added);
        _added.Clear();
        if (!ordered) _components.Sort(ByOrder);
    }

    Component Earliest()
    {
        var first = _added[0];
        foreach (var c in _added)
            if (ByOrder(c, first) < 0) first = c;
        return first;
    }

    bool Left(Component c)
    {
        if (c.RunsFrom != long.MaxValue) return false;
        c.State &= ~member;
        return true;
    }
}
