namespace Murrel;

/// <summary>Who is selected, what lies under the pointer, and the way of every event of the interface.</summary>
public static class Events
{
    /// <summary>The first ones hold what was found in this frame, the others wait to be used again.</summary>
    static readonly List<(Vector2 Point, List<Graphic> Hits)> Known = [];
    static int _known;
    static long _knownFrame = -1;
    static SceneObject? _selected;

    /// <summary>The object that submit, cancel and move go to; null when there is none.</summary>
    public static SceneObject? Selected => _selected == null ? null : _selected;

    /// <summary>Deselects the old object first. Null clears the selection.</summary>
    public static void Select(SceneObject? o)
    {
        if (_selected == o) return;
        var old = _selected;
        _selected = null;
        if (old != null) Send<IDeselect>(old, r => r.OnDeselect(new()));
        // A listener may have selected something else meanwhile: the latest wish counts.
        if (_selected != null || o == null) return;
        _selected = o;
        Send<ISelect>(o, r => r.OnSelect(new()));
    }

    /// <summary>
    /// Everything of the interface under a point of the picture, front to back. Worked out once for each point and frame, from the last
    /// layout; the list holds only until the next frame.
    /// </summary>
    public static IReadOnlyList<Graphic> HitAll(Vector2 point)
    {
        if (_knownFrame != Engine.Current.FrameNumber)
        {
            _knownFrame = Engine.Current.FrameNumber;
            _known = 0;
        }
        for (int i = 0; i < _known; i++)
            if (Known[i].Point == point) return Known[i].Hits;
        if (_known == Known.Count) Known.Add((point, []));
        var hits = Known[_known].Hits;
        hits.Clear();
        Known[_known++] = (point, hits);
        InterfacePicture.Under(point, hits);
        return hits;
    }

    /// <summary>As if the player had submitted this object; its components only.</summary>
    public static void Submit(SceneObject o) => Send<ISubmit>(o, r => r.OnSubmit(new()));

    /// <summary>Calls every receiver on an object, in order. A failing one does not keep the event from the others.</summary>
    public static void Send<T>(SceneObject o, Action<T> call) where T : class
    {
        // Components that a receiver adds do not get the event; none leaves the list before the frame ends.
        for (int i = 0, count = o.ComponentList.Count; i < count && i < o.ComponentList.Count; i++)
        {
            var component = o.ComponentList[i];
            if (component is not T receiver || component == null || !component.IsEnabled) continue;
            try
            {
                call(receiver);
            }
            catch (Exception e)
            {
                Log.Error(e, receiver);
            }
        }
    }

    /// <summary>The nearest object from here upward that takes an event.</summary>
    internal static SceneObject? Receiver<T>(SceneObject? o) where T : class
    {
        for (; o != null; o = o.Parent)
            foreach (var c in o.ComponentList)
                if (c is T && c.IsEnabled) return o;
        return null;
    }

    /// <summary>A frame may see the canvases change between its phases; what was found before does not hold then.</summary>
    internal static void Forget() => _knownFrame = -1;

    [AtStart]
    static void Begin()
    {
        _selected = null;
        Forget();
    }
}
