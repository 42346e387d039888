namespace Ostrel.MurrelKovrel;

/// <summary>
/// Where the gamepad reaches its parent: in the middle of what the mouse could click of it, and nowhere while there is nothing.
/// The button for another hat or skin does what a right click does.
/// </summary>
public sealed class RoomSpot : Component, IUpdateSelected
{
    /// <summary>Follows what is shown now.</summary>
    public void Place()
    {
        var thing = Object.Parent!;
        var shapes = thing.GetAllBelow<ClickShape>().FindAll(shape => shape.Receiver == thing);
        Object.Active = shapes.Count > 0;
        if (shapes.Count == 0) return;
        var sum = Vector3.Zero;
        foreach (var shape in shapes) sum += shape.Object.GetBelow<SpriteRenderer>()!.Bounds.Center;
        Position = sum / shapes.Count;
    }

    public void OnUpdateSelected(InterfaceEvent e)
    {
        if (!HandCursor.IsPlainGamepad || HandCursor.Present!.BlocksGamepad || !Input.Player(0).Up(LookChanger.Action)) return;
        var changer = Object.GetAbove<LookChanger>();
        if (changer != null && changer.Object == Object.Parent) changer.ChangeLook();
    }
}
