/*
 * Keeps a set of timers and answers questions about them by id or tag. The timers do not run by
 * themselves: the owner has to pass the elapsed time to UpdateTimers.
 */
using Ostrel.Core.Data.Abstractions;
using Ostrel.Core.Data.DataTypes;

namespace Ostrel.Core.Data.Specialisations;

/// <summary>Timers by id.</summary>
public sealed class TimeData : DataObject, ISerializable
{
    readonly List<DataTypes.Timer> _timers = [];

    public void UpdateTimers(float delta) => _timers.ForEach(timer => timer.Update(delta));

    public DataTypes.Timer? GetTimer(string id) => _timers.Find(timer => timer.Id == id);

    /// <summary>None when the id is taken.</summary>
    public DataTypes.Timer? AddTimer(string id, bool paused, float startTime, float multiplier, IEnumerable<string>? tags)
    {
        // Keeps ids unique, which GetTimer relies on, since it stops at the first match.
        if (GetTimer(id) is not null) return null;
        var timer = new DataTypes.Timer(id, paused, startTime, multiplier, tags);
        _timers.Add(timer);
        return timer;
    }

    public bool RemoveTimer(string id) => GetTimer(id) is { } timer && _timers.Remove(timer);

    /// <summary>
    /// An unknown id gives 0, the same as a timer that stands at 0; use GetTimer to tell them
    /// apart.
    /// </summary>
    public float GetTime(string id) => GetTimer(id)?.Now ?? 0;
    /// <summary>
    /// False for an unknown id, as is IsEarlier, so a false from one does not prove the other.
    /// </summary>
    public bool IsLater(string id, float t) => GetTimer(id)?.IsLater(t) ?? false;
    public bool IsEarlier(string id, float t) => GetTimer(id)?.IsEarlier(t) ?? false;

    /// <summary>None when no timer has the tag.</summary>
    public List<DataTypes.Timer>? GetTimers(string tag) =>
        _timers.FindAll(timer => timer.TestTag(tag)) is { Count: > 0 } found ? found : null;

    public override void ResetData() => _timers.Clear();

    public void Load() => throw new NotImplementedException();
    public void Save() => throw new NotImplementedException();
}
