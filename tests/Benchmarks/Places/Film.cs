/*
 * Compares our GIF encoder with ffmpeg by letting both write the same painted frames. Compare
 * paints them, stores them raw for ffmpeg, times both writers and returns ours divided by theirs,
 * for time and for size. Each of the two figures runs the whole comparison and takes its half. The
 * files live in a temporary folder that is deleted even after a failure.
 */
using System.ComponentModel;
using System.Diagnostics;
using Ostrel.Sharing;
using SkiaSharp;
using Svg.Skia;

namespace MurrelKovrel.Benchmarks;

/// <summary>45 frames of the room inside the gate, written by our encoder and by ffmpeg: one thread, one palette, whole frames.</summary>
abstract class FilmFigure(string name, double atMost) : Figure(name, atMost)
{
    const int Width = 700, Height = 394, Count = 45, Rounds = 3;

    /// <summary>Ours to theirs; not a number without ffmpeg.</summary>
    protected static (double Time, double Size) Compare()
    {
        var folder = Directory.CreateTempSubdirectory("murrel-film-");
        try
        {
            string raw = Path.Combine(folder.FullName, "raw"), ours = raw + "-ours.gif", theirs = raw + "-theirs.gif";
            var frames = Paint();
            // Frames follow each other without any header, so ffmpeg must be told size and pixel
            // format, and these must match Paint: 700 × 394 × 4 = 1,103,200 bytes a frame.
            File.WriteAllBytes(raw, [.. frames.SelectMany(frame => frame.Data)]);
            // The shortest round counts, since other work on the machine only makes a round
            // longer.
            double Best(Action work) => Enumerable.Range(0, Rounds).Min(_ => Time(work, 1));
            double time = Best(() => Encode(frames, ours)) / Best(() => Ffmpeg(raw, theirs));
            // Both files must have been written by now; they are those of the last round.
            return (time, (double)new FileInfo(ours).Length / new FileInfo(theirs).Length);
        }
        catch (Win32Exception)
        {
            // Process.Start throws this when ffmpeg cannot be started. An ffmpeg that starts and
            // then fails throws another exception, which gets through.
            return (double.NaN, double.NaN);
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    static void Encode(List<GifFrame> frames, string path)
    {
        using var encoder = new GifEncoder(0, 10) { m_FramesPerColorSample = 1 };
        encoder.Start(path);
        // The palette comes from all frames before the first is added, as palettegen does for
        // ffmpeg.
        encoder.BuildPalette(frames);
        frames.ForEach(encoder.AddFrame);
        encoder.Finish();
    }

    static void Ffmpeg(string raw, string path)
    {
        // The vflip undoes the upside-down painting. One copy of the film makes the palette and
        // the other is drawn with it, undithered; gifflags 0 turns off cropping and transparency
        // between frames, so whole frames are written.
        using var ffmpeg = Process.Start("ffmpeg",
        [
            "-v", "error", "-y", "-threads", "1", "-filter_complex_threads", "1", "-f", "rawvideo", "-pix_fmt", "rgba", "-s",
            $"{Width}x{Height}",
            "-r", "2", "-i", raw, "-filter_complex", "vflip,split[a][b];[a]palettegen[p];[b][p]paletteuse=dither=none", "-gifflags", "0",
            path,
        ]);
        ffmpeg.WaitForExit();
        if (ffmpeg.ExitCode != 0) throw new InvalidOperationException("ffmpeg has failed.");
    }

    /// <summary>The room, and twenty of its things in other places each day.</summary>
    static List<GifFrame> Paint()
    {
        string art = Path.Combine(AppContext.BaseDirectory, "content", "art");
        SKPicture Load(string path) => new SKSvg().Load(Path.Combine(art, path))!;
        SKPicture room = Load("shelter/room.svg"), gate = Load("sharing/camera/gate.svg");
        // Sorted, because GetFiles promises no order and the things must fall in the same places
        // each time. Its paths are full ones, which Path.Combine in Load leaves as they are.
        var things = Directory.GetFiles(Path.Combine(art, "shelter"), "*_damaged.svg").Order().Select(Load).ToArray();
        var chance = new Random(1);
        return [.. Enumerable.Range(0, Count).Select(_ =>
        {
            using var bitmap = new SKBitmap(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul));
            using var canvas = new SKCanvas(bitmap);
            canvas.Clear(new(0x28, 0x2c, 0x26));
            // Turns y into 394 - y, so the first row of the data is the bottom of the picture.
            canvas.Scale(1, -1, 0, Height / 2f);
            canvas.DrawPicture(room, SKMatrix.CreateScale(Width / room.CullRect.Width, Height / room.CullRect.Height));
            for (int i = 0; i < 20; i++)
                canvas.DrawPicture(things[i % things.Length],
                    SKMatrix.CreateScaleTranslation(0.4f, 0.4f, chance.Next(Width), chance.Next(Height)));
            canvas.DrawPicture(gate, SKMatrix.CreateScaleTranslation(1.458f, 1.458f, -14.5f, -14.5f));
            return new GifFrame { Width = Width, Height = Height, Data = bitmap.Bytes };
        })];
    }
}

sealed class FilmTime() : FilmFigure("writing a film, to ffmpeg", 1.5)
{
    public override double Measure() => Compare().Time;
}

sealed class FilmSize() : FilmFigure("size of a film, to ffmpeg's", 1.05), ICounted
{
    public override double Measure() => Compare().Size;
}
