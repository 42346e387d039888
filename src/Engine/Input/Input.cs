namespace Murrel;

/// <summary>What the player does, on whatever device.</summary>
public static partial class Input
{
    /// <summary>A key, a button or a touch went down in this frame.</summary>
    public static bool AnythingDown => RawInput.AnythingDown;
}
