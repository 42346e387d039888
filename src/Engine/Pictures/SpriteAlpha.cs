/*
 * Copies the alpha of a sprite that is painted once in the constructor, so that later questions
 * need no bitmap.
 */
namespace Murrel;

/// <summary>How opaque a picture is, painted small: enough to tell what has been clicked.</summary>
internal sealed class SpriteAlpha
{
    const int Most = 512;

    readonly byte[] _alpha;
    readonly int _width, _height;

    public SpriteAlpha(SpriteFile file)
    {
        // Shrinks but does not enlarge: 1024 by 256 becomes 512 by 128, while 100 by 50 stays.
        float scale = MathF.Min(1, Most / MathF.Max(file.Size.X, file.Size.Y));
        (_width, _height) = (Math.Max(1, (int)(file.Size.X * scale)), Math.Max(1, (int)(file.Size.Y * scale)));
        _alpha = new byte[_width * _height];
        file.Paint(_width, _height, painted =>
        {
            var pixels = painted.GetPixelSpan();
            for (int i = 0; i < _alpha.Length; i++) _alpha[i] = pixels[i * 4 + 3];
        });
    }

    /// <summary>
    /// Rows lie top first but y points up: with 100 rows, y = 0.25 reads row 74.
    /// </summary>
    public float At(Vector2 point) =>
        Rect.Unit.Contains(point) ? _alpha[(_height - 1 - (int)(point.Y * _height)) * _width + (int)(point.X * _width)] / 255f : 0;
}
