namespace Murrel;

/// <summary>Plays single clips on its object, one at a time, without states. Stopping leaves everything as it is.</summary>
public sealed class ClipPlayer : Component
{
    /// <summary>Found by their names. The first is the one that plays when none is named.</summary>
    [Data] List<MotionClip> clips = [];

    RunningClip? _clip;

    public bool IsPlaying => _clip is not null;

    /// <summary>The default clip, from its beginning.</summary>
    public void Play() => Play("");

    /// <summary>A clip by its name; the default one when that is empty.</summary>
    public void Play(string name)
    {
        if (!Object.ActiveInScene) return;
        var clip = name.Length == 0 ? clips.FirstOrDefault() : clips.Find(c => c.ObjectName == name);
        if (clip != null) _clip = new(clip, Object);
        else
            WrongNames.Tell(name.Length == 0
                ? $"The clip player of \"{ObjectName}\" has no clip."
                : $"The clip player of \"{ObjectName}\" has no clip \"{name}\".", this);
    }

    public void Stop() => _clip = null;

    protected internal override void Enable() => Motions.Current.Players.Add(this);

    protected internal override void Disable()
    {
        Motions.Current.Players.Remove(this);
        if (!Object.ActiveInScene) Stop();
    }

    protected internal override void Check(Report report)
    {
        foreach (var clip in clips) clip.Check(Object, report);
    }

    internal void Advance()
    {
        if (_clip is not { } clip) return;
        double before = clip.Advance(Clock.Step);
        clip.CallEvents(before, this, static (player, running) => ReferenceEquals(player._clip, running));
        if (ReferenceEquals(_clip, clip) && clip.Ended && !clip.Clip.Loops) _clip = null;
    }
}
