namespace Ostrel.Legacy;

/// <summary>
/// An older control with a text, which stands on the label on or below its object. With a key the text comes from the book.
/// </summary>
public abstract class OldText : OldControl
{
    [Data] string _key = "";
    [Data] float _textScale = 1;

    string? _text;
    float? _fontSize;

    public string Key => _key;
    public virtual Color TextColor { get => Label.Color; set => Label.Color = value; }

    public string Text
    {
        get => _text ??= Label.Text;
        set => Show(OnTextChanged(value));
    }

    public float FontSize
    {
        get => _fontSize ??= Label.Size;
        set => Resize(value, _textScale);
    }

    public float TextScale { get => _textScale; set => Resize(FontSize, value); }

    protected Label Label => Object.GetBelow<Label>(inactive: true)!;

    /// <summary>Takes the text of its key in the loaded language. Without a language manager a key is its own text.</summary>
    public virtual void Localize()
    {
        var languages = Find.First<OldLanguages>();
        Text = _key.Length == 0 ? Text : languages != null ? languages.GetValue(_key) : _key;
    }

    protected virtual string OnTextChanged(string text) => text;

    protected virtual void Show(string text) => Label.Text = _text = text;

    protected override void Enable()
    {
        Resize(FontSize, _textScale);
        Localize();
    }

    protected override void Check(Report report)
    {
        if (Label == null) report.Fault("There is no label to show the text on.");
    }

    /// <param name="letterWidth">In canvas units; the languages that wrap this way have square letters.</param>
    protected string Wrapped(string text, float letterWidth) =>
        WordWrapper.GetInstance().WrapText(text, (int)(Width / letterWidth), WordWrapper.EWrapAlgorithm.Dynamic);

    void Resize(float size, float scale)
    {
        (_fontSize, _textScale) = (size, scale);
        Label.Size = size * scale;
    }
}

public sealed class OldLabel : OldText
{
    protected override string OnTextChanged(string text) => WrapsByDelimiter ? Wrapped(text, MathF.Ceiling(TextScale * FontSize)) : text;
}
