/*
 * Compares each picture of a tour with its namesake in an earlier one, pixel by pixel. Tell sorts
 * out those that differ, draws them in pairs on numbered sheets, old on the left and new on the
 * right, and then writes the same list to the console. ShareOf gives the measure that selects,
 * sorts and captions them.
 */
using SkiaSharp;
using static System.FormattableString;

namespace MurrelKovrel.Window.Tests;

/// <summary>
/// What a change of the game has done to the tour's pictures: names those that differ from an earlier tour, most changed first, and lays them
/// side by side with what they were in <c>TestResults/changed</c>.
/// </summary>
/// <param name="before">A copy of the earlier tour's folder.</param>
sealed class TourChanges(string before)
{
    const int Columns = 2, Rows = 6, Width = 640, Height = 360, Caption = 28, Gap = 20;

    static string Folder => Path.Combine(Tour.Folder, "..", "changed");

    public void Tell(IEnumerable<string> pictures)
    {
        // A share of 0 drops the picture, and the 2 that stands for a new one puts it at the top.
        // Equal shares go by file name, since the parallel query promises no order of its own.
        var changed = pictures.AsParallel().Select(file => (Now: file, Before: Path.Combine(before, Path.GetFileName(file))))
            .Select(pair => (pair.Now, pair.Before, Share: ShareOf(pair.Before, pair.Now))).Where(pair => pair.Share > 0)
            .OrderByDescending(pair => pair.Share).ThenBy(pair => pair.Now, StringComparer.Ordinal).ToList();
        // Done even when nothing has changed, so that no sheet of an earlier comparison is left to
        // mislead.
        if (Directory.Exists(Folder)) Directory.Delete(Folder, recursive: true);
        // Twelve pairs to a sheet: 30 changed pictures give sheets of 12, 12 and 6.
        foreach (var (number, pairs) in changed.Chunk(Columns * Rows).Index())
        {
            using var sheet = new SKBitmap(Columns * (2 * Width + Gap), Rows * (Height + Caption));
            using var canvas = new SKCanvas(sheet);
            using var font = new SKFont(SKTypeface.Default, 20);
            using var paper = new SKPaint { Color = SKColor.Parse("#f3e6c4"), IsAntialias = true };
            canvas.Clear(SKColor.Parse("#282c26"));
            foreach (var (i, pair) in pairs.Index())
            {
                // The fourth pair, i = 3, stands in column 1 of row 1, at x = 1300 and y = 388.
                float x = i % Columns * (2 * Width + Gap), y = i / Columns * (Height + Caption);
                canvas.DrawText(Words(pair.Now, pair.Share), x + 4, y + 21, SKTextAlign.Left, font, paper);
                Draw(pair.Before, x);
                Draw(pair.Now, x + Width);

                void Draw(string file, float left)
                {
                    // A new picture has no earlier one, and its left half stays empty.
                    if (!File.Exists(file)) return;
                    using var picture = SKImage.FromEncodedData(file);
                    canvas.DrawImage(picture, SKRect.Create(left, y + Caption, Width, Height).AspectFit(picture.Info.Size),
                        new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
                }
            }
            using var jpeg = sheet.Encode(SKEncodedImageFormat.Jpeg, 85);
            Tour.Write(Path.Combine(Folder, Invariant($"changed-{number + 1:00}.jpg")), jpeg.ToArray());
        }
        foreach (var (now, _, share) in changed) Console.WriteLine(Words(now, share));
        Console.WriteLine(Invariant($"{changed.Count} pictures of the tour differ from those in {before}"));
    }

    static string Words(string file, float share) =>
        Path.GetFileNameWithoutExtension(file) + (share > 1 ? ": new" : Invariant($": {share:0.00 %} changed"));

    /// <summary>Of all pixels. Above 1 when there was no such picture, or one of another size.</summary>
    static float ShareOf(string before, string now)
    {
        if (!File.Exists(before)) return 2;
        using SKBitmap one = SKBitmap.Decode(before), other = SKBitmap.Decode(now);
        if (one.Info.Size != other.Info.Size) return 2;
        SKColor[] old = one.Pixels, present = other.Pixels;
        // The indexer is in range because the sizes are equal. The slightest difference in colour
        // counts: one pixel of 1280x720 is listed, though its share prints as 0.00 %.
        return old.Where((pixel, i) => pixel != present[i]).Count() / (float)old.Length;
    }
}
