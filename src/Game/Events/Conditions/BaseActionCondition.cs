namespace Ostrel.Tolvane;

/// <summary>An action that a picture card offers: whether it can be taken now, and what it reserves while its card is chosen.</summary>
public abstract class BaseActionCondition : OstrelDataAsset
{
    [Data] Sprite? _sprite;
    [Data] LocalizedText _iconTerm;
    [Data] LocalizedText _selectableTerm;
    [Data] LocalizedText _notSelectableTerm;

    public Sprite? Sprite => _sprite;
    public LocalizedText IconTerm => _iconTerm;
    public LocalizedText SelectableTerm => _selectableTerm;
    public LocalizedText NotSelectableTerm => _notSelectableTerm;

    /// <summary><see cref="CanSelect"/> runs a graph, which may ask about anything in the scene.</summary>
    internal virtual bool AsksGraphs => false;

    public virtual bool CanSelect() => true;
    public virtual void OnSelect() { }
    public virtual void OnDeselect() { }
}
