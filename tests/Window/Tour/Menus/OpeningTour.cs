/*
 * Boots the game, waits out the loading cover, keeps a picture of the opening scene, then presses
 * Space and checks one pixel's colour to see that a booklet page has taken its place.
 */
namespace MurrelKovrel.Window.Tests;

public class OpeningTour(Display display)
{
    [Fact]
    public void The_opening_picture_gives_way_to_a_page_of_the_booklet()
    {
        using var tour = new Tour(display);
        using var game = TestGame.Open("Boot");
        game.RunUntil(() => Scenes.Active?.Name == "Opening" && !GameManager.Instance!.IsLoadingObscurerVisible);
        game.Run(seconds: 1);
        tour.Keep(game, "opening");

        game.Hands.Press(Key.Space);
        game.Run(seconds: 0.1f);
        var page = tour.Keep(game, "loading");
        // The spot lies 340 canvas units left of the window's centre; Canvas.Scale turns them into
        // pixels.
        ShownGame.IsColor(page, "#f3e6c4", Screen.Width / 2f - 340 * Canvas.Scale, Screen.Height / 2f);
    }
}
