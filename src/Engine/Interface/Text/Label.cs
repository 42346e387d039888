namespace Murrel;

/// <summary>
/// Shows a text, with tags for <c>&lt;b&gt; &lt;i&gt; &lt;uppercase&gt; &lt;color=V&gt; &lt;icon=name&gt;</c>. Lines break at the box's
/// width. Measures are right at once, whatever was changed before; letters are painted only when other letters are seen, never for a colour
/// or a place.
/// </summary>
public sealed class Label : Graphic, IShowsSprites
{
    [Data] string text = "";
    [Data] Font? font;
    [Data] float size = 28;
    [Data] float spacing;
    [Data] Align align;
    [Data] Border margins;
    [Data] bool wrap = true, plain, hits;
    [Data] Label? next;
    [Data] Material? material;

    readonly TextPicture _picture = new();
    Label? _previous;
    StyledText? _styled;
    LaidText? _natural, _laid;
    float _laidWidth;
    int _count;

    public string Text
    {
        get => text;
        set
        {
            value ??= "";
            if (text == value) return;
            text = value;
            Restyle();
        }
    }

    public Font Font
    {
        get => font == null ? Fonts.Default : font;
        set
        {
            if (font == value) return;
            font = value;
            Restyle();
        }
    }

    /// <summary>Height of the letters in canvas units.</summary>
    public float Size
    {
        get => size;
        set
        {
            if (size == value) return;
            size = value;
            Restyle();
        }
    }

    /// <summary>Height of every line, the first included; 0 is the font's own. It does not depend on the text size.</summary>
    public float LineSpacing
    {
        get => spacing;
        set
        {
            if (spacing == value) return;
            spacing = value;
            Relay();
        }
    }

    public float LineHeight => spacing > 0 ? spacing : Styled.LineHeight;

    public Align Align { get => align; set => align = value; }

    /// <summary>Room between the box's edges and the text.</summary>
    public Border Margins
    {
        get => margins;
        set
        {
            if (margins == value) return;
            margins = value;
            Relay();
        }
    }

    /// <summary>Off: only the text's own breaks count.</summary>
    public bool Wrap
    {
        get => wrap;
        set
        {
            if (wrap == value) return;
            wrap = value;
            Relay();
        }
    }

    /// <summary>Tags are shown as they stand.</summary>
    public bool Plain
    {
        get => plain;
        set
        {
            if (plain == value) return;
            plain = value;
            Restyle();
        }
    }

    /// <summary>What the letters are drawn with instead of the interface's own way.</summary>
    public Material? Material { get => material; set => material = value; }

    public override bool Hits { get => hits; set => hits = value; }

    IEnumerable<Sprite?> IShowsSprites.ShownSprites => Markup.Icons(text).Select(Icons.Find);

    /// <summary>
    /// Takes the lines that this box does not hold whole. A chain may have any length; its text is that of the first label, and each
    /// counts its own lines.
    /// </summary>
    public Label? Next
    {
        get => next;
        set
        {
            if (next == value) return;
            if (next != null)
            {
                next._previous = null;
                next.Relay();
            }
            next = value;
            if (next != null) next._previous = this;
            Relay();
        }
    }

    /// <summary>Lines shown in this box.</summary>
    public int LineCount
    {
        get
        {
            Lay();
            return _count;
        }
    }

    /// <summary>The lines shown in this box, as they read.</summary>
    public IReadOnlyList<string> Lines => [.. Lay().Texts.Take(LineCount)];

    /// <summary>How many of the first lines, at most so many, can stand by themselves without dividing a paragraph.</summary>
    public int WholeParagraphs(int mostLines)
    {
        var laid = Lay();
        int lines = Math.Min(mostLines, laid.Lines.Count);
        while (lines > 0 && !laid.EndsByItself(lines - 1)) lines--;
        return lines;
    }

