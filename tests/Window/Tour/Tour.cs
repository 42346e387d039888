using System.Runtime.CompilerServices;
using SkiaSharp;

namespace MurrelKovrel.Window.Tests;

/// <summary>
/// Keeps a picture of each screen in <c>TestResults/tour</c>. A test opens it before its game and plays that game with the same
/// drivers as a test without a window. The variable TOUR_SIZE, such as "1920x1080", changes the usual size.
/// <code>
/// using var tour = new Tour(display);
/// using var run = SurvivalRun.New();
/// tour.Keep(run.Game, "shelter-first-day");
/// </code>
/// </summary>
sealed class Tour : IDisposable
{
    /// <summary>A picture with fewer shades than this shows next to nothing.</summary>
    const int FewestShades = 12;

    /// <summary>Packing a picture tightly takes longer than drawing it.</summary>
    static readonly SKPngEncoderOptions QuickPacking = new(SKPngEncoderFilterFlags.Sub, zLibLevel: 2);

    readonly TestScreen _screen;
    readonly List<SKBitmap> _pictures = [];

    public Tour(Display display, int width = 0, int height = 0)
    {
        display.Need();
        System.Reflection.Assembly.Load("MurrelKovrel");
        if (width == 0)
        {
            int[] size = [.. (Environment.GetEnvironmentVariable("TOUR_SIZE") ?? "1280x720").Split('x').Select(int.Parse)];
            (width, height) = (size[0], size[1]);
        }
        _screen = new(width, height);
    }

    public static string Folder { get; } = Path.Combine(Root(), "TestResults", "tour");

    /// <summary>What the game shows now, kept under that name. Fails when it is blank. The picture lives as long as the tour.</summary>
    public SKBitmap Keep(TestGame game, string name)
    {
        var picture = Look(game);
        Keep(picture, name);
        Assert.True(Shades(picture) >= FewestShades, $"The picture \"{name}\" is blank.");
        return picture;
    }

    /// <summary>Keeps a sheet that was put together from several looks.</summary>
    public static void Keep(SKBitmap sheet, string name)
    {
        using var pixels = sheet.PeekPixels();
        using var png = pixels.Encode(QuickPacking)!;
        Write(Path.Combine(Folder, name + ".png"), png.ToArray());
    }

    /// <summary>All at once, since another process may be making its contact sheet.</summary>
    internal static void Write(string file, byte[] picture)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        string draft = $"{file}.{Environment.ProcessId}";
        File.WriteAllBytes(draft, picture);
        File.Move(draft, file, overwrite: true);
    }

    /// <summary>What the game shows now, for a comparison; it is not kept.</summary>
    /// <param name="again">Nothing has come into view since the last look, which makes this one cheaper.</param>
    public SKBitmap Look(TestGame game, bool again = false)
    {
        _pictures.Add(_screen.Look(game, again));
        return _pictures[^1];
    }

    /// <summary>The next frame, drawn once, as a player gets it.</summary>
    public SKBitmap Next(TestGame game, double seconds)
    {
        _pictures.Add(_screen.Next(game, seconds));
        return _pictures[^1];
    }

    /// <summary>Fails unless switching the object off changes the picture: it is drawn, in view and not covered.</summary>
    /// <param name="with">The picture of this very moment, if it has been taken already.</param>
    public void Shows(TestGame game, SceneObject thing, SKBitmap? with = null)
    {
        with ??= Look(game);
        var renderers = thing.GetAllBelow<Renderer>().FindAll(one => one.SwitchedOn);
        var graphics = thing.GetAllBelow<Graphic>().ConvertAll(one => (Graphic: one, one.Alpha));
        renderers.ForEach(one => one.SwitchedOn = false);
        graphics.ForEach(one => one.Graphic.Alpha = 0);
        using var without = _screen.Look(game, again: true);
        renderers.ForEach(one => one.SwitchedOn = true);
        graphics.ForEach(one => one.Graphic.Alpha = one.Alpha);
        Assert.False(with.GetPixelSpan().SequenceEqual(without.GetPixelSpan()), $"Nothing of \"{thing.ObjectName}\" can be seen.");
    }

    public void Dispose()
    {
        _pictures.ForEach(picture => picture.Dispose());
        _screen.Dispose();
    }

    static int Shades(SKBitmap picture) => picture.Pixels.Select(color => (uint)color & 0xf0f0f0).Distinct().Take(FewestShades).Count();

    static string Root([CallerFilePath] string here = "") => Path.GetFullPath(Path.Combine(Path.GetDirectoryName(here)!, "../../.."));
}
