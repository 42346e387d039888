namespace Ostrel.MurrelKovrel;

/// <summary>
/// Where the gamepad reaches its parent: as near to its middle as the mouse could click it, and nowhere while there is nothing to click, or
/// nothing that its tooltip could say. The button for another hat or skin does what a right click does.
/// </summary>
public sealed class RoomSpot : Component, IUpdateSelected
{
    /// <summary>How finely it looks for a place that is not hidden or see-through, and how far from the middle, in units of the world.</summary>
    const float Fineness = 0.15f, Farthest = 2.4f;

    static readonly Vector3[] Ways =
    [
        .. from x in Steps from y in Steps let way = new Vector3(x * Fineness, y * Fineness, 0) orderby way.LengthSquared() select way,
    ];

    static IEnumerable<int> Steps => Enumerable.Range(-(int)(Farthest / Fineness), 2 * (int)(Farthest / Fineness) + 1);

    /// <summary>Follows what is shown now.</summary>
    public void Place()
    {
        var thing = Object.Parent!;
        var shapes = thing.GetAllBelow<ClickShape>().FindAll(shape => shape.Receiver == thing);
        Object.Active = shapes.Count > 0 && ContentOf(thing) is var content && content != null && content.IsValid();
        if (!Object.Active) return;
        var sum = Vector3.Zero;
        foreach (var shape in shapes)
            sum += shape.Object.GetBelow<SpriteRenderer>() is var sprite && sprite != null ? sprite.Bounds.Center : shape.Position;
        var middle = sum / shapes.Count;
        Position = middle + Array.Find(Ways, way => ClickShape.At(middle + way) is var seen && seen != null && seen.Receiver == thing);
    }

    /// <summary>What is said of a thing that the mouse points at.</summary>
    internal static TooltipContent? ContentOf(SceneObject thing) =>
        thing.Get<TooltipController>() is var trigger && trigger != null ? trigger.Content : null;

    public void OnUpdateSelected(InterfaceEvent e)
    {
        if (!HandCursor.IsPlainGamepad || HandCursor.Present!.BlocksGamepad || !Input.Player(0).Up(LookChanger.Action)) return;
        var changer = Object.GetAbove<LookChanger>();
        if (changer != null && changer.Object == Object.Parent) changer.ChangeLook();
    }
}
