/*
 * Carries one sound from start to end on the game's side and turns what changes into orders for
 * the mixer. Start only marks it as Starting and adds it to the board; the next Send makes the
 * voices, and later ones pass on changed tones. Stop asks the voices to fade, and GoesOn drops
 * those that the mixer has ended. GoesOn must not come between Start and Send, since without
 * voices it sets the state to Stopped.
 */
namespace Murrel;

/// <summary>What stands behind a <see cref="SoundInstance"/>.</summary>
internal sealed class PlayingEvent(SoundBoard board, SoundEvent definition, Bus bus)
{
    /// <summary>A sound cut off at once still needs this long, or it clicks.</summary>
    public const float Cut = 0.005f;

    readonly Dictionary<string, float> _parameters = new() { ["Pitch"] = 1 };
    readonly List<Sounding> _soundings = [];

    public bool Released;
    public float Volume = 1;
    public Vector3 Position;

    public SoundEvent Definition => definition;
    public Bus Bus => bus;
    public SoundState State { get; private set; } = SoundState.Stopped;

    public bool IsValid => !Released || State != SoundState.Stopped;

    /// <summary>Counts for the limit of its event.</summary>
    public bool IsRunning => State is SoundState.Starting or SoundState.Playing;

    bool IsHeld => bus.IsHeld || board.Paused;

    public void Set(string parameter, float value)
    {
        if (definition.Knows(parameter)) _parameters[parameter] = value;
    }

    public float Get(string parameter) => _parameters.GetValueOrDefault(parameter);

    public void Start()
    {
        if (State == SoundState.Starting || !board.Admits(this)) return;
        if (State == SoundState.Playing) FadeOut(Cut);
        // Voices may still be fading here even when the state is Stopping or Stopped.
        if (_soundings.Count > 0) board.Add(TakeOldSounds());
        State = SoundState.Starting;
        board.Add(this);
        board.StartListener?.Invoke(definition.Path);
    }

    public void Stop(bool fade)
    {
        if (State == SoundState.Stopped) return;
        // One that is Starting has no new voices yet, and what is held has nothing to fade
        // audibly, so neither goes through Stopping.
        if (State == SoundState.Starting || !fade || IsHeld)
        {
            FadeOut(Cut);
            State = SoundState.Stopped;
        }
        else if (State == SoundState.Playing)
        {
            FadeOut(definition.fade);
            State = SoundState.Stopping;
        }
    }

    /// <summary>Hands what has happened in this frame to the mixer.</summary>
    public void Send(Mixer mixer)
    {
        if (State == SoundState.Starting)
        {
            State = SoundState.Playing;
            // Parameters set after Start still count, since the choice and the first tones are
            // made only here.
            foreach (int number in Chosen())
            {
                var sounding = new Sounding(new(definition.Clips[number], definition.loop), definition.play[number],
                    ToneOf(definition.play[number]));
                _soundings.Add(sounding);
                mixer.Begin(sounding.Voice, sounding.Tone);
            }
            return;
        }
        foreach (var sounding in _soundings)
        {
            var tone = ToneOf(sounding.Recipe);
            if (tone == sounding.Tone) continue;
            sounding.Tone = tone;
            mixer.Change(sounding.Voice, tone);
        }
    }

    /// <summary>Looks what has ended in the mixer. False when nothing of this sounds any more.</summary>
    public bool GoesOn()
    {
        _soundings.RemoveAll(static s => s.Voice.Ended);
        if (_soundings.Count > 0) return true;
        State = SoundState.Stopped;
        return false;
    }

    /// <summary>
    /// A voice keeps the steeper of two fades, so a cut shortens a running fade, but a longer one
    /// does not slow it.
    /// </summary>
    void FadeOut(float seconds)
    {
        foreach (var sounding in _soundings) board.Mixer.Fade(sounding.Voice, seconds);
    }

    /// <summary>What still fades goes on under another name, so that this one can begin anew.</summary>
    PlayingEvent TakeOldSounds()
    {
        var old = new PlayingEvent(board, definition, bus)
        {
            Released = true,
            Volume = Volume,
            Position = Position,
            State = SoundState.Stopping
        };
        // Copied, so that a later Set here does not change what fades there.
        foreach (var (name, value) in _parameters) old._parameters[name] = value;
        old._soundings.AddRange(_soundings);
        _soundings.Clear();
        return old;
    }

    IEnumerable<int> Chosen()
    {
        int count = definition.play.Count;
        if (definition.IsFaded) return Enumerable.Range(0, count);
        // The fraction is dropped and the number kept within the list: of 3 recipes, 1.9 picks
        // number 1 and 7 picks number 2.
        return [definition.pick.Length > 0 ? Math.Clamp((int)Get(definition.pick), 0, count - 1) : Random.Shared.Next(count)];
    }

    Tone ToneOf(Recipe recipe)
    {
        float volume = Volume * definition.volume * bus.WholeVolume, pan = definition.pan ? Get("Pan") : 0, pitch = Get("Pitch");
        // Each curve scales the product so far: 0.5 here, 0.8 of the event and 0.5 of the bus give
        // 0.2, and a curve at 0.5 leaves 0.1.
        foreach (var (parameter, curve) in recipe.fades) volume *= curve.At(Get(parameter));
        if (definition.IsInSpace) (volume, pan) = SoundBoard.Place(Position, definition.range, volume, pan);
        // A pitch of 0 or less becomes 1, while 0.01 becomes 0.05. A hold is part of the tone, so
        // it reaches the mixer as a change.
        return new(volume, Math.Clamp(pan, -1, 1), pitch <= 0 ? 1 : Math.Clamp(pitch, 0.05f, 20), IsHeld);
    }

    sealed class Sounding(Voice voice, Recipe recipe, Tone tone)
    {
        public readonly Voice Voice = voice;
        public readonly Recipe Recipe = recipe;
        /// <summary>
        /// The last one given to the mixer, against which Send compares.
        /// </summary>
        public Tone Tone = tone;
    }
}
