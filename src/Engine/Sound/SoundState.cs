namespace Murrel;

public enum SoundState
{
    Playing,
    /// <summary>Started in this frame; it sounds from the next one on.</summary>
    Starting,
    /// <summary>Asked to stop, and fading out.</summary>
    Stopping,
    Stopped,
}
