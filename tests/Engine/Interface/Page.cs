namespace Murrel.Tests;

/// <summary>Builds pieces of interface for a test, in canvas units from the lower left corner of the picture.</summary>
static class Page
{
    public static SceneObject Canvas(string layer = "scene", Action<SceneObject>? fill = null)
    {
        var canvas = new SceneObject("Canvas", active: false);
        canvas.Add<Canvas>(c => c.Layer = layer);
        fill?.Invoke(canvas);
        canvas.Active = true;
        return canvas;
    }

    /// <summary>An object with a box at a fixed place.</summary>
    public static SceneObject At(SceneObject parent, string name, float x, float y, float width, float height)
    {
        var o = new SceneObject(name, parent);
        var box = o.Add<Box>();
        box.AnchorMin = box.AnchorMax = box.Pivot = default;
        box.Size = new(width, height);
        box.AnchoredPosition = new(x, y);
        return o;
    }

    /// <summary>A child of a group.</summary>
    public static SceneObject In(SceneObject group, string name, float width = -1, float height = -1)
    {
        var o = new SceneObject(name, group);
        o.Add<Cell>(c => (c.PreferredWidth, c.PreferredHeight) = (width, height));
        return o;
    }

    public static Rect Place(this SceneObject o)
    {
        Murrel.Canvas.LayoutNow();
        Span<Vector3> corners = stackalloc Vector3[4];
        o.Get<Box>()!.Corners(corners);
        return Rect.Between(corners[0].AsVector2(), corners[2].AsVector2());
    }
}
