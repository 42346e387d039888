/*
 * Opens the gallery scene to check two side effects of drawing: the texture count must not grow
 * over repeated visits, and pages with particles or lettering must not use up numbers of the
 * seeded dice.
 */
namespace MurrelKovrel.Tests;

public sealed class GalleryTests
{
    [Fact]
    public void Every_page_opens_and_fifty_visits_leave_no_texture_behind()
    {
        using var game = TestGame.Open("Gallery");
        int count = 0;
        for (int visit = 0; visit <= 50; visit++)
        {
            var gallery = Find.First<Gallery>()!;
            for (int page = 0; page < gallery.Pages.Count; page++)
            {
                gallery.Show(page);
                game.Tick();
                game.Tick();
            }
            Scenes.Load("Gallery");
            game.Tick();
            game.Tick();
            // Taken after the first round and reload, so that textures loaded once and kept don't
            // count as growth.
            if (visit == 0) count = FrameCounts.Textures;
        }
        Assert.Equal(count, FrameCounts.Textures);
    }

    [Fact]
    public void Particles_and_lettering_leave_the_dice_alone()
    {
        int alone = Next(null);
        Assert.Equal(alone, Next("particles"));
        Assert.Equal(alone, Next("controls"));

        static int Next(string? page)
        {
            using var game = TestGame.Open(page is null ? null : "Gallery");
            if (page is not null) Find.First<Gallery>()!.Show(page);
            // Seeded after the page is shown, so that only its running frames can shift the next
            // number.
            Dice.Seed(1954);
            game.Run(seconds: 100 / 60f);
            return Dice.Int(0, int.MaxValue);
        }
    }
}
