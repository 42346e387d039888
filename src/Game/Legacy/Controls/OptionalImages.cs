namespace Ostrel.Legacy;

static class OptionalImages
{
    /// <summary>An image without a sprite would draw a plain box, so it is switched off. Does nothing without an image.</summary>
    public static void ShowOrHide(this Image? image, Sprite? sprite)
    {
        if (image != null) (image.Sprite, image.SwitchedOn) = (sprite, sprite != null);
    }
}
