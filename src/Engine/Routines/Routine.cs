namespace Murrel;

/// <summary>
/// Steps that go on over several frames. It belongs to the component that ran it and ends for good when that is destroyed or its
/// object becomes inactive. However it ends, its finally blocks run.
/// </summary>
public sealed class Routine : Awaited
{
    internal readonly Component Host;
    internal readonly IEnumerator<Wait> Steps;

    /// <summary>Counts its waits, so that a wait that was given up is recognised.</summary>
    internal int Turn;

    internal bool InStep;

    internal Routine(Component host, IEnumerator<Wait> steps)
    {
        Host = host;
        Steps = steps;
    }

    internal override EngineObject? Owner => Host;

    /// <summary>Ends it here. A routine it waits for goes on.</summary>
    public void Stop() => RoutineList.Stop(this);
}
