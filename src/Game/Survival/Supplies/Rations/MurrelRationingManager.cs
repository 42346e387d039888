namespace Ostrel.MurrelKovrel;

/// <summary>Also counts the days since everybody's last ration, and what is eaten over all runs.</summary>
public class MurrelRationingManager : RationingManager
{
    /// <summary>What a ration takes of a unit, for the counters over all runs.</summary>
    const float Portion = 0.25f;

    [Data] TimeRationing _timeRationing;
    [Data] GlobalFloatVariable _waterConsumedVariable;
    [Data] GlobalFloatVariable _soupConsumedVariable;
    [Data] CurrentChallengeData _currentChallengeData;
    [Data] GlobalBoolVariable _isTutorial;

    /// <summary>Set when the survival scene has started.</summary>
    public static new MurrelRationingManager? Instance { get; private set; }

    public TimeRationing TimeRationing => _timeRationing;

    protected override void CustomStart()
    {
        base.CustomStart();
        Instance = this;
    }

    protected override void ConsumeRation(RationingData rationingData)
    {
        _timeRationing.IncrementTime();
        bool counts = !_isTutorial.Value && _currentChallengeData.RuntimeData.Challenge == null;
        foreach (var ration in rationingData.Rations)
        {
            if (ration.RationedItem is not ConsumableRemedium supply) continue;
            if (counts) Count(supply.StaticData.ItemId);
            _timeRationing.ResetLastRationingTime(supply, ration.CharacterIndex);
        }
    }

    void Count(string itemId)
    {
        var eaten = itemId switch { "item_water" => _waterConsumedVariable, "item_food" => _soupConsumedVariable, _ => null };
        if (eaten != null) eaten.SetValue(eaten.Value + Portion);
    }

    [AtStart]
    static void Begin() => Instance = null;
}
