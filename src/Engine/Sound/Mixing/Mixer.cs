namespace Murrel;

/// <summary>
/// Adds up all voices. The game's thread collects orders and hands them over together with <see cref="Send"/>; the mixer may run on
/// the thread of the sound device. There it allocates nothing, waits for nobody and touches no game object.
/// </summary>
internal sealed class Mixer
{
    /// <summary>Samples a second.</summary>
    public const int Rate = 44100;

    /// <summary>Voices that are heard at once.</summary>
    public const int Heard = 64;

    const int Room = 1024, Letters = 4096;

    enum Kind : byte
    {
        Begin,
        Change,
        Fade,
    }

    readonly record struct Order(Kind Kind, Voice Voice, Tone Tone, float Seconds);

    // Game's thread.
    readonly List<Order> _orders = [];

    // Between both: the game writes after _sent, the mixer reads up to it.
    readonly Order[] _letters = new Order[Letters];
    long _sent, _read;

    // Mixer's thread.
    readonly Voice[] _voices = new Voice[Room];
    readonly float[] _wishes = new float[Room];
    readonly int[] _ranks = new int[Room];
    int _count;
    Limiter _limiter = new();

    /// <summary>Makes what the voices need.</summary>
    public Supply Supply { get; } = new();

    public void Begin(Voice voice, Tone tone)
    {
        Supply.Add(voice);
        _orders.Add(new(Kind.Begin, voice, tone, 0));
    }

    public void Change(Voice voice, Tone tone) => _orders.Add(new(Kind.Change, voice, tone, 0));

    public void Fade(Voice voice, float seconds) => _orders.Add(new(Kind.Fade, voice, default, seconds));

    /// <summary>Hands over all orders since the last time. They take effect at the same sample.</summary>
    public void Send()
    {
        // A device that has fallen asleep reads nothing; then the orders wait.
        int count = (int)Math.Min(_orders.Count, Letters - (_sent - Volatile.Read(ref _read)));
        if (count == 0) return;
        long at = _sent;
        for (int i = 0; i < count; i++) _letters[at++ % Letters] = _orders[i];
        Volatile.Write(ref _sent, at);
        _orders.RemoveRange(0, count);
    }

    /// <summary>The next stretch of sound, left and right in turn.</summary>
    public void Run(Span<float> mix)
    {
        mix.Clear();
        Advance(mix, mix.Length / 2);
        _limiter.Run(mix);
    }

    /// <summary>Lets time pass without making sound.</summary>
    public void Pass(int samples) => Advance([], samples);

    void Advance(Span<float> mix, int samples)
    {
        Read();
        ChooseHeard();
        for (int from = 0; from < samples; from += Voice.Stretch)
        {
            int count = Math.Min(Voice.Stretch, samples - from);
            var stretch = mix.IsEmpty ? mix : mix.Slice(2 * from, 2 * count);
            for (int i = _count - 1; i >= 0; i--)
            {
                if (!_voices[i].Ended) _voices[i].Run(stretch, count);
                if (!_voices[i].Ended) continue;
                _voices[i] = _voices[--_count];
                _voices[_count] = null!;
            }
        }
    }

    void Read()
    {
        long sent = Volatile.Read(ref _sent), at = _read;
        for (; at < sent; at++)
        {
            ref var order = ref _letters[at % Letters];
            switch (order.Kind)
            {
                case Kind.Begin when _count < Room:
                    order.Voice.Begin(order.Tone);
                    _voices[_count++] = order.Voice;
                    break;
                case Kind.Begin:
                    order.Voice.GiveUp();
                    break;
                case Kind.Change:
                    order.Voice.Change(order.Tone);
                    break;
                case Kind.Fade:
                    order.Voice.Fade(order.Seconds);
                    break;
            }
            order = default;
        }
        Volatile.Write(ref _read, at);
    }

    void ChooseHeard()
    {
        for (int i = 0; i < _count; i++) _voices[i].Unheard = false;
        if (_count <= Heard) return;
        for (int i = 0; i < _count; i++)
        {
            _ranks[i] = i;
            _wishes[i] = _voices[i].Wish;
        }
        Array.Sort(_wishes, _ranks, 0, _count);
        for (int i = 0; i < _count - Heard; i++) _voices[_ranks[i]].Unheard = true;
    }
}
