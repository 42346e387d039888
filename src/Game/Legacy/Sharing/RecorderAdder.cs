/*
 * Sets up a Recorder on the same object and turns a request into one saved clip at a time. Save
 * waits for SavingDelay and then asks the recorder to save; when that reports a file or a failure,
 * GoOn flushes the frames, lifts the lock and records again.
 */
namespace Ostrel.Sharing;

/// <summary>Keeps a <see cref="Recorder"/> running beside it, and saves the last seconds on request. It stands in no scene.</summary>
public sealed class RecorderAdder : Component
{
    public bool AllowRecording, autoAspect = true;
    public int width = 600, height = 338, fps = 24, repeat, quality = 1;
    public float bufferSize = 4, SavingDelay = 1;

    Recorder? _recorder;
    bool _saving;

    public static RecorderAdder? I { get; private set; }
    public static bool Exist { get; private set; }

    public void Save()
    {
        if (_recorder == null || _saving) return;
        _saving = true;
        // Recording runs on during the delay, so the clip can also hold what follows the request.
        Later(SavingDelay, () =>
        {
            if (_recorder.State != RecorderState.PreProcessing) _recorder.Save();
        });
    }

    protected override void Start()
    {
        I = this;
        if (!AllowRecording) return;
        Exist = true;
        _recorder = Object.Get<Recorder>();
        if (_recorder == null) _recorder = Object.Add<Recorder>();
        _recorder.Setup(autoAspect, width, height, fps, bufferSize, repeat, quality);
        _recorder.OnFileSaved.Add((_, _, frames) => Dispatcher.InvokeAsync(() => GoOn(frames)));
        // A failure takes the same way with no frames; otherwise _saving would stay true and block
        // later requests.
        _recorder.OnFailed.Add(() => Dispatcher.InvokeAsync(() => GoOn([])));
        _recorder.Record();
    }

    protected override void TearDown() => Begin();

    void GoOn(List<GifFrame> frames)
    {
        frames.ForEach(frame => frame.Flush());
        _saving = false;
        if (_recorder != null) _recorder.Record();
    }

    [AtStart]
    static void Begin() => (I, Exist) = (null, false);
}
