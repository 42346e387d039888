namespace Murrel;

/// <summary>
/// A picture of the game, drawn as SVG. There is one object for each for the whole run of the program; content files and code refer to
/// it. It always knows its size; its pixels come and go with its atlas.
/// </summary>
public sealed class Sprite : EngineObject
{
    /// <summary>A picture 100 wide fills one unit of the world.</summary>
    public const float UnitsPerWorldUnit = 100;

    SpriteAlpha? _alpha;
    SpriteTile? _tile;

    internal Sprite(string name, Atlas atlas, SpriteFile file)
    {
        ObjectName = name;
        Atlas = atlas;
        File = file;
    }

    internal SpriteFile File { get; }

    /// <summary>The atlas this belongs to.</summary>
    public Atlas Atlas { get; }

    /// <summary>Width and height in the picture's own units, whatever scale it is painted at. 100 units are one world unit.</summary>
    public Vector2 Size => File.Size;

    /// <summary>The point that stands at the object's place, as a share of the size from the lower left corner.</summary>
    public Vector2 Pivot => File.Pivot;

    /// <summary>Edges that keep their width when the picture is stretched to a panel, in the picture's own units.</summary>
    public Border Border => File.Border;

    /// <summary>Where the pixels lie; null while the atlas is not loaded. Then nothing is drawn.</summary>
    public Texture? Texture { get; internal set; }

    /// <summary>The part of the texture that is this picture, as shares of the texture, y up.</summary>
    public Rect Part { get; internal set; }

    /// <summary>The picture by itself, to cover something with it again and again. White until it has been painted.</summary>
    internal Texture? Tile => (_tile ??= new(File)).Texture;

    /// <summary>
    /// How opaque the picture is at a point given as a share of its size from the lower left corner. Needs no loaded atlas.
    /// </summary>
    public float AlphaAt(Vector2 point) => (_alpha ??= new(File)).At(point);
}
