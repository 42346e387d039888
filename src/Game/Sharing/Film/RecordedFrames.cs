namespace Ostrel.Sharing;

/// <summary>What the saved run knows of its film.</summary>
public sealed class RecordedFrames
{
    /// <summary>Whole PNG or JPEG files, as older saves have them. Read, never written.</summary>
    public List<ByteArrayContainer> Frames = [];

    /// <summary>Paths of the raw pictures, oldest first.</summary>
    public List<string> FrameNames = [];
}
