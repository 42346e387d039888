namespace Murrel;

/// <summary>Gives its box the size it prefers, along the axes that are switched on.</summary>
public sealed class Fitter : Widget
{
    [Data] bool width = true, height = true;

    internal void Arrange(Axis axis)
    {
        if (axis == Axis.Horizontal ? width : height) Box.Fit(axis, Box.Wants(axis).Preferred);
    }

    protected internal override void Filled() => Box.Fitter = this;

    protected internal override void Enable() => Box.Changed();
}
