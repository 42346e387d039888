namespace Ostrel.Core;

/// <summary>Something asked of the bundle registry. It runs once, on its owner.</summary>
public abstract class Request(Component owner)
{
    Routine? _routine;
    bool _started;

    public abstract bool IsDone { get; protected set; }

    protected abstract IEnumerator<Wait> Run();

    /// <summary>Begins at the first call. Every call gives the same routine to wait for.</summary>
    public Routine StartRequest()
    {
        if (!_started)
        {
            _started = true;
            _routine = owner.Run(Run());
        }
        return _routine!;
    }

    private protected Component Owner => owner;
}
