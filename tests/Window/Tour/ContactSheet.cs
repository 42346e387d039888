/*
 * Runs once as a fixture of the whole assembly, and does its work in Dispose, when the tests have
 * left their pictures in the tour's folder. It lays them out in a grid with their names below and
 * keeps the sheet beside them.
 */
using SkiaSharp;

[assembly: AssemblyFixture(typeof(MurrelKovrel.Window.Tests.ContactSheet))]

namespace MurrelKovrel.Window.Tests;

/// <summary>
/// When the window tests end, puts all pictures of the tour side by side into <c>all.png</c>, and compares them with those of an earlier tour
/// if the variable TOUR_BEFORE names a folder.
/// </summary>
public sealed class ContactSheet : IDisposable
{
    const int Columns = 8, Width = 400, Height = 225, Caption = 26, Gap = 8;

    public void Dispose()
    {
        if (!Directory.Exists(Tour.Folder)) return;
        string sheet = Path.Combine(Tour.Folder, "all.png");
        // A sheet from an earlier run may still lie there and must not become a picture in the new
        // one. The order by name makes sheets comparable.
        string[] files = [.. Directory.GetFiles(Tour.Folder, "*.png").Where(file => file != sheet).Order(StringComparer.Ordinal)];
        if (files.Length == 0) return;

        // Rounds up: 8 files need one row, 9 need two.
        int rows = (files.Length + Columns - 1) / Columns;
        using var all = new SKBitmap(Columns * (Width + Gap) + Gap, rows * (Height + Caption + Gap) + Gap);
        using var canvas = new SKCanvas(all);
        using var font = new SKFont(SKTypeface.Default, 16);
        using var paper = new SKPaint { Color = SKColor.Parse("#f3e6c4"), IsAntialias = true };
        canvas.Clear(SKColor.Parse("#282c26"));
        foreach (var (index, file) in files.Index())
        {
            // The picture with index 9 stands in column 1 of row 1, at x = 8 + 408 = 416 and y = 8
            // + 259 = 267.
            var cell = SKRect.Create(Gap + index % Columns * (Width + Gap), Gap + index / Columns * (Height + Caption + Gap), Width,
                Height);
            using var picture = SKImage.FromEncodedData(file);
            // Keeps the proportions, so a picture of another shape leaves part of its cell empty.
            canvas.DrawImage(picture, cell.AspectFit(picture.Info.Size), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            canvas.DrawText(Path.GetFileNameWithoutExtension(file), cell.Left, cell.Bottom + 18, SKTextAlign.Left, font, paper);
        }
        Tour.Keep(all, "all");
        if (Environment.GetEnvironmentVariable("TOUR_BEFORE") is { Length: > 0 } before) new TourChanges(before).Tell(files);
    }
}
