namespace Murrel;

/// <summary>Turns everything down for a moment when it would be too loud. Below that it changes nothing.</summary>
internal struct Limiter()
{
    const float Ceiling = 0.9f, Above = 0.1f;
    const int Stretch = 64;

    /// <summary>Share of the lost volume that comes back in each stretch; about a fifth of a second for all.</summary>
    const float Recovery = 0.01f;

    float _gain = 1;

    public void Run(Span<float> mix)
    {
        for (int from = 0; from < mix.Length; from += 2 * Stretch)
        {
            var part = mix.Slice(from, Math.Min(2 * Stretch, mix.Length - from));
            float peak = 0;
            foreach (float x in part) peak = Math.Max(peak, Math.Abs(x));
            float wanted = peak > Ceiling ? Ceiling / peak : 1;
            float to = wanted < _gain ? wanted : _gain + (wanted - _gain) * Recovery;
            if (to > 0.9999f) to = 1;
            if (to == 1 && _gain == 1) continue;
            float step = (to - _gain) / part.Length;
            foreach (ref float x in part)
            {
                _gain += step;
                x *= _gain;
                // The first peak comes before the volume is down.
                float over = Math.Abs(x) - Ceiling;
                if (over > 0) x = MathF.CopySign(Ceiling + Above * MathF.Tanh(over / Above), x);
            }
            _gain = to;
        }
    }
}
