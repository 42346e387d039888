using System.Text;

namespace Ostrel.Legacy;

/// <summary>A text with markup. With <see cref="ForceWordwrap"/> it cuts overlong runs itself, wherever they have to be cut.</summary>
public sealed class OldRichLabel : OldText
{
    [Data] bool forceWordwrap;

    bool _preserveWhitespace;
    bool? _wrapsByItself;

    public bool ForceWordwrap
    {
        get => forceWordwrap;
        set
        {
            forceWordwrap = value;
            Invalidate();
        }
    }

    /// <summary>Only the breaks in the text count.</summary>
    public bool PreserveWhitespace
    {
        get => _preserveWhitespace;
        set
        {
            _preserveWhitespace = value;
            Invalidate();
        }
    }

    protected override string OnTextChanged(string text)
    {
        if (!WrapsByDelimiter || !Settings.Data!.LanguageSet || !text.Contains(WordWrapper.GetInstance().DefaultDelimiter)) return text;
        return string.Concat(Runs(text).Select(run => run[0] == '<' || char.IsWhiteSpace(run[0]) ? run : Wrapped(run.TrimEnd(), FontSize)));
    }

    protected override void Show(string text)
    {
        base.Show(text);
        Label.Wrap = (_wrapsByItself ??= Label.Wrap) && !forceWordwrap && !_preserveWhitespace;
        if (forceWordwrap)
            Label.Text = string.Concat(Runs(text).Select(run => run[0] == '<' ? run : string.Join('\n', run.Split('\n').Select(Cut))));
    }

    void Invalidate() => Show(OnTextChanged(Text));

    /// <summary>Tags and what stands between them. A tag that is not closed goes to the end.</summary>
    static IEnumerable<string> Runs(string text)
    {
        for (int from = 0, to; from < text.Length; from = to)
        {
            to = text[from] == '<' ? text.IndexOf('>', from) + 1 : text.IndexOf('<', from);
            if (to <= 0) to = text.Length;
            yield return text[from..to];
        }
    }

    /// <summary>Shortens the head to nine tenths, that to eight tenths and so on until it fits, then goes on with the rest.</summary>
    string Cut(string run)
    {
        var lines = new StringBuilder();
        bool Fits(string text) => Label.WidthOf(text) < (int)Width;
        while (run.Length > 1 && !Fits(run))
        {
            int cut = run.Length;
            bool fits = false;
            for (int tenths = 9; tenths >= 1 && !fits; tenths--)
            {
                cut = Math.Max(1, cut * tenths / 10);
                if (char.IsHighSurrogate(run[cut - 1])) cut += cut == 1 ? 1 : -1;
                fits = Fits(run[..cut]);
            }
            lines.Append(run, 0, cut).Append(fits ? "\n" : "");
            run = run[cut..];
        }
        return lines.Append(run).ToString();
    }
}
