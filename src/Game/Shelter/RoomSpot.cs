namespace Ostrel.MurrelKovrel;

/// <summary>
/// Where the gamepad reaches its parent: in the middle of what the mouse could click of it, and nowhere while there is nothing to click, or
/// nothing that its tooltip could say. The button for another hat or skin does what a right click does.
/// </summary>
public sealed class RoomSpot : Component, IUpdateSelected
{
    /// <summary>In so many places across and up it looks for what is neither hidden nor see-through.</summary>
    const int Fineness = 7;

    Vector3 _min, _max;
    bool _isInTheMiddle;

    /// <summary>Follows what is shown now.</summary>
    public void Place()
    {
        var thing = Object.Parent!;
        var shapes = thing.GetAllBelow<ClickShape>().FindAll(shape => shape.Receiver == thing);
        Object.Active = shapes.Count > 0 && ContentOf(thing) is var content && content != null && content.IsValid();
        if (!Object.Active) return;
        (_min, _max) = (new(float.PositiveInfinity), new(float.NegativeInfinity));
        foreach (var shape in shapes)
        {
            var sprite = shape.Object.GetBelow<SpriteRenderer>();
            (_min, _max) = sprite == null ? (Vector3.Min(_min, shape.Position), Vector3.Max(_max, shape.Position))
                : (Vector3.Min(_min, sprite.Bounds.Min), Vector3.Max(_max, sprite.Bounds.Max));
        }
        Position = (_min + _max) / 2;
        _isInTheMiddle = false;
    }

    /// <summary>What is seen of a thing takes a while to find out, and nobody needs it who has a mouse.</summary>
    protected override void Frame()
    {
        if (_isInTheMiddle || !HandCursor.IsPlainGamepad) return;
        _isInTheMiddle = true;
        Position = MiddleOfWhatIsSeen(Object.Parent!, _min, _max);
    }

    static Vector3 MiddleOfWhatIsSeen(SceneObject thing, Vector3 min, Vector3 max)
    {
        List<Vector3> seen = [];
        for (int x = 0; x < Fineness; x++)
            for (int y = 0; y < Fineness; y++)
            {
                var place = new Vector3(float.Lerp(min.X, max.X, (x + 0.5f) / Fineness), float.Lerp(min.Y, max.Y, (y + 0.5f) / Fineness), min.Z);
                if (ClickShape.At(place) is var front && front != null && front.Receiver == thing) seen.Add(place);
            }
        if (seen.Count == 0) return (min + max) / 2;
        var middle = seen.Aggregate(Vector3.Zero, (sum, place) => sum + place) / seen.Count;
        return seen.MinBy(place => Vector3.DistanceSquared(place, middle));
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
