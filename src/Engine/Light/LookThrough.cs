namespace Murrel;

/// <summary>
/// Its object's shapes turn clear where something stands behind them, exactly as wide as that thing and the line of its
/// <see cref="Highlight"/>, so that this alone is seen through them. Their ink stays. Only one can be open at a time.
/// </summary>
public sealed class LookThrough : Component
{
    static readonly List<MeshRenderer> Found = [];

    [Data] float seconds = 0.12f;

    readonly List<(SceneObject Thing, float Share)> _seen = [];

    /// <summary>What is seen now. Whatever was seen before closes while this opens.</summary>
    public SceneObject? At { get; set; }

    /// <summary>Nothing that stands close to its shapes, or that they reach into, is drawn over them.</summary>
    public bool IsWhole { get; set; }

    /// <summary>The one that is open or whole.</summary>
    internal static LookThrough? Present { get; private set; }

    /// <summary>The list holds until the next call.</summary>
    internal List<MeshRenderer> Shapes
    {
        get
        {
            Highlight.CollectSolid(Object, Found);
            return Found;
        }
    }

    /// <summary>What is seen behind its shapes, and how far they are open for each: 0 to 1.</summary>
    internal IReadOnlyList<(SceneObject Thing, float Share)> Seen => _seen;

    protected internal override void Late()
    {
        if (At != null && !IsSeen(At)) _seen.Add((At, 0));
        for (int i = _seen.Count - 1; i >= 0; i--)
        {
            var (thing, share) = _seen[i];
            share = Math.Clamp(share + (thing == At ? 1 : -1) * Clock.Step / seconds, 0, 1);
            if (thing == null || share == 0 && thing != At) _seen.RemoveAt(i);
            else _seen[i] = (thing, share);
        }
        if (_seen.Count > 0 || IsWhole) Present = this;
        else if (Present == this) Present = null;
    }

    protected internal override void Disable()
    {
        _seen.Clear();
        if (Present == this) Present = null;
    }

    bool IsSeen(SceneObject one)
    {
        foreach (var (thing, _) in _seen)
            if (thing == one) return true;
        return false;
    }

    [AtStart(-100)]
    static void Begin()
    {
        Present = null;
        Found.Clear();
    }
}
