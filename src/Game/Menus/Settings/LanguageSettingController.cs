namespace Ostrel.MurrelKovrel.Menu;

/// <summary>Goes round the languages. A stored one that is not in its lists counts as the first.</summary>
public sealed class LanguageSettingController : Component
{
    [Data] Label _valueText;
    [Data] GlobalStringVariable _language;
    [Data] List<string> _languages = [], _languageCodes = [];
    [Data] List<LocalizedText> _languageTerms = [];
    [Data] bool _applyInstantly;

    /// <summary>With one language the arrows are unusable, and a remark says why.</summary>
    [Data] Control[] _arrows = [];
    [Data] SceneObject? _onlyOneRemark;

    int _index;

    public void SetNext() => Move(1);

    public void SetPrevious() => Move(-1);

    protected override void Enable()
    {
        foreach (var arrow in _arrows) arrow.Interactable = _languages.Count > 1;
        if (_onlyOneRemark != null) _onlyOneRemark.Active = _languages.Count == 1;
        _index = Math.Max(0,
            string.IsNullOrEmpty(_language.Value) ? _languages.IndexOf(Texts.Language.Name) : _languageCodes.IndexOf(_language.Value));
        ShowAndStore();
    }

    protected override void Check(Report report)
    {
        if (_languages.Count != _languageCodes.Count || _languages.Count != _languageTerms.Count)
            report.Fault("Names, codes and terms of the languages go together, so there must be as many of each.", nameof(_languages));
    }

    /// <summary>The lists name the enabled languages, all of them and no others.</summary>
    internal bool OffersEnabledLanguages =>
        _languages.Zip(_languageCodes).ToHashSet().SetEquals(Texts.Languages.Select(language => (language.Name, language.Code)));

    void Move(int step)
    {
        _index = KovrelMath.Wrap(_index + step, _languages.Count);
        if (_applyInstantly) Texts.Switch(_languages[_index], _languageCodes[_index]);
        ShowAndStore();
    }

    void ShowAndStore() => (_valueText.Text, _language.Value) = (_languageTerms[_index].Text, _languageCodes[_index]);
}
