namespace Ostrel.Core;

/// <summary>A range of numbers. Its upper end always belongs to it.</summary>
public struct SRange(float min, float max)
{
    [Data] float _min = min;
    [Data] float _max = max;

    public readonly float Min => _min;
    public readonly float Max => _max;

    /// <summary>Whether the value lies within; the lower end counts only when inclusive.</summary>
    public readonly bool Contains(float value, bool inclusive) => (inclusive ? value >= _min : value > _min) && value <= _max;
}
