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
        Assert.InRange(small.ReadRgb()[0], 84, 86);

        var gamma = new Material("gamma");
        gamma.Set("_Gamma", 0.5f);
        source.CopyTo(lighter, gamma);
        // The square root of 100 in 255 parts.
        Assert.InRange(lighter.ReadRgb()[3], 159, 161);
        Assert.Equal(0, lighter.ReadRgb()[0]);
    }
}
