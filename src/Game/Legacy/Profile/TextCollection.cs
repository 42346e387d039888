namespace Ostrel.Legacy;

/// <summary>Texts to draw from, by chance alone or among those whose parameters fit.</summary>
public sealed class TextCollection : Asset
{
    [Data] List<TextEntry> _texts = [];

    public int Length => _texts.Count;
    public IReadOnlyList<TextEntry> Entries => _texts;

    public TextEntry? this[int index] => _texts.ElementAtOrDefault(index);

    public TextEntry? GetRandomText() => Draw(_texts);

    /// <summary>
    /// A text that has exactly these parameters, in any order; empty without one. The single parameter counts before the list, and
    /// that before the array.
    /// </summary>
    public string GetParametrisedEntry(List<string?>? modParameters, string? singleParam, string?[]? constParams, bool localized)
    {
        var wanted = string.IsNullOrEmpty(singleParam) ? modParameters?.ToArray() ?? constParams : [singleParam];
        if (wanted is null) return "";
        var given = wanted.TakeWhile(one => !string.IsNullOrEmpty(one));
        if (Draw(_texts.FindAll(entry => entry.ParamCount == wanted.Length && given.All(entry.TestParam))) is not { } drawn) return "";
        return localized ? Settings.Data!.LocalizationManager.GetValue(drawn.Text) : drawn.Text;
    }

    static TextEntry? Draw(List<TextEntry> entries) => entries.Count > 0 ? entries[Dice.Int(0, entries.Count)] : null;
}
