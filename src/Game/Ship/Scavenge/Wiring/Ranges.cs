namespace Ostrel.Tolvane.Scavenge;

/// <summary>Numbers from one bound to the other, both included.</summary>
public sealed class Range
{
    public float Min, Max;

    public Range() { }

    public Range(float min, float max) => Init(min, max);

    public float RandomValue => Dice.Float(Min, Max);

    public void Init(float min, float max) => (Min, Max) = (min, max);

    /// <summary>Where a value lies between the bounds, from 0 to 1; 0 when they are equal.</summary>
    public float GetNormalized(float value) => Max == Min ? 0 : Math.Clamp((value - Min) / (Max - Min), 0, 1);

    public float Clamp(float value) => value < Min ? Min : Math.Min(value, Max);
    public float Lerp(float t) => Min + (Max - Min) * Math.Clamp(t, 0, 1);
    public bool IsWithin(float value) => Min <= value && value <= Max;

    public static float operator +(float number, Range range) => number + range.RandomValue;
}

/// <summary>Whole numbers between two bounds. A draw never gives <see cref="Max"/>, unless that is also the least.</summary>
public sealed class IntRange
{
    public int Min, Max;

    public IntRange() { }

    public IntRange(int min, int max) => (Min, Max) = (min, max);

    public int RandomValue => Dice.Int(Min, Max);

    public float GetNormalized(float value) => new Range(Min, Max).GetNormalized(value);
    public int Clamp(int value) => value < Min ? Min : Math.Min(value, Max);
    public float Lerp(float t) => new Range(Min, Max).Lerp(t);
    public bool IsWithin(float value) => Min <= value && value <= Max;

    public static int operator +(int number, IntRange range) => number + range.RandomValue;
}

/// <summary>The points of a rectangle.</summary>
public sealed class Range2
{
    public Vector2 Min, Max;

    public Vector2 RandomValue => new(Dice.Float(Min.X, Max.X), Dice.Float(Min.Y, Max.Y));

    public static Vector2 operator +(Vector2 vector, Range2 range) => vector + range.RandomValue;
}

/// <summary>The points of a box.</summary>
public sealed class Range3
{
    public Vector3 Min, Max;

    public Vector3 RandomValue => new(Dice.Float(Min.X, Max.X), Dice.Float(Min.Y, Max.Y), Dice.Float(Min.Z, Max.Z));

    public static Vector3 operator +(Vector3 vector, Range3 range) => vector + range.RandomValue;
}