    /// <summary>The upright rectangle round the letters shown, tails included, in pixels of the picture. Empty without any.</summary>
    public Rect TextPixels
    {
        get
        {
            var laid = Lay();
            if (_count == 0) return default;
            Vector2 min = new(float.PositiveInfinity), max = -min;
            for (int i = 0; i < _count; i++)
            {
                var start = LineStart(laid, i);
                Vector2 along = new(laid.Lines[i].Width, 0), up = new(0, laid.Source.Ascent), down = new(0, -laid.Source.Descent);
                foreach (var corner in (ReadOnlySpan<Vector2>)[start + down, start + along + down, start + up, start + along + up])
                {
                    var seen = ToPixels(corner);
                    (min, max) = (Vector2.Min(min, seen), Vector2.Max(max, seen));
                }
            }
            return Rect.Between(min, max);
        }
    }

    /// <summary>In one line, as far as the text allows.</summary>
    public float PreferredWidth => Natural.Width + margins.Left + margins.Right;

    /// <summary>With all lines at the box's present width.</summary>
    public float PreferredHeight => Lay().Lines.Count * LineHeight + margins.Bottom + margins.Top;

    /// <summary>The width of another text in this label's font and size, without margins.</summary>
    public float WidthOf(string other) => new StyledText(other, Font, size, plain).Lay(0, null).Width;

    /// <summary>How many lines another text would take in this label's font, at another size and in a box of another width.</summary>
    public int LinesOf(string other, float size, float width) =>
        new StyledText(other, Font, size, plain).Lay(0, width - margins.Left - margins.Right).Lines.Count;

    StyledText Styled => _styled ??= new(text, Font, size, plain);

    /// <summary>Without a width to keep to. A label that goes on with another's text would like to be as wide as that.</summary>
    LaidText Natural => _previous != null ? _previous.Natural : _natural ??= Styled.Lay(0, null);

    protected internal override Wants Measure(Axis axis) =>
        axis == Axis.Horizontal ? new(0, PreferredWidth, -1) : new(PreferredHeight, PreferredHeight, -1);

    protected internal override void Filled()
    {
        base.Filled();
        if (next != null) next._previous = this;
    }

    protected internal override void Resized(bool width, bool height)
    {
        if (width || (height && next != null)) Relay();
    }

    protected internal override void TearDown() => _picture.Drop();

    protected internal override void Check(Report report)
    {
        if (!plain) Icons.Check(text, sentence => report.Fault(sentence, nameof(text)));
    }

    internal override void Draw(Overlay overlay, float alpha)
    {
        var laid = Lay();
        if (_count == 0 || Color.A * alpha <= 0) return;
        _picture.Show(laid, _count, PaintedScale());
        var (own, plain) = (Color.WithAlpha(Color.A * alpha), Color.White.WithAlpha(Color.A * alpha));
        foreach (var strip in _picture.Strips)
            DrawStrip(overlay, strip, LineStart(laid, strip.Line) + strip.Corner, strip.Coloured ? plain : own);
        if (!laid.Source.HasIcons) return;
        for (int i = 0; i < _count; i++)
            foreach (var run in laid.Lines[i].Runs)
                if (run.Style is PieceStyle { IsIcon: true } style && style.Icon != null)
                    DrawIcon(overlay, style, LineStart(laid, i) + new Vector2(run.XCoord, 0), plain);
    }

    /// <summary>The foot of a caret before a character, in the box's own space. It is as high as a line.</summary>
    internal Vector2 CaretAt(int index)
    {
        var laid = Lay();
        var (line, x) = laid.CaretAt(text, index);
        var place = Box.Area;
        if (laid.Lines.Count == 0)
        {
            float free = place.Height - margins.Top - margins.Bottom - LineHeight;
            return new(place.X + margins.Left + (place.Width - margins.Left - margins.Right) * align.Before(Axis.Horizontal),
                place.Top - margins.Top - free * align.Before(Axis.Vertical) - LineHeight);
        }
        var start = LineStart(laid, line);
        return new(start.X + x, start.Y + laid.Source.Ascent + (LineHeight - laid.Source.Ascent - laid.Source.Descent) / 2 - LineHeight);
    }

    /// <summary>The character before which a caret stands nearest to a point of the box's own space.</summary>
    internal int IndexAt(Vector2 point)
    {
        var laid = Lay();
        if (laid.Lines.Count == 0) return 0;
        float below = LineStart(laid, 0).Y + laid.Source.Ascent + (LineHeight - laid.Source.Ascent - laid.Source.Descent) / 2 - point.Y;
        int line = Math.Clamp((int)MathF.Floor(below / LineHeight), 0, laid.Lines.Count - 1);
        return laid.IndexAt(text, line, point.X - LineStart(laid, line).X);
    }

