namespace Ostrel.MurrelKovrel;

/// <summary>
/// In the room things stand in no rows, and the nearest in a row may lie behind somebody who sits lower. So "Left" and "Right" lead to the first
/// that lies that way, and pass nobody.
/// </summary>
public sealed class RoomWays : WayFinder
{
    /// <summary>So many times as far aside as ahead a thing no longer lies that way.</summary>
    const float Steepest = 2;

    public override Control? Find(Control from, Direction direction, Func<Control?> nearest)
    {
        var found = nearest();
        if (direction is Direction.Up or Direction.Down || found == null || found.Object.GetAbove<RoomWays>() != this) return found;
        var start = PlaceOf(from);
        float ahead = direction is Direction.Right ? 1 : -1;
        return Object.GetAllBelow<Control>().Where(one => one != from && one.Navigation != Navigation.None && one.IsReachable)
            .Select(one => (Control: one, Way: (PlaceOf(one) - start) * new Vector2(ahead, 1)))
            .Where(one => one.Way.X >= 1 && Math.Abs(one.Way.Y) <= one.Way.X * Steepest)
            .OrderBy(one => one.Way.X + Math.Abs(one.Way.Y)).Select(one => one.Control).FirstOrDefault(found);
    }

    static Vector2 PlaceOf(Control control) => control.Object.Get<GamepadButton>()!.GetPosition().AsVector2();
}
