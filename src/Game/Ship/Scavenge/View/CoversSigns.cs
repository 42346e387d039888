namespace Ostrel.Tolvane.Scavenge;

/// <summary>Lies over the ship while its image is shown. Signs below it fade, so that none is read in half.</summary>
public sealed class CoversSigns : Component
{
    static readonly List<CoversSigns> Shown = [];

    [Data] Image _image;

    /// <summary>Whether anything lies over that part of the picture.</summary>
    internal static bool Cover(Rect pixels) => Shown.Exists(one => one._image.SwitchedOn && one.Pixels.Overlaps(pixels));

    Rect Pixels
    {
        get
        {
            var (box, area) = (_image.Object, _image.Box.Area);
            return Rect.Between(box.ToWorld(new(area.Min, 0)).AsVector2(), box.ToWorld(new(area.Max, 0)).AsVector2());
        }
    }

    protected override void Enable() => Shown.Add(this);

    protected override void Disable() => Shown.Remove(this);
}
