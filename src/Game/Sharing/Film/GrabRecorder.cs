namespace Ostrel.Sharing;

/// <summary>Takes exactly one picture for each <see cref="RingRecorder.Record"/>.</summary>
public sealed class GrabRecorder : RingRecorder
{
    public bool CanSkipFrames;
    public int BigSkipFrameCount, SmallSkipFrameCount;
    public float BigSkipThreshold, SmallSkipThreshold;

    /// <summary>Kept for authors: whatever it says, two frames in a row are never dropped.</summary>
    public int m_SkippedFramesLimit;

    private protected override FrameSkipping Skipping =>
        new(CanSkipFrames, BigSkipFrameCount, SmallSkipFrameCount, BigSkipThreshold, SmallSkipThreshold);

    public void Setup(bool autoAspect, int width, int height, int fps, float bufferSize, int repeat, int quality, int framesPerColorSample,
        int skippedFramesLimit)
    {
        if (!Setup(autoAspect, width, height, fps, bufferSize, repeat, quality)) return;
        m_FramesPerColorSample = Math.Clamp(framesPerColorSample, 0, 60);
        m_SkippedFramesLimit = Math.Clamp(skippedFramesLimit, 0, 100);
    }

    private protected override bool TakesThisPicture()
    {
        State = RecorderState.Paused;
        return true;
    }
}
