namespace Ostrel.Tolvane.Scavenge;

/// <summary>The part of the picture that something flat takes up while it faces the camera.</summary>
static class SeenPlace
{
    public static Rect Of(Renderer flat, Camera camera)
    {
        var bounds = flat.Bounds;
        Vector2 a = camera.ToPicture(bounds.Min).AsVector2(), b = camera.ToPicture(bounds.Max).AsVector2();
        return Rect.Between(Vector2.Min(a, b), Vector2.Max(a, b));
    }
}
