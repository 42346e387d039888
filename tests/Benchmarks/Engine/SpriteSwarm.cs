/*
 * Draws the same 10,000 turning sprites twice: as scene objects through the engine, and by direct
 * raylib calls into the same window. Measure opens the window first, because Prepare and both
 * sides need it, and closes it behind the base class's rounds. Place gives both sides their
 * positions in pixels, out of a clock that each of them moves on by one step per frame.
 */
using Raylib_cs;

namespace MurrelKovrel.Benchmarks;

/// <summary>
/// 10,000 small sprites of one atlas, all moving and turning, as components of a scene in a window, against a bare loop over raylib's own
/// drawing. Larger sprites would only measure how fast the machine fills pixels. 70 % of the bare loop's sprites per second are a ratio of
/// 1.43.
/// </summary>
sealed class SpriteSwarm() : Figure("10,000 moving sprites, to raylib drawing the same", 1 / 0.7)
{
    const int Count = 10_000, Width = 1280, Height = 720;

    readonly SceneObject[] _sprites = new SceneObject[Count];
    Murrel.Window _window = null!;
    Texture2D _picture;
    float _time;

    public override double Measure()
    {
        try
        {
            _window = Murrel.Window.Open("Sprites");
        }
        catch (NoWindowException e)
        {
            Console.Error.WriteLine($"Not measured: {Name}. {e.Message}");
            // Not a number makes Holds report the figure as not measured and fail it, so a machine
            // without a window does not pass unnoticed.
            return double.NaN;
        }
        using (_window)
            return base.Measure();
    }

    protected override void Prepare()
    {
        string folder = Directory.CreateTempSubdirectory("murrel-").FullName;
        var engine = new Engine(new()
        {
            DataFolder = folder,
            FirstScene = "Swarm",
            Overlay = new Dictionary<string, string>
            {
                ["art/swarm/bee.svg"] =
                    """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 16 16"><circle cx="8" cy="8" r="7" fill="#e8c04a"/></svg>""",
                ["scenes/Swarm.json"] = """
                    { "objects": [{ "position": [0, 0, -10],
                      "components": [{ "type": "Camera", "orthographic": true, "halfHeight": 3.6 }] }] }
                    """,
            },
        });
        Quality.Set(0);
        engine.Start();
        var atlas = Art.Atlas("swarm")!;
        atlas.Load();
        while (!atlas.Loaded || Scenes.All.Count == 0) engine.Tick(0);
        for (int i = 0; i < Count; i++)
        {
            _sprites[i] = new("Bee");
            _sprites[i].Add<SpriteRenderer>(s => s.Sprite = atlas.Sprite("bee"));
        }
        var image = Raylib.GenImageColor(16, 16, new(232, 192, 74, 255));
        _picture = Raylib.LoadTextureFromImage(image);
        Raylib.UnloadImage(image);
        // As smooth as the engine's, or it would not be the same picture.
        Raylib.GenTextureMipmaps(ref _picture);
        Raylib.SetTextureFilter(_picture, TextureFilter.Bilinear);
    }

    protected override void Measured()
    {
        _time += 0.01f;
        for (int i = 0; i < Count; i++)
        {
            var (x, y, turn) = Place(i);
            // The camera shows 7.2 units over 720 pixels, so 100 pixels are one unit, and the
            // origin moves from the corner to the middle: x = 640 becomes 0, x = 15 becomes -6.25.
            _sprites[i].LocalPosition = new((x - Width / 2) / 100, (y - Height / 2) / 100, 0);
            // A quaternion about z holds the sine and cosine of half the angle.
            var (sin, cos) = MathF.SinCos(turn / 2);
            _sprites[i].LocalRotation = new(0, 0, sin, cos);
        }
        _window.Poll();
        Engine.Current.Tick(1 / 60.0);
    }

    protected override void Baseline()
    {
        _time += 0.01f;
        // Binds the window's own framebuffer and sets the full viewport again, as the engine's
        // frame in between may have left others behind.
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(0, 0, Width, Height);
        Raylib.BeginDrawing();
        Raylib.ClearBackground(new(40, 44, 38, 255));
        for (int i = 0; i < Count; i++)
        {
            var (x, y, turn) = Place(i);
            // raylib wants degrees, so the radians are multiplied by 180 / pi. The origin (8, 8)
            // turns the sprite about its centre, and x and y name that centre.
            Raylib.DrawTexturePro(_picture, new(0, 0, 16, 16), new(x, y, 16, 16), new(8, 8), turn * 57.29578f, new(255, 255, 255, 255));
        }
        Raylib.EndDrawing();
    }

    (float X, float Y, float Turn) Place(int i)
    {
        // A grid of 125 columns and 80 rows, in which each sprite circles 8 pixels about its
        // place. Centres stay between 7 and 1263 across and between 7 and about 702 down, so they
        // never leave the window.
        float turn = _time + i * 0.37f;
        var (sin, cos) = MathF.SinCos(turn);
        return (i % 125 * 10 + 15 + sin * 8, i / 125 * 8.6f + 15 + cos * 8, turn);
    }
}
