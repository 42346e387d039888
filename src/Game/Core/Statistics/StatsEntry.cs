/*
 * Holds the records of what happens in a run, one class for each kind of happening, all built on
 * StatsEntry with its day, game state and mode. The classes are plain data: whoever creates an
 * entry fills the fields, and nothing here checks them. Each ToString writes the entry as text
 * through Invariant, so numbers look the same whatever the language of the system.
 */
using static System.FormattableString;

namespace Ostrel.Core;

/// <summary>
/// The numbers are not interchangeable with those of EGameMode: Survival is 2 here and 1 there.
/// </summary>
public enum EGameState
{
    Menu = 0,
    Scavenge = 1,
    Survival = 2,
}

public enum EGameMode
{
    Full = 0,
    Survival = 1,
}

/// <summary>Something that happened during a run, with its day. The readable form is for the log.</summary>
public abstract class StatsEntry
{
    public int Day;
    /// <summary>
    /// Left out of the save, so only Day can place an entry in time after loading.
    /// </summary>
    [NotSaved] public DateTime Timestamp;
    public EGameState GameState;
    public EGameMode GameMode;
    public bool OnPlanet;
}

public sealed class CharacterStatusChangeStatsEntry : StatsEntry
{
    public string? CharacterId;
    public bool IsCaptain, StatusGained;
    public string? ChangedStatusId;

    /// <summary>
    /// Invariant is called on each half, because joining two interpolated strings with + gives a
    /// plain string, already formatted in the current culture.
    /// </summary>
    public override string ToString() =>
        Invariant($"Status change entry. Day: {Day}, Character: {CharacterId}, Is Captain: {IsCaptain}, Was Status Gained: ")
            + Invariant($"{StatusGained}, Status: {ChangedStatusId}\n");
}

public sealed class ExpeditionStatsEntry : StatsEntry
{
    public bool IsSuccessful;
    public string? DestinationId, CharacterId;
    /// <summary>
    /// May be null, which the text shows in the same way as an empty list.
    /// </summary>
    public List<string>? IdsOfItemsTaken;

    /// <summary>
    /// Two items "a" and "b" are written as [a, b], and a null list as [].
    /// </summary>
    public override string ToString() =>
        Invariant($"Expedition entry. Day: {Day}, Destination: {DestinationId}, Successful: {IsSuccessful}, Character: {CharacterId}, ")
            + Invariant($"Items taken: [{string.Join(", ", IdsOfItemsTaken ?? [])}]\n");
}

public sealed class EventStatsEntry : StatsEntry
{
    public string? EventId;

    public override string ToString() => Invariant($"Event entry. Day: {Day},");
}

public sealed class ShipSystemUpgradeStatsEntry : StatsEntry
{
    public string? ShipSystemId;
    public EPlannedCraftingAction Action;
    public int SystemLevel;

    /// <summary>
    /// Action is written by the name of its enum value, so renaming a value changes the text.
    /// </summary>
    public override string ToString() =>
        Invariant($"System upgrade entry. Day: {Day}, System: {ShipSystemId}, Action: {Action}, SystemLevel: {SystemLevel}\n");
}

public sealed class CraftingStatsEntry : StatsEntry
{
    public string? CraftedItemId;
    public EPlannedCraftingAction Action;
    public int CraftedItemLevel;

    public override string ToString() =>
        Invariant($"Crafting entry. Day: {Day}, Item: {CraftedItemId}, Action: {Action}, ItemLevel: {CraftedItemLevel}\n");
}

public sealed class TestStatsEntry : StatsEntry
{
    public bool IsPassed, IsCrewTest, IsCaptain;
    public string? TestedAttributeId, TestedCharacterId;

    public override string ToString() =>
        Invariant($"Test entry. Day: {Day}, Passed: {IsPassed}, CrewTest: {IsCrewTest}, Captain: {IsCaptain}, Tested attribute: ")
            + Invariant($"{TestedAttributeId}, Tested character: {TestedCharacterId}\n");
}

/// <summary>
/// Value is the level after the change, not the difference.
/// </summary>
public sealed class NeedStatsEntry : StatsEntry
{
    /// <summary>What the need has become.</summary>
    public float Value;
    public string? CharacterId, NeedId;

    /// <summary>
    /// A Value of 0.5 is written with a point, even where the system's language uses a comma.
    /// </summary>
    public override string ToString() =>
        Invariant($"Need entry. Day: {Day}, Character: {CharacterId}, Need: {NeedId}, New Value: {Value}\n");
}

public sealed class RationingStatsEntry : StatsEntry
{
    public string? ItemId, CharacterId;

    /// <summary>
    /// An id that is null leaves its place empty and raises no exception.
    /// </summary>
    public override string ToString() =>
        Invariant($"Rationing entry. Day: {Day}, Character: {CharacterId}, Item rationed: {ItemId}\n");
}

public sealed class ItemCollectedStatsEntry : StatsEntry
{
    public string? ItemId;
    public bool FromExpedition;

    public override string ToString() =>
        Invariant($"Item collected entry. Day: {Day}, Item: {ItemId}, From Expedition: {FromExpedition}\n");
}

public sealed class AvailableDestinationsChangeStatsEntry : StatsEntry
{
    /// <summary>
    /// A reference to the deck itself, of which the text shows only the Id.
    /// </summary>
    public PlanetDeck? Planet;
    public int AvailableDestinations;

    /// <summary>
    /// The parentheses around the condition are required, since a bare colon would begin a format
    /// specifier. Without a planet the text reads "Planet: , Available: 3".
    /// </summary>
    public override string ToString() =>
        Invariant(
            $"Available locations entry. Day: {Day}, Planet: {(Planet == null ? "" : Planet.Id)}, Available: {AvailableDestinations}\n");
}

public sealed class YesNoDecisionStatsEntry : StatsEntry
{
    public bool YesDecision;

    /// <summary>
    /// The decision appears as True or False.
    /// </summary>
    public override string ToString() => Invariant($"YesNoDecision collected entry. Day: {Day}, yes decision: {YesDecision}\n");
}
