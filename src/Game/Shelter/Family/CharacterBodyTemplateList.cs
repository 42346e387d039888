namespace Ostrel.Tolvane;

public class CharacterTemplatePair
{
    public SceneObject? BodyTemplate;
    public Character? Character;
}

/// <summary>Bodies for members who have none of their own. Of several for one member the last counts.</summary>
public class CharacterBodyTemplateList : OstrelDataAsset
{
    [Data] List<CharacterTemplatePair> _characterBodyTemplates = [];

    public List<CharacterTemplatePair> CharacterBodyTemplates => _characterBodyTemplates;
}
