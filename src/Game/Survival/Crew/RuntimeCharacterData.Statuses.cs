namespace Ostrel.Tolvane;

// What the member's statuses allow and forbid.
public partial class RuntimeCharacterData
{
    internal const string ON_EXPEDITION_STATUS_ID = "status_onexpedition";

    readonly List<CharacterStatus> _gained = [];
    readonly List<CharacterStatus> _lost = [];
    readonly List<CharacterNeed> _needsIgnoringAllChanges = [];
    readonly List<CharacterNeed> _needsIgnoringDailyChanges = [];
    readonly List<IItem> _disallowedRemedies = [];
    readonly List<IItem> _remediesRequiringStatus = [];

    public void AddStatus(CharacterStatus? status)
    {
        if (status != null && !_currentStatuses.Contains(status)) _currentStatuses.Add(status);
    }

    public void RemoveStatus(CharacterStatus? status)
    {
        if (status != null) _currentStatuses.Remove(status);
    }

    public bool HasStatus(string id)
    {
        foreach (var status in _currentStatuses)
            if (status.Is(id)) return true;
        return false;
    }

    /// <summary>
    /// Nothing is said of it, since another status says more: of whoever has fallen silent nobody says that gloom leads there, and of whoever
    /// has moved out not that they are on duty.
    /// </summary>
    public bool IsOvertaken(CharacterStatus status) =>
        _currentNeeds.Exists(need => need.CachedStatus == status) || Any(other => other.InsteadOf == status);

    public bool IsOnExpedition() => HasStatus(ON_EXPEDITION_STATUS_ID);
    public bool IsAlive() => !Any(status => status.IsDead);
    public bool IsDrawnOnShip() => !Any(status => !status.AllowsDrawingInShip);

    /// <summary>The game is over when the captain has such a status.</summary>
    public bool HasEndGameStatus() => Any(status => status.EndsGameIfCaptainHasIt);
    public bool HasStatusPreventingGoingOnExpeditions() => Any(status => !status.AllowsGoingOnExpedition);
    public bool HasStatusPreventingSelectionInEventChoices() => Any(status => !status.AllowsSelectionInEventChoice);
    public bool HasStatusPreventingReturnFromExpedition() => Any(status => status.PreventsReturnFromExpedition);
    public bool HasStatusPreventingRationing() => Any(status => !status.AllowsRationing);
    public bool HasStatusIgnoringAllNeedChanges() => Any(status => status.IgnoresAllNeedChanges);
    public bool IgnoresDailyNeedChanges() => Any(status => status.IgnoresDailyNeedChanges);

    /// <summary>What no ration may give this member.</summary>
    public List<IItem> GetDisallowedRemedies() => Collect(_disallowedRemedies, status => status.DisallowedRemedies);

    /// <summary>Remedies that one of the member's statuses calls for.</summary>
    public List<IItem> GetStatusesRequiredByRemedy() => Collect(_remediesRequiringStatus, status => status.RemediesRequiringStatus);
    public List<CharacterNeed> GetNeedsIgnoringAllChanges() => Collect(_needsIgnoringAllChanges, status => status.NeedsIgnoringAllChanges);
    public List<CharacterNeed> GetNeedsIgnoringDailyChanges() =>
        Collect(_needsIgnoringDailyChanges, status => status.NeedsIgnoringDailyChanges);

    /// <summary>Since the last daily check.</summary>
    public List<CharacterStatus> GetStatusesGained() => Without(_gained, _currentStatuses, _previousStatuses);
    public List<CharacterStatus> GetStatusesLost() => Without(_lost, _previousStatuses, _currentStatuses);

    bool Any(Func<CharacterStatus, bool> rule)
    {
        foreach (var status in _currentStatuses)
            if (rule(status)) return true;
        return false;
    }

    List<T> Collect<T>(List<T> result, Func<CharacterStatus, T[]?> named)
    {
        result.Clear();
        foreach (var status in _currentStatuses)
            foreach (var one in named(status) ?? [])
                if (!result.Contains(one)) result.Add(one);
        return result;
    }

    static List<CharacterStatus> Without(List<CharacterStatus> result, List<CharacterStatus> these, List<CharacterStatus> those)
    {
        result.Clear();
        foreach (var status in these)
            if (!those.Contains(status)) result.Add(status);
        return result;
    }
}
