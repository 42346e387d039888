using System.Runtime.InteropServices;

namespace Ostrel.Sharing;

/// <summary>
/// Writes one animated GIF: <c>Start</c>, <c>BuildPalette</c>, <c>AddFrame</c> for each frame, <c>Finish</c>. All frames share a palette.
/// In all but the first, the used colour that is nearest to black is see-through; a film keeps its ink by having something blacker that
/// never moves.
/// </summary>
/// <param name="repeat">0 for ever, -1 not at all.</param>
/// <param name="quality">From 1, the best and slowest, to 100.</param>
public sealed class GifEncoder(int repeat, int quality) : IDisposable
{
    /// <summary>Every n-th frame teaches the palette. With 0 each frame has its own.</summary>
    public int m_FramesPerColorSample = 6;

    readonly int m_SampleInterval = Math.Clamp(quality, 1, 100);
    readonly bool[] m_UsedEntry = new bool[256];
    int m_Width, m_Height, m_FrameDelay;
    bool m_IsFirstFrame = true, m_ShouldCloseStream;
    Stream? _stream;
    NeuQuant? _palette;

    /// <summary>Ends the work in the middle, by raising.</summary>
    public CancellationToken Stop { get; set; }

    public void SetDelay(int ms) => m_FrameDelay = (int)Math.Round(ms / 10.0);

    public void Start(string path)
    {
        Start(Files.Start(path));
        m_ShouldCloseStream = true;
    }

    public void Start(Stream? stream)
    {
        _stream = stream ?? throw new ArgumentNullException(nameof(stream), "Stream is null.");
        m_ShouldCloseStream = false;
        Write("GIF89a"u8);
    }

    public void BuildPalette(IReadOnlyList<GifFrame> frames)
    {
        if (m_FramesPerColorSample == 0) return;
        int size = 3 * frames[0].Width * frames[0].Height;
        // What stays empty at the end teaches black.
        byte[] samples = new byte[size * (frames.Count / m_FramesPerColorSample + 1)];
        for (int i = 0, at = 0; i < frames.Count; i += m_FramesPerColorSample, at += size) frames[i].CopyRgb(samples.AsSpan(at, size));
        _palette = new(samples, m_SampleInterval, Stop);
    }

    public void AddFrame(GifFrame? frame)
    {
        if (frame is null) throw new ArgumentNullException(nameof(frame), "Can't add a null frame to the gif.");
        if (_stream is null) throw new InvalidOperationException("Call Start() before adding frames to the gif.");
        Stop.ThrowIfCancellationRequested();
        if (m_IsFirstFrame) (m_Width, m_Height) = (frame.Width, frame.Height);

        byte[] indices = new byte[m_Width * m_Height], rgb = new byte[indices.Length * 3];
        frame.CopyRgb(rgb);
        if (m_FramesPerColorSample == 0 || _palette is null) _palette = new(rgb, m_SampleInterval, Stop);
        for (int i = 0; i < indices.Length; i++) m_UsedEntry[indices[i] = _palette.Map(rgb[3 * i], rgb[3 * i + 1], rgb[3 * i + 2])] = true;

        if (m_IsFirstFrame) WriteHead(_palette.ColorMap);
        WriteImageHead(_palette.ColorMap);
        new LzwEncoder(_stream).Encode(indices);
        m_IsFirstFrame = false;
    }

    public void Finish()
    {
        if (_stream is null) throw new InvalidOperationException("Can't finish a non-started gif.");
        Write([0x3B]);
        _stream.Flush();
        Dispose();
    }

    /// <summary>Lets go of the file as it is.</summary>
    public void Dispose()
    {
        var stream = _stream;
        (_stream, _palette, m_IsFirstFrame) = (null, null, true);
        if (m_ShouldCloseStream) stream?.Dispose();
    }

    /// <summary>The share of pixels that differ; 1 without a frame before.</summary>
    public static float GetDifferenceFactor(GifFrame frame, GifFrame? previousFrame)
    {
        if (previousFrame is null) return 1;
        ReadOnlySpan<int> now = MemoryMarshal.Cast<byte, int>(frame.Data), before = MemoryMarshal.Cast<byte, int>(previousFrame.Data);
        int different = 0;
        for (int i = 0; i < now.Length; i++)
            if (now[i] != before[i]) different++;
        return (float)different / now.Length;
    }

    public static bool IsDifferent(GifFrame frame, GifFrame? previousFrame, float threshold)
    {
        if (previousFrame is null || threshold == 0) return true;
        float factor = GetDifferenceFactor(frame, previousFrame);
        Log.Info($"Frame Difference: {Texts.Number(factor)}");
        return factor > threshold;
    }

    void WriteHead(byte[] colours)
    {
        Write([.. Word(m_Width), .. Word(m_Height), 0xF7, 0, 0, .. colours]);
        if (repeat >= 0) Write([0x21, 0xFF, 11, .. "NETSCAPE2.0"u8, 3, 1, .. Word(repeat), 0]);
    }

    void WriteImageHead(byte[] colours)
    {
        const byte KeepAndSeeThrough = 0x05, OwnColours = 0x87, Plain = 0;
        bool own = m_FramesPerColorSample == 0 && !m_IsFirstFrame;
        if (m_IsFirstFrame) Write([0x21, 0xF9, 4, Plain, .. Word(m_FrameDelay), 0, 0]);
        else Write([0x21, 0xF9, 4, KeepAndSeeThrough, .. Word(m_FrameDelay), Darkest(colours), 0]);
        Write([0x2C, .. Word(0), .. Word(0), .. Word(m_Width), .. Word(m_Height), own ? OwnColours : Plain]);
        if (own) Write(colours);
    }

    byte Darkest(byte[] colours) =>
        (byte)Enumerable.Range(0, 256).Where(i => m_UsedEntry[i]).MinBy(i => colours.Skip(3 * i).Take(3).Sum(channel => channel * channel));

    static byte[] Word(int value) => [(byte)value, (byte)(value >> 8)];

    void Write(ReadOnlySpan<byte> bytes) => _stream!.Write(bytes);
}
