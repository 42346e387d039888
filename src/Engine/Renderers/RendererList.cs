/*
 * Gathers renderers as they are enabled and drops them as they are disabled, without keeping order
 * at once. Both changes set _orderVersion to -1, and the next InOrder numbers the scene trees and
 * sorts by those numbers. While nothing has changed, InOrder returns the list as it is.
 */
namespace Murrel;

/// <summary>All renderers that are switched on, in the order of their objects in the scenes.</summary>
internal static class RendererList
{
    static readonly List<Renderer> All = [];
    static readonly List<SceneObject> Roots = [];
    static int _orderVersion = -1;

    public static void Add(Renderer r)
    {
        if (r.ListPlace >= 0) return;
        r.ListPlace = All.Count;
        All.Add(r);
        _orderVersion = -1;
    }

    public static void Remove(Renderer r)
    {
        if (r.ListPlace < 0) return;
        var last = All[^1];
        // The last renderer fills the gap, so nothing else moves: removing place 1 of 4 puts the
        // one from place 3 there.
        All[r.ListPlace] = last;
        last.ListPlace = r.ListPlace;
        All.RemoveAt(All.Count - 1);
        r.ListPlace = -1;
        _orderVersion = -1;
    }

    /// <summary>
    /// Gives the live list, not a copy: a later Add, Remove or sort changes what the caller holds.
    /// </summary>
    public static List<Renderer> InOrder()
    {
        if (_orderVersion == SceneObject.OrderVersion) return All;
        int place = 0;
        Engine.Current.Scenes.CollectRoots(Roots);
        foreach (var root in Roots) Number(root, ref place);
        Roots.Clear();
        All.Sort((a, b) => a.TreePlace.CompareTo(b.TreePlace));
        for (int i = 0; i < All.Count; i++) All[i].ListPlace = i;
        _orderVersion = SceneObject.OrderVersion;
        return All;
    }

    static void Number(SceneObject o, ref int place)
    {
        if (!o.ActiveInScene) return;
        foreach (var c in o.ComponentList)
            if (c is Renderer r) r.TreePlace = place++;
        // Children are numbered after their parent's own renderers, each subtree before the next
        // sibling.
        foreach (var child in o.ChildList) Number(child, ref place);
    }

    [AtStart(-100)]
    static void Begin()
    {
        All.Clear();
        _orderVersion = -1;
    }
}
