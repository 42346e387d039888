namespace Murrel;

/// <summary>Gives its box the size it prefers, along the axes that are switched on.</summary>
public sealed class Fitter : Widget
{
    [Data] bool width = true, height = true;

    /// <summary>The box gets no wider than this; a text in it wraps.</summary>
    [Data] float maxWidth = float.PositiveInfinity;

    internal void Arrange(Axis axis)
    {
        if (axis == Axis.Horizontal && width) Box.Fit(axis, MathF.Min(Box.Wants(axis).Preferred, maxWidth));
        if (axis == Axis.Vertical && height) Box.Fit(axis, Box.Wants(axis).Preferred);
    }

    protected internal override void Filled() => Box.Fitter = this;

    protected internal override void Enable() => Box.Changed();
}
