using System.Collections.Concurrent;
using System.Globalization;

namespace Murrel;

/// <summary>
/// The game's texts in the current language. Terms are readable before the first asset is enabled. There is no fallback to
/// another language: a term without translation is empty.
/// </summary>
public static class Texts
{
    const int MostRounds = 10;

    static readonly HashSet<string> ToldFormats = [];
    static readonly List<ITextParameters> Providers = [];

    /// <summary>Terms that content files have named. Scenes are read on worker threads.</summary>
    static readonly ConcurrentDictionary<string, bool> Named = new();

    static List<Language> _all = [];
    static Language _current = new();
    static bool _refreshing, _refreshAgain;

    /// <summary>After every refresh, when all labels show their texts anew.</summary>
    public static event Action? AllLocalized;

    /// <summary>The language now shown.</summary>
    public static Language Language => _current;

    /// <summary>Whether a content file names this term. Only a check of the content can ask.</summary>
    public static bool IsNamed(string term) => Named.ContainsKey(term);

    internal static void Name(string term)
    {
        if (Engine.Current.Headless) Named.TryAdd(term, true);
    }

    /// <summary>Those a player may choose, in the order of their folders.</summary>
    public static IReadOnlyList<Language> Languages => [.. _all.Where(l => l.Enabled)];

    internal static IReadOnlyList<Language> AllLanguages => _all;

    /// <summary>The name for exactly this code; null when no enabled language has it.</summary>
    public static string? LanguageName(string code) => _all.Find(l => l.Enabled && l.Code == code)?.Name;

    /// <summary>Whether there is a translation, and it is not empty.</summary>
    public static bool Has(string? term) => !string.IsNullOrEmpty(Raw(term));

    /// <summary>The translation with its parameters filled in; empty when there is none.</summary>
    public static string Get(string? term) => TextTemplate.Fill(Raw(term), Providers);

    /// <summary>The same with {0}, {1} and so on replaced. A translation with malformed places is shown as it stands.</summary>
    public static string Format(string? term, params object?[] values)
    {
        string text = Raw(term);
        try
        {
            return TextTemplate.Fill(text, Providers, values);
        }
        catch (FormatException)
        {
            if (ToldFormats.Add(text))
                Log.Error($"The {_current.Name} text \"{term}\" cannot take {values.Length} values: \"{text}\"");
            return text;
        }
    }

    /// <summary>A number as texts show it: 7 digits at most, and a point on every machine.</summary>
    public static string Number(float number) => number.ToString("G7", CultureInfo.InvariantCulture);

    /// <summary>Reads the languages, unless that has been done. The engine does so itself before the first asset.</summary>
    public static void Initialise()
    {
        if (_all.Count == 0) Read(Engine.Current.Content);
    }

    /// <summary>Shows all texts in another language at once. False when no enabled language has that name.</summary>
    public static bool Switch(string name) => Switch(_all.Find(l => l.Enabled && l.Name == name));

    /// <summary>The same, where name and code must both fit.</summary>
    public static bool Switch(string name, string code) => Switch(_all.Find(l => l.Enabled && l.Name == name && l.Code == code));

    /// <summary>
    /// Lets somebody answer parameters, after those added before, and refreshes all labels. Nothing happens when it is there already.
    /// </summary>
    public static void Add(ITextParameters provider)
    {
        if (Providers.Contains(provider)) return;
        Providers.Add(provider);
        Refresh();
    }

    /// <summary>Labels keep what they show.</summary>
    public static void Remove(ITextParameters provider) => Providers.Remove(provider);

    /// <summary>Shows the text of every active label anew. Asked for during a refresh, it runs once more after it.</summary>
    public static void Refresh()
    {
        _refreshAgain = true;
        if (_refreshing) return;
        _refreshing = true;
        try
        {
            for (int rounds = 0; _refreshAgain; rounds++)
            {
                if (rounds == MostRounds)
                {
                    Log.Error("Texts ask for a refresh whenever they are refreshed. They are left as they are.");
                    return;
                }
                _refreshAgain = false;
                Localise.ShowAll();
                if (!_refreshAgain) Engine.Guard(AllLocalized);
            }
        }
        finally
        {
            _refreshing = false;
        }
    }

    static string Raw(string? term) => term is not null && _current.Terms.TryGetValue(term, out string? text) ? text : "";

    static bool Switch(Language? language)
    {
        if (language is null) return false;
        if (language == _current) return true;
        _current = language;
        Refresh();
        return true;
    }

    [AtStart]
    static void Begin(Engine engine)
    {
        Providers.Clear();
        ToldFormats.Clear();
        AllLocalized = null;
        _refreshing = _refreshAgain = false;
        _all = [];
        Named.Clear();
        _current = new();
        engine.BeforeAssets += Initialise;
        engine.Content.ReadValues<LocalizedText>(written => new(Checked(written)));
    }

    static void Read(Content content)
    {
        Fonts.Read(content);
        _all = TextFiles.Read(content);
        string system = App.Language;
        var offered = _all.FindAll(l => l.Enabled);
        _current = offered.Find(l => l.Code == system)
            ?? offered.Find(l => l.Code.StartsWith(system + "-", StringComparison.Ordinal))
            ?? offered.Find(l => l.Code == Language.Original)
            ?? offered.FirstOrDefault()
            ?? new();
    }

    /// <summary>A term must stand in every language that players can choose, if only with an empty text.</summary>
    static string Checked(Written term)
    {
        if (term.Kind != WrittenKind.Text) term.Fault($"\"{term.Key}\" takes the term of a text.");
        else if (term.Text.Length > 0)
        {
            Name(term.Text);
            var lacking = _all.FindAll(language => language.Enabled && !language.Terms.ContainsKey(term.Text));
            // What the original lacks is no matter of translation, and told once.
            if (lacking.Find(language => language.Code == Language.Original) is { } original) lacking = [original];
            foreach (var language in lacking)
            {
                term.File.Report.Unfound(typeof(LocalizedText));
                term.Fault($"There is no {language.Name} text \"{term.Text}\".{Nearest.To(term.Text, language.Terms.Keys)}");
            }
        }
        return term.Text;
    }
}
