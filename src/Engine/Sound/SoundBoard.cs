namespace Murrel;

/// <summary>All events, buses and running sounds. Once a frame it hands to the mixer what the game has asked for.</summary>
internal sealed class SoundBoard
{
    /// <summary>All banks by name, loaded or not, and the one that each event stands in.</summary>
    public readonly Dictionary<string, SoundBank> Banks = [];
    public readonly Dictionary<string, SoundBank> Paths = [];

    readonly Dictionary<string, SoundEvent> _events = [];
    readonly Dictionary<string, Bus> _buses = [];
    readonly List<PlayingEvent> _playing = [];
    readonly List<Speaker> _speakers = [];
    double _passed;

    public static SoundBoard Current { get; private set; } = new();

    public Mixer Mixer { get; } = new();

    public int Playing => _playing.Count;

    public bool Ready { get; set; }

    public bool Paused { get; set; }

    /// <summary>A sound device takes the sound and keeps the time; otherwise the frames do.</summary>
    public bool HasDevice { get; set; }

    /// <summary>Gets everything that is to be heard, when there is no device.</summary>
    public Action<float[]>? Listener { get; set; }

    /// <summary>Is told the path of every event that starts.</summary>
    public Action<string>? StartListener { get; set; }

    public IReadOnlyList<string> Events => [.. _events.Keys.Order(StringComparer.Ordinal)];

    /// <summary>Makes the samples if anybody hears them, then the events of the bank exist.</summary>
    public Job Load(SoundBank bank) => new(HasDevice ? () => SoundBank.Render([bank]) : null, () => Open(bank));

    public string? WhyNoEvent(string path) =>
        Paths.ContainsKey(path) ? null : $"There is no sound event \"{path}\".{Nearest.To(path, Paths.Keys)}";

    /// <summary>Adds a bus with those above it. What was set on a bus of that path before the banks were loaded anew still holds.</summary>
    public Bus AddBus(string path)
    {
        if (_buses.TryGetValue(path, out var bus) && !bus.Gone) return bus;
        int cut = path.LastIndexOf('/');
        string above = path[..(cut + 1 == "bus:/".Length ? cut + 1 : cut)];
        var made = new Bus(path, path == "bus:/" ? null : AddBus(above));
        if (bus is not null) (made.Volume, made.Muted, made.Paused) = (bus.Volume, bus.Muted, bus.Paused);
        return _buses[path] = made;
    }

    public Bus? FindBus(string path) => _buses.GetValueOrDefault(path);

    /// <summary>Begins with all banks anew: every sound ends, and handles to buses are taken again.</summary>
    public void Reload()
    {
        foreach (var sound in _playing.ToArray()) sound.Stop(fade: false);
        _events.Clear();
        foreach (var (path, bus) in _buses.ToArray())
        {
            bus.Gone = true;
            AddBus(path);
        }
        OpenAll();
    }

    public PlayingEvent? Create(string? path)
    {
        if (!Ready || string.IsNullOrEmpty(path)) return null;
        if (_events.TryGetValue(path, out var sound)) return new(this, sound, FindBus(sound.bus) ?? AddBus("bus:/"));
        WrongNames.Tell(WhyNoEvent(path) ?? $"The sound event \"{path}\" stands in the bank \"{Paths[path].Name}\", which is not loaded.");
        return null;
    }

    public void Add(PlayingEvent sound)
    {
        if (!_playing.Contains(sound)) _playing.Add(sound);
    }

    public void Add(Speaker speaker)
    {
        if (!_speakers.Contains(speaker)) _speakers.Add(speaker);
    }

    /// <summary>Whether the limit of its event lets it start. It may end the oldest one for that.</summary>
    public bool Admits(PlayingEvent sound)
    {
        if (sound.Definition.limit <= 0) return true;
        var others = _playing.FindAll(p => p.IsRunning && ReferenceEquals(p.Definition, sound.Definition) && !ReferenceEquals(p, sound));
        if (others.Count < sound.Definition.limit) return true;
        if (sound.Definition.endsOldest) others[0].Stop(fade: true);
        return sound.Definition.endsOldest;
    }

    public void Stop(Bus bus, bool fade)
    {
        foreach (var sound in _playing.ToArray())
            if (sound.Bus.IsWithin(bus)) sound.Stop(fade);
    }

    /// <summary>Volume and side of something heard from a place by the main camera. Without one the place does not matter.</summary>
    public static (float Volume, float Pan) Place(Vector3 place, Vector2 range, float volume, float pan)
    {
        var ear = Camera.Main;
        if (ear == null) return (volume, pan);
        var way = place - ear.Position;
        float distance = way.Length();
        float near = Math.Clamp(1 - (distance - range.X) / Math.Max(range.Y - range.X, 0.01f), 0, 1);
        float side = distance < 0.1f
            ? 0
            : Vector3.Dot(way / distance, ear.Object.Right) * Math.Min(distance / Math.Max(range.X, 0.5f), 1) * 0.8f;
        return (volume * near * near, pan + side);
    }

    [AtStart]
    static void Plug(Engine engine)
    {
        Current = new();
        engine.At(Phase.Events, Current.BeginFrame);
        engine.At(Phase.End, Current.EndFrame);
    }

    void BeginFrame()
    {
        if (Ready) return;
        Ready = true;
        OpenAll();
    }

    void OpenAll()
    {
        SoundBank[] banks = [.. Banks.Values.Where(b => !b.OnRequest)];
        foreach (var bank in banks) Open(bank);
        // They run from now on, and are heard as soon as they are made.
        if (HasDevice) _ = new Job(() => SoundBank.Render(banks), null);
    }

    void Open(SoundBank bank)
    {
        foreach (var sound in bank.Events) _events[sound.Path] = sound;
    }

    void EndFrame()
    {
        for (int i = 0; i < _playing.Count; i++) _playing[i].Send(Mixer);
        foreach (var speaker in _speakers) speaker.Send();
        Mixer.Send();
        if (!HasDevice) Advance();
        _playing.RemoveAll(static p => !p.GoesOn());
        _speakers.RemoveAll(static s => !s.GoesOn());
    }

    void Advance()
    {
        double before = _passed;
        _passed += Clock.RealStep;
        int samples = (int)(Math.Round(_passed * Mixer.Rate) - Math.Round(before * Mixer.Rate));
        if (Listener is null)
        {
            Mixer.Pass(samples);
            return;
        }
        Mixer.Supply.Run();
        var sound = new float[2 * samples];
        Mixer.Run(sound);
        Listener(sound);
    }
}
