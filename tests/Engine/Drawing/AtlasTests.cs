/*
 * Follows the pixels of atlases from request to release: sprites ask for them, bundles load them
 * by folder, and a sweep drops them. The tests share a small world in which the scene shows
 * shed/box, while nothing in it shows the cellar. Jobs are started first and read after a tick,
 * which lets them finish. Other tests measure how tightly pages are packed and how much managed
 * memory painting takes.
 */
namespace Murrel.Tests;

public sealed class AtlasTests
{
    /// <summary>
    /// The rectangle fills the left half of a 200 by 100 picture, so the right half stays clear.
    /// </summary>
    const string Square = """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 200 100" data-pivot="0.5 0"><rect width="100" """
        + """height="100" fill="#c94f3d"/></svg>""";

    /// <summary>
    /// The folder below art is the tag of an atlas, and a bundle lists such tags line by line, with
    /// "#" before a remark.
    /// </summary>
    static readonly (string, string)[] Files =
    [
        ("art/shed/box.svg", Square), ("art/shed/can.svg", Square), ("art/cellar/jar.svg", Square),
        ("bundles/shed", "shed\n# nothing else\n"), ("bundles/all.low", "shed\ncellar\n"),
        ("scenes/Porch.json", """
            { "objects": [
            { "name": "Camera", "tag": "MainCamera", "position": [0, 0, -5], "components": [{ "type": "Camera" }] },
            { "name": "Box", "components": [{ "type": "SpriteRenderer", "sprite": "shed/box" }] }] }
            """),
        ("program.json", """{ "firstScene": "Porch", "tags": ["MainCamera"] }"""),
    ];

    /// <summary>
    /// The namespace is spelled out because the field Files above hides the type of that name in
    /// this class.
    /// </summary>
    static string In(string bundle) => Path.Combine(Murrel.Files.Shipped, "bundles", bundle);

    [Fact]
    public void Something_visible_asks_once_for_its_atlas_and_keeps_its_size_without_pixels()
    {
        var asked = new List<string>();
        Action<Atlas>? answer = null;
        // The handler loads nothing and just keeps the callback, so the test decides when the
        // pixels arrive.
        using var game = TestGame.Open("Porch", Files, prepare: _ => Atlas.Requested += (tag, callback) =>
        {
            answer = callback;
            asked.Add(tag);
        });
        var sprite = Find.First<SpriteRenderer>()!.Sprite!;
        game.Run(seconds: 0.1f);
        Assert.Equal(["shed"], asked);
        Assert.True(sprite.Texture == null);
        // The size comes from the viewBox, so layout can rely on it before and after the pixels
        // are there.
        Assert.Equal(new Vector2(200, 100), sprite.Size);

        // The test plays the part of the one who answers: it loads the atlas, waits a tick for the
        // job, then hands the atlas to the callback.
        var job = sprite.Atlas.Load();
        game.Tick();
        answer!(sprite.Atlas);
        Assert.True(job.IsOver && sprite.Atlas.Loaded && sprite.Texture != null);

        Scenes.Keep(Find.First<SpriteRenderer>()!);
        Scenes.Keep(Camera.Main!);
        // Once renderer and camera are kept, the sweep takes the pixels although the box is still
        // in view. The next frames therefore ask a second time, and as the handler does not load,
        // the texture stays null until the Load below.
        Bundle.Sweep();
        game.Run(seconds: 0.1f);
        Assert.True(sprite.Texture == null);
        Assert.Equal(new Vector2(200, 100), sprite.Size);
        Assert.Equal(["shed", "shed"], asked);

        sprite.Atlas.Load();
        game.Tick();
        Assert.True(sprite.Texture != null);
    }

    [Fact]
    public void A_bundle_loads_what_it_lists_and_a_sweep_spares_what_is_shown_or_still_open()
    {
        using var game = TestGame.Open("Porch", Files);
        var open = Bundle.Open(In("all.low"));
        game.Tick();
        var bundle = open.Result!;
        Assert.Equal("all.low", bundle.ObjectName);
        var (atlases, jar) = (bundle.LoadAll<Atlas>(), bundle.Load<Sprite>("jar"));
        game.Tick();
        Assert.Equal(["shed", "cellar"], atlases.Result!.Select(a => a.ObjectName));
        // The short name "jar" is enough to find cellar/jar, and the result is a list even for one
        // sprite.
        Assert.Equal([Art.Sprite("cellar/jar")!], jar.Result!);
        Assert.True(Art.Atlas("shed")!.Loaded && Art.Atlas("cellar")!.Loaded);

        // Nothing shows the cellar, so here it is the open bundle that holds its pixels.
        Bundle.Sweep();
        game.Tick();
        Assert.True(Art.Atlas("cellar")!.Loaded);
        // Unloading without pixels leaves them to the next sweep. That one drops the cellar but
        // spares the shed, which the box still shows.
        bundle.Unload(withPixels: false);
        Bundle.Sweep();
        game.Tick();
        Assert.True(Art.Atlas("shed")!.Loaded);
        Assert.False(Art.Atlas("cellar")!.Loaded);
        // The local still refers to the object, so this passes through the type's own ==, which
        // treats an unloaded bundle as null. Assert.Null would look at the reference and fail.
        Assert.True(bundle == null);
    }

