namespace Ostrel.Tolvane;

public enum EndGameStatValueType
{
    SoupConsumed = 0,
    MedkitsUsed = 1,
    SockPuppetsUsed = 2,
    SuccessfulExpeditions = 3,
    LocationsDiscovered = 4,
    ItemsCollectedOnExpeditions = 5,
    ItemsCrafted = 6,
    ItemsUpgraded = 7,
    ItemsRecycled = 8,
    Variable = 9,
    WaterConsumed = 10,
    DaysSurvived = 11,
    YesDecisions = 12,
    NoDecisions = 13,
}

/// <summary>One line of the statistics on the end screen.</summary>
public class EndGameStat : OstrelDataAsset
{
    [Data] LocalizedText _statName;
    [Data] EndGameStatValueType _valueType;
    [Data] GlobalIntVariable? _firstValueVariable;
    [Data] GlobalIntVariable? _secondValueVariable;
    [Data] bool _usesSecondValueVariable;

    public LocalizedText StatName => _statName;
    public EndGameStatValueType ValueType => _valueType;
    public GlobalIntVariable? FirstValueVariable => _firstValueVariable;
    public GlobalIntVariable? SecondValueVariable => _secondValueVariable;
    public bool UsesSecondValueVariable => _usesSecondValueVariable;
}
