namespace Murrel;

/// <summary>Tracks that run side by side. Made from <c>content/motion</c>; a <see cref="Timeline"/> plays it.</summary>
public sealed class TimelineScript : EngineObject
{
    internal readonly List<TimelineTrack> Tracks = [];

    internal TimelineScript(string name) => ObjectName = name;

    /// <summary>Seconds up to the last end on any track, unless authored.</summary>
    public float Length { get; internal set; }
}
