namespace Murrel;

/// <summary>
/// Something that ends: a routine or a job. Whoever waits for it fails when it fails, with the same error; a failure that
/// nobody waits for is logged once. Whoever waits for something that was stopped never goes on.
/// </summary>
public abstract class Awaited : Wait
{
    internal enum Ends { NotYet, Finished, Failed, Stopped }

    internal Ends Ending;
    internal List<(Routine Routine, int Turn, bool ShareFailure)>? Waiting;

    /// <summary>Somebody has been told of the failure: a waiter or the log.</summary>
    internal bool FailureTold;

    /// <summary>Finished, failed or stopped.</summary>
    public bool IsOver => Ending != Ends.NotYet;

    /// <summary>Ended by itself and without an error.</summary>
    public bool IsFinished => Ending == Ends.Finished;

    /// <summary>Why it failed, or null.</summary>
    public Exception? Error { get; internal set; }

    /// <summary>Waits for the end without failing; <see cref="Error"/> then tells how it went.</summary>
    public Wait Ended => new End(this);

    internal abstract EngineObject? Owner { get; }
}
