namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>Marks a box that covers a part of the house while it is there. The <see cref="GuideArrow"/> keeps out of it.</summary>
public sealed class TakesRoom : Component
{
    internal static readonly List<TakesRoom> All = [];

    Box _box;

    /// <summary>The upright rectangle round it, in pixels of the picture.</summary>
    public Rect Pixels
    {
        get
        {
            Span<Vector3> corners = stackalloc Vector3[4];
            _box.Corners(corners);
            Vector3 min = corners[0], max = min;
            foreach (var corner in corners) (min, max) = (Vector3.Min(min, corner), Vector3.Max(max, corner));
            return Rect.Between(min.AsVector2(), max.AsVector2());
        }
    }

    protected override void Wake() => _box = Object.Get<Box>()!;

    protected override void Enable() => All.Add(this);

    protected override void Disable() => All.Remove(this);

    protected override void Check(Report report)
    {
        if (Object.Get<Box>() == null) report.Fault("There is no Box beside it.");
    }

    [AtStart(-100)]
    static void Begin() => All.Clear();
}
