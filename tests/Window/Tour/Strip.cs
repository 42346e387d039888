/*
 * Gathers pictures and lays them out, at half size and row by row, on one new sheet that the
 * caller owns.
 */
using SkiaSharp;

namespace MurrelKovrel.Window.Tests;

/// <summary>Pictures side by side, in the order in which they were taken.</summary>
sealed class Strip
{
    readonly List<SKBitmap> _pictures = [];

    public void Add(SKBitmap picture) => _pictures.Add(picture);

    public SKBitmap Picture(int columns)
    {
        // The first picture sets the size of all cells, so at least one must have been added.
        int width = _pictures[0].Width / 2, height = _pictures[0].Height / 2;
        // Rounded up: 9 pictures in 4 columns take (9 + 3) / 4 = 3 rows.
        var sheet = new SKBitmap(width * columns, height * ((_pictures.Count + columns - 1) / columns));
        using var canvas = new SKCanvas(sheet);
        var smooth = new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear);
        foreach (var (i, picture) in _pictures.Index())
            canvas.DrawBitmap(picture, SKRect.Create(i % columns * width, i / columns * height, width, height), smooth);
        return sheet;
    }
}
