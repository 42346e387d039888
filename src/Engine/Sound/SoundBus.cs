namespace Murrel;

/// <summary>
/// A group of sounds with a volume of its own. What is set on a bus also works on all below it, and reads back as it was set here.
/// Invalid as long as it was not taken from <see cref="Sound.Bus"/>, and again after the banks were loaded anew; then it does nothing.
/// </summary>
public readonly record struct SoundBus
{
    readonly Bus? _bus;

    internal SoundBus(Bus bus) => _bus = bus;

    public bool IsValid => _bus is { Gone: false };

    public float Volume
    {
        get => IsValid ? _bus!.Volume : 0;
        set
        {
            if (IsValid) _bus!.Volume = value;
        }
    }

    public bool Muted
    {
        get => IsValid && _bus!.Muted;
        set
        {
            if (IsValid) _bus!.Muted = value;
        }
    }

    public bool Paused
    {
        get => IsValid && _bus!.Paused;
        set
        {
            if (IsValid) _bus!.Paused = value;
        }
    }

    /// <summary>Stops every sound on this bus and below it.</summary>
    public void Stop(bool fade = true)
    {
        if (IsValid) SoundBoard.Current.Stop(_bus!, fade);
    }
}
