namespace Ostrel.Tolvane;

/// <summary>A material for each font, in two lists of the same length.</summary>
public sealed class FontMaterialsForLocalization : Asset
{
    [Data] List<Font?> _originalFont = [];
    [Data] List<Material> _fontMaterial = [];

    public List<Font?> OriginalFont => _originalFont;
    public List<Material> FontMaterial => _fontMaterial;

    protected override void Check(Report report)
    {
        if (_originalFont.Count != _fontMaterial.Count) report.Fault("Each font needs one material.", nameof(_fontMaterial));
    }
}

/// <summary>Gives the label beside it the material of its font, also when the font changes. An unlisted font keeps the last one.</summary>
public sealed class SetFontMaterial : Component
{
    [Data] FontMaterialsForLocalization _fontData;

    Label _styledText;
    Font? _lastFont;

    public void SetMaterial()
    {
        int place = _fontData.OriginalFont.LastIndexOf(_styledText.Font);
        if (place < 0) return;
        _styledText.Material = _fontData.FontMaterial[place];
        _lastFont = _styledText.Font;
    }

    protected override void Wake() => _styledText = this.GetRequiredComponent<Label>()!;

    protected override void Enable() => SetMaterial();

    protected override void Frame()
    {
        if (_styledText.Font != _lastFont) SetMaterial();
    }
}