    [Fact]
    public void What_may_come_later_comes_when_it_is_in_view_or_when_there_is_time()
    {
        using var game = TestGame.Open("Porch",
            [.. Files, ("art/attic/trunk.svg", Square), ("bundles/calm", "shed later # in view\ncellar later\nattic when needed\n")]);
        var open = Bundle.Open(In("calm"));
        game.Tick();
        var atlases = open.Result!.LoadAll<Atlas>();
        game.Run(seconds: 0.1f);
        // The job hands over the three atlases in the order of the bundle's lines, though two of
        // them have no pixels yet.
        Assert.Equal(["shed", "cellar", "attic"], atlases.Result!.Select(a => a.ObjectName));
        Assert.Equal(["shed"], Loaded());

        // This brings what is marked "later". The attic, marked "when needed", goes on waiting
        // until LoadAhead names it.
        Atlas.LoadPostponed();
        game.Tick();
        Assert.Equal(["cellar", "shed"], Loaded());

        Art.Atlas("attic")!.LoadAhead();
        game.Tick();
        Assert.Equal(["attic", "cellar", "shed"], Loaded());

        // The order is that of Art.Atlases, not that of loading, which is why "cellar" stands
        // before "shed" above.
        static IEnumerable<string> Loaded() => Art.Atlases.Where(a => a.Loaded).Select(a => a.ObjectName);
    }

    [Theory]
    [InlineData(1280, 880, 8)]
    [InlineData(2500, 1400, 3)]
    [InlineData(90, 700, 20)]
    public void Pages_are_as_large_as_what_stands_on_them(int width, int height, int count)
    {
        string poster = $"""<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 {width} {height}"/>""";
        using var game = TestGame.Open("Porch",
            [.. Files, .. Enumerable.Range(0, count).Select(i => ($"art/wall/poster{i}.svg", poster))]);
        var wall = Art.Atlas("wall")!;
        wall.Load();
        game.Tick();
        // Sprites share pages, so each page has to be counted once.
        int pixels = wall.Sprites.Select(sprite => sprite.Texture!).Distinct().Sum(page => page.Width * page.Height);
        // Pages may waste at most 15 percent: eight posters of 1280 by 880 need 9,011,200 pixels
        // and may take 10,362,880.
        Assert.InRange(pixels, width * height * count, width * height * count * 1.15);
    }

    /// <summary>The heap keeps the room of a large array long after the array is gone.</summary>
    [Fact]
    public void Pictures_are_painted_beside_the_managed_heap()
    {
        const string poster = """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 2000 1100"><rect width="900" height="900"/></svg>""";
        using var game = TestGame.Open("Porch", [.. Files, ("art/wall/poster.svg", poster)]);
        // The first round goes unmeasured, so that what is allocated just once does not count
        // against the second.
        Paint("shed");
        long before = GC.GetTotalAllocatedBytes(precise: true);
        Paint("wall");
        // The counter adds up allocations and does not fall when memory is collected. The poster
        // has 2,200,000 pixels, so a managed array with even one byte for each would break the
        // limit of 1,048,576.
        Assert.InRange(GC.GetTotalAllocatedBytes(precise: true) - before, 0, 1 << 20);

        static void Paint(string tag)
        {
            var pages = new AtlasPages(Art.Atlas(tag)!.Sprites, 1);
            pages.Paint();
            pages.Forget();
            pages.UploadNext();
        }
    }

    [Theory]
    [InlineData("nothing", "nothing")]
    [InlineData("wrong", "barn")]
    public void A_bundle_that_cannot_be_opened_fails_its_job(string name, string words)
    {
        // "nothing" has no file at all, while "wrong" exists but lists a folder without pictures.
        // Both failures are read from the job after a tick, and the message has to name the
        // culprit.
        using var game = TestGame.Open("Porch", [.. Files, ("bundles/wrong", "barn")]);
        var job = Bundle.Open(In(name));
        game.Tick();
        Assert.Contains(words, job.Error!.Message);
        game.ExpectError(words);
    }

    [Fact]
    public void Opaque_parts_are_known_without_pixels()
    {
        using var game = TestGame.Open("Porch", Files);
        var box = Art.Sprite("shed/box")!;
        // Points are fractions of the picture. 0.25 lies on the rectangle, 0.75 in the clear half,
        // and 1.5 lies outside, which counts as clear.
        Assert.Equal((1f, 0f, 0f), (box.AlphaAt(new(0.25f, 0.5f)), box.AlphaAt(new(0.75f, 0.5f)), box.AlphaAt(new(1.5f, 0.5f))));
    }
}
