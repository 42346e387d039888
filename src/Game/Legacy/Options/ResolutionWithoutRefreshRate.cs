namespace Ostrel.Tolvane.Menu;

/// <summary>A size of the screen.</summary>
public readonly record struct ResolutionWithoutRefreshRate(int width, int height)
{
    public ResolutionWithoutRefreshRate(ScreenMode mode) : this(mode.Width, mode.Height) { }

    public bool Equals(ScreenMode mode) => this == new ResolutionWithoutRefreshRate(mode);

    /// <summary>The screen's mode of this size with the highest rate; all zero without one.</summary>
    public ScreenMode ToResolution()
    {
        var size = this;
        return Screen.Modes.Where(mode => size.Equals(mode)).OrderByDescending(mode => mode.Rate).FirstOrDefault();
    }

    public override string ToString() => FormattableString.Invariant($"{width} x {height}");
}
