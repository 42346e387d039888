namespace Ostrel.Tolvane.Scavenge;

/// <summary>Lies over the ship while its image is shown. Signs below it fade, so that none is read in half.</summary>
public sealed class CoversSigns : Component
{
    static readonly List<CoversSigns> Shown = [];

    [Data] Image _image;

    /// <summary>Whether anything lies over that part of the picture.</summary>
    internal static bool Cover(Rect pixels) => Shown.Exists(one => one._image.SwitchedOn && one._image.Box.Pixels.Overlaps(pixels));

    protected override void Enable() => Shown.Add(this);

    protected override void Disable() => Shown.Remove(this);

    [AtStart]
    static void Begin() => Shown.Clear();
}
