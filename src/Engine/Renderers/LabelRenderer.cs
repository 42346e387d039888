/*
 * Turns a tagged text into textured quads at its object's place. The layout is made when first
 * needed and kept in _laid until the setters of Text or Font clear it; Bounds and AddQuads both
 * get it through Laid. AddQuads has the letters painted into _picture as strips, one quad for
 * each, then adds the icons from their own textures. Places are reckoned in text units from the
 * upper left corner, turned into world units, shifted by Area and put into the world by Add.
 */
namespace Murrel;

/// <summary>
/// Shows a text in the scene, with the tags of a <see cref="Label"/>. 100 units of its size are one world unit, as with sprites.
/// </summary>
public sealed class LabelRenderer : Renderer, IShowsSprites
{
    static readonly Material Plain = new("sprite") { ObjectName = "sprite" };

    /// <summary>Pixels in one unit: enough for a text that is looked at closely.</summary>
    const float Detail = 2;

    [Data] string text = "";
    [Data] Font? font;
    [Data] float size = 28;
    [Data] float width;
    [Data] Color color = Color.White;
    [Data] Align align = Align.MiddleCenter;
    [Data] string layer = "";
    [Data] int order;

    readonly TextPicture _picture = new();
    LaidText? _laid;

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
            if (font == value) return;
            font = value;
            _laid = null;
        }
    }

    /// <summary>
    /// Leaves the layout alone, because the colour enters only when the quads are packed.
    /// </summary>
    public Color Color { get => color; set => color = value; }

    /// <summary>The object's place is this point of the text.</summary>
    public Align Align { get => align; set => align = value; }

    public IEnumerable<Sprite?> ShownSprites => Markup.Icons(text).Select(Icons.Find);

    public override Bounds Bounds
    {
        get
        {
            var area = Area(Laid);
            return new Bounds(new(area.Min, 0), new(area.Max, 0)).Moved(ToWorld);
        }
    }

    internal override (int Layer, int Order) Sorting => (SortingLayers.NumberOf(layer, this), order);

    private protected override Material DefaultMaterial => Plain;

    /// <summary>
    /// A width of 0 or less is passed on as null, so only a width above 0 limits the lines.
    /// </summary>
    LaidText Laid => _laid ??= new StyledText(text, Font, size).Lay(0, width > 0 ? width : null);

    internal override void AddQuads(QuadList quads, Camera camera)
    {
        var laid = Laid;
        // Ends before Show, so an empty or wholly transparent label has no picture painted.
        if (laid.Lines.Count == 0 || color.A <= 0) return;
        _picture.Show(laid, laid.Lines.Count, Detail);
        var area = Area(laid);
        foreach (var strip in _picture.Strips)
        {
            var corner = (LineStart(laid, strip.Line) + strip.Corner) / Sprite.UnitsPerWorldUnit + new Vector2(area.X, area.Top);
            // Coloured strips keep the colours of the picture and take only the label's alpha, so
            // that they fade with it.
            var tint = strip.Coloured ? Color.White.WithAlpha(color.A) : color;
            // Pixels become units again here: with a Detail of 2, a strip 60 pixels wide is 30
            // units, or 0.3 world units.
            Add(quads, _picture.Texture!.Surface, new(corner.X, corner.Y, Units(strip.Pixels.X / Detail), Units(strip.Pixels.Y / Detail)),
                strip.Part, tint);
        }
        if (!laid.Source.HasIcons) return;
        for (int i = 0; i < laid.Lines.Count; i++)
            foreach (var run in laid.Lines[i].Runs)
                if (run.Style is PieceStyle { IsIcon: true } style && style.Icon != null)
                    AddIcon(quads, style, LineStart(laid, i) + new Vector2(run.XCoord, 0), area);
    }

    void AddIcon(QuadList quads, PieceStyle style, Vector2 at, Rect area)
    {
        var icon = style.Icon!;
        var texture = icon.Texture;
        if (texture == null)
        {
            // Asks for the atlas and leaves the icon out of this call; the letters are drawn
            // without it.
            icon.Atlas.Request();
            return;
        }
        // The icon's middle lies size * IconMiddle above the baseline. Half its height is taken
        // off because the quad begins at its lower edge.
        var corner = (at + new Vector2(0, size * PieceStyle.IconMiddle - style.IconSize.Y / 2)) / Sprite.UnitsPerWorldUnit
            + new Vector2(area.X, area.Top);
        Add(quads, texture.Surface, new(corner.X, corner.Y, Units(style.IconSize.X), Units(style.IconSize.Y)), icon.Part,
            Color.White.WithAlpha(color.A));
    }

    void Add(QuadList quads, Surface picture, Rect place, Rect part, Color tint)
    {
        uint packed = DrawnCorner.Pack(tint);
        var quad = quads.Add(1, picture, UsedMaterial(0));
        // Lower left, upper left, upper right, lower right: place and part must go round in the
        // same order, or the picture is twisted.
        quad[0] = new(Object.ToWorld(new(place.Min, 0)), part.Min, packed);
        quad[1] = new(Object.ToWorld(new(place.X, place.Top, 0)), new(part.X, part.Top), packed);
        quad[2] = new(Object.ToWorld(new(place.Max, 0)), part.Max, packed);
        quad[3] = new(Object.ToWorld(new(place.Right, place.Y, 0)), new(part.Right, part.Y), packed);
    }

    /// <summary>The whole text around the object's place, in its own space.</summary>
    Rect Area(LaidText laid)
    {
        // With shares of 0.5, a text 2 wide and 1 high begins at -1 and -0.5, so the object is in
        // its middle. A vertical share of 0 puts its top at the object, a share of 1 its bottom.
        float across = Units(laid.Width), high = Units(laid.Lines.Count * laid.Source.LineHeight);
        return new(-across * align.Before(Axis.Horizontal), high * (align.Before(Axis.Vertical) - 1), across, high);
    }

    /// <summary>Where the letters of a line begin to stand, in units from the upper left corner.</summary>
    Vector2 LineStart(LaidText laid, int line) => new(
        (laid.Width - laid.Lines[line].Width) * align.Before(Axis.Horizontal), -line * laid.Source.LineHeight - laid.Source.Ascent);

    static float Units(float length) => length / Sprite.UnitsPerWorldUnit;

    protected internal override void TearDown() => _picture.Drop();

    protected internal override void Check(Report report)
    {
        Icons.Check(text, sentence => report.Fault(sentence, nameof(text)));
        SortingLayers.Check(layer, report);
    }
}
