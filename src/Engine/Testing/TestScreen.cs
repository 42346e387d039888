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
    /// <param name="again">Nothing has come into view since the last look, so one frame is enough.</param>
    public SKBitmap Look(TestGame game, bool again = false)
    {
        Card.Resting = false;
        try
        {
            // The first frame asks for the atlases and textures in view, the second takes them over.
            for (int frame = 0; frame < (again ? 1 : 3); frame++) game.Tick(0);
            return CameraPictures.OfScreen.ToBitmap();
        }
        finally
        {
            Card.Resting = true;
        }
    }

    /// <summary>Lets one frame pass and returns what a player sees of it, also when something in view has not arrived yet.</summary>
    public SKBitmap Frame(TestGame game, double seconds)
    {
        Card.Resting = false;
        try
        {
            game.Tick(seconds);
            return CameraPictures.OfScreen.ToBitmap();
        }
        finally
        {
            Card.Resting = true;
        }
    }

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

    public void Dispose()
    {
        Card.Resting = false;
        _window.Dispose();
    }
}
