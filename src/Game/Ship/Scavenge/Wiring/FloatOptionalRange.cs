namespace Ostrel.Tolvane.Scavenge;

public enum FloatType { Value = 0, Range = 1, Curve = 2 }

/// <summary>A number that is fixed, drawn anew at each read, or taken from a curve that each read walks along.</summary>
public sealed class FloatOptionalRange
{
    /// <summary>Only says whether this counts as a delay. What is read goes by <see cref="UseRange"/> and <see cref="UseCurve"/>.</summary>
    public FloatType FloatType;

    public float Value;
    public bool UseRange;
    public Range RangeValue = new();
    public bool UseCurve;
    public Curve Curve = new();
    public float CurveStepEachUse, CurveStartTime;

    /// <summary>None before the first read.</summary>
    float? _curveTime;

    public bool IsDelay() => FloatType != FloatType.Value || Value > 0;

    public static implicit operator FloatOptionalRange(float value) => new() { Value = value };

    public static implicit operator float(FloatOptionalRange? setting) => setting is null ? 0
        : setting.UseRange ? setting.RangeValue.RandomValue
        : setting.UseCurve ? setting.NextOnCurve()
        : setting.Value;

    float NextOnCurve()
    {
        float time = _curveTime ?? CurveStartTime;
        _curveTime = Math.Max(0, Math.Min(time + CurveStepEachUse, Curve.End));
        return Curve.At(time);
    }
}
