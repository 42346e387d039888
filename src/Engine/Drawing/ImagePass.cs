namespace Murrel;

/// <summary>Draws one picture over the whole of the present target.</summary>
internal static class ImagePass
{
    public static void Draw(CardSurface source, Material? through)
    {
        var program = ShaderProgram.Use(through == null ? "copy" : through.ShaderName);
        program.Set(through);
        program.Set("Source", source.Texture, 1);
        program.Set("SourceSize", new Vector2(source.Width, source.Height));
        Card.DrawWholePicture();
    }
}
