namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>Keeps a piece of interface over its announcer in the picture, and shows the icon of what is announced.</summary>
public sealed class AnnouncerLabel : Component
{
    [Data] Image? _icon;

    Vector3 _offset;

    public Announcer? Announcer { get; private set; }

    /// <summary>The corner by which the label hangs depends on the shape of the screen.</summary>
    public void Follow(Announcer announcer)
    {
        Announcer = announcer;
        Vector2 upperLeft = new(0, 1), upperRight = new(1, 1);
        (Object.Get<Box>()!.Pivot, _offset) = ScreenShapes.Selected() switch
        {
            ScreenShape.Wide => (upperLeft, new Vector3(0.5f)),
            ScreenShape.SixteenToTen => (upperLeft, new(0.5f, 1, 1)),
            ScreenShape.FourToThree or ScreenShape.FiveToFour => (upperRight, Vector3.UnitY),
            _ => (new(0.5f), _offset),
        };
        var announced = announcer.AnnouncedScavengeItemController;
        if (_icon != null && announced != null) _icon.Sprite = announced.ScavengeItem.Icon;
        Object.Active = true;
    }

    protected override void Late()
    {
        if (Announcer != null && Camera.Main != null) Position = Camera.Main.ToPicture(Announcer.Position + _offset) with { Z = 0 };
    }
}
