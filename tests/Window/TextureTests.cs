/*
 * Checks what textures do on the real graphics card, in a window that shows an empty Porch scene.
 * One test copies four known pixels to targets and reads the results back. The other loads an
 * atlas of twelve large posters and compares the growth of the process with the size of its pages.
 */
namespace MurrelKovrel.Window.Tests;

public class TextureTests(Display display)
{
    [Fact]
    public void The_card_copies_scales_and_reads_like_memory_and_a_material_can_stand_between()
    {
        using var game = new ShownGame(display, "Porch", 1280, 720, ("scenes/Porch.json", """{ "objects": [] }"""));
        var source = new Texture(2, 2, [0, 0, 0, 100, 100, 100, 200, 200, 200, 40, 40, 40]);
        Target same = new(2, 2), small = new(1, 1), lighter = new(2, 2);
        source.CopyTo(same);
        source.CopyTo(small);
        Assert.Equal(source.ReadRgb(), same.ReadRgb());
        // One pixel made of four takes their mean: (0 + 100 + 200 + 40) / 4 = 85.
        Assert.InRange(small.ReadRgb()[0], 84, 86);

        var gamma = new Material("gamma");
        gamma.Set("_Gamma", 0.5f);
        source.CopyTo(lighter, gamma);
        // The square root of 100 in 255 parts.
        Assert.InRange(lighter.ReadRgb()[3], 159, 161);
        Assert.Equal(0, lighter.ReadRgb()[0]);
    }
    /// <summary>
    /// Neither what they were painted on stays behind, nor what the card was given: with a card that has no memory of its own, both would
    /// be the program's.
    /// </summary>
    [Fact]
    public void Pictures_that_have_been_loaded_take_the_memory_of_their_pixels_once()
    {
        const int posters = 12;
        const string poster = """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 3000 1650"><rect width="3000" height="1650"/></svg>""";
        using var game = new ShownGame(display, "Porch", 1280, 720,
            [("scenes/Porch.json", """{ "objects": [] }"""), .. Enumerable.Range(0, posters).Select(i => ($"art/wall/poster{i}.svg", poster))]);
        game.Settle();
        // Taken after the scene has settled, so that its own loading is not counted.
        long before = Environment.WorkingSet;
        var wall = Art.Atlas("wall")!;
        var coming = wall.Load();
        game.RunUntil(() => coming.IsOver);
        // Sprites may share a page, so pages are counted once. The factor 4 / 3 is what a full
        // chain of halved copies comes to.
        long pixels = wall.Sprites.Select(sprite => sprite.Texture!).Distinct().Sum(page => (long)page.Width * page.Height * 4 * 4 / 3);
        Assert.InRange(pixels >> 20, 130, 160);
        // For pages of 144 MiB the limit is 180, so a second copy of the pixels would break it.
        Assert.InRange(Environment.WorkingSet - before, 0, pixels * 5 / 4);
    }
}
