namespace Murrel;

/// <summary>A picture painted on a texture of its own, whose edges meet when it is repeated. It stays until the program ends.</summary>
internal sealed class SpriteTile
{
    /// <summary>Small pictures are painted larger, since a shape may be seen from near: so many pixels of a window 1080 high.</summary>
    const float Least = 256;

    Texture? _texture;

    public SpriteTile(SpriteFile file)
    {
        if (!Card.Ready) return;
        float scale = Atlas.PaintScale(Screen.Height) * MathF.Max(1, Least / MathF.Max(file.Size.X, file.Size.Y));
        int width = (int)MathF.Ceiling(file.Size.X * scale), height = (int)MathF.Ceiling(file.Size.Y * scale);
        PaintedPixels? pixels = null;
        _ = new Job(() =>
        {
            using var painted = SpritePainter.Paint(file, width, height);
            pixels = new(width, height);
            pixels.Lay(painted, 0, 0);
            pixels.AddSmaller();
        }, () =>
        {
            _texture = pixels!.Upload();
            pixels.Dispose();
            Card.LetRepeat(((CardSurface)_texture.Surface).Texture);
        });
    }

    public Texture? Texture => _texture;
}
