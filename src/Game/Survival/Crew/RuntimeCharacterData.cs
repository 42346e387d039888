namespace Ostrel.Tolvane;

/// <summary>
/// How a member is doing in this run. Needs, attributes and statuses are changed here, and every question whether
/// the member may do something is answered here. Queries that hand out a list refill the same list each time:
/// whoever lets the game go on while walking it takes a copy.
/// </summary>
public partial class RuntimeCharacterData
{
    /// <summary>How far a limited change stays away from a level.</summary>
    public const float THRESHOLD_SAFETY_MARGIN = 0.001f;

    string _characterId = "";
    bool _isCaptain;
    List<CharacterStatus> _currentStatuses = [];
    List<CharacterStatus> _previousStatuses = [];
    List<CharacterAttributeValue> _currentAttributes = [];
    List<CharacterNeedParameters> _currentNeeds = [];
    bool _locked;
    bool _showsEndOfGameSlide = true;
    List<LocalizedText> _characterHistory = [];

    public string CharacterId { get => _characterId; set => _characterId = value; }

    /// <summary>A member who becomes captain loses the needs that no captain may have. Only a reset brings them back.</summary>
    public bool IsCaptain
    {
        get => _isCaptain;
        set
        {
            _isCaptain = value;
            if (value) _currentNeeds.RemoveAll(need => !need.Need.CanBeHadByCaptain);
        }
    }

    /// <summary>In the order they were added.</summary>
    public List<CharacterStatus> CurrentStatuses { get => _currentStatuses; set => _currentStatuses = value; }

    /// <summary>The statuses at the last daily check.</summary>
    public List<CharacterStatus> PreviousStatuses { get => _previousStatuses; set => _previousStatuses = value; }
    public List<CharacterAttributeValue> CurrentAttributes { get => _currentAttributes; set => _currentAttributes = value; }
    public List<CharacterNeedParameters> CurrentNeeds { get => _currentNeeds; set => _currentNeeds = value; }

    /// <summary>Reserved by a choice or a plan.</summary>
    public bool Locked { get => _locked; set => _locked = value; }

    /// <summary>The ending tells of this member.</summary>
    public bool ShowsEndOfGameSlide { get => _showsEndOfGameSlide; set => _showsEndOfGameSlide = value; }
    public List<LocalizedText> CharacterHistory { get => _characterHistory; set => _characterHistory = value; }

    public void AddTextUpdate(LocalizedText text) => _characterHistory.Add(text);

    public string GetCharacterRuntimeState() => "";

    internal void Reset(string id, StaticCharacterData authored)
    {
        _locked = false;
        _characterId = id;
        _currentNeeds = authored.GetMutableNeeds();
        _currentAttributes = authored.GetMutableAttributes();
        _currentStatuses = [.. authored.StartingStatuses];
        foreach (var need in _currentNeeds) AddStatus(need.GetCurrentCharacterStatusForNeedStatus());
        _previousStatuses = [.. _currentStatuses];
        _characterHistory = [];
        IsCaptain = false;
        _showsEndOfGameSlide = true;
    }

    public CharacterAttributeValue? GetAttributeById(string id)
    {
        foreach (var one in _currentAttributes)
            if (one.Attribute.Is(id)) return one;
        return null;
    }

    /// <summary>Looks for this very attribute, not for its GUID.</summary>
    public CharacterAttributeValue? GetAttributeByObject(CharacterAttribute attribute) =>
        _currentAttributes.Find(one => one.Attribute == attribute);

    public void ChangeAttributeValue(string attributeId, float delta)
    {
        var attribute = GetAttributeById(attributeId);
        if (attribute != null) attribute.Value += delta;
    }

    public void SetAttributeValue(string attributeId, float value)
    {
        var attribute = GetAttributeById(attributeId);
        if (attribute != null) attribute.Value = value;
    }
}
