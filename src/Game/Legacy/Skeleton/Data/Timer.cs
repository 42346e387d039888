/*
 * Adds up the time it is given while not paused, and scales the sum only when it is read.
 */
namespace Ostrel.Core.Data.DataTypes;

/// <summary>Counts time, faster or slower than it passes.</summary>
public sealed class Timer(string id, bool paused = false, float startTime = 0, float multiplier = 1, IEnumerable<string>? tags = null)
    : Abstractions.ISerializable
{
    readonly HashSet<string>? _tags = tags is null ? null : [.. tags];
    float _time = startTime;

    public string Id => id;
    public bool Paused { get; set; } = paused;
    /// <summary>
    /// The start time is scaled too: a start of 10 with a multiplier of 2 reads 20, and 26 after 3
    /// more.
    /// </summary>
    public float Now => _time * multiplier;

    public void Update(float delta)
    {
        if (!Paused) _time += delta;
    }

    /// <summary>
    /// Goes to 0, not to the start time, and also ends a pause.
    /// </summary>
    public void Reset() => (_time, Paused) = (0, false);

    /// <summary>Negative when t is smaller than now.</summary>
    public int CompareTo(float t) => t.CompareTo(Now);

    /// <summary>
    /// Asks whether t lies after the timer, not whether the timer lies after t.
    /// </summary>
    public bool IsLater(float t) => t > Now;
    public bool IsEarlier(float t) => t < Now;
    public bool TestTag(string tag) => _tags is not null && _tags.Contains(tag);

    public void Load() => throw new NotImplementedException();
    public void Save() => throw new NotImplementedException();
}
