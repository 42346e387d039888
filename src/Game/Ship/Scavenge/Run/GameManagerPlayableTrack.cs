/*
 * Turns cues on a timeline into calls on the ScavengeManager the track is bound to. Each clip
 * makes a behaviour that carries its action, and the mixer hands the bound manager to the
 * behaviours in its Frame. A behaviour calls the manager in Begin, and does nothing if it has not
 * been given one by then.
 */
namespace Ostrel.Tolvane.Scavenge;

public enum ScavangeAction { START = 0, PAUSE = 1, UNPAUSE = 2, SHOW_SUMMARY = 3 }

/// <summary>The track by which a timeline tells the run's manager to go on.</summary>
public sealed class GameManagerPlayableTrack : CueTrack<ScavengeManager, GameManagerPlayableClip>
{
    protected override CueMixer CreateMixer(IReadOnlyList<CueBehaviour> inputs) => new GameManagerPlayableMixerBehaviour(inputs);
}

public sealed class GameManagerPlayableClip : Cue
{
    public ScavangeAction Action;

    protected override CueBehaviour CreateBehaviour() => new GameManagerPlayableBehaviour(Action);
}

public sealed class GameManagerPlayableBehaviour(ScavangeAction action) : CueBehaviour
{
    ScavangeAction _action = action;

    public ScavengeManager? Manager { get; set; }

    public void SetAction(ScavangeAction other) => _action = other;

    protected override void Begin()
    {
        if (Manager == null) return;
        // Only the method is chosen here; a value outside the enum throws before anything is
        // called.
        Action call = _action switch
        {
            ScavangeAction.START => Manager.StartGameplay,
            ScavangeAction.PAUSE => Manager.PauseGameplay,
            ScavangeAction.UNPAUSE => Manager.UnpauseGameplay,
            ScavangeAction.SHOW_SUMMARY => Manager.ShowSummary,
            _ => throw new ArgumentOutOfRangeException(null, _action, "The run knows no such cue."),
        };
        call();
    }
}

public sealed class GameManagerPlayableMixerBehaviour(IReadOnlyList<CueBehaviour> inputs) : CueMixer(inputs)
{
    protected override void Frame(object? bound)
    {
        // A track that is unbound, or bound to something else, leaves the behaviours as they are.
        if (bound is not ScavengeManager manager) return;
        foreach (var input in Inputs) ((GameManagerPlayableBehaviour)input).Manager = manager;
    }
}
