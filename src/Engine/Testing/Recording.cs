namespace Murrel;

/// <summary>What a test hears, sample for sample.</summary>
public sealed class Recording
{
    readonly List<float> _heard = [];
    readonly List<string> _started = [];

    internal Recording() => (SoundBoard.Current.Listener, SoundBoard.Current.StartListener) = (_heard.AddRange, _started.Add);

    /// <summary>The paths of the events that were started, in order.</summary>
    public IReadOnlyList<string> Started => _started;

    /// <summary>Samples a second.</summary>
    public const int Rate = Mixer.Rate;

    /// <summary>Left and right in turn.</summary>
    public IReadOnlyList<float> Heard => _heard;

    /// <summary>The largest level between two times in seconds since the recording began.</summary>
    public float Peak(double from = 0, double to = double.MaxValue)
    {
        float peak = 0;
        int first = 2 * (int)(from * Rate), last = (int)Math.Min(_heard.Count, 2 * to * Rate);
        for (int i = first; i < last; i++) peak = Math.Max(peak, Math.Abs(_heard[i]));
        return peak;
    }

    public void Forget()
    {
        _heard.Clear();
        _started.Clear();
    }
}
