namespace Murrel;

/// <summary>One row of a timeline, bound to something in the scene.</summary>
public abstract class TimelineTrack
{
    /// <summary>A name that the <see cref="Timeline"/> binds, or a path of names below its object; its own object when empty.</summary>
    public string on = "";

    /// <summary>What it must be bound to.</summary>
    internal virtual Type Binding => typeof(SceneObject);

    /// <summary>Seconds until nothing more happens on it.</summary>
    internal abstract float End { get; }

    internal abstract RunningTrack Begin(object? bound);
}

/// <summary>A track while its timeline plays.</summary>
internal abstract class RunningTrack
{
    /// <summary>Before anything of the frame happens on any track.</summary>
    public virtual void Prepare() { }

    /// <summary>Writes what holds now, and notes the calls that are due between two times.</summary>
    public abstract void Advance(double before, double now, List<(double Time, Action Call)> due);

    /// <summary>Whether something that begins at a time begins between two others. At 0 it begins as soon as time passes.</summary>
    protected static bool Begins(float at, double before, double now) =>
        at <= 0 ? before <= 0 && now > 0 : at > before + 1e-6 && at <= now + 1e-6;
}
