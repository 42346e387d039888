namespace Murrel;

/// <summary>
/// Reads <c>content/texts</c>: a folder for each language, in which <c>language.json</c> says its name, code and fonts and
/// all other files are maps from term to text. How the terms are spread over files makes no difference.
/// </summary>
internal static class TextFiles
{
    const string Folder = "texts", Head = "language.json";

    public static List<Language> Read(Content content)
    {
        var languages = new List<Language>();
        foreach (var files in content.Files.In(Folder, ".json").Where(p => p.Count('/') > 1).GroupBy(p => p.Split('/')[1]))
        {
            var language = new Language { Name = files.Key };
            foreach (string path in files)
            {
                var root = content.Open(path).Root;
                if (path.EndsWith("/" + Head, StringComparison.Ordinal)) ReadHead(language, root);
                else ReadTerms(language, root);
            }
            languages.Add(language);
        }

        if (content.Files.In(Folder, ".json").Any(content.Files.IsLaidOver)) LendTexts(content, languages);
        return languages;
    }

    /// <summary>Files laid over the content bring their texts in the original only, and its translations would lack them.</summary>
    static void LendTexts(Content content, List<Language> languages)
    {
        var original = languages.Find(one => one.Code == Language.Original);
        if (original is null) return;
        foreach (var language in languages.Where(one => one != original && !content.Files.IsLaidOver($"{Folder}/{one.Name}/{Head}")))
            foreach (var (term, text) in original.Terms) language.Terms.TryAdd(term, text);
    }

    static void ReadHead(Language language, Written head)
    {
        foreach (var field in head.Items)
        {
            switch (field.Key)
            {
                case "name": language.Name = field.Text; break;
                case "code": language.Code = field.Text; break;
                case "enabled": language.Enabled = field.Read<bool>(); break;
                case "fonts":
                    foreach (var font in field.Items) language.Fonts[font.Key] = font.Read<Font>();
                    break;
                default: field.Fault($"A language has no \"{field.Key}\", but name, code, enabled and fonts."); break;
            }
        }
    }

    static void ReadTerms(Language language, Written terms)
    {
        var own = new HashSet<string>();
        foreach (var term in terms.Items)
        {
            // A key that stands twice in one file has been told.
            if (!own.Add(term.Key)) continue;
            if (term.Kind != WrittenKind.Text) term.Fault($"The translation of \"{term.Key}\" is no text.");
            else if (!language.Terms.TryAdd(term.Key, term.Text))
                term.Fault($"\"{term.Key}\" has another {language.Name} translation already.");
            else
            {
                Icons.Check(term.Text, term.Fault);
                if (Engine.Current.Headless) language.OwnPlaces[term.Key] = term;
            }
        }
    }
}
