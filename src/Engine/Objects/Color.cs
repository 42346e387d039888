namespace Murrel;

/// <summary>
/// Red, green, blue and alpha, each from 0 to 1; components above 1 are kept. In files "#rrggbb", "#rrggbbaa" or [r, g, b, a].
/// </summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1), Black = new(0, 0, 0), Clear = new(0, 0, 0, 0);

    public Color WithAlpha(float alpha) => this with { A = alpha };

    public static Color Mix(Color a, Color b, float share) => new(
        a.R + (b.R - a.R) * share, a.G + (b.G - a.G) * share, a.B + (b.B - a.B) * share, a.A + (b.A - a.A) * share);
}
