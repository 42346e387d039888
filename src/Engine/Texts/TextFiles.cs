using System.Text.Json;

namespace Murrel;

/// <summary>
/// Reads <c>content/texts</c>: a folder for each language, in which <c>language.json</c> says its name, code and fonts and
/// all other files are maps from term to text. How the terms are spread over files makes no difference.
/// </summary>
internal static class TextFiles
{
    const string Folder = "texts", Head = "language.json";

    static readonly JsonDocumentOptions Json = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    public static List<Language> Read(EngineSettings settings)
    {
        var languages = new SortedDictionary<string, Language>(StringComparer.Ordinal);
        foreach (var (path, text) in Files(settings))
        {
            string[] parts = path.Split('/');
            if (parts.Length < 3) continue;
            if (!languages.TryGetValue(parts[1], out var language)) languages[parts[1]] = language = new() { Name = parts[1] };
            using var file = JsonDocument.Parse(text, Json);
            if (parts[2] == Head) ReadHead(language, file.RootElement);
            else
                foreach (var term in file.RootElement.EnumerateObject()) language.Terms[term.Name] = term.Value.GetString() ?? "";
        }
        return [.. languages.Values];
    }

    static void ReadHead(Language language, JsonElement head)
    {
        foreach (var field in head.EnumerateObject())
        {
            if (field.NameEquals("name")) language.Name = field.Value.GetString() ?? "";
            else if (field.NameEquals("code")) language.Code = field.Value.GetString() ?? "";
            else if (field.NameEquals("enabled")) language.Enabled = field.Value.GetBoolean();
            else if (field.NameEquals("fonts"))
                foreach (var font in field.Value.EnumerateObject()) language.Fonts[font.Name] = font.Value.GetString() ?? "";
        }
    }

    static IEnumerable<(string Path, string Text)> Files(EngineSettings settings)
    {
        var paths = new SortedSet<string>(StringComparer.Ordinal);
        string root = Path.Combine(settings.ContentFolder, Folder);
        if (Directory.Exists(root))
            foreach (string file in Directory.EnumerateFiles(root, "*.json", SearchOption.AllDirectories))
                paths.Add(Path.GetRelativePath(settings.ContentFolder, file).Replace('\\', '/'));
        paths.UnionWith(settings.Overlay.Keys.Where(k => k.StartsWith(Folder + "/", StringComparison.Ordinal)));
        foreach (string path in paths)
            yield return (path, settings.Overlay.TryGetValue(path, out string? text) ? text : File.ReadAllText(Path.Combine(settings.ContentFolder, path)));
    }
}
