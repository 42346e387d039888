namespace Ostrel.MurrelKovrel;

/// <summary>Also counts the days since everybody's last ration, and what is eaten over all runs.</summary>
public class MurrelRationingManager : RationingManager
{
    [Data] TimeRationing _timeRationing;
    [Data] GlobalFloatVariable _waterConsumedVariable;
    [Data] GlobalFloatVariable _soupConsumedVariable;
    [Data] CurrentChallengeData _currentChallengeData;
    [Data] GlobalBoolVariable _isTutorial;

    public TimeRationing TimeRationing => _timeRationing;
}
