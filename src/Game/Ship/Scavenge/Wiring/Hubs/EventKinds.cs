/*
 * Lists the kinds of events for each type of sender. Handlers hold one as the kind to wait for,
 * and hubs may use it as a key. The numbers count only within their own enum:
 * PickUpFail_NotEnoughHands is 4, 2 or 6 depending on the enum, so a kind can't be cast from one
 * to another.
 */
namespace Ostrel.Tolvane.Scavenge;

public enum ActorEvents
{
    None = 0,
    PickUpTry = 1,
    PickUpSuccess = 2,
    PickUpFail_NoItemAvailable = 3,
    PickUpFail_NotEnoughHands = 4,
    DropItemsToPod = 5,
    AboutToDropItemsToPod = 6,
    RescurePodEntrance_ZoneEnter = 7,
    RescurePodEntrance_ZoneExit = 8,
    StartedTheHunt = 9,
    HandFull = 10,
    FurnitureCollision = 11,
    Crew_NoSpaceLeft = 12,

    /// <summary>Beside something that the lesson has not come to. Follows on <see cref="PickUpFail_NoItemAvailable"/>.</summary>
    PickUpFail_NotYet = 13,
}

public enum ScavengeItemEvents { None = 0, PickUpSuccess = 1, PickUpFail_NotEnoughHands = 2, AboutToPickUp = 3 }

/// <summary>
/// There is no None here: a handler whose Event is left unset waits for StartedLoading.
/// </summary>
public enum ScavengeManagerEvents
{
    StartedLoading = 0,
    FinishedLoading = 1,
    StartedIntro = 2,
    StartedExploration = 3,
    StartedvHunt = 4,
    StartedOutro = 5,
    StartedOutroWon = 6,
    StartedOutroLost = 7,
    Won = 8,
    Lost = 9,
    Summary = 10,
    TutorialRestart = 11,
}

public enum HandUIEvents
{
    None = 0,
    AboutToClearHands = 1,
    ClearHands = 2,
    AboutToSetHands = 3,
    SetHands = 4,
    Show = 5,
    PickUpFail_NotEnoughHands = 6,
    PickUpFail_NoItemAvailable = 7,
}

public enum RescurePodEntranceEvents
{
    None = 0,
    AboutToClearHands = 1,
    ClearHands = 2,
    TheHuntStarted = 3,
    TimeOut = 4,
    Actor_ZoneEnter = 5,
    Actor_ZoneExit = 6,
}

/// <summary>
/// Zero is a real event here too, so an unset field means Tick.
/// </summary>
public enum ClockEvents { Tick = 0, TickAExploration = 1, TickBExploration = 2 }

public enum TutorialTaskEvents { None = 0, Started = 1, Finished = 2 }

/// <summary>
/// The values are powers of two but are compared whole. Started and Enabled combined make 3, which
/// matches no step.
/// </summary>
public enum SceneObjectEvents { None = 0, Started = 1, Enabled = 2, Disabled = 4, Destroyed = 8, Awaken = 16, StartedOrEnabled = 32 }
