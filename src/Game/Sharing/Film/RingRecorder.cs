using System.Globalization;

namespace Ostrel.Sharing;

public enum RecorderState
{
    Recording,
    Paused,
    PreProcessing,
}

/// <summary>Keeps the last pictures of the camera beside it, and makes a GIF of them. Its kinds differ in when they take one.</summary>
public abstract class RingRecorder : Component, IImageHook
{
    [Data] protected int m_Width = 320, m_Height = 200, m_FramePerSecond = 15, m_Repeat, m_Quality = 15, m_FramesPerColorSample = 6;
    [Data] protected bool m_AutoAspect = true, m_FlushFrames = true;
    [Data] protected float m_BufferSize = 3;

    public ThreadPriority WorkerPriority = ThreadPriority.Lowest;

    /// <summary>The GIF folder when empty.</summary>
    public string SaveFolder = "";

    private protected float m_TimePerFrame, m_Time;

    readonly Queue<Target> m_Frames = new();
    List<GifFrame>? _converted;
    int m_MaxFrameCount;

    public event Action? OnPreProcessingDone;

    /// <summary>The ring was full, and its oldest picture makes room.</summary>
    public event Action? OnOldestDropped;

    /// <summary>Path of the film, as soon as there is a file. On the worker's thread.</summary>
    public ThreadSafeEvent<Action<string>> OnFileBegun { get; } = new();

    /// <summary>Worker and share of the work. On the worker's thread.</summary>
    public ThreadSafeEvent<Action<int, float>> OnFileSaveProgress { get; } = new();

    /// <summary>Worker, path and the frames of the film, which are now the listener's. On the worker's thread.</summary>
    public ThreadSafeEvent<Action<int, string, List<GifFrame>>> OnFileSaved { get; } = new();

    /// <summary>A film that was asked for will not come. On any thread.</summary>
    public ThreadSafeEvent<Action> OnFailed { get; } = new();

    public RecorderState State { get; private protected set; } = RecorderState.Paused;

    /// <summary>In MiB, when the ring is full.</summary>
    public float EstimatedMemoryUse => m_BufferSize * m_FramePerSecond * m_Width * m_Height * 4 / (1 << 20);

    private protected virtual FrameSkipping Skipping => default;

    public int GetWidth() => m_Width;
    public int GetHeight() => m_Height;

    /// <summary>Oldest first.</summary>
    public IReadOnlyCollection<Target> GetFrames() => m_Frames;

    public bool Setup(bool autoAspect, int width, int height, int fps, float bufferSize, int repeat, int quality)
    {
        if (Refuses("Attempting to setup the component during the pre-processing step.")) return false;
        FlushMemory(true);
        (m_AutoAspect, m_Width) = (autoAspect, Math.Max(8, width));
        if (!autoAspect) m_Height = Math.Max(8, height);
        (m_FramePerSecond, m_BufferSize) = (Math.Clamp(fps, 1, 30), Math.Max(0.1f, bufferSize));
        (m_Repeat, m_Quality) = (Math.Max(-1, repeat), Math.Clamp(quality, 1, 100));
        Initialise();
        return true;
    }

    public void Record()
    {
        if (!Refuses("Attempting to resume recording during the pre-processing step.")) State = RecorderState.Recording;
    }

    public void Pause()
    {
        if (!Refuses("Attempting to pause recording during the pre-processing step. "
            + "The recorder is automatically paused when pre-processing.")) State = RecorderState.Paused;
    }

    public void FlushMemory(bool force)
    {
        if (Refuses("Attempting to flush memory during the pre-processing step.")) return;
        Initialise();
        if (m_FlushFrames || force) ReleaseRing();
    }

    /// <summary>Puts a copy at the end of the ring, scaled to its size.</summary>
    public void AddFrame(Texture texture)
    {
        bool full = m_Frames.Count >= m_MaxFrameCount;
        var slot = full ? m_Frames.Dequeue() : new Target(m_Width, m_Height);
        if (full) OnOldestDropped?.Invoke();
        texture.CopyTo(slot);
        m_Frames.Enqueue(slot);
    }

    public static string GenerateFileName() => "GifCapture-" + Clock.Now.ToString("yyyyMMddHHmmssffff", CultureInfo.InvariantCulture);

    /// <param name="filename">Without folder and ending; by the time of day when empty.</param>
    public void Save(string filename = "")
    {
        if (Refuses("Attempting to save during the pre-processing step.")) return;
        if (m_Frames.Count == 0)
        {
            Log.Warning("Nothing to save. Maybe you forgot to start the recorder ?");
            Fail();
            return;
        }
        string folder = SaveFolder.Length > 0 ? SaveFolder : StandardPaths.gifsDataDirectory;
        State = RecorderState.PreProcessing;
        Run(PreProcess(Path.Combine(folder, (filename.Length > 0 ? filename : GenerateFileName()) + ".gif")));
    }

    public void OnImage(Texture source, Target destination)
    {
        if (State == RecorderState.Recording && TakesThisPicture()) AddFrame(source);
        source.CopyTo(destination);
    }

    /// <summary>Asked at each picture of the camera while recording.</summary>
    private protected abstract bool TakesThisPicture();

    protected override void Wake() => Initialise();

    protected override void TearDown()
    {
        if (m_FlushFrames || _converted is not null) ReleaseRing();
        if (_converted is null) return;
        _converted.ForEach(frame => frame.Flush());
        Fail();
    }

    /// <summary>One read-back in each frame, so that none of them stalls.</summary>
    IEnumerator<Wait> PreProcess(string path)
    {
        var frames = _converted = [];
        while (m_Frames.TryDequeue(out var picture))
        {
            frames.Add(new() { Width = picture.Width, Height = picture.Height, Data = picture.ReadRgba(), Texture = picture });
            yield return Wait.Frame;
        }
        (State, _converted) = (RecorderState.Paused, null);
        OnPreProcessingDone?.Invoke();
        var encoder = new GifEncoder(m_Repeat, m_Quality) { m_FramesPerColorSample = m_FramesPerColorSample };
        encoder.SetDelay((int)MathF.Round(m_TimePerFrame * 1000));
        new Worker(frames, encoder, path, Skipping)
        {
            Begun = file => OnFileBegun.Invoke(tell => tell(file)),
            Progressed = (id, share) => OnFileSaveProgress.Invoke(tell => tell(id, share)),
            Saved = (id, file, film) => OnFileSaved.Invoke(tell => tell(id, file, film)),
            Failed = Fail,
        }.Start(WorkerPriority);
    }

    void Initialise()
    {
        State = RecorderState.Paused;
        var camera = Object.Get<Camera>();
        if (m_AutoAspect && camera != null) m_Height = (int)MathF.Round(m_Width / camera.Aspect);
        m_MaxFrameCount = Math.Max(1, (int)MathF.Round(m_BufferSize * m_FramePerSecond));
        (m_TimePerFrame, m_Time) = (1f / m_FramePerSecond, 0);
    }

    void ReleaseRing()
    {
        while (m_Frames.TryDequeue(out var picture)) Destroy(picture);
    }

    void Fail() => OnFailed.Invoke(tell => tell());

    bool Refuses(string warning)
    {
        if (State == RecorderState.PreProcessing) Log.Warning(warning);
        return State == RecorderState.PreProcessing;
    }
}
