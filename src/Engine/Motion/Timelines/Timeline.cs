namespace Murrel;

/// <summary>Plays a timeline from <c>content/motion</c>. It ends by itself; what it has moved stays.</summary>
public sealed class Timeline : Component
{
    [Data(Required = true)] TimelineScript? timeline;

    /// <summary>What the names of the tracks stand for in this scene.</summary>
    [Data] List<TimelineBinding> binds = [];

    readonly List<(double Time, Action Call)> _due = [];
    List<RunningTrack>? _tracks;
    double _time;

    public bool IsPlaying => _tracks is not null;

    /// <summary>As they are authored, for content rules.</summary>
    public IReadOnlyList<TimelineTrack> Tracks => timeline == null ? [] : timeline.Tracks;

    /// <summary>From the start, in the next Motion phase.</summary>
    public void Play()
    {
        if (timeline == null || !Object.ActiveInScene) return;
        _time = 0;
        _tracks = [.. timeline.Tracks.Select(t => t.Begin(References.Fit(Bound(t), t.Binding)))];
    }

    public void Stop() => _tracks = null;

    protected internal override void Enable() => Motions.Current.Timelines.Add(this);

    protected internal override void Disable()
    {
        Motions.Current.Timelines.Remove(this);
        if (!Object.ActiveInScene) Stop();
    }

    protected internal override void Check(Report report)
    {
        foreach (var track in Tracks)
            if (References.Fit(Bound(track), track.Binding) is null)
                report.Fault($"The timeline \"{timeline!.ObjectName}\" needs {ClassNames.Article(track.Binding)} \"{track.on}\": bind "
                    + $"one, or name an object below that.");
    }

    internal void Advance()
    {
        if (_tracks is not { } tracks) return;
        double before = _time;
        _time += Clock.Step;
        foreach (var track in tracks) track.Prepare();
        _due.Clear();
        foreach (var track in tracks) track.Advance(before, _time, _due);
        foreach (var (_, call) in _due.OrderBy(d => d.Time).ToArray())
        {
            try
            {
                call();
            }
            catch (Exception e)
            {
                Log.Error(e, this);
            }
            if (!ReferenceEquals(_tracks, tracks)) return;
        }
        if (_time >= timeline!.Length - 1e-6) Stop();
    }

    EngineObject? Bound(TimelineTrack track)
    {
        if (track.on.Length == 0) return Object;
        return binds.Find(b => b.name == track.on) is { } binding ? binding.to : Object.Child(track.on);
    }
}

/// <summary>A name that tracks use, and what it stands for.</summary>
public sealed class TimelineBinding
{
    [Data(Required = true)] public string name = "";

    public EngineObject? to;
}
