namespace Murrel;

/// <summary>
/// A component that shows sprites. While one is in a loaded scene, also on an inactive object, its atlases keep their pixels.
/// </summary>
public interface IShowsSprites
{
    IEnumerable<Sprite?> ShownSprites { get; }
}
