namespace Murrel;

/// <summary>
/// Pictures that stand among letters. <c>&lt;icon=soup&gt;</c> is any <c>soup.svg</c> below <c>content/art</c>, first of all that in the
/// folder <c>icons</c>; a path tells equal names apart.
/// </summary>
internal static class Icons
{
    static readonly Dictionary<string, Sprite> Known = [];

    public static Sprite? Find(string name) => Known.GetValueOrDefault(name);

    /// <summary>Tells of icons that an authored text names and that are not there.</summary>
    public static void Check(string text, Action<string> tell)
    {
        if (!text.Contains("<icon=", StringComparison.Ordinal)) return;
        foreach (string name in Markup.Icons(text))
            if (!Known.ContainsKey(name)) tell($"There is no icon \"{name}\".{Nearest.To(name, Known.Keys)}");
    }

    /// <summary>When all pictures are known.</summary>
    [AtStart]
    static void Begin()
    {
        Known.Clear();
        foreach (var atlas in Art.Atlases.OrderBy(a => a.Tag != "icons"))
            foreach (var sprite in atlas.Sprites)
            {
                Known.TryAdd(sprite.ObjectName, sprite);
                Known.TryAdd($"{atlas.Tag}/{sprite.ObjectName}", sprite);
            }
    }
}
