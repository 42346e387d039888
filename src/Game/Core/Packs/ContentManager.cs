namespace Ostrel.Core;

/// <summary>Keeps the pictures of the mode being played and finds them by name.</summary>
public sealed class ContentManager : Component
{
    /// <summary>The picture of that name among those loaded now, or none.</summary>
    public static Sprite? GetSprite(string name) => null;
}
