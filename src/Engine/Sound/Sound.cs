namespace Murrel;

/// <summary>Plays the events written in <c>content/sounds</c>.</summary>
public static class Sound
{
    /// <summary>Whether the banks are loaded. Before that nothing sounds and all instances are invalid.</summary>
    public static bool Ready => SoundBoard.Current.Ready;

    /// <summary>Pauses everything that sounds here, whatever its bus.</summary>
    public static bool Paused
    {
        get => SoundBoard.Current.Paused;
        set => SoundBoard.Current.Paused = value;
    }

    /// <summary>Paths of all events that can be played now.</summary>
    public static IReadOnlyList<string> Events => SoundBoard.Current.Events;

    /// <summary>An instance that has not started yet; the invalid one for an unknown path.</summary>
    public static SoundInstance Create(string? path) => SoundBoard.Current.Create(path) is { } sound ? new(sound) : default;

    /// <summary>Starts an event and lets go of it. The instance can still be used to stop it.</summary>
    public static SoundInstance Play(string? path, float volume = 1, float pitch = 1, float pan = 0)
    {
        var sound = Create(path);
        sound.Volume = volume;
        sound.Set("Pitch", pitch);
        sound.Set("Pan", pan);
        sound.Start();
        sound.Release();
        return sound;
    }

    /// <summary>A bus by its path, as <c>"bus:/Master/Music"</c>. Raises when there is none.</summary>
    public static SoundBus Bus(string path) =>
        new(SoundBoard.Current.FindBus(path) ?? throw new ArgumentException($"There is no bus \"{path}\"."));

    /// <summary>Loads a bank that does not come by itself. Its events exist when the job is over.</summary>
    public static Job LoadBank(string name)
    {
        if (SoundBoard.Current.Banks.TryGetValue(name, out var bank)) return SoundBoard.Current.Load(bank);
        WrongNames.Tell($"There is no sound bank \"{name}\".");
        return new(null, null);
    }

    /// <summary>Loads all banks anew. Everything stops, and each <see cref="SoundBus"/> must be taken again; its settings stay.</summary>
    public static void Reload() => SoundBoard.Current.Reload();
}
