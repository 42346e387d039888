namespace Ostrel.Tolvane;

/// <summary>
/// Everything that happens when a day ends, and when the next one has begun: callbacks of managers, views and assets in named layers.
/// Layers run in a fixed order, callbacks by their order numbers, equal numbers as they were registered. A callback that fails costs
/// its own step: the error names it, and the next one runs.
/// </summary>
public class EndOfDayListenerList : Asset
{
    public const string END_GAME_LAYER = "EndGame";
    public const string PRE_EVENTS_SYSTEM_LAYER = "PreEventSystems";
    public const string REPORT_EVENTS_LAYER = "ReportEvents";
    public const string UPDATE_LAYER = "Update";
    public const string SYSTEM_EVENTS_LAYER = "SystemEvents";
    public const string GOAL_SYSTEM_LAYER = "Goals";
    public const string PREPARE_SYSTEM_LAYER = "PrepareSystem";
    public const string ACTION_EVENTS_LAYER = "ActionEvents";
    public const string VISUALS_LAYER = "Visuals";
    public const string RESET_LAYER = "Reset";
    public const string CHANGE_FINISHED = "ChangeFinished";

    public delegate void OnEndOfDay();
    public delegate void OnDayStarted();

    /// <summary>Kept for authors; nothing asks it.</summary>
    public SaveEvent? SaveEvent;

    readonly List<string> _layersOrder =
    [
        END_GAME_LAYER, PRE_EVENTS_SYSTEM_LAYER, REPORT_EVENTS_LAYER, UPDATE_LAYER, SYSTEM_EVENTS_LAYER,
        GOAL_SYSTEM_LAYER, PREPARE_SYSTEM_LAYER, ACTION_EVENTS_LAYER, VISUALS_LAYER, RESET_LAYER,
    ];
    readonly List<string> _dayStartedLayersOrder = [CHANGE_FINISHED];
    readonly Dictionary<string, List<EndOfDayListener>> _eodListeners = [];
    readonly Dictionary<string, List<DayStartedListener>> _dayStartedListeners = [];

    int _registered;

    /// <summary>What runs now, for the error when it fails.</summary>
    object _running = "Between two days";

    /// <summary>
    /// Puts a callback into a layer of the evening. A taken order number is refused with an error, unless forced. The owner takes the
    /// callback off again at its own end, so it is a method and no lambda.
    /// </summary>
    public void RegisterOnEndOfDay(OnEndOfDay callback, string layer, int order, object system, bool forceOrder)
    {
        if (!forceOrder && IsMethodAlreadyRegistered(callback, layer, order)) return;
        Insert(Evening(layer), new EndOfDayListener(layer, order, callback, system));
    }

    public void UnregisterOnEndOfDay(OnEndOfDay callback, string layer) => Evening(layer).RemoveAll(one => one.Listener == callback);

    /// <summary>Puts a callback into a layer of the morning. Order numbers may be taken.</summary>
    public void RegisterOnDayStarted(OnDayStarted callback, string layer, int order) =>
        Insert(Morning(layer), new DayStartedListener(layer, order, callback));

    public void UnregisterOnDayStarted(OnDayStarted callback, string layer) => Morning(layer).RemoveAll(one => one.Listener == callback);

    /// <summary>All layers of the evening, in the first step.</summary>
    public IEnumerator<Wait> NotifyEndOfDay()
    {
        foreach (string layer in _layersOrder) Run(Evening(layer));
        yield break;
    }

    public void NotifyDayStarted()
    {
        foreach (string layer in _dayStartedLayersOrder) Run(Morning(layer));
    }

    /// <summary>Shows everything as it is now, without an evening.</summary>
    public void UpdateVisualLayer() => Run(Evening(VISUALS_LAYER));

    /// <summary>
    /// Whether the order number is taken in that layer, by whatever callback. If so, an error tells that this one is refused.
    /// </summary>
    public bool IsMethodAlreadyRegistered(OnEndOfDay callback, string layer, int order)
    {
        var taken = Evening(layer).Find(one => one.Order == order);
        if (taken is null) return false;
        Log.Error($"RegisterEndOfDay: There already is a method: {Name(taken.Listener)} on layer {layer} with order {order} but you're "
            + $"trying to register method {Name(callback)} in the same order. This method will not be registered.", this);
        return true;
    }

    public void CreateListenerLayers()
    {
        foreach (string layer in _layersOrder) _eodListeners.Add(layer, []);
        foreach (string layer in _dayStartedLayersOrder) _dayStartedListeners.Add(layer, []);
    }

    /// <summary>
    /// Runs something that must not keep the rest from happening, such as one of several events. A failure is logged as that of the
    /// callback which is running. Tells whether all went well.
    /// </summary>
    public bool Guard(Action step) => Guard(_running, step);

    /// <summary>The same outside the layers. The first words of the error tell what was going on.</summary>
    public bool Guard(object running, Action step)
    {
        object outer = _running;
        _running = running;
        try
        {
            step();
            return true;
        }
        catch (Exception e)
        {
            Log.Error(new OstrelException($"{running}: {e.Message}", e), this);
            return false;
        }
        finally
        {
            _running = outer;
        }
    }

    /// <summary>Others may have registered before this asset's own turn.</summary>
    protected override void Enable()
    {
        if (_eodListeners.Count == 0) CreateListenerLayers();
    }

    /// <summary>Everything that is registered, in the order in which it runs.</summary>
    internal IEnumerable<DayListener> Listeners =>
        _layersOrder.SelectMany(Evening).Concat<DayListener>(_dayStartedLayersOrder.SelectMany(Morning));

    List<EndOfDayListener> Evening(string layer)
    {
        if (_eodListeners.Count == 0) CreateListenerLayers();
        return _eodListeners[layer];
    }

    List<DayStartedListener> Morning(string layer)
    {
        if (_dayStartedListeners.Count == 0) CreateListenerLayers();
        return _dayStartedListeners[layer];
    }

    void Insert<T>(List<T> layer, T listener) where T : DayListener
    {
        listener.Number = ++_registered;
        layer.Insert(layer.FindLastIndex(one => one.Order <= listener.Order) + 1, listener);
    }

    /// <summary>Who joins or leaves while the layer runs makes nobody run twice or not at all.</summary>
    void Run(IReadOnlyList<DayListener> layer)
    {
        DayListener? last = null;
        while (layer.FirstOrDefault(one => last is null || one.ComesAfter(last)) is { } next)
        {
            Guard(next, next.Call);
            last = next;
        }
    }

    static string Name(Delegate callback) => $"{callback.Target?.GetType().Name}.{callback.Method.Name}";
}
