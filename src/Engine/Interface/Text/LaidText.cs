using Topten.RichTextKit;

namespace Murrel;

/// <summary>Lines of a text, broken for one width.</summary>
internal sealed class LaidText(StyledText source, int start, IReadOnlyList<TextLine> lines)
{
    public StyledText Source => source;
    public IReadOnlyList<TextLine> Lines => lines;

    /// <summary>The code point of the source with which the first line begins.</summary>
    public int Start => start;

    /// <summary>Of the widest line, in whole units, so that it fits wherever it is granted.</summary>
    public float Width => lines.Count == 0 ? 0 : MathF.Ceiling(lines.Max(l => l.Width));

    /// <summary>Each line as it reads, without the spaces at its end.</summary>
    public IEnumerable<string> Texts => lines.Select(line =>
        string.Concat(line.Runs.SelectMany(run => run.CodePoints.ToArray()).Select(char.ConvertFromUtf32)).TrimEnd());

    /// <summary>Whether a line ends because the text breaks there, and not for want of room. The last one does.</summary>
    public bool EndsByItself(int line) => line == lines.Count - 1 || lines[line].Runs[^1].CodePoints[^1] is '\n' or '\u2029';

    /// <summary>The code point of the source after so many lines.</summary>
    public int End(int count) => count == 0 ? start : start + lines[count - 1].End;

    /// <summary>Whether these lines look like those of another laying: the same text, broken at the same places.</summary>
    public bool LooksLike(LaidText other, int count)
    {
        if (!ReferenceEquals(source, other.Source) || start != other.Start || count > other.Lines.Count) return false;
        for (int i = 0; i < count; i++)
            if (lines[i].End != other.Lines[i].End) return false;
        return true;
    }

    /// <summary>Line and way from its start of a caret before a character of the text. Only for text without tags.</summary>
    public (int Line, float X) CaretAt(string text, int index)
    {
        if (lines.Count == 0) return (0, 0);
        int point = CodePoints(text, index);
        var info = lines[0].TextBlock.GetCaretInfo(new(point));
        return (Math.Max(info.LineIndex, 0), info.CaretXCoord);
    }

    /// <summary>The character before which a caret stands nearest to a way from the start of a line.</summary>
    public int IndexAt(string text, int line, float x)
    {
        int point = lines[line].HitTest(x).ClosestCodePointIndex;
        int index = 0;
        for (; point > 0 && index < text.Length; point--) index += char.IsSurrogatePair(text, index) ? 2 : 1;
        return index;
    }

    static int CodePoints(string text, int index)
    {
        int count = 0;
        for (int i = 0; i < index; count++) i += char.IsHighSurrogate(text[i]) ? 2 : 1;
        return count;
    }
}
