using SkiaSharp;

namespace Murrel;

/// <summary>
/// Gives the <see cref="TestGame"/>s that are opened after it a real window's graphics card. They keep their own clock and
/// <see cref="Hands"/>, and draw only the frames that are looked at. It must be disposed after them.
/// </summary>
public sealed class TestScreen : IDisposable
{
    readonly Window _window = Window.Open("Test");

    public TestScreen(int width, int height)
    {
        Screen.Monitor = new(width, height, 60);
        Card.Resting = true;
    }

    /// <summary>Draws the game as it stands, without letting time pass, and returns the picture.</summary>
    /// <param name="again">
    /// Nothing has come into view since the last look, so one frame is enough. Otherwise the first frame asks for the atlases and textures
    /// in view, and the second takes them over.
    /// </param>
    public SKBitmap Look(TestGame game, bool again = false) => Watch(game, again ? 1 : 3, 0);

    /// <summary>Lets one frame pass and returns it as a player gets it: without whatever is not ready yet.</summary>
    public SKBitmap Next(TestGame game, double seconds) => Watch(game, 1, seconds);

    /// <summary>Draws one frame of the game as it stands and waits until the card has finished it, for counting and timing.</summary>
    public void Draw(TestGame game)
    {
        Card.Resting = false;
        try
        {
            game.Tick(0);
            var pixel = new Target(1, 1);
            CameraPictures.OfScreen.CopyTo(pixel);
            pixel.ReadRgba();
            pixel.Drop();
        }
        finally
        {
            Card.Resting = true;
        }
    }

    static SKBitmap Watch(TestGame game, int frames, double seconds)
    {
        Card.Resting = false;
        try
        {
            for (int frame = 0; frame < frames; frame++) game.Tick(seconds);
            return CameraPictures.OfScreen.ToBitmap();
        }
        finally
        {
            Card.Resting = true;
        }
    }

    public void Dispose()
    {
        Card.Resting = false;
        _window.Dispose();
    }
}
