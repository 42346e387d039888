namespace Murrel;

/// <summary>How a player's held buttons repeat.</summary>
public sealed class InputBehaviour
{
    public int Id { get; internal init; }
    public string Name { get; internal init; } = "Default";

    /// <summary>Seconds from the press to its first repetition, and from one to the next. Real time.</summary>
    public float RepeatDelay { get; set; } = 0.3f;
    public float RepeatEvery { get; set; } = 0.1f;
}
