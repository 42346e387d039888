namespace Murrel;

/// <summary>A clip that moves one object.</summary>
internal sealed class RunningClip
{
    /// <summary>Steps add up to a hair less than their sum.</summary>
    const double Hair = 1e-6;

    readonly SceneObject _object;
    readonly List<Channel> _channels = [];
    double _time;
    bool _isCalm;

    public RunningClip(MotionClip clip, SceneObject o)
    {
        (Clip, _object) = (clip, o);
        Bind();
    }

    public MotionClip Clip { get; }

    float Length => _isCalm ? Clip.CalmLength : Clip.Length;

    /// <summary>It has come to its end in the last advance; a loop to that of a pass.</summary>
    public bool Ended { get; private set; }

    bool IsToBeCalm => Clip.CalmTracks.Count > 0 && MotionClip.IsCalm();

    /// <summary>
    /// Goes on by some time and writes its values; below a full share over those of another clip, or over what stood there when it
    /// began. Gives the time before.
    /// </summary>
    public double Advance(double step, float share = 1, RunningClip? over = null)
    {
        if (_isCalm != IsToBeCalm)
        {
            Bind();
            Remember();
        }
        double before = _time;
        _time += step;
        double length = Length;
        if (Clip.Loops && length > 0)
        {
            Ended = Math.Floor((_time + Hair) / length) > Math.Floor((before + Hair) / length);
        }
        else
        {
            Ended = _time >= length - Hair;
            _time = Math.Min(_time, length);
        }
        Write(share, over);
        return before;
    }

    public void Write(float share, RunningClip? over)
    {
        float length = Length;
        float time = Clip.Loops && length > 0 ? (float)(_time % length) : (float)_time;
        foreach (var channel in _channels) channel.Write(time, share, over is null || !over.Moves(channel));
    }

    public void Remember()
    {
        foreach (var channel in _channels) channel.Remember();
    }

    /// <summary>
    /// Calls the events between a time and now, in order, once for each pass. One at the beginning is called as soon as time passes.
    /// Ends, with false, when the caller says that the clip has been left.
    /// </summary>
    public bool CallEvents<T>(double since, T asked, Func<T, RunningClip, bool> goesOn)
    {
        if (Clip.Events.Count == 0 || _time <= since) return true;
        double length = Length;
        bool loops = Clip.Loops && length > 0;
        int first = loops ? (int)Math.Floor(since / length) : 0, last = loops ? (int)Math.Floor(_time / length) : 0;
        for (int pass = Math.Max(first - 1, 0); pass <= last; pass++)
        {
            foreach (var e in Clip.Events)
            {
                double at = pass * length + e.Time;
                bool due = e.Time <= 0 ? at >= since - Hair && at < _time - Hair : at > since + Hair && at <= _time + Hair;
                if (!due) continue;
                e.Call(_object);
                if (!goesOn(asked, this)) return false;
            }
        }
        return true;
    }

    void Bind()
    {
        _channels.Clear();
        _isCalm = IsToBeCalm;
        foreach (var track in Clip.Tracks)
        {
            if (Channel.Bind(_object, Clip.Played(track, _isCalm), out var fault) is { } channel) _channels.Add(channel);
            else WrongNames.Tell($"The clip \"{Clip.ObjectName}\" cannot move \"{track.Target}\": {fault}", _object);
        }
    }

    /// <summary>Asked in every frame of a blend, so it allocates nothing.</summary>
    bool Moves(Channel channel)
    {
        foreach (var own in _channels)
            if (own.Place.Equals(channel.Place)) return true;
        return false;
    }
}
