namespace Ostrel.Tolvane;

/// <summary>Statuses of which one is enough.</summary>
public class StatusAlternatives
{
    public List<CharacterStatus>? Alternatives;
}

/// <summary>One picture of a body, and the statuses for which it is drawn.</summary>
public class CharacterBodyPart
{
    const int STATUS_INTERSECTION_MULTIPLIER = 100;

    [Data(Required = true)] BodyPartType _bodyPartType = null!;
    [Data] CharacterStatus[] _requiredStatuses = [];
    [Data] List<StatusAlternatives> _requiredStatusAlternatives = [];
    [Data] int _priorityModifier;
    SceneObject _handle = null!;
    string _bodyPartName = "";

    public BodyPartType BodyPartType => _bodyPartType;
    public CharacterStatus[] RequiredStatuses => _requiredStatuses;
    public SceneObject Handle { get => _handle; set => _handle = value; }
    public string BodyPartName { get => _bodyPartName; set => _bodyPartName = value; }

    /// <summary>A single group without a list makes the part ignore all its groups.</summary>
    public bool IsRequiredStatusAlternativesValid =>
        _requiredStatusAlternatives.Count > 0 && _requiredStatusAlternatives.TrueForAll(group => group.Alternatives is not null);

    int Groups => IsRequiredStatusAlternativesValid ? _requiredStatusAlternatives.Count : 0;

    public bool RequiresStatusNotInList(List<CharacterStatus> statuses) => RequirementsMet(statuses) < _requiredStatuses.Length + Groups;

    /// <summary>How well it fits: its modifier, and a hundred for each requirement that is met.</summary>
    public int GetIntersectionCount(List<CharacterStatus> statuses) =>
        _priorityModifier + STATUS_INTERSECTION_MULTIPLIER * RequirementsMet(statuses);

    /// <summary>Whether that status meets one of its requirements.</summary>
    internal bool Tells(CharacterStatus status) => RequirementsMet([status]) > 0;

    int RequirementsMet(List<CharacterStatus> statuses)
    {
        int met = 0;
        foreach (var status in _requiredStatuses)
            if (statuses.Contains(status)) met++;
        for (int i = 0; i < Groups; i++)
            if (_requiredStatusAlternatives[i].Alternatives!.Exists(statuses.Contains)) met++;
        return met;
    }
}
