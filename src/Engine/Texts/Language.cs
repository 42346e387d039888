namespace Murrel;

/// <summary>A language the game's texts are written in. Name and code are two different things: "Japanese" and "ja".</summary>
public sealed class Language
{
    /// <summary>The code of the language in which the game is written. Whoever speaks none of the others gets it.</summary>
    internal const string Original = "en";

    public string Name { get; internal set; } = "";
    public string Code { get; internal set; } = "";

    /// <summary>Players may choose it, and every term must stand in it.</summary>
    public bool Enabled { get; internal set; } = true;

    /// <summary>Fonts that stand in for others, by the names of those.</summary>
    internal Dictionary<string, Font?> Fonts { get; } = [];

    internal Dictionary<string, string> Terms { get; } = [];

    /// <summary>Where each text is written. Only a check of the content asks, so a game that runs in a window keeps nothing here.</summary>
    public IReadOnlyDictionary<string, Written> Places => OwnPlaces;

    internal Dictionary<string, Written> OwnPlaces { get; } = [];

    /// <summary>A text as it stands in the file, with its parameters; empty when there is none.</summary>
    public string Written(string term) => Terms.GetValueOrDefault(term, "");

    /// <summary>The font that shows this language where a label was given another.</summary>
    public Font FontFor(Font font)
    {
        var own = Fonts.GetValueOrDefault(font.ObjectName);
        return own == null ? font : own;
    }
}
