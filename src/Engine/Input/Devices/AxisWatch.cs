namespace Murrel;

/// <summary>Tells a stick or trigger that somebody moves from one that only stands somewhere, trembles or drifts.</summary>
internal struct AxisWatch(float value)
{
    /// <summary>How far it must go from where it last stood still; a full push is 1.</summary>
    const float Push = 0.25f;

    /// <summary>It stands still when it has kept within this width for so long.</summary>
    const float Tremble = 0.15f;
    const double StillTime = 0.5;

    float _rest = value, _low = value, _high = value;
    double _since = Clock.RealTime;

    /// <summary>Once a frame. True for each push, not for staying where it has led.</summary>
    public bool Moves(float value)
    {
        (_low, _high) = (Math.Min(_low, value), Math.Max(_high, value));
        if (_high - _low > Tremble) (_low, _high, _since) = (value, value, Clock.RealTime);
        else if (Clock.RealTime - _since >= StillTime) _rest = value;
        if (Math.Abs(value - _rest) < Push) return false;
        _rest = value;
        return true;
    }
}
