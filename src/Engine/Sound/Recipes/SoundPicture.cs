/*
 * Turns a finished sound into a PNG, 1200 pixels wide whatever its length. The channels are first
 * averaged into one. Each column then stands for an equal share of the samples: a line from their
 * lowest to their highest value goes into the upper part, and the spectrum round their middle into
 * the lower part. That spectrum comes from a windowed Fourier transform, whose bins are picked and
 * coloured pixel by pixel.
 */
using SkiaSharp;

namespace Murrel;

/// <summary>Level over time above, spectrum over time below: deep tones at the bottom, loud ones light. To judge a sound by eye.</summary>
internal static class SoundPicture
{
    const int Width = 1200, LevelHeight = 200, SpectrumHeight = 400, Window = 2048;
    const float Deepest = 40, Highest = 18000, Quietest = -70;

    public static byte[] Of(Samples sound)
    {
        var heard = new float[sound.Length];
        for (int i = 0; i < heard.Length; i++)
            for (int side = 0; side < sound.Channels; side++)
                heard[i] += sound.Data[i * sound.Channels + side] * Samples.Unit / sound.Channels;

        using var picture = new SKBitmap(Width, LevelHeight + SpectrumHeight);
        using var canvas = new SKCanvas(picture);
        canvas.Clear(new(0x28, 0x2c, 0x26));
        using var pen = new SKPaint { Color = new(0xe8, 0xc0, 0x4a) };
        for (int x = 0; x < Width; x++)
        {
            // The product is taken as a long, since 1200 times the samples passes the range of an
            // int from about 1.8 million samples on. Each column gets at least one sample, so a
            // sound shorter than the picture is wide repeats samples instead of leaving gaps.
            int from = (int)((long)x * heard.Length / Width), to = Math.Max(from + 1, (int)((x + 1L) * heard.Length / Width));
            float low = 0, high = 0;
            for (int i = from; i < Math.Min(to, heard.Length); i++) (low, high) = (Math.Min(low, heard[i]), Math.Max(high, heard[i]));
            canvas.DrawLine(x, LevelHeight / 2f * (1 - high), x, LevelHeight / 2f * (1 - low) + 1, pen);
            DrawSpectrum(picture, x, Spectrum(heard, (from + to) / 2));
        }
        canvas.Flush();
        using var png = picture.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }

    static void DrawSpectrum(SKBitmap picture, int x, float[] levels)
    {
        for (int y = 0; y < SpectrumHeight; y++)
        {
            // Equal steps down the picture are equal musical intervals: y = 0 is 18000 Hz, y = 200
            // about 849 Hz.
            float hertz = Deepest * MathF.Pow(Highest / Deepest, 1 - y / (float)SpectrumHeight);
            // Bin 0 is left out, as it holds only the constant offset.
            float level = levels[Math.Clamp((int)(hertz * Window / Mixer.Rate), 1, levels.Length - 1)];
            // Full level gives 1, a tenth of it (-20 dB) about 0.71, and -70 dB or less gives 0.
            // The tiny addend keeps the logarithm of silence finite.
            float light = Math.Clamp(1 - (20 * MathF.Log10(level + 1e-9f)) / Quietest, 0, 1);
            picture.SetPixel(x, LevelHeight + y,
                SKColor.FromHsv(50 - 60 * (1 - light) is var hue && hue < 0 ? hue + 360 : hue, 70, 100 * light));
        }
    }

    /// <summary>Strength of each pitch round one moment; a full sine gives 1.</summary>
    static float[] Spectrum(float[] sound, int middle)
    {
        var real = new float[Window];
        var imaginary = new float[Window];
        for (int i = 0; i < Window; i++)
        {
            int at = middle - Window / 2 + i;
            // The window fades to zero at its ends, so that cutting the sound does not smear each
            // pitch over the others. What lies outside the sound stays zero.
            if (at >= 0 && at < sound.Length) real[i] = sound[at] * (0.5f - 0.5f * MathF.Cos(MathF.Tau * i / Window));
        }
        Transform(real, imaginary);
        var levels = new float[Window / 2];
        for (int i = 0; i < levels.Length; i++) levels[i] = MathF.Sqrt(real[i] * real[i] + imaginary[i] * imaginary[i]) * 4 / Window;
        return levels;
    }

    /// <summary>
    /// A Fourier transform in place; the length must be a power of two.
    /// </summary>
    static void Transform(float[] real, float[] imaginary)
    {
        int n = real.Length;
        for (int i = 1, j = 0; i < n; i++)
        {
            int bit = n >> 1;
            for (; (j & bit) != 0; bit >>= 1) j ^= bit;
            j ^= bit;
            // Here j is i with its bits in reverse: for n = 8, 1 pairs with 4 and 3 with 6.
            // Testing i < j swaps each pair once, not back again.
            if (i < j) (real[i], real[j], imaginary[i], imaginary[j]) = (real[j], real[i], imaginary[j], imaginary[i]);
        }
        for (int size = 2; size <= n; size <<= 1)
        {
            for (int k = 0; k < size / 2; k++)
            {
                (float sin, float cos) = MathF.SinCos(-MathF.Tau * k / size);
                for (int i = k; i < n; i += size)
                {
                    int j = i + size / 2;
                    float a = real[j] * cos - imaginary[j] * sin, b = real[j] * sin + imaginary[j] * cos;
                    (real[j], imaginary[j], real[i], imaginary[i]) = (real[i] - a, imaginary[i] - b, real[i] + a, imaginary[i] + b);
                }
            }
        }
    }
}
