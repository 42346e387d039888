namespace Murrel;

/// <summary>What a test hears, sample for sample.</summary>
public sealed class Recording
{
    readonly List<float> _heard = [];

    internal Recording() => SoundBoard.Current.Listener = _heard.AddRange;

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

    public void Forget() => _heard.Clear();
}
