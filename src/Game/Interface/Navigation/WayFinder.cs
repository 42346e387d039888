namespace Ostrel.Tolvane;

/// <summary>
/// Decides where a direction leads from the controls below its object, where these name no neighbour themselves. The nearest control
/// may lie aside, in another row; what a screen is made of tells more.
/// </summary>
public abstract class WayFinder : Component
{
    /// <summary>Null leaves the selection where it is.</summary>
    public abstract Control? Find(Control from, Direction direction, Func<Control?> nearest);

    /// <summary>One stands beside the other, however far away.</summary>
    protected static bool IsInOneRow(Control one, Control other)
    {
        var (area, next) = (one.Box.Pixels, other.Box.Pixels);
        return Math.Abs(area.Center.Y - next.Center.Y) < Math.Min(area.Height, next.Height) / 2;
    }
}

/// <summary>"Up" and "Down" go from row to row and miss none, wherever in a row the selection is. "Left" and "Right" stay in it.</summary>
public sealed class RowAfterRow : WayFinder
{
    public override Control? Find(Control from, Direction direction, Func<Control?> nearest)
    {
        var place = from.Box.Pixels.Center;
        var others = Object.GetAllBelow<Control>().FindAll(one => one != from && one.Navigation != Navigation.None && one.IsReachable);
        if (direction is Direction.Left or Direction.Right)
        {
            // A slider that lies down keeps these for itself.
            if (nearest() == null) return null;
            return others.Where(one => IsInOneRow(from, one) && one.Box.Pixels.Center.X > place.X == direction is Direction.Right)
                .MinBy(one => Math.Abs(one.Box.Pixels.Center.X - place.X));
        }
        var next = others.Where(one => !IsInOneRow(from, one) && one.Box.Pixels.Center.Y > place.Y == direction is Direction.Up)
            .MinBy(one => Math.Abs(one.Box.Pixels.Center.Y - place.Y));
        return next == null ? nearest()
            : others.Where(one => one == next || IsInOneRow(next, one)).MinBy(one => Math.Abs(one.Box.Pixels.Center.X - place.X));
    }
}

/// <summary>
/// Keeps a control with consequences out of the way. It hangs above the others, to their left: "Left" from the beginning of a row leads to
/// it, and "Up" from the top row. A direction that is held down stops before it.
/// </summary>
public sealed class OutOfTheWay : WayFinder
{
    /// <summary>Its own "navigation" is "None", so that the others do not find it as their nearest.</summary>
    [Data] Control _control;

    public override Control? Find(Control from, Direction direction, Func<Control?> nearest)
    {
        var next = nearest();
        bool isPastTheLast = direction switch
        {
            Direction.Left => next == null || !IsInOneRow(from, next),
            Direction.Up => next == null,
            _ => false,
        };
        return isPastTheLast && from != _control && _control.IsReachable && IsFreshPress(direction) ? _control : next;
    }

    protected override void Check(Report report)
    {
        if (_control.Navigation != Navigation.None) report.Fault("Its navigation has to be None.", nameof(_control));
    }

    static bool IsFreshPress(Direction direction) =>
        !Input.Ready || Input.Player(0).Down(direction is Direction.Left ? OlderInput.Action.UIHorizontal : OlderInput.Action.UIVertical);
}
