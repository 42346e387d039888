namespace Murrel;

/// <summary>Advances the clocks and tells how many fixed steps a frame makes.</summary>
internal sealed class Times(Func<DateTime> date)
{
    const double Fixed = 1 / 60.0;

    double _left;

    public double Game, Step, Real, RealStep;
    public float Scale = 1;
    public DateTime Date = date();

    /// <summary>How much of the next fixed step has passed, from 0 to 1.</summary>
    public float ShareOfStep => (float)Math.Clamp(_left / Fixed, 0, 1);

    /// <summary>Returns the number of fixed steps.</summary>
    public int Advance(double seconds)
    {
        RealStep = seconds;
        Real += seconds;
        Step = seconds * Scale;
        Game += Step;
        Date = date();

        // Ordinary timer jitter must not give one frame no step and another two: a movement read once a frame would be lost or doubled.
        if (Scale == 1 && Math.Abs(seconds - Fixed) <= Fixed * 0.05) return 1;
        _left += Step;
        int steps = (int)((_left + 1e-9) / Fixed);
        _left -= steps * Fixed;
        return steps;
    }
}
