namespace Common;

/// <summary>How a sound ends.</summary>
public enum StopMode
{
    AllowFadeOut,
    Immediate,
}