    /// <summary>Where the letters of a line begin to stand, in the box's own space.</summary>
    Vector2 LineStart(LaidText laid, int line)
    {
        var area = Box.Area;
        float height = LineHeight, free = area.Height - margins.Top - margins.Bottom - _count * height;
        float top = area.Top - margins.Top - free * align.Before(Axis.Vertical) - line * height;
        float left = area.X + margins.Left
            + (area.Width - margins.Left - margins.Right - laid.Lines[line].Width) * align.Before(Axis.Horizontal);
        var source = laid.Source;
        return new(left, top - (height - source.Ascent - source.Descent) / 2 - source.Ascent);
    }

    void DrawStrip(Overlay overlay, TextPicture.Strip strip, Vector2 corner, Color color)
    {
        var size = strip.Pixels / _picture.Scale;
        Vector2 a = ToPixels(corner), b = ToPixels(corner + new Vector2(0, size.Y)), c = ToPixels(corner + size),
            d = ToPixels(corner + new Vector2(size.X, 0));
        if (overlay.Cuts(a.Y, b.Y)) return;
        if (a.X == b.X && a.Y == d.Y && MathF.Abs(c.X - a.X - strip.Pixels.X) < 0.1f)
        {
            // Upright and painted at this size: pixel on pixel, or the letters blur.
            a = new(MathF.Round(a.X), MathF.Round(a.Y));
            c = a + strip.Pixels;
            (b, d) = (new(a.X, c.Y), new(c.X, a.Y));
        }
        var part = strip.Part;
        overlay.Quads(_picture.Texture,
        [
            new(a, part.Min, color), new(b, new(part.X, part.Top), color), new(c, part.Max, color), new(d, new(part.Right, part.Y), color),
        ], material);
    }

    void DrawIcon(Overlay overlay, PieceStyle style, Vector2 at, Color color)
    {
        var texture = overlay.TextureOf(style.Icon!);
        if (texture == null) return;
        var corner = at + new Vector2(0, size * PieceStyle.IconMiddle - style.IconSize.Y / 2);
        var part = style.Icon!.Part;
        overlay.Quads(texture,
        [
            new(ToPixels(corner), part.Min, color),
            new(ToPixels(corner + new Vector2(0, style.IconSize.Y)), new(part.X, part.Top), color),
            new(ToPixels(corner + style.IconSize), part.Max, color),
            new(ToPixels(corner + new Vector2(style.IconSize.X, 0)), new(part.Right, part.Y), color),
        ]);
    }

    Vector2 ToPixels(Vector2 point) => Object.ToWorld(new(point, 0)).AsVector2();

    /// <summary>
    /// That of the canvas; larger in whole steps for what is shown enlarged, so that a tween does not paint in each frame.
    /// </summary>
    float PaintedScale()
    {
        float canvas = Canvas.Scale, grown = MathF.Abs(Object.Scale.Y) / canvas;
        return canvas * (grown <= 1.25f ? 1 : MathF.Ceiling(grown));
    }

    LaidText Lay()
    {
        float width = wrap ? Box.Width - margins.Left - margins.Right : float.PositiveInfinity;
        if (_laid is not null && width == _laidWidth) return _laid;
        _laidWidth = width;
        if (_previous != null) _laid = _previous.Lay().Source.Lay(_previous.Lay().End(_previous._count), wrap ? width : null);
        else _laid = wrap && Natural.Width > width ? Styled.Lay(0, width) : Natural;
        _count = _laid.Lines.Count;
        if (next != null)
        {
            float room = Box.Height - margins.Top - margins.Bottom;
            _count = Math.Clamp((int)MathF.Floor((room + 0.01f) / LineHeight), 0, _count);
        }
        return _laid;
    }

    void Restyle()
    {
        (_styled, _natural) = (null, null);
        Relay();
    }

    /// <summary>The lines must be broken anew, here and in all labels that go on with them.</summary>
    void Relay()
    {
        for (Label? label = this; label != null; label = label.next)
        {
            if (label._laid is null && label != this) break;
            label._laid = null;
            if (label.Object != null) label.Box.Changed();
        }
    }
}
