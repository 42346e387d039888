/*
 * Steps through the quality levels in a ring and keeps the chosen one in a shared variable. Both
 * arrows go through Set, which changes the level, stores it and shows its name. While enabled, the
 * row also renews the name when the texts are localized.
 */
namespace Ostrel.MurrelKovrel.Menu;

/// <summary>Goes round the quality levels.</summary>
public sealed class QualitySettingController : Component
{
    const int MIN_QUALITY_LEVEL = 0;

    [Data] Label _valueText;
    [Data] GlobalIntVariable _quality;
    [Data] int _maxQualityLevel = 3;
    [Data] LocalizedText[] _levelNames = [];
    [Data] bool _applyInstantly;

    /// <summary>There is a term for each level of <c>program.json</c>, which ends in that level's name.</summary>
    internal bool NamesTheLevels => _maxQualityLevel == Quality.Levels.Count - 1
        && _levelNames.Select(name => name.Term.Split('/')[^1]).SequenceEqual(Quality.Levels.Select(level => level.name));

    /// <summary>
    /// With a highest level of 3, a stored 3 leads back to 0.
    /// </summary>
    public void SetNext() => Set(_quality.Value + 1 > _maxQualityLevel ? MIN_QUALITY_LEVEL : Quality.Level + 1);

    public void SetPrevious() => Set(_quality.Value - 1 < MIN_QUALITY_LEVEL ? _maxQualityLevel : Quality.Level - 1);

    protected override void Enable()
    {
        // ShowName uses the stored number as an index, so one outside the levels gives way to the
        // level in force.
        if (_quality.Value < MIN_QUALITY_LEVEL || _quality.Value > _maxQualityLevel) _quality.Value = Quality.Level;
        ShowName();
        Texts.AllLocalized += ShowName;
    }

    protected override void Disable() => Texts.AllLocalized -= ShowName;

    void Set(int level)
    {
        Quality.Set(level, withExpensive: _applyInstantly);
        // Stores the level read back from Quality, not the one asked for.
        _quality.Value = Quality.Level;
        ShowName();
    }

    void ShowName() => _valueText.Text = _levelNames[_quality.Value].Text;
}
