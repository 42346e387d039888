/*
 * Turns one configured statistic into the text for the end screen. The asset picks a value type,
 * and StatValue asks the matching source at each read: StatsManager, ExpeditionManager, HouseTally
 * or the asset's own global variables. Nothing is cached here, so the text follows whatever those
 * sources hold at that moment. Numbers pass through the Text overloads, which give a single figure
 * or a pair such as "3/5", while HouseTally hands over its names and its record as finished text.
 */
using System.Globalization;

namespace Ostrel.Tolvane;

/// <summary>
/// A type without an arm of its own in StatValue shows as an empty string and raises no error, so a
/// new member needs an arm there as well.
/// </summary>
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
    ItemsAndSystemsUpgraded = 14,
    CameDown = 15,
    LeftBehind = 16,
    ThingsSaved = 17,
    WaterSaved = 18,
    SoupSaved = 19,
    AllSaved = 20,
    MostSaved = 21,
}

/// <summary>One line of the statistics on the end screen.</summary>
public class EndGameStat : OstrelDataAsset
{
    [Data] LocalizedText _statName;
    [Data] EndGameStatValueType _valueType;
    /// <summary>
    /// Read for Variable and also for MostSaved, where it holds the record that HouseTally compares
    /// with this run.
    /// </summary>
    [Data] GlobalIntVariable? _firstValueVariable;
    [Data] GlobalIntVariable? _secondValueVariable;
    /// <summary>
    /// Only Variable looks at this. When it is set the pair is shown even if the second variable is
    /// missing, so a first value of 5 reads "5/0".
    /// </summary>
    [Data] bool _usesSecondValueVariable;

    public LocalizedText StatName => _statName;
    public EndGameStatValueType ValueType => _valueType;
    public GlobalIntVariable? FirstValueVariable => _firstValueVariable;
    public GlobalIntVariable? SecondValueVariable => _secondValueVariable;
    public bool UsesSecondValueVariable => _usesSecondValueVariable;

    /// <summary>The value as the end screen shows it.</summary>
    public string StatValue => _valueType switch
    {
        EndGameStatValueType.SoupConsumed => Text(Statistics.GetSoupConsumedStat()),
        EndGameStatValueType.WaterConsumed => Text(Statistics.GetWaterConsumedStat()),
        EndGameStatValueType.MedkitsUsed => Text(Statistics.GetMedkitsUsedStat()),
        EndGameStatValueType.SockPuppetsUsed => Text(Statistics.GetSockPuppetsUsedStat()),
        EndGameStatValueType.SuccessfulExpeditions =>
            Text(ExpeditionManager.Instance!.CountReturned(), Statistics.GetExpeditionCountStat()),
        EndGameStatValueType.LocationsDiscovered => Text(DiscoveredPlaces, PlacesHere),
        EndGameStatValueType.ItemsCollectedOnExpeditions => Text(Statistics.GetItemsCollectedOnExpeditionsCountStat()),
        EndGameStatValueType.ItemsCrafted => Text(Statistics.GetItemsCraftedCountStat()),
        EndGameStatValueType.ItemsUpgraded => Text(Statistics.GetItemsUpgradedCountStat()),
        EndGameStatValueType.ItemsAndSystemsUpgraded =>
            Text(Statistics.GetItemsUpgradedCountStat() + Statistics.GetSystemsUpgradedCountStat()),
        EndGameStatValueType.ItemsRecycled => Text(Statistics.GetItemsRecycledCountStat()),
        EndGameStatValueType.DaysSurvived => Text(Statistics.GetDaysSurvivedStat()),
        EndGameStatValueType.YesDecisions => Text(Statistics.GetYesDecisionCountStat()),
        EndGameStatValueType.NoDecisions => Text(Statistics.GetNoDecisionCountStat()),
        EndGameStatValueType.CameDown => HouseTally.Down,
        EndGameStatValueType.LeftBehind => HouseTally.Left,
        EndGameStatValueType.ThingsSaved => Text(HouseTally.Things),
        EndGameStatValueType.WaterSaved => Text(HouseTally.Water),
        EndGameStatValueType.SoupSaved => Text(HouseTally.Soup),
        EndGameStatValueType.AllSaved => Text(HouseTally.All),
        EndGameStatValueType.MostSaved => HouseTally.Most(ValueOf(_firstValueVariable)),
        EndGameStatValueType.Variable when _usesSecondValueVariable => Text(ValueOf(_firstValueVariable), ValueOf(_secondValueVariable)),
        EndGameStatValueType.Variable => Text(ValueOf(_firstValueVariable)),
        _ => "",
    };

    static StatsManager Statistics => StatsManager.Instance!;
    /// <summary>
    /// Takes the last entry alone and adds nothing up: entries of 3 and then 5 give 5. Without
    /// entries it is 0.
    /// </summary>
    static int DiscoveredPlaces => Statistics.AvailableDestinationsStatsEntries is [.., var last] ? last.AvailableDestinations : 0;

    static int PlacesHere
    {
        get
        {
            // A missing manager or no planet gives 0, so in space the line ends in "/0" instead of
            // failing.
            var manager = ExpeditionManager.Instance;
            var planet = manager != null ? manager.GetPlanet() : null;
            return planet != null ? planet.Destinations.Count : 0;
        }
    }

    /// <summary>
    /// An unset variable counts as 0, which on screen looks the same as a real 0.
    /// </summary>
    static int ValueOf(GlobalIntVariable? variable) => variable != null ? variable.Value : 0;
    static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
    /// <summary>
    /// The two numbers are only written side by side and never divided, so a total of 0 does no
    /// harm.
    /// </summary>
    static string Text(int part, int all) => $"{Text(part)}/{Text(all)}";

    /// <summary>With the decimal mark of the player's own language.</summary>
    static string Text(float number) => number.ToString("G7", CultureInfo.CurrentCulture);
}
