namespace Ostrel.Tolvane;

/// <summary>
/// Decides where a direction leads from the controls below its object, where these name no neighbour themselves. The nearest control
/// may lie aside, in another row; what a screen is made of tells more.
/// </summary>
public abstract class WayFinder : Component
{
    /// <summary>Null leaves the selection where it is.</summary>
    public abstract Control? Find(Control from, Direction direction, Func<Control?> nearest);
}

/// <summary>
/// "Up" and "Down" go from row to row and miss none, wherever in a row the selection is: to what the player has chosen in the next row, else to
/// its control with the highest <see cref="GamepadButton.SelectionPriority"/>, and to the nearest of equals. But "Down" prefers what stands
/// right below, unless that has a priority below 0, as the way back. "Left" and "Right" stay in the row.
/// </summary>
public sealed class RowAfterRow : WayFinder
{
    /// <summary>
    /// A control with consequences, which stands above all rows. Only "Up" from the first one leads to it, and a key that is held down stops
    /// before it. Its own "navigation" is "None", so that no other way finds it.
    /// </summary>
    [Data] Control? _aboveAll;

    public override Control? Find(Control from, Direction direction, Func<Control?> nearest)
    {
        var others = Object.GetAllBelow<Control>().FindAll(one => one != from && one.Navigation != Navigation.None && one.IsReachable);
        if (direction is Direction.Left or Direction.Right)
        {
            // A slider that lies down keeps these for itself.
            if (from is Slider && nearest() == null) return null;
            return others.Where(one => IsInOneRow(from, one) && one.Box.Pixels.Center.X > from.Box.Pixels.Center.X == direction is Direction.Right)
                .MinBy(one => Aside(from, one));
        }

        var next = from == _aboveAll ? direction is Direction.Down ? others.MaxBy(Height) : null
            : others.Where(one => !IsInOneRow(from, one) && Height(one) > Height(from) == direction is Direction.Up)
                .MinBy(one => Math.Abs(Height(one) - Height(from)));
        if (next != null)
            return others.Where(one => one == next || IsInOneRow(next, one))
                .OrderByDescending(IsChosen)
                .ThenByDescending(one => direction is Direction.Down && IsInOneColumn(from, one) && Priority(one) >= 0).ThenByDescending(Priority)
                .ThenBy(one => Aside(from, one)).First();
        return direction is Direction.Up && _aboveAll != null && from != _aboveAll && _aboveAll.IsReachable && IsFreshPress() ? _aboveAll : nearest();
    }

    protected override void Check(Report report)
    {
        if (_aboveAll != null && _aboveAll.Navigation != Navigation.None) report.Fault("Its navigation has to be None.", nameof(_aboveAll));
    }

    /// <summary>One stands beside the other, however far away.</summary>
    static bool IsInOneRow(Control one, Control other) =>
        Math.Abs(Height(one) - Height(other)) < Math.Min(one.Box.Pixels.Height, other.Box.Pixels.Height) / 2;

    /// <summary>One stands above the other, however far away.</summary>
    static bool IsInOneColumn(Control one, Control other) =>
        Aside(one, other) < (one.Box.Pixels.Width + other.Box.Pixels.Width) / 2;

    /// <summary>It is the one of its group that is on.</summary>
    static bool IsChosen(Control control) => control is Toggle { On: true } toggle && toggle.Group != null;

    static float Height(Control control) => control.Box.Pixels.Center.Y;

    static float Aside(Control one, Control other) => Math.Abs(one.Box.Pixels.Center.X - other.Box.Pixels.Center.X);

    static int Priority(Control control) => control.Object.Get<GamepadButton>() is var button && button != null ? button.SelectionPriority : 0;

    static bool IsFreshPress() => !Input.Ready || Input.Player(0).Down(OlderInput.Action.UIVertical);
}
