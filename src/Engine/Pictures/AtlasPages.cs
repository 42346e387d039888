using System.Collections.Concurrent;

namespace Murrel;

/// <summary>
/// Lays the sprites of an atlas out on as few pages as possible and paints them there. Any thread, until the pages are uploaded.
/// </summary>
internal sealed class AtlasPages
{
    /// <summary>A page is uploaded in one piece, for which a frame has time.</summary>
    const int Width = 2048, Most = 1152;

    /// <summary>
    /// Pixels around each sprite that repeat its edge. As many as a picture drawn at a quarter of its size mixes together.
    /// </summary>
    const int Margin = 4;

    readonly List<Page> _pages = [];
    readonly List<Place> _places = [];
    readonly List<Texture> _uploaded = [];
    volatile bool _forgotten;

    sealed class Page(int width)
    {
        public readonly int Width = width;
        public int Height, ShelfLeft, ShelfBottom;

        /// <summary>From the beginning of painting until the upload.</summary>
        public PaintedPixels? Pixels;
    }

    readonly record struct Place(Sprite Sprite, Page Page, int X, int Y, int Width, int Height);

    public AtlasPages(IEnumerable<Sprite> sprites, float scale)
    {
        var sizes = sprites.Select(s => (Sprite: s, Width: Pixels(s.Size.X, scale), Height: Pixels(s.Size.Y, scale)))
            .OrderByDescending(s => s.Height).ThenBy(s => s.Sprite.ObjectName, StringComparer.Ordinal).ToList();
        if (sizes.Count == 0) return;
        double area = sizes.Sum(s => (double)Room(s.Width) * Room(s.Height));
        int width = Math.Min(Width, (int)System.Numerics.BitOperations.RoundUpToPowerOf2((uint)Math.Sqrt(area)));
        width = Math.Max(width, sizes.Max(s => Room(s.Width)));
        foreach (var (sprite, w, h) in sizes) Put(sprite, w, h, width);
    }

    /// <summary>Nobody wants them any more: the rest is neither painted nor uploaded.</summary>
    public bool Forgotten => _forgotten;

    /// <summary>Main thread, before they are shown.</summary>
    public void Forget()
    {
        _forgotten = true;
        foreach (var texture in _uploaded) texture.Drop();
    }

    public void Paint()
    {
        if (_forgotten) return;
        foreach (var page in _pages) page.Pixels = new(page.Width, page.Height);
        // One by one: a few take much longer than all others.
        Parallel.ForEach(Partitioner.Create(_places, EnumerablePartitionerOptions.NoBuffering),
            new ParallelOptions { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 2) }, Paint);
        Parallel.ForEach(_pages, page => page.Pixels!.AddSmaller());
    }

    /// <summary>Main thread, when nobody paints any more. Uploads one page and says whether there are more.</summary>
    public bool UploadNext()
    {
        if (_forgotten) _pages.ForEach(Free);
        if (_forgotten || _uploaded.Count == _pages.Count) return false;
        var page = _pages[_uploaded.Count];
        // Without a card nothing has been painted.
        _uploaded.Add(page.Pixels is { } painted ? painted.Upload() : Texture.OfAllSizes(page.Width, page.Height, []));
        Free(page);
        return _uploaded.Count < _pages.Count;
    }

    /// <summary>When all are uploaded. Gives the sprites their places on the new textures and returns these.</summary>
    public List<Texture> Show()
    {
        var textures = _pages.Zip(_uploaded).ToDictionary();
        foreach (var (sprite, page, x, y, width, height) in _places)
        {
            sprite.Texture = textures[page];
            sprite.Part = new((float)x / page.Width, (float)y / page.Height, (float)width / page.Width, (float)height / page.Height);
        }
        return _uploaded;
    }

    void Put(Sprite sprite, int width, int height, int pageWidth)
    {
        var page = _pages.LastOrDefault();
        if (page is not null && page.ShelfLeft + Room(width) > page.Width) (page.ShelfLeft, page.ShelfBottom) = (0, page.Height);
        if (page is null || page.ShelfBottom + Room(height) > Math.Max(Most, Room(height))) _pages.Add(page = new(pageWidth));
        _places.Add(new(sprite, page, page.ShelfLeft + Margin, page.ShelfBottom + Margin, width, height));
        page.ShelfLeft += Room(width);
        page.Height = Math.Max(page.Height, page.ShelfBottom + Room(height));
    }

    static void Free(Page page)
    {
        page.Pixels?.Dispose();
        page.Pixels = null;
    }

    static int Pixels(float units, float scale) => Math.Max(1, (int)MathF.Ceiling(units * scale - 0.01f));

    /// <summary>Whole multiples of the margin, so that smaller versions of the page keep the sprites apart.</summary>
    static int Room(int pixels) => (pixels + 3 * Margin - 1) / Margin * Margin;

    void Paint(Place place)
    {
        if (_forgotten) return;
        var (sprite, page, x, y, width, height) = place;
        sprite.File.Paint(width, height, painted => page.Pixels!.Lay(painted, x, y, Margin));
    }
}
