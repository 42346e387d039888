namespace Murrel;

/// <summary>
/// How loud a sound is to an ear, in LUFS: K-weighted as ITU-R BS.1770 says, so deep tones count less and high ones a little more.
/// Both speakers count, as in a room.
/// </summary>
internal sealed class Loudness
{
    /// <summary>An ear needs about 50 ms to tell how loud something is.</summary>
    const int Moment = Mixer.Rate / 20, Step = Mixer.Rate / 400;

    /// <summary>What the speaker of a laptop leaves away: all below 250 Hz, by 24 dB an octave.</summary>
    const double SmallSpeaker = 250;

    /// <summary>The weighed power of all samples before each one, so that any stretch is one subtraction.</summary>
    readonly double[] _power;

    /// <param name="volume">Of the event that plays the sound.</param>
    public Loudness(Track sound, float volume = 1, bool smallSpeaker = false)
    {
        _power = new double[sound.Length + 1];
        Add(sound.Left, volume, smallSpeaker);
        Add(sound.Right, volume, smallSpeaker);
    }

    /// <summary>Of the loudest moment.</summary>
    public float Loudest
    {
        get
        {
            double loudest = 0;
            int moment = Math.Min(Moment, _power.Length - 1);
            for (int i = moment; i < _power.Length; i += Step) loudest = Math.Max(loudest, _power[i] - _power[i - moment]);
            return Level(loudest / Moment);
        }
    }

    /// <summary>Of some stretches together, in samples from the first up to the second.</summary>
    public float Over(IEnumerable<(int From, int To)> stretches)
    {
        double power = 0, length = 0;
        foreach (var (from, to) in stretches)
        {
            power += _power[Math.Min(to, _power.Length - 1)] - _power[Math.Min(from, _power.Length - 1)];
            length += to - from;
        }
        return Level(power / Math.Max(length, 1));
    }

    void Add(ReadOnlySpan<float> side, float volume, bool smallSpeaker)
    {
        Section[] ear = [Section.Head(), Section.Deaf(), .. smallSpeaker ? Section.Cut(SmallSpeaker) : []];
        double sum = 0;
        for (int i = 0; i < side.Length; i++)
        {
            double heard = side[i] * volume;
            for (int s = 0; s < ear.Length; s++) heard = ear[s].Next(heard);
            _power[i + 1] += sum += heard * heard;
        }
    }

    static float Level(double power) => (float)(10 * Math.Log10(power + 1e-12) - 0.691);

    /// <summary>One filter of second order.</summary>
    struct Section(double b0, double b1, double b2, double a1, double a2)
    {
        double _one, _two;

        /// <summary>A head throws high tones back into the ear.</summary>
        public static Section Head()
        {
            const double q = 0.7071752369554196, gain = 1.584864701130855, band = 1.258720930232562;
            double k = Math.Tan(Math.PI * 1681.974450955533 / Mixer.Rate), all = 1 + k / q + k * k;
            return new((gain + band * k / q + k * k) / all, 2 * (k * k - gain) / all, (gain - band * k / q + k * k) / all,
                2 * (k * k - 1) / all, (1 - k / q + k * k) / all);
        }

        /// <summary>An ear is nearly deaf to the lowest ones.</summary>
        public static Section Deaf()
        {
            const double q = 0.5003270373238773;
            double k = Math.Tan(Math.PI * 38.13547087602444 / Mixer.Rate), all = 1 + k / q + k * k;
            return new(1, -2, 1, 2 * (k * k - 1) / all, (1 - k / q + k * k) / all);
        }

        /// <summary>Lets through only what lies above a pitch.</summary>
        public static Section[] Cut(double hertz)
        {
            const int sections = 2;
            var cut = new Section[sections];
            double k = Math.Tan(Math.PI * hertz / Mixer.Rate);
            for (int i = 0; i < sections; i++)
            {
                double q = 0.5 / Math.Cos(Math.PI * (2 * i + 1) / (4 * sections)), all = 1 + k / q + k * k;
                cut[i] = new(1 / all, -2 / all, 1 / all, 2 * (k * k - 1) / all, (1 - k / q + k * k) / all);
            }
            return cut;
        }

        public double Next(double x)
        {
            double y = b0 * x + _one;
            _one = b1 * x - a1 * y + _two;
            _two = b2 * x - a2 * y;
            return y;
        }
    }
}
