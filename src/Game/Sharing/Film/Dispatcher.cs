namespace Ostrel.Sharing;

/// <summary>
/// Where other threads hand work to the main thread. The one instance stands on the root object, since pictures are still released
/// after their scene is gone.
/// </summary>
public sealed class Dispatcher : Component
{
    static readonly Lock _lockObject = new();
    static readonly Queue<Action> _actions = new();
    static Dispatcher? _instance;
    static volatile bool _instanceExists;
    static Thread? _mainThread;

    public static bool isMainThread => Thread.CurrentThread == _mainThread;

    /// <summary>At once on the main thread; from any other in the next frame, in the order of asking.</summary>
    public static void InvokeAsync(Action action)
    {
        if (!_instanceExists) Log.Error("No Dispatcher exists in the scene. Actions will not be invoked!");
        else if (isMainThread) action();
        else lock (_lockObject) _actions.Enqueue(action);
    }

    protected override void Wake()
    {
        if (_instance != null) Destroy(this);
        else (_instance, _mainThread, _instanceExists) = (this, Thread.CurrentThread, true);
    }

    protected override void Frame()
    {
        if (_instance != this) return;
        lock (_lockObject)
            while (_actions.TryDequeue(out var action)) action();
    }

    protected override void TearDown()
    {
        if (ReferenceEquals(_instance, this)) (_instance, _mainThread, _instanceExists) = (null, null, false);
    }

    protected override void Check(Report report)
    {
        if (Object.Get<GameManager>() == null) report.Fault("The Dispatcher belongs on the root object, beside the GameManager.");
    }

    [AtStart]
    static void Begin()
    {
        (_instance, _mainThread, _instanceExists) = (null, null, false);
        lock (_lockObject) _actions.Clear();
    }
}
