namespace Murrel;

/// <summary>
/// A track that calls one component of the scene at given times. Derive from it for each kind of component, with a kind of cue; the
/// mixer hears of the component before any cue begins.
/// </summary>
public abstract class CueTrack<TBound, TCue> : TimelineTrack where TBound : class where TCue : Cue
{
    public List<TCue> cues = [];

    internal override Type Binding => typeof(TBound);

    internal override float End => cues.Count == 0 ? 0 : cues.Max(c => c.at + c.length);

    /// <summary>One input for each cue, in file order.</summary>
    protected abstract CueMixer CreateMixer(IReadOnlyList<CueBehaviour> inputs);

    internal override RunningTrack Begin(object? bound)
    {
        CueBehaviour[] inputs = [.. cues.Select(c => c.CreateBehaviour())];
        return new RunningCues(cues, inputs, CreateMixer(inputs), bound);
    }
}

/// <summary>A moment of a cue track as it is written. It makes what acts then.</summary>
public abstract class Cue
{
    /// <summary>Seconds from the beginning of the timeline.</summary>
    public float at;

    public float length;

    protected internal abstract CueBehaviour CreateBehaviour();
}

/// <summary>What a cue does while a timeline plays.</summary>
public abstract class CueBehaviour
{
    /// <summary>Called once, when the cue begins.</summary>
    protected internal abstract void Begin();
}

/// <summary>Sees to all cues of one track.</summary>
public abstract class CueMixer(IReadOnlyList<CueBehaviour> inputs)
{
    public IReadOnlyList<CueBehaviour> Inputs => inputs;

    /// <summary>Each frame, before any cue of the frame begins. The component is null when the track is not bound.</summary>
    protected internal abstract void Frame(object? bound);
}

internal sealed class RunningCues(IReadOnlyList<Cue> cues, CueBehaviour[] inputs, CueMixer mixer, object? bound) : RunningTrack
{
    public override void Prepare() => mixer.Frame(Alive(bound) ? bound : null);

    public override void Advance(double before, double now, List<(double Time, Action Call)> due)
    {
        for (int i = 0; i < inputs.Length; i++)
            if (Begins(cues[i].at, before, now)) due.Add((cues[i].at, inputs[i].Begin));
    }
}
