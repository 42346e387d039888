using System.Collections.Concurrent;

namespace Murrel;

/// <summary>
/// Lays the sprites of an atlas out on as few pages as possible and paints them there. Any thread, until the pages are uploaded.
/// </summary>
internal sealed class AtlasPages
{
    /// <summary>Pixels of a page, which is uploaded in one piece: a frame has time for so many.</summary>
    const int Most = 2048 * 1152;

    /// <summary>Of a page that holds several pictures.</summary>
    const int Widest = 4096, Step = 256;

    /// <summary>
    /// Pixels around each sprite that repeat its edge. As many as a picture drawn at a quarter of its size mixes together.
    /// </summary>
    const int Margin = 4;

    readonly List<Page> _pages;
    readonly List<Place> _places;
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
        int narrowest = sizes.Where(s => !FillsPage(s.Width, s.Height)).Select(s => Room(s.Width)).DefaultIfEmpty().Max();
        // Which width leaves the least room empty is only found by trying.
        (_pages, _places) = Enumerable.Range(0, Math.Max(0, Widest - narrowest) / Step + 1)
            .Select(i => LayOut(sizes, narrowest + i * Step)).MinBy(tried => tried.Pages.Sum(page => (long)page.Width * page.Height));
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

    /// <summary>Large pictures have a page each; the others stand on shelves, the highest first.</summary>
    static (List<Page> Pages, List<Place> Places) LayOut(List<(Sprite, int, int)> sizes, int width)
    {
        var (pages, places) = (new List<Page>(), new List<Place>(sizes.Count));
        Page? shelves = null;
        foreach (var (sprite, w, h) in sizes)
        {
            bool alone = FillsPage(w, h);
            var page = alone ? null : shelves;
            if (page is not null && page.ShelfLeft + Room(w) > width) (page.ShelfLeft, page.ShelfBottom) = (0, page.Height);
            if (page is null || (page.ShelfBottom + Room(h)) * width > Math.Max(Most, Room(h) * width))
                pages.Add(page = new(alone ? Room(w) : width));
            if (!alone) shelves = page;
            places.Add(new(sprite, page, page.ShelfLeft + Margin, page.ShelfBottom + Margin, w, h));
            page.ShelfLeft += Room(w);
            page.Height = Math.Max(page.Height, page.ShelfBottom + Room(h));
        }
        return (pages, places);
    }

    static bool FillsPage(int width, int height) => Room(width) * Room(height) > Most / 2;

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
