namespace Murrel;

/// <summary>From the least to the greatest value.</summary>
public enum SliderWay
{
    LeftToRight,
    RightToLeft,
    BottomToTop,
    TopToBottom,
}

internal static class SliderWays
{
    public static Axis Axis(this SliderWay way) => way <= SliderWay.RightToLeft ? Murrel.Axis.Horizontal : Murrel.Axis.Vertical;

    public static bool IsBackward(this SliderWay way) => way is SliderWay.RightToLeft or SliderWay.TopToBottom;

    /// <summary>Which way the value goes when the player moves; 0 when across.</summary>
    public static int Step(this SliderWay way, Direction direction)
    {
        var axis = direction <= Direction.Right ? Murrel.Axis.Horizontal : Murrel.Axis.Vertical;
        if (axis != way.Axis()) return 0;
        return direction is Direction.Right or Direction.Up != way.IsBackward() ? 1 : -1;
    }
}
