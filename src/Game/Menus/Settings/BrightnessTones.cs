namespace Ostrel.MurrelKovrel.Menu;

/// <summary>
/// Beside the slider for brightness: tones of the house, from the darkest to the lightest, as they will look there. The menu's picture
/// of the settings itself stays as it is.
/// </summary>
public sealed class BrightnessTones : Component
{
    [Data] GlobalFloatVariable _gamma;
    [Data] Image[] _tones = [];
    Color[] _plain = [];

    protected override void Wake() => _plain = [.. _tones.Select(tone => tone.Color)];

    protected override void Frame()
    {
        // The same factor as that of the grading over the house.
        float light = MathF.Pow(2, _gamma.Value);
        for (int i = 0; i < _tones.Length; i++)
        {
            var plain = _plain[i];
            _tones[i].Color = new(MathF.Min(1, plain.R * light), MathF.Min(1, plain.G * light), MathF.Min(1, plain.B * light), plain.A);
        }
    }
}
