using ECharacterNeedStatus = Ostrel.Tolvane.CharacterNeedParameters.ECharacterNeedStatus;

namespace Ostrel.Tolvane;

// How needs change, and how the statuses of their levels come and go with them.
public partial class RuntimeCharacterData
{
    public CharacterNeedParameters? GetNeedById(string id)
    {
        // Graphs ask all the time, so this makes nothing new.
        foreach (var need in _currentNeeds)
            if (need.Need.Is(id)) return need;
        return null;
    }

    /// <summary>What rations, remedies and events do to a need, unless a status makes the member ignore it.</summary>
    public void ChangeNeedValue(string needId, float delta)
    {
        var need = GetNeedById(needId);
        if (need == null || IgnoresChangesOf(need)) return;

        var before = need.GetNeedStatus();
        need.Value += delta;
        Note(need);
        var after = need.GetNeedStatus();
        if (after == before) return;

        var left = need.GetCharacterStatusForNeedStatus(before);
        if (need.AllowStatusRemoval(before))
        {
            RemoveStatus(need.CachedStatus);
            need.CachedStatus = null;
            RemoveStatus(left);
        }
        else
        {
            need.CachedStatus = left;
        }
        AddStatus(need.GetCharacterStatusForNeedStatus(after));
    }

    /// <summary>Sets a need whatever the member's statuses say.</summary>
    public void SetNeedValue(string needId, float value)
    {
        var need = GetNeedById(needId);
        if (need == null) return;

        var before = need.GetNeedStatus();
        need.Value = value;
        Note(need);
        if (need.GetNeedStatus() == before) return;
        RemoveStatus(need.CachedStatus);
        need.CachedStatus = null;
        RemoveStatus(need.GetCharacterStatusForNeedStatus(before));
        AddStatus(need.GetCurrentCharacterStatusForNeedStatus());
    }

    /// <summary>For a member who is away: stops short of every level whose status would keep the member there.</summary>
    public void ChangeNeedValueWithLimit(string needId, float delta)
    {
        var need = GetNeedById(needId);
        if (need == null || IgnoresChangesOf(need)) return;

        var blocked = need.GetCharacterNeedStatusesPreventingReturningFromExpedition();
        if (blocked.Count == 0)
        {
            ChangeNeedValue(needId, delta);
            return;
        }

        float value = need.Value + delta;
        const float margin = THRESHOLD_SAFETY_MARGIN;
        // The outermost level first: stopping short of it can end in the next one.
        if (delta > 0)
        {
            StopBefore(ECharacterNeedStatus.MAX, 1 - margin);
            StopBefore(ECharacterNeedStatus.HIGH, need.HighValueThreshold - margin);
            StopBefore(ECharacterNeedStatus.LOW, need.RiseToLowValueThreshold - margin);
        }
        else
        {
            StopBefore(ECharacterNeedStatus.MIN, margin);
            StopBefore(ECharacterNeedStatus.LOW, need.LowValueThreshold + margin);
            StopBefore(ECharacterNeedStatus.HIGH, need.FallToHighValueThreshold + margin);
        }
        SetNeedValue(needId, value);

        void StopBefore(ECharacterNeedStatus level, float last)
        {
            if (!blocked.Contains(level) || need.GetNeedStatus() == level) return;
            var trial = need.GetMutableCopy();
            trial.Value = value;
            if (trial.GetNeedStatus() == level) value = last;
        }
    }

    /// <summary>What a day does to the member.</summary>
    public void UpdateNeedsWithDailyChanges()
    {
        if (IgnoresDailyNeedChanges()) return;
        var exempt = GetNeedsIgnoringDailyChanges();
        foreach (var need in _currentNeeds)
        {
            if (MathF.Abs(need.DailyValueChange) > 0.001f && !exempt.Contains(need.Need))
                ChangeNeedValue(need.Need.Guid, need.DailyValueChange);
        }
    }

    bool IgnoresChangesOf(CharacterNeedParameters need) =>
        HasStatusIgnoringAllNeedChanges() || GetNeedsIgnoringAllChanges().Contains(need.Need);

    void Note(CharacterNeedParameters need)
    {
        // A need also changes where nobody keeps statistics.
        if (Find.First<StatsManager>() == null) return;
        StatsManager.Instance!.AddNeedStatsEntry(new() { CharacterId = _characterId, NeedId = need.Need.Guid, Value = need.Value });
    }
}
