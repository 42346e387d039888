namespace Murrel;

/// <summary>
/// Shows a text of the game on the label beside it, in the language's font, whenever it is enabled, the language changes or new
/// parameters come. Without a term only the font is the language's.
/// </summary>
public sealed class Localise : Component
{
    static readonly List<Localise> Shown = [];

    [Data] LocalizedText term;
    [Data] Label? label;
    [Data] Calls localized = new();

    string? _shownTerm;
    Language? _shownLanguage;
    Font? _authored;

    /// <summary>After each time, changed or not.</summary>
    public Calls Localized => localized;

    public string Term
    {
        get => term.Term;
        set
        {
            if (term.Term == value) return;
            term.Term = value;
            if (IsEnabled) Show();
        }
    }

    /// <summary>Unless forced, only when term or language have changed since.</summary>
    public void Show(bool force = false)
    {
        if (!force && _shownTerm == Term && ReferenceEquals(_shownLanguage, Texts.Language)) return;
        (_shownTerm, _shownLanguage) = (Term, Texts.Language);
        if (label == null) label = Object.Get<Label>();
        if (label != null)
        {
            if (_authored == null) _authored = label.Font;
            label.Font = Texts.Language.FontFor(_authored);
            if (Term.Length > 0) label.Text = Texts.Get(Term);
        }
        else if (Object.Get<LabelRenderer>() is var inWorld && inWorld != null) inWorld.Text = Texts.Get(Term);
        localized.Raise();
    }

    /// <summary>All that are enabled show their texts anew.</summary>
    internal static void ShowAll()
    {
        foreach (var one in Shown.ToArray())
            if (one.IsEnabled) one.Show(force: true);
    }

    protected internal override void Enable()
    {
        Shown.Add(this);
        Show(force: true);
    }

    protected internal override void Disable() => Shown.Remove(this);

    protected internal override void Check(Report report)
    {
        if (label == null && Object.Get<Label>() == null && Object.Get<LabelRenderer>() == null)
            report.Fault("There is no label to show the text on.");
    }

    [AtStart]
    static void Begin() => Shown.Clear();
}
