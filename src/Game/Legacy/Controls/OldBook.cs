using System.Text;

namespace Ostrel.Legacy;

/// <summary>
/// The older table of texts. Its first line is "KEY" and the codes of its languages; cells are parted by commas, and a cell with a
/// comma in it stands in double quotes.
/// </summary>
public sealed class OldBook : Asset
{
    [Data] List<string> _lines = [];

    public string Text => string.Concat(_lines.Select(line => line + "\n"));

    public bool Has(string key) => _lines.Skip(1).Any(line => Cells(line)[0] == key);

    /// <summary>The texts of one language by their keys. Raises for a code that is no column; case does not matter.</summary>
    public Dictionary<string, string> Column(string code)
    {
        int column = Cells(_lines.FirstOrDefault("")).FindIndex(1, one => one.Equals(code, StringComparison.OrdinalIgnoreCase));
        if (column < 0) throw new ArgumentException($"The book knows no language \"{code}\".");
        var texts = new Dictionary<string, string>();
        foreach (var cells in _lines.Skip(1).Select(Cells)) texts[cells[0]] = cells.ElementAtOrDefault(column) ?? "";
        return texts;
    }

    static List<string> Cells(string line)
    {
        List<StringBuilder> cells = [new()];
        bool quoted = false;
        foreach (char letter in line)
        {
            if (letter == '"') quoted = !quoted;
            else if (letter == Settings.DEFAULT_BOOK_SEPARATOR && !quoted) cells.Add(new());
            else cells[^1].Append(letter);
        }
        return cells.ConvertAll(cell => cell.ToString());
    }
}
