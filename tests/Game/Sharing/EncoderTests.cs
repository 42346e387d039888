/*
 * Checks the GIF encoder by encoding small square frames in memory and reading the bytes back,
 * partly at fixed offsets and partly through Gif, whose decoded images are compared with the
 * source pixels. Encode keeps the order of calls that makes a whole file: Start, BuildPalette over
 * the full set of frames, AddFrame for each, then Finish.
 */
using Ostrel.Sharing;

namespace MurrelKovrel.Tests.Films;

public class EncoderTests
{
    /// <summary>The colour of each pixel by its place, with y from the bottom.</summary>
    internal static GifFrame Frame(int size, Func<int, int, int> colour) => new()
    {
        Width = size,
        Height = size,
        Data = [.. Enumerable.Range(0, size * size).Select(i => colour(i % size, i / size))
            .SelectMany(rgb => new[] { (byte)(rgb >> 16), (byte)(rgb >> 8), (byte)rgb, byte.MaxValue })],
    };

    static byte[] Encode(int repeat, int stride, params GifFrame[] frames)
    {
        using var file = new MemoryStream();
        using var encoder = new GifEncoder(repeat, 10) { m_FramesPerColorSample = stride };
        encoder.SetDelay(500);
        encoder.Start(file);
        encoder.BuildPalette(frames);
        foreach (var frame in frames) encoder.AddFrame(frame);
        encoder.Finish();
        return file.ToArray();
    }

    [Fact]
    public void Two_frames_make_the_file_that_the_format_asks_for()
    {
        GifFrame[] frames = [Frame(64, (_, y) => y < 32 ? 0xff0000 : 0), Frame(64, (_, y) => y < 32 ? 0x0000ff : 0)];
        byte[] file = Encode(0, 1, frames);

        Assert.Equal("47494638396140004000F70000", Convert.ToHexString(file[..13]));
        // The offsets add up: 13 bytes of header and 256 colours of 3 bytes end at 781, and the
        // loop block takes 19 bytes up to 800. The delay of 500 ms is written in hundredths, as 50
        // or 0x32, low byte first. A repeat of -1 leaves the loop block out, so the first frame's
        // block moves up to 781.
        Assert.Equal("21FF0B", Convert.ToHexString(file[781..784]));
        Assert.Equal("21F904003200", Convert.ToHexString(file[800..806]));
        Assert.Contains("21F904053200", Convert.ToHexString(file[806..]));
        Assert.Equal(0x3B, file[^1]);
        var gif = new Gif(file);
        Assert.Equal(-1, gif.Repetitions);
        Assert.All([0, 1], i => Assert.InRange(gif.Error(i, frames[i].Data).Mean, 0, 2));
        Assert.Equal("21F9", Convert.ToHexString(Encode(-1, 1, frames)[781..783]));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Noise_that_fills_the_code_table_many_times_comes_back(int stride)
    {
        // Random colours on 192 of the 200 columns give LZW few repeats, so its 4096 codes run out
        // again and again within a frame. The fixed seed keeps the noise the same from run to run.
        var chance = new Random(1);
        int[] colours = [0xff0000, 0x00ff00, 0x0000ff, 0xffffff, 0xffff00, 0x00ffff];
        GifFrame[] frames = [.. Enumerable.Range(0, 2).Select(_ => Frame(200, (x, _) => x < 8 ? 0 : colours[chance.Next(6)]))];
        var gif = new Gif(Encode(0, stride, frames));
        Assert.All([0, 1], i => Assert.Equal(0, gif.Error(i, frames[i].Data).FarOff));
    }

    [Fact]
    public void It_refuses_to_work_out_of_order()
    {
        using var encoder = new GifEncoder(0, 10);
        Assert.StartsWith("Call Start()", Assert.Throws<InvalidOperationException>(() => encoder.AddFrame(Frame(8, (_, _) => 0))).Message);
        Assert.StartsWith("Can't finish", Assert.Throws<InvalidOperationException>(encoder.Finish).Message);
        Assert.StartsWith("Stream is null.", Assert.Throws<ArgumentNullException>(() => encoder.Start((Stream?)null)).Message);
    }
}
