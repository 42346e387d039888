namespace Murrel;

/// <summary>
/// One playing of a sound event. The default value is the invalid one: every call on it is harmless, its state is Stopped, its
/// parameters read 0. A released instance becomes invalid when it has stopped.
/// </summary>
public readonly record struct SoundInstance
{
    readonly PlayingEvent? _event;

    internal SoundInstance(PlayingEvent playing) => _event = playing;

    public bool IsValid => _event is { IsValid: true };

    public SoundState State => IsValid ? _event!.State : SoundState.Stopped;

    /// <summary>1 is the event as it was authored.</summary>
    public float Volume
    {
        get => IsValid ? _event!.Volume : 0;
        set
        {
            if (IsValid) _event!.Volume = value;
        }
    }

    /// <summary>Where it sounds, for events that are heard in space.</summary>
    public Vector3 Position
    {
        get => IsValid ? _event!.Position : default;
        set
        {
            if (IsValid) _event!.Position = value;
        }
    }

    /// <summary>Sets a parameter: "Pitch", "Pan" or one of the event's own. Others are ignored.</summary>
    public void Set(string parameter, float value)
    {
        if (IsValid) _event!.Set(parameter, value);
    }

    public float Get(string parameter) => IsValid ? _event!.Get(parameter) : 0;

    /// <summary>From the beginning.</summary>
    public void Start()
    {
        if (IsValid) _event!.Start();
    }

    /// <summary>Fading out as authored, or at once.</summary>
    public void Stop(bool fade = true)
    {
        if (IsValid) _event!.Stop(fade);
    }

    /// <summary>Gives it back as soon as it has stopped.</summary>
    public void Release()
    {
        if (IsValid) _event!.Released = true;
    }
}
