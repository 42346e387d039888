/*
 * Draws a tagged text as flat quads centred on its object, each line centred by its own width. Lay
 * makes the layout on demand and keeps it in _laid; the setters of Text, Font, Size and Width
 * clear it, since these four go into it. AddQuads has the lines painted into _picture, then places
 * each painted strip in text units and takes its corners to the world through one matrix. Colour
 * is applied only to the quads, so changing it costs no new layout.
 */
namespace Murrel;

/// <summary>
/// A text in the scene, facing like a sprite: 100 of its units are one world unit. Its object stands at the middle of its lines. It has the
/// same tags as the interface's labels, except icons.
/// </summary>
public sealed class WorldLabel : Renderer
{
    /// <summary>Pixels painted for each unit, so that letters stay clear when the camera comes closer.</summary>
    const float PaintScale = 2;

    static readonly Material Plain = new("sprite") { ObjectName = "sprite" };

    [Data] string text = "";
    [Data] Font? font;
    [Data] float size = 40;
    [Data] float width;
    [Data] Color color = Color.White;
    [Data] string layer = "";
    [Data] int order;

    readonly TextPicture _picture = new();
    LaidText? _laid;
    /// <summary>
    /// -1 until Sorting first looks the layer's name up; the number found is kept from then on.
    /// </summary>
    int _layerNumber = -1;

    public string Text
    {
        get => text;
        set
        {
            if (text == value) return;
            text = value;
            _laid = null;
        }
    }

    public Font Font
    {
        get => font == null ? Fonts.Default : font;
        set
        {
            font = value;
            _laid = null;
        }
    }

    /// <summary>Height of the letters.</summary>
    public float Size
    {
        get => size;
        set
        {
            if (size == value) return;
            size = value;
            _laid = null;
        }
    }

    /// <summary>Lines break here; 0 for none but the text's own.</summary>
    public float Width
    {
        get => width;
        set
        {
            if (width == value) return;
            width = value;
            _laid = null;
        }
    }

    public Color Color
    {
        get => color;
        set => color = value;
    }

    public override Bounds Bounds
    {
        get
        {
            var laid = Lay();
            var half = new Vector3(laid.Lines.Count == 0 ? 0 : laid.Lines.Max(l => l.Width), laid.Lines.Count * laid.Source.LineHeight, 0) / 2 / Sprite.UnitsPerWorldUnit;
            return new Bounds(-half, half).Moved(ToWorld);
        }
    }

    internal override (int Layer, int Order) Sorting =>
        (_layerNumber >= 0 ? _layerNumber : _layerNumber = SortingLayers.NumberOf(layer, this), order);

    private protected override Material DefaultMaterial => Plain;

    internal override void AddQuads(QuadList quads, Camera camera)
    {
        var laid = Lay();
        if (laid.Lines.Count == 0 || color.A <= 0) return;
        _picture.Show(laid, laid.Lines.Count, PaintScale);
        // Without a texture there is nothing to take the strips from, so this call adds no quads.
        if (_picture.Texture == null) return;
        // Text units are shrunk to world units first; the object's scale, rotation and position
        // follow.
        var toWorld = Matrix4x4.CreateScale(1 / Sprite.UnitsPerWorldUnit) * ToWorld;
        // Strips that bring their own colours get white with the label's alpha, so they are not
        // tinted but still fade.
        uint own = DrawnCorner.Pack(color), plain = DrawnCorner.Pack(Color.White.WithAlpha(color.A));
        float lineHeight = laid.Source.LineHeight, top = laid.Lines.Count * lineHeight / 2;
        foreach (var strip in _picture.Strips)
        {
            var start = new Vector2(-laid.Lines[strip.Line].Width / 2, top - strip.Line * lineHeight - laid.Source.Ascent);
            // Dividing by PaintScale turns painted pixels back into text units, so a finer picture
            // does not make larger letters.
            Vector2 min = start + strip.Corner, max = min + strip.Pixels / PaintScale;
            uint tint = strip.Coloured ? plain : own;
            var quad = quads.Add(1, _picture.Texture.Surface, UsedMaterial(0));
            quad[0] = new(At(min.X, min.Y), strip.Part.Min, tint);
            quad[1] = new(At(min.X, max.Y), new(strip.Part.X, strip.Part.Top), tint);
            quad[2] = new(At(max.X, max.Y), strip.Part.Max, tint);
            quad[3] = new(At(max.X, min.Y), new(strip.Part.Right, strip.Part.Y), tint);
        }

        Vector3 At(float x, float y) => Vector3.Transform(new(x, y, 0), toWorld);
    }

    protected internal override void TearDown() => _picture.Drop();

    protected internal override void Check(Report report)
    {
        // An empty name is no fault, because it stands for the first layer.
        if (layer.Length > 0 && !SortingLayers.Names.Contains(layer))
            report.Fault($"There is no sorting layer \"{layer}\".{Nearest.To(layer, SortingLayers.Names)}", nameof(layer));
    }

    /// <summary>
    /// A width of 0 or less becomes null, which leaves the lines unlimited.
    /// </summary>
    LaidText Lay() => _laid ??= new StyledText(text, Font, size).Lay(0, width > 0 ? width : null);
}
