namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>Marks a box that covers a part of the house while it is there. The <see cref="GuideArrow"/> keeps out of it.</summary>
public sealed class TakesRoom : Component
{
    internal static readonly List<TakesRoom> All = [];

    Box _box;

    public Rect Pixels => _box.Pixels;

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
