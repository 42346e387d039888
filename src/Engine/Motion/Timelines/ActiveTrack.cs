namespace Murrel;

/// <summary>Keeps an object active for some spans, and inactive between them.</summary>
public sealed class ActiveTrack : TimelineTrack
{
    /// <summary>Beginning and end of each, in seconds.</summary>
    public List<Vector2> spans = [];

    internal override float End => spans.Count == 0 ? 0 : spans.Max(s => s.Y);

    internal override RunningTrack Begin(object? bound) => new Running(spans, bound as SceneObject);

    sealed class Running(List<Vector2> spans, SceneObject? o) : RunningTrack
    {
        public override void Advance(double before, double now, List<(double Time, Action Call)> due)
        {
            if (o != null) o.Active = spans.Exists(s => now >= s.X && now < s.Y);
        }
    }
}
