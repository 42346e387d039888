namespace Murrel;

/// <summary>A corner of something drawn: place in pixels of the picture, point of the texture (shares, y up) and colour.</summary>
public readonly record struct Corner(Vector2 Place, Vector2 Point, Color Color);

/// <summary>
/// The sheet that lies over the pictures of all cameras. What is drawn later covers what was drawn earlier. Places are pixels of the
/// picture, origin lower left. Headless everything can be called as well; nothing is seen of it.
/// </summary>
public sealed class Overlay
{
    readonly Stack<(Rect Place, bool WholeLines)> _clips = new();
    readonly QuadList _quads = new();

    internal Overlay() { }

    /// <summary>Raised once a frame after the last camera, to draw on the sheet.</summary>
    public static event Action<Overlay>? Drawing;

    /// <summary>Limits what follows to a rectangle, inside the present limit, until <see cref="EndClip"/>.</summary>
    /// <param name="wholeLines">A line of text that the limit would cut is not to be drawn.</param>
    public void Clip(Rect pixels, bool wholeLines = false) => _clips.Push(_clips.TryPeek(out var outer)
        ? (outer.Place.Common(pixels), outer.WholeLines || wholeLines) : (pixels, wholeLines));

    public void EndClip() => _clips.Pop();

    /// <summary>Whether a line of text from this height to that is not to be drawn, as the present limit would cut its letters.</summary>
    internal bool Cuts(float bottom, float top)
    {
        // The picture of a line is a little higher than its letters.
        float spare = (top - bottom) * 0.2f;
        return _clips.TryPeek(out var limit) && limit.WholeLines && (bottom + spare < limit.Place.Y || top - spare > limit.Place.Top);
    }

    /// <summary>
    /// Draws quads: four corners each, in the order lower left, upper left, upper right, lower right. Without a texture they have the
    /// plain colour. Corners may lie anywhere, so a quad can be turned or be a triangle.
    /// </summary>
    public void Quads(Texture? texture, ReadOnlySpan<Corner> corners, Material? material = null)
    {
        Rect? clip = _clips.TryPeek(out var limit) ? limit.Place : null;
        if (corners.Length == 0 || clip is { } c && (c.Width <= 0 || c.Height <= 0)) return;
        var room = _quads.Add(corners.Length / 4, texture == null ? null : texture.Surface, material, clip);
        for (int i = 0; i < room.Length; i++) room[i] = new(new(corners[i].Place, 0), corners[i].Point, DrawnCorner.Pack(corners[i].Color));
    }

    /// <summary>One upright quad with all of a texture, or in a plain colour.</summary>
    public void Quad(Texture? texture, Rect place, Color color) => Quads(texture,
    [
        new(place.Min, new(0, 0), color), new(new(place.X, place.Top), new(0, 1), color),
        new(place.Max, new(1, 1), color), new(new(place.Right, place.Y), new(1, 0), color),
    ]);

    /// <summary>
    /// Pixels of a picture to draw with its <see cref="Sprite.Part"/>. Null while its atlas is not loaded; then the atlas is requested.
    /// </summary>
    public Texture? TextureOf(Sprite sprite)
    {
        sprite.Atlas.Request();
        return sprite.Texture;
    }

    void Draw()
    {
        _quads.Clear();
        foreach (var listener in Delegate.EnumerateInvocationList(Drawing))
        {
            try
            {
                listener(this);
            }
            catch (Exception e)
            {
                Log.Error(e);
            }
            _clips.Clear();
        }
        if (!Card.Ready || Card.Resting || _quads.Runs == 0) return;
        _quads.Upload();
        Card.DrawOn((CardSurface)CameraPictures.OfScreen.Surface, Screen.Width, Screen.Height);
        Card.Mode(blend: true, testDepth: false, writeDepth: false);
        _quads.Draw(Matrix4x4.CreateScale(2f / Screen.Width, 2f / Screen.Height, 1) * Matrix4x4.CreateTranslation(-1, -1, 0));
    }

    [AtStart(-1000)]
    static void Forget() => Drawing = null;

    /// <summary>After everything else that is plugged into the picture: layout first, then cameras, then this sheet.</summary>
    [AtStart(100)]
    static void Begin(Engine engine) => engine.At(Phase.Picture, new Overlay().Draw);
}
