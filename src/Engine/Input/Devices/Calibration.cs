namespace Murrel;

/// <summary>How the axes of one pad are read: where they rest, how far they go, and how far they must leave their rest to count.</summary>
public sealed class Calibration
{
    readonly AxisCalibration[] _axes = [.. Enumerable.Range(0, RawPad.Axes).Select(_ => new AxisCalibration())];

    public IReadOnlyList<AxisCalibration> Axes => _axes;

    internal float Read(int axis, float value)
    {
        var how = _axes[axis];
        value -= how.Rest;
        float reach = value > 0 ? how.Highest - how.Rest : how.Rest - how.Lowest;
        value = reach <= 0 ? 0 : Math.Clamp(value / reach, -1, 1);
        // What lies behind the dead zone is stretched, so that an axis still starts softly.
        float size = Math.Max(0, Math.Abs(value) - how.DeadZone) / (1 - how.DeadZone);
        return MathF.CopySign(size, how.Inverted ? -value : value);
    }
}

public sealed class AxisCalibration
{
    float _deadZone = 0.15f;

    /// <summary>Share of the way that counts as rest.</summary>
    public float DeadZone { get => _deadZone; set => _deadZone = Math.Clamp(value, 0, 0.95f); }

    public float Rest { get; set; }
    public float Lowest { get; set; } = -1;
    public float Highest { get; set; } = 1;
    public bool Inverted { get; set; }
}
