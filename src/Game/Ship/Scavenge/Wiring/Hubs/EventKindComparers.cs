/*
 * Supplies one comparer for each enum of event kinds, for the dictionaries that are keyed by kind.
 * Hubs receive one through their constructor, while ActionOnEventMultiple creates its own from a
 * type argument, which must be a struct. None holds any state, so all instances of one comparer
 * act alike.
 */
namespace Ostrel.Tolvane.Scavenge;

// Kinds are compared and hashed by their numbers.

public readonly struct ActorEventsComparer : IEqualityComparer<ActorEvents>
{
    public bool Equals(ActorEvents x, ActorEvents y) => x == y;
    /// <summary>
    /// The enum rests on int, so the cast loses nothing and different kinds get different hashes:
    /// PickUpFail_NotEnoughHands gives 4. Equals and this method must change together, because
    /// equal keys need equal hashes.
    /// </summary>
    public int GetHashCode(ActorEvents obj) => (int)obj;
}

public readonly struct ClockEventsComparer : IEqualityComparer<ClockEvents>
{
    public bool Equals(ClockEvents x, ClockEvents y) => x == y;
    public int GetHashCode(ClockEvents obj) => (int)obj;
}

public readonly struct HandUIEventsComparer : IEqualityComparer<HandUIEvents>
{
    public bool Equals(HandUIEvents x, HandUIEvents y) => x == y;
    public int GetHashCode(HandUIEvents obj) => (int)obj;
}

public readonly struct RescurePodEntranceEventsComparer : IEqualityComparer<RescurePodEntranceEvents>
{
    public bool Equals(RescurePodEntranceEvents x, RescurePodEntranceEvents y) => x == y;
    public int GetHashCode(RescurePodEntranceEvents obj) => (int)obj;
}

public readonly struct ScavengeItemEventsComparer : IEqualityComparer<ScavengeItemEvents>
{
    public bool Equals(ScavengeItemEvents x, ScavengeItemEvents y) => x == y;
    public int GetHashCode(ScavengeItemEvents obj) => (int)obj;
}

public readonly struct ScavengeManagerEventsComparer : IEqualityComparer<ScavengeManagerEvents>
{
    public bool Equals(ScavengeManagerEvents x, ScavengeManagerEvents y) => x == y;
    /// <summary>
    /// StartedLoading hashes to 0, which is as good a key as any other.
    /// </summary>
    public int GetHashCode(ScavengeManagerEvents obj) => (int)obj;
}

public readonly struct TutorialTaskEventsComparer : IEqualityComparer<TutorialTaskEvents>
{
    public bool Equals(TutorialTaskEvents x, TutorialTaskEvents y) => x == y;
    public int GetHashCode(TutorialTaskEvents obj) => (int)obj;
}

public readonly struct SceneObjectEventsComparer : IEqualityComparer<SceneObjectEvents>
{
    public bool Equals(SceneObjectEvents x, SceneObjectEvents y) => x == y;
    /// <summary>
    /// StartedOrEnabled gives 32 and equals neither Started nor Enabled.
    /// </summary>
    public int GetHashCode(SceneObjectEvents obj) => (int)obj;
}
