namespace Ostrel.Tolvane;

/// <summary>Turns a duration into a number of clocks: the first range stands for one clock, the second for two, and so on.</summary>
public class LengthsRanges : OstrelDataAsset
{
    [Data] LengthsRange[] _ranges = [];

    /// <summary>The last range that overlaps the days counts. Never less than 1.</summary>
    public int GetAmountOfLengthsIconsForRange(int min, int max)
    {
        int icons = 0;
        for (int i = 0; i < _ranges.Length; i++)
            if (_ranges[i].Matches(min, max)) icons = i + 1;
        if (icons > 0) return icons;
        if (_ranges[^1].Max < min) return _ranges.Length;
        if (max < _ranges[0].Min) return 1;
        Log.Error($"Haven't found correct length for min: {min} max: {max} in \"{ObjectName}\" Lengths Icon Ranges file. "
            + "Falling back to 1.", this);
        return 1;
    }

    protected override void Check(Report report)
    {
        if (_ranges.Length == 0) report.Fault("It takes at least one range.", nameof(_ranges));
    }
}

/// <summary>A span of days, both ends included.</summary>
public class LengthsRange
{
    [Data] int _min, _max;

    public int Min => _min;
    public int Max => _max;

    /// <summary>Whether the two spans overlap.</summary>
    public bool Matches(int min, int max)
    {
        if (_min > _max) Log.Error($"Lengths Range: Min: {_min} is bigger that Max: {_max}");
        if (min > max) Log.Error($"Tested Range: Min: {min} is bigger that Max: {max}");
        return _max >= min && max >= _min;
    }
}
