/*
 * Runs the "grade" shader once over the whole destination, with the source as its texture and the
 * settings as its parameters.
 */
namespace Murrel;

/// <summary>Draws a picture with other colours.</summary>
internal static class Grading
{
    /// <summary>
    /// The two targets must differ, since one is read while the other is drawn.
    /// </summary>
    public static void Apply(ColorGrading grading, Target source, Target destination)
    {
        var surface = (CardSurface)destination.Surface;
        Card.DrawOn(surface, surface.Width, surface.Height);
        Card.Mode(blend: false, testDepth: false, writeDepth: false);
        var program = ShaderProgram.Use("grade");
        program.Set("Source", ((CardSurface)source.Surface).Texture, 1);
        // Stops become a factor: 1 gives 2, -1 gives 0.5.
        program.Set("Exposure", MathF.Pow(2, grading.exposure));
        program.Set("Balance", grading.Balance);
        program.Set("Contrast", grading.contrast);
        program.Set("Gain", new Vector3(grading.gain.X, grading.gain.Y, grading.gain.Z) * grading.gain.W);
        program.Set("Saturation", grading.saturation);
        Card.DrawWholePicture();
    }
}
