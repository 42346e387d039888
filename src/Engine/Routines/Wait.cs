namespace Murrel;

/// <summary>
/// What a routine yields to say when it goes on. Waits hold no state of who waits, so one object may be shared and used again.
/// A <see cref="Routine"/> and a <see cref="Job"/> are waits too: they go on at once when it ends.
/// </summary>
public abstract class Wait
{
    internal Wait() { }

    /// <summary>The next frame, after its Frame callbacks.</summary>
    public static readonly Wait Frame = new Plain();

    /// <summary>The next fixed step, after its simulation.</summary>
    public static readonly Wait Step = new Plain();

    /// <summary>The end of this frame, or of the next one when this has ended.</summary>
    public static readonly Wait EndOfFrame = new Plain();

    /// <summary>The first later frame at or after some game time.</summary>
    public static Wait Seconds(float seconds) => new Timed(seconds, false);

    /// <summary>The first later frame at or after some real time, whatever the time scale.</summary>
    public static Wait RealSeconds(float seconds) => new Timed(seconds, true);

    /// <summary>The first later frame in which the test holds.</summary>
    public static Wait Until(Func<bool> test) => new Tested(test);

    internal sealed class Plain : Wait;

    internal sealed class Timed(float seconds, bool real) : Wait
    {
        public readonly float Length = seconds;
        public readonly bool Real = real;
    }

    internal sealed class Tested(Func<bool> test) : Wait
    {
        public readonly Func<bool> Test = test;
    }

    /// <summary>Waits for the end of something without sharing its failure.</summary>
    internal sealed class End(Awaited awaited) : Wait
    {
        public readonly Awaited Awaited = awaited;
    }
}
