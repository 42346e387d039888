using System.Collections.Concurrent;

namespace Murrel;

/// <summary>A name that an <see cref="Animator"/> knows. Any text is one; kept in a static field it is looked up only once.</summary>
public readonly record struct ParameterId
{
    static readonly ConcurrentDictionary<string, int> Numbers = new();
    static readonly ConcurrentDictionary<int, string> Names = new();

    readonly int _number;

    ParameterId(int number) => _number = number;

    public static implicit operator ParameterId(string name)
    {
        int number = Numbers.GetOrAdd(name, static _ => Interlocked.Increment(ref _last));
        Names.TryAdd(number, name);
        return new(number);
    }

    static int _last;

    public override string ToString() => Names.GetValueOrDefault(_number, "");
}
