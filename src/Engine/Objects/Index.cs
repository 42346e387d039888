/*
 * Keeps one list per concrete component class and answers look-ups by class, base class or
 * interface from those lists. Add and Remove maintain them, while Classes remembers which lists
 * match each type asked for. Both dictionaries share the same list objects, so a new component
 * shows up in remembered answers at once. The lists have no useful order, so First and All restore
 * scene order through Compare, and First turns to Walk when candidates are many.
 */
namespace Murrel;

/// <summary>Knows the components of all loaded scenes by class, so that a look-up does not walk the scenes.</summary>
internal sealed class Index
{
    /// <summary>Up to here it is cheaper to compare the places of all candidates than to walk the scenes.</summary>
    const int Few = 32;

    readonly Dictionary<Type, List<Component>> _classes = [];

    /// <summary>For each type that was asked for, the lists of the classes that are of this type.</summary>
    readonly Dictionary<Type, List<List<Component>>> _answers = [];

    public void Add(Component c)
    {
        var type = c.GetType();
        if (!_classes.TryGetValue(type, out var members))
        {
            _classes[type] = members = [];
            // A class met for the first time joins the answers already given; without this, a type
            // asked for earlier would never find its components.
            foreach (var (asked, classes) in _answers)
                if (asked.IsAssignableFrom(type)) classes.Add(members);
        }
        if (c.IndexPlace >= 0) return;
        c.IndexPlace = members.Count;
        members.Add(c);
    }

    public void Remove(Component c)
    {
        if (c.IndexPlace < 0) return;
        var members = _classes[c.GetType()];
        var last = members[^1];
        // The last member fills the gap, so nothing is shifted: taking a out of [a, b, c] leaves
        // [c, b] with c at place 0. The -1 is written last because the component may itself be the
        // last member.
        members[c.IndexPlace] = last;
        last.IndexPlace = c.IndexPlace;
        members.RemoveAt(members.Count - 1);
        c.IndexPlace = -1;
    }

    public T? First<T>() where T : class
    {
        var classes = Classes(typeof(T));
        int count = 0;
        foreach (var members in classes) count += members.Count;
        // The count includes inactive and doomed components, so it is only an upper bound. Walk
        // must visit in the order that Compare sorts by, or the result would change with the
        // number of candidates.
        if (count > Few) return Walk<T>();

        Component? first = null;
        foreach (var members in classes)
            foreach (var c in members)
                if (Counts(c) && (first is null || Compare(c, first) < 0)) first = c;
        return first as T;
    }

    public List<T> All<T>() where T : class
    {
        var found = new List<T>();
        Collect(found);
        found.Sort(Compare);
        return found;
    }

    /// <summary>All in no order, added to a list that is used again and again.</summary>
    public void Collect<T>(List<T> found) where T : class
    {
        foreach (var members in Classes(typeof(T)))
            foreach (var c in members)
                if (Counts(c)) found.Add((T)(object)c);
    }

    static bool Counts(Component c) => c.Object.ActiveInScene && !Life.IsDoomed(c);

    List<List<Component>> Classes(Type asked)
    {
        if (_answers.TryGetValue(asked, out var classes)) return classes;
        classes = [];
        foreach (var (type, members) in _classes)
            if (asked.IsAssignableFrom(type)) classes.Add(members);
        return _answers[asked] = classes;
    }

    static T? Walk<T>() where T : class
    {
        foreach (var root in Engine.Current.Scenes.Roots())
            if (Walk<T>(root) is { } found) return found;
        return null;
    }

    static T? Walk<T>(SceneObject o) where T : class
    {
        if (!o.ActiveInScene || o.Doomed) return null;
        foreach (var c in o.ComponentList)
            if (c is T found && !c.Gone && !c.Is(ComponentState.Doomed)) return found;
        foreach (var child in o.ChildList)
            if (Walk<T>(child) is { } found) return found;
        return null;
    }

    /// <summary>Kept objects, then scenes in load order, then file order.</summary>
    public static int Compare<T>(T a, T b) where T : class => Compare((Component)(object)a, (Component)(object)b);

    static int Compare(Component a, Component b)
    {
        if (ReferenceEquals(a.Object, b.Object))
            return a.Object.ComponentList.IndexOf(a).CompareTo(b.Object.ComponentList.IndexOf(b));
        return Compare(a.Object, b.Object);
    }

    /// <summary>
    /// Lifts the deeper object to the other's depth, then both together until they share a parent,
    /// where sibling places decide. With depths 3 and 1, x climbs two steps; if it then meets y,
    /// the ancestor b sorts first.
    /// </summary>
    public static int Compare(SceneObject a, SceneObject b)
    {
        int deepA = Depth(a), deepB = Depth(b);
        var (x, y) = (a, b);
        for (int d = deepA; d > deepB; d--) x = x.Parent!;
        for (int d = deepB; d > deepA; d--) y = y.Parent!;
        if (ReferenceEquals(x, y)) return deepA.CompareTo(deepB);
        while (!ReferenceEquals(x.Parent, y.Parent)) (x, y) = (x.Parent!, y.Parent!);
        // Roots all have a null parent, so the loop also stops at roots of different scenes, whose
        // sibling places cannot be compared.
        if (x.Parent is null && !ReferenceEquals(x.Scene, y.Scene))
            return Engine.Current.Scenes.PlaceOf(x.Scene).CompareTo(Engine.Current.Scenes.PlaceOf(y.Scene));
        return x.SiblingIndex.CompareTo(y.SiblingIndex);
    }

    static int Depth(SceneObject o)
    {
        int depth = 0;
        for (var p = o.Parent; p is not null; p = p.Parent) depth++;
        return depth;
    }
}
