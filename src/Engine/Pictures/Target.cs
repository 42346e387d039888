namespace Murrel;

/// <summary>
/// A texture that can be drawn on: by a camera, or by copying another picture into it. Colours beyond its edge are those of the edge.
/// </summary>
public sealed class Target(int width, int height, bool depth = false) : Texture(Surface.New(width, height, depth))
{
    /// <summary>Solid shapes can hide each other on it.</summary>
    public bool HasDepth => depth;

    public void Clear(Color color) => Surface.Clear(color);
}
