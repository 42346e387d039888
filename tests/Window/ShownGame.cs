using SkiaSharp;

namespace MurrelKovrel.Window.Tests;

/// <summary>
/// The engine in a window of this process, driven frame by frame. Pictures are kept beside the test results, to be looked at.
/// </summary>
sealed class ShownGame : IDisposable
{
    const int Tolerance = 10;

    readonly Murrel.Window _window;
    readonly Engine _engine;
    readonly List<string> _errors = [];
    readonly string _folder = Directory.CreateTempSubdirectory("murrel-").FullName;

    public ShownGame(Display display, string scene, int width = 1280, int height = 720, params (string File, string Text)[] files)
    {
        display.Need();
        System.Reflection.Assembly.Load("MurrelKovrel");
        File.WriteAllText(Path.Combine(_folder, "window.json"), $"{{\"width\":{width},\"height\":{height},\"full\":false}}");
        _window = Murrel.Window.Open("Test");
        _engine = new(new()
        {
            FirstScene = scene,
            DataFolder = _folder,
            Overlay = files.ToDictionary(f => f.File, f => f.Text),
            Log = Hear
        });
        OrClose(() =>
        {
            var first = _engine.Start();
            RunUntil(() => first.IsOver);
            Assert.Null(first.Error);
        });
    }

    /// <summary>A page of the gallery as it is after some seconds, with all its pictures.</summary>
    public static ShownGame Gallery(Display display, string page, float seconds = 0, int width = 1280, int height = 720)
    {
        var game = new ShownGame(display, "Gallery", width, height);
        game.OrClose(() =>
        {
            var gallery = Find.First<Gallery>()!;
            Quality.Set(2);
            game.Tick();
            gallery.Show(page);
            game.Settle();
            gallery.StopAt(seconds);
            game.RunUntil(() => Clock.Scale == 0);
            game.Settle();
        });
        return game;
    }

    public void Tick(double seconds = 1 / 60.0)
    {
        _window.Poll();
        _engine.Tick(seconds);
    }

    /// <summary>For a minute at most, and on a busy machine until twenty seconds of the game have passed.</summary>
    public void RunUntil(Func<bool> test)
    {
        var watch = System.Diagnostics.Stopwatch.StartNew();
        for (int frames = 0; !test(); frames++, Tick())
            if (watch.Elapsed.TotalSeconds > 60 && frames > 20 * 60)
                Assert.Fail("Still not true after a minute. " + string.Join('\n', _errors));
    }

    /// <summary>Until nothing is loading any more.</summary>
    public void Settle()
    {
        Tick(0);
        Tick(0);
        RunUntil(() => !Art.Atlases.Any(a => a.Loading));
        // Textures of materials are painted one by one, from the first frame that shows them on.
        for (int i = 0; i < 30; i++)
        {
            Tick(0);
            Thread.Sleep(10);
        }
    }

    /// <summary>What is seen now. Kept as a file of that name.</summary>
    public SKBitmap Look(string name)
    {
        byte[] png = Capture.ToPng();
        string folder = Path.Combine(AppContext.BaseDirectory, "TestResults", "pictures");
        Directory.CreateDirectory(folder);
        File.WriteAllBytes(Path.Combine(folder, name + ".png"), png);
        return SKBitmap.Decode(png);
    }

    /// <summary>The colour at a pixel, counted from the lower left corner.</summary>
    public static void IsColor(SKBitmap picture, string color, float x, float y)
    {
        var (wanted, seen) = (SKColor.Parse(color), picture.GetPixel((int)x, picture.Height - 1 - (int)y));
        Assert.True(AreAlike(wanted, seen), $"At {x}, {y} there is {seen}, not {wanted}.");
    }

    public static bool AreAlike(SKColor one, SKColor other) => Math.Abs(one.Red - other.Red) <= Tolerance
        && Math.Abs(one.Green - other.Green) <= Tolerance && Math.Abs(one.Blue - other.Blue) <= Tolerance;

    /// <summary>The pixel that shows a point of the world.</summary>
    public static Vector2 PixelOf(Vector3 point)
    {
        var seen = Camera.Main!.ToPicture(point);
        return new(seen.X, seen.Y);
    }

    public void Dispose()
    {
        Close();
        Assert.Empty(_errors);
    }

    /// <summary>Nobody disposes of a game that has failed while it was made, and there is only one window for all tests.</summary>
    void OrClose(Action begin)
    {
        try
        {
            begin();
        }
        catch
        {
            Close();
            throw;
        }
    }

    void Close()
    {
        _engine.Dispose();
        _window.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    void Hear(LogEntry entry)
    {
        lock (_errors)
            if (entry.Level == LogLevel.Error) _errors.Add(entry.Text + entry.Exception);
    }
}
