namespace Murrel;

/// <summary>What lies below is seen and hit only inside this box. The box must stand upright.</summary>
public sealed class Clip : Widget
{
    /// <summary>A line of text that the edge would cut is not seen at all.</summary>
    [Data] bool wholeLines;

    internal bool WholeLines => wholeLines;

    /// <summary>In pixels of the picture.</summary>
    internal Rect Pixels
    {
        get
        {
            var area = Box.Area;
            return Rect.Between(Object.ToWorld(new(area.Min, 0)).AsVector2(), Object.ToWorld(new(area.Max, 0)).AsVector2());
        }
    }
}
