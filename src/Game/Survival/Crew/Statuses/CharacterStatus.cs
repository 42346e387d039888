namespace Ostrel.Tolvane;

/// <summary>
/// A condition a member can be in, with what it allows and forbids. The rules are asked of the member, who combines them.
/// </summary>
public class CharacterStatus : CharacterProperty
{
    [Data] int _priority;
    [Data] LocalizedText _remark;
    [Data] LocalizedText _endsByItself;
    [Data] CharacterStatus? _insteadOf;
    [Data] bool _allowsDrawingInShip = true;
    [Data] bool _endsGameIfCaptainHasIt;
    [Data] bool _allowsGoingOnExpedition = true;
    [Data] bool _preventsReturnFromExpedition;
    [Data] bool _allowsSelectionInEventChoice = true;
    [Data] bool _allowsRationing = true;
    [Data] IItem[] _disallowedRemedies = [];
    [Data] IItem[] _remediesRequiringStatus = [];
    [Data] bool _ignoresDailyNeedChanges;
    [Data] CharacterNeed[] _needsIgnoringDailyChanges = [];
    [Data] bool _ignoresAllNeedChanges;
    [Data] CharacterNeed[] _needsIgnoringAllChanges = [];
    [Data] bool _isVisibleInUI;
    [Data] bool _isPositive;
    [Data] bool _isNegative;
    [Data] bool _isDead;

    public int Priority => _priority;

    /// <summary>A word for it that fits below a portrait. Without one it is not mentioned there.</summary>
    public LocalizedText Remark => _remark;

    /// <summary>Added to the description for members who have an event that can end it.</summary>
    public LocalizedText EndsByItself => _endsByItself;

    /// <summary>Another one that the member has as well. Nothing is said of it beside this one.</summary>
    public CharacterStatus? InsteadOf => _insteadOf;
    public bool AllowsDrawingInShip => _allowsDrawingInShip;
    public bool EndsGameIfCaptainHasIt => _endsGameIfCaptainHasIt;
    public bool AllowsGoingOnExpedition => _allowsGoingOnExpedition;

    /// <summary>A member who is away with such a status does not come back.</summary>
    public bool PreventsReturnFromExpedition => _preventsReturnFromExpedition;
    public bool AllowsSelectionInEventChoice => _allowsSelectionInEventChoice;
    public bool AllowsRationing => _allowsRationing;
    public IItem[] DisallowedRemedies => _disallowedRemedies;

    /// <summary>Remedies that are offered to a member only while the status lasts.</summary>
    public IItem[] RemediesRequiringStatus => _remediesRequiringStatus;
    public bool IgnoresDailyNeedChanges => _ignoresDailyNeedChanges;
    public CharacterNeed[] NeedsIgnoringDailyChanges => _needsIgnoringDailyChanges;
    public bool IgnoresAllNeedChanges => _ignoresAllNeedChanges;
    public CharacterNeed[] NeedsIgnoringAllChanges => _needsIgnoringAllChanges;
    public bool IsVisibleInUI { get => _isVisibleInUI; set => _isVisibleInUI = value; }
    public bool IsPositive => _isPositive;
    public bool IsNegative => _isNegative;
    public bool IsDead => _isDead;
}
