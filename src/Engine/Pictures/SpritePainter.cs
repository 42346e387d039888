using SkiaSharp;
using Svg.Skia;
using Svg.Skia.TypefaceProviders;

namespace Murrel;

/// <summary>Paints the SVG files of sprites. Any thread.</summary>
internal static class SpritePainter
{
    static readonly OwnTypefaces Letters = new();

    /// <summary>The whole picture in exactly these pixels, whatever that does to its scale. Empty when the file cannot be read.</summary>
    public static SKBitmap Paint(SpriteFile file, int width, int height)
    {
        var bitmap = new SKBitmap();
        bitmap.TryAllocPixels(new(width, height, SKColorType.Rgba8888, SKAlphaType.Premul), SKBitmapAllocFlags.ZeroPixels);
        using var svg = Read(file);
        if (svg?.Picture is not { } picture) return bitmap;
        using var canvas = new SKCanvas(bitmap);
        canvas.Scale(width / file.Size.X, height / file.Size.Y);
        canvas.DrawPicture(picture);
        PictureGrain.Lay(canvas, file.Grain, file.Size);
        return bitmap;
    }

    static SKSvg? Read(SpriteFile file)
    {
        if (file.Fault is not null) return null;
        var svg = new SKSvg();
        svg.Settings.TypefaceProviders = [Letters];
        svg.Settings.EnableJavaScript = false;
        try
        {
            using var xml = System.Xml.XmlReader.Create(new StringReader(file.Text()), SafeXml.Settings);
            svg.Load(xml);
            return svg;
        }
        catch (Exception e)
        {
            Log.Error($"{file.Path} cannot be painted: {e.Message}");
            svg.Dispose();
            return null;
        }
    }

    /// <summary>Signs and labels are lettered with the program's own fonts, so they look the same on every machine.</summary>
    sealed class OwnTypefaces : ITypefaceProvider
    {
        public SKTypeface? FromFamilyName(string fontFamily, SKFontStyleWeight fontWeight, SKFontStyleWidth fontWidth,
            SKFontStyleSlant fontStyle) =>
            Typefaces.Find(fontFamily, (int)fontWeight);
    }
}
