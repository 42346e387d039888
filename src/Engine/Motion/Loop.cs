namespace Murrel;

/// <summary>What a tween does when it has reached its end.</summary>
public enum Loop
{
    /// <summary>It ends there.</summary>
    None,
    /// <summary>From the start values again.</summary>
    Again,
    /// <summary>Back and forth.</summary>
    PingPong,
}
