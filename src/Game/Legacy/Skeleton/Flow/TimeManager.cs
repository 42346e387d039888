/*
 * Keeps named timers in a data object, moves them on by the clock's step at each update, and
 * answers questions about them by id. Adding and removing return whether they worked and log
 * either outcome through DebugManager.
 */
using Ostrel.Core.Data.Specialisations;

namespace Ostrel.Core.Flow.Specialisations;

/// <summary>Lets its timers run on game time.</summary>
public sealed class TimeManager : OstrelComponentSingleton<TimeManager>
{
    [Data] TimeData _data;

    protected override void CustomUpdate() => _data.UpdateTimers(Clock.Step);

    /// <summary>
    /// With the id alone, the timer starts at 0, unpaused and with a multiplier of 1. The data
    /// object answers null for an id that is taken, so adding "GameTimer" twice logs an error and
    /// returns false the second time.
    /// </summary>
    public bool AddTimer(string id, bool paused = false, float startTime = 0, float multiplier = 1, IEnumerable<string>? tags = null)
    {
        if (_data.AddTimer(id, paused, startTime, multiplier, tags) is null)
        {
            DebugManager.LogErrorFormat("Timer {0} already exists.", this, id);
            return false;
        }
        DebugManager.LogFormat("Timer {0} added.", id);
        return true;
    }

    public bool RemoveTimer(string id)
    {
        if (!_data.RemoveTimer(id))
        {
            DebugManager.LogErrorFormat("Timer {0} does not exist.", this, id);
            return false;
        }
        DebugManager.LogFormat("Timer {0} removed.", id);
        return true;
    }

    public float GetTime(string id) => _data.GetTime(id);
    public bool IsLater(string id, float t) => _data.IsLater(id, t);
    public bool IsEarlier(string id, float t) => _data.IsEarlier(id, t);
}
