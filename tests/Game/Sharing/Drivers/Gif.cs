using SkiaSharp;

namespace MurrelKovrel.Tests.Films;

/// <summary>A GIF as a viewer shows it, read by a decoder that is not ours: each image is drawn over the one before.</summary>
public sealed class Gif
{
    public Gif(byte[] file)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data) ?? throw new InvalidDataException("This is no GIF.");
        (Width, Height, Repetitions) = (codec.Info.Width, codec.Info.Height, codec.RepetitionCount);
        Delays = [.. codec.FrameInfo.Select(frame => frame.Duration)];
        using var canvas = new SKBitmap(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        for (int i = 0; i < Math.Max(1, codec.FrameCount); i++)
        {
            if (codec.GetPixels(canvas.Info, canvas.GetPixels(), new SKCodecOptions(i, i - 1)) is not SKCodecResult.Success and var result)
                throw new InvalidDataException($"Image {i}: {result}");
            Images.Add(canvas.Bytes);
        }
    }

    public int Width { get; }
    public int Height { get; }

    /// <summary>-1 is for ever.</summary>
    public int Repetitions { get; }

    public int[] Delays { get; }

    /// <summary>Four bytes for each pixel, top row first.</summary>
    public List<byte[]> Images { get; } = [];

    /// <summary>
    /// Against pixels whose bottom row is first: the mean error of a channel, and the share of pixels off by more than 64.
    /// </summary>
    public (double Mean, double FarOff) Error(int image, byte[] original)
    {
        long sum = 0, far = 0;
        for (int pixel = 0; pixel < Width * Height; pixel++)
        {
            int there = (Height - 1 - pixel / Width) * Width + pixel % Width, worst = 0;
            for (int channel = 0; channel < 3; channel++)
            {
                int error = Math.Abs(Images[image][4 * pixel + channel] - original[4 * there + channel]);
                (sum, worst) = (sum + error, Math.Max(worst, error));
            }
            if (worst > 64) far++;
        }
        return (sum / (3.0 * Width * Height), (double)far / (Width * Height));
    }
}
