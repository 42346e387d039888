/*
 * Opens the gallery scene to check that reloading it does not pile up textures, and that its pages
 * draw nothing from the shared Dice.
 */
namespace MurrelKovrel.Tests;

public sealed class GalleryTests
{
    [Fact]
    public void Coming_back_again_and_again_leaves_no_textures_behind()
    {
        using var game = TestGame.Open("Gallery");
        var gallery = Find.First<Gallery>()!;
        int pages = gallery.Pages.Count;
        // The first round sets the mark, so textures made once and kept are already counted; the
        // 49 rounds after it must end on the same number.
        int after = Round();
        for (int i = 1; i < 50; i++) Assert.Equal(after, Round());

        int Round()
        {
            Scenes.Load("Gallery");
            game.Run(seconds: 0.05f);
            for (int page = 0; page < pages; page++)
            {
                Find.First<Gallery>()!.Show(page);
                game.Run(seconds: 0.05f);
            }
            return FrameCounts.Textures;
        }
    }

    [Fact]
    public void Particles_and_lettering_leave_the_dice_alone()
    {
        Assert.Equal(Next(null), Next("particles"));
        Assert.Equal(Next(null), Next("controls"));

        static int Next(string? page)
        {
            using var game = TestGame.Open(page is null ? null : "Gallery");
            if (page is not null) Find.First<Gallery>()!.Show(page);
            // Seeding comes after the page is shown, so only draws made during the run can change
            // the next number.
            Dice.Seed(1954);
            game.Run(seconds: 100 / 60f);
            return Dice.Int(0, int.MaxValue);
        }
    }
}
