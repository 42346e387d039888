/*
 * Turns a text with marked break points into lines of a given width. GetInstance hands out one
 * shared object, whose WrapText splits the text at the delimiter, joins the pieces again when the
 * text is short, and otherwise passes them to Greedy or Dynamic. Dynamic rates each run of pieces
 * as a possible line, finds the cheapest chain of lines, and lets AppendLines write them from the
 * recorded starts. Its four tables are fields that are reused, so one call has to end before the
 * next begins.
 */
using System.Text;

namespace Ostrel.Legacy;

/// <summary>
/// Breaks texts that have no spaces at the delimiters that their translator has put in. Widths are counted in characters. Its tables
/// are kept from call to call, so it is for the main thread only.
/// </summary>
public sealed class WordWrapper
{
    public enum EWrapAlgorithm { Greedy = 0, Dynamic = 1 }

    public const int INFINITY = int.MaxValue;

    static WordWrapper? Instance;

    int[] _wordsLineCounterMatrix = [], _costMatrix = [], _costArrangement = [], _result = [];

    /// <summary>Latin letters and spaces count a third.</summary>
    public bool RecalculateLatinCharacters { get; set; }
    public string WordSeparator { get; set; } = " ";
    public char DefaultDelimiter { get; set; } = ' ';

    public static WordWrapper GetInstance() => Instance ??= new();

    public string WrapText(string text, int lineWidth, EWrapAlgorithm algorithm) => WrapText(text, lineWidth, DefaultDelimiter, algorithm);

    /// <summary>
    /// A text without the delimiter comes back unchanged, whatever its length, since there is
    /// nowhere to break it. For Dynamic the width is raised to the longest piece, so that a piece
    /// alone on a line fits and some arrangement exists even for a width of zero.
    /// </summary>
    public string WrapText(string text, int lineWidth, char delimiter, EWrapAlgorithm algorithm)
    {
        if (!text.Contains(delimiter)) return text;
        string[] pieces = text.Split(delimiter);
        if (text.Length - 1 - pieces.Length < lineWidth) return string.Concat(pieces);
        return algorithm switch
        {
            EWrapAlgorithm.Greedy => Greedy(pieces, lineWidth),
            EWrapAlgorithm.Dynamic => Dynamic(pieces, Math.Max(lineWidth, pieces.Max(piece => piece.Length))),
            _ => "",
        };
    }

    public string ClearDelimiters(string text) => string.Concat(text.Split(DefaultDelimiter));

    /// <summary>
    /// Changes the given builder in place and returns that same builder, unlike the overload for
    /// strings, which leaves its argument alone.
    /// </summary>
    public StringBuilder ClearDelimiters(StringBuilder textBuilder) => textBuilder.Replace(DefaultDelimiter.ToString(), "");

    /// <summary>
    /// Packs the upper half of a square table row by row, so column must not be less than row. With
    /// size 3, row 0 takes places 0 to 2, row 1 places 3 and 4, and row 2 place 5.
    /// </summary>
    static int calculateIndex(int row, int column, int size) => column + row * size - row * (row + 1) / 2;

    static int calculateMatrixSize(int size) => size * (size + 1) / 2;

    /// <summary>
    /// A larger table replaces the old one without copying its contents, which is enough because
    /// Dynamic fills the places it reads. A table may be longer than needed, so sizes come from the
    /// count of pieces and not from its length.
    /// </summary>
    static void Grow(ref int[] table, int size)
    {
        if (table.Length < size) table = new int[size];
    }

    /// <summary>
    /// Fills each line as far as it goes and counts the separator after every piece. It uses plain
    /// lengths, not LengthOf, and leaves the last separator on the text.
    /// </summary>
    string Greedy(string[] pieces, int width)
    {
        var text = new StringBuilder();
        int room = width;
        foreach (string piece in pieces)
        {
            if (room < piece.Length + WordSeparator.Length)
            {
                text.AppendLine();
                room = width;
            }
            text.Append(piece).Append(WordSeparator);
            room -= piece.Length + WordSeparator.Length;
        }
        return text.ToString();
    }

    /// <summary>The breaks with the least sum of the squares of what is left free on all lines but the last.</summary>
    string Dynamic(string[] pieces, int width)
    {
        int count = pieces.Length;
        int[] lengths = Array.ConvertAll(pieces, LengthOf);
        Grow(ref _wordsLineCounterMatrix, calculateMatrixSize(count));
        Grow(ref _costMatrix, calculateMatrixSize(count));
        Grow(ref _costArrangement, count + 1);
        Grow(ref _result, count + 1);

        for (int first = 0; first < count; first++)
            for (int last = first; last < count; last++)
            {
                int at = calculateIndex(first, last, count);
                // The place before this one holds the same line without its last piece, so only a
                // separator and the new piece are taken off. With width 6 and lengths 3, 2, 2, 5,
                // the first row is 3, 0, -3, -9.
                int free = (last == first ? width : _wordsLineCounterMatrix[at - 1] - WordSeparator.Length) - lengths[last];
                _wordsLineCounterMatrix[at] = free;
                _costMatrix[at] = free < 0 ? INFINITY : last == count - 1 ? 0 : free * free;
            }

        for (int end = 1; end <= count; end++)
        {
            // Entry 0, the cost of no lines, is not written here and has to be 0. With width 6 and
            // lengths 3, 2, 2, 5, the first three pieces cost 9 + 1 = 10 as 3 | 2 2, but 0 + 16 =
            // 16 as 3 2 | 2, so the former wins.
            _costArrangement[end] = INFINITY;
            for (int start = 1; start <= end; start++)
            {
                // The sum is a long because two INFINITY values would overflow an int. The strict
                // comparison below then rejects lines that do not fit, and on a tie keeps the
                // earlier start.
                long cost = (long)_costArrangement[start - 1] + _costMatrix[calculateIndex(start - 1, end - 1, count)];
                if (cost < _costArrangement[end]) (_costArrangement[end], _result[end]) = ((int)cost, start);
            }
        }

        var text = new StringBuilder();
        AppendLines(text, pieces, count);
        foreach (int[] table in (ReadOnlySpan<int[]>)[_wordsLineCounterMatrix, _costMatrix, _costArrangement, _result]) Array.Clear(table);
        return text.ToString().TrimEnd();
    }

    /// <summary>
    /// The result table holds one-based starts, so the start less one is both the index of this
    /// line's first piece and the end of the lines before it. Those are written first, by
    /// recursion, to keep the reading order.
    /// </summary>
    void AppendLines(StringBuilder text, string[] pieces, int end)
    {
        int first = _result[end] - 1;
        if (first > 0) AppendLines(text, pieces, first);
        for (int i = first; i < end; i++) text.Append(pieces[i]).Append(WordSeparator);
        text.AppendLine();
    }

    /// <summary>
    /// The third is rounded up: four Latin letters count (4 + 2) / 3 = 2, and a single one still
    /// counts 1. The result does not exceed the plain length.
    /// </summary>
    int LengthOf(string piece)
    {
        int latin = RecalculateLatinCharacters ? piece.Count(letter => char.IsAsciiLetter(letter) || letter == ' ') : 0;
        return piece.Length - latin + (latin + 2) / 3;
    }

    [AtStart]
    static void Begin() => Instance = null;
}
