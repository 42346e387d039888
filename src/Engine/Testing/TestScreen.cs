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

    /// <summary>Draws the game as it stands, without letting time pass, and returns the picture as a PNG file.</summary>
    public byte[] Look(TestGame game)
    {
        Card.Resting = false;
        try
        {
            // The first frame asks for the atlases and textures in view, the second takes them over.
            for (int frame = 0; frame < 3; frame++) game.Tick(0);
            return Capture.ToPng();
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
