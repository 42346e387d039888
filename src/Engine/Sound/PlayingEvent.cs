namespace Murrel;

/// <summary>What stands behind a <see cref="SoundInstance"/>.</summary>
internal sealed class PlayingEvent
{
    readonly Dictionary<string, float> _parameters = [];

    public bool Released;
    public SoundState State = SoundState.Stopped;
    public float Volume = 1;
    public Vector3 Position;

    public bool IsValid => !Released || State != SoundState.Stopped;

    public void Set(string parameter, float value) => _parameters[parameter] = value;

    public float Get(string parameter) => _parameters.GetValueOrDefault(parameter);

    public void Start() => State = SoundState.Starting;

    public void Stop(bool fade) => State = fade && State == SoundState.Playing ? SoundState.Stopping : SoundState.Stopped;
}
