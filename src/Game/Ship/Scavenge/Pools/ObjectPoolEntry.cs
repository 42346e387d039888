namespace Ostrel.Tolvane.Scavenge;

/// <summary>One kind of pooled thing, and the instances of it that wait.</summary>
public class ObjectPoolEntry<T> where T : Component
{
    public string Name = "";
    public T? Template;

    /// <summary>Instances made at the start.</summary>
    public int Count;

    int _runtimeCount = -1;

    /// <summary>The stock that the pool aims at. It grows for a kind that is used often.</summary>
    public int RuntimeCount
    {
        get => _runtimeCount < 0 ? _runtimeCount = Count : _runtimeCount;
        set => _runtimeCount = value;
    }

    public Stack<T> Pooled { get; internal set; } = [];

    public void ResetRuntimeCount() => _runtimeCount = Count;
}

public sealed class ParticleSystemEntry : ObjectPoolEntry<PoolableParticleSystem>;
