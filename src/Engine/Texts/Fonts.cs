/*
 * Resolves font names in content to shared fonts: Begin empties the table and registers the
 * lookups, then Texts calls Read ahead of the language files, whose font entries go through Find.
 */
namespace Murrel;

/// <summary>The fonts of the program, by name.</summary>
internal static class Fonts
{
    static readonly Dictionary<string, Font> All = [];

    /// <summary>What a label has that names none.</summary>
    public static Font Default { get; private set; } = new();

    public static IReadOnlyCollection<Font> Known => All.Values;

    public static void Read(Content content)
    {
        const string path = "texts/fonts.json";
        if (!content.Files.Exists(path)) return;
        foreach (var written in content.Open(path).Root.Items)
        {
            var font = new Font { ObjectName = written.Key };
            written.Fill(font);
            All[written.Key] = font;
            // The count is 1 after the file's first name, so that font replaces the built-in
            // default and later names leave it.
            if (All.Count == 1) Default = font;
        }
    }

    static Font? Find(Written name) =>
        All.TryGetValue(name.Text, out var font)
            ? font
            : name.Fault<Font>($"There is no font \"{name.Text}\".{Nearest.To(name.Text, All.Keys)}");

    [AtStart]
    static void Begin(Engine engine)
    {
        // Static fields outlive an engine, so the next one in this process would otherwise find
        // the previous one's fonts.
        All.Clear();
        Default = new();
        engine.Content.ReadValues<Font>(Find);
        engine.Content.ReadValues<Pen>(name => Pen.Read(engine.Content, name));
    }
}
