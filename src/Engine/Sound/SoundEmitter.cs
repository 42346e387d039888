namespace Murrel;

/// <summary>Plays one event from where its object is. Event, parameters and volume can be set before it plays and meanwhile.</summary>
public sealed class SoundEmitter : Component
{
    [Data, SoundEvent] string path = "";
    [Data] float volume = 1;

    /// <summary>Plays whenever it is activated.</summary>
    [Data] bool playsAtOnce;

    readonly Dictionary<string, float> _parameters = [];
    SoundInstance _sound;

    /// <summary>Path of the event; holds from the next <see cref="Play"/> on.</summary>
    public string Event { get => path; set => path = value; }

    public float Volume
    {
        get => volume;
        set => _sound.Volume = volume = value;
    }

    public bool IsPlaying => _sound.State != SoundState.Stopped;

    public void Set(string parameter, float value)
    {
        _parameters[parameter] = value;
        _sound.Set(parameter, value);
    }

    /// <summary>From the beginning.</summary>
    public void Play()
    {
        _sound.Stop();
        _sound = Sound.Create(path);
        foreach (var (name, value) in _parameters) _sound.Set(name, value);
        _sound.Volume = volume;
        _sound.Position = Position;
        _sound.Start();
        _sound.Release();
    }

    /// <summary>Fading out as authored.</summary>
    public void Stop() => _sound.Stop();

    protected internal override void Enable()
    {
        if (playsAtOnce) Play();
    }

    protected internal override void Late() => _sound.Position = Position;

    protected internal override void Disable() => _sound.Stop();
}
