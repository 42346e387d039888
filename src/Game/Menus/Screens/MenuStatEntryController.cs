namespace Ostrel.MurrelKovrel.Menu;

/// <summary>One line of the records: writes a term with one or two whole numbers, or a fraction, into the label beside it.</summary>
public sealed class MenuStatEntryController : Component
{
    [Data] LocalizedText _term;
    [Data] GlobalIntVariable? _parameter0, _parameter1;
    [Data] GlobalFloatVariable? _parameterFloat;

    Label _text;

    public object[]? GetData()
    {
        if (_parameter0 != null) return _parameter1 != null ? [_parameter0.Value, _parameter1.Value] : [_parameter0.Value];
        if (_parameterFloat != null) return [_parameterFloat.Value];
        Log.Error("No parameters set up in MenuStatEntryController!", this);
        return null;
    }

    public void LanguageChanged() => _text.Text = GetData() is { } data ? _term.Format(data) : "";

    protected override void Wake()
    {
        _text = this.GetRequiredComponent<Label>()!;
        LanguageChanged();
        Texts.AllLocalized += LanguageChanged;
    }

    protected override void TearDown() => Texts.AllLocalized -= LanguageChanged;
}
