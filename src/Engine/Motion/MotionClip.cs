namespace Murrel;

/// <summary>Moves values of an object and of what is below it, and calls operations on the way. Made from <c>content/motion</c>.</summary>
public sealed class MotionClip : EngineObject
{
    internal readonly List<ClipTrack> Tracks = [];

    /// <summary>Those of "calm", each of which takes the place of the track with the same target while light must not flash.</summary>
    internal readonly List<ClipTrack> CalmTracks = [];

    /// <summary>By time, then in file order.</summary>
    internal List<ClipEvent> Events = [];

    internal MotionClip(string name) => ObjectName = name;

    /// <summary>Whether clips play their calm tracks. Asked in each frame, so a running clip follows at once.</summary>
    public static Func<bool> IsCalm { get; set; } = static () => false;

    /// <summary>Seconds at normal speed.</summary>
    public float Length { get; internal set; }

    /// <summary>The same while light must not flash. Calm tracks may take longer than those whose place they take.</summary>
    internal float CalmLength { get; set; }

    /// <summary>Begins again at its end.</summary>
    public bool Loops { get; internal set; }

    /// <summary>Whether it calls that operation at some moment.</summary>
    public bool Calls(string operation) => Events.Exists(e => e.Operation == operation);

    /// <summary>Tells what the clip cannot find on an object that it is to move.</summary>
    internal void Check(SceneObject o, Report report)
    {
        foreach (var track in Tracks.Concat(CalmTracks))
            if (Channel.Bind(o, track, out var fault) is null && fault is not null)
                report.Fault($"The clip \"{ObjectName}\" moves \"{track.Target}\", but {fault}");
        foreach (var e in Events)
            if (!e.IsFor(o)) report.Fault($"The clip \"{ObjectName}\" calls {e}, but no component of \"{o.ObjectName}\" has that.");
    }

    internal ClipTrack Played(ClipTrack track, bool calm) => calm ? CalmTracks.Find(own => own.Target == track.Target) ?? track : track;

    [AtStart(-10)]
    static void Begin() => IsCalm = static () => false;
}
