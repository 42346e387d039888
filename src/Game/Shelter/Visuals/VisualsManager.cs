namespace Ostrel.Tolvane;

/// <summary>The way to everything in the scene that can look one way or another. Every evening it has them show their data.</summary>
public class VisualsManager : OstrelComponent
{
    static VisualsManager? _instance;

    [Data] EndOfDayListenerList? _endOfDayListenerList;
    readonly List<VisualsController> _controllers = [];

    /// <summary>Looked for in the scenes when none has woken; a warning when there is none.</summary>
    public static VisualsManager? Instance
    {
        get
        {
            if (_instance == null) _instance = Find.First<VisualsManager>();
            if (_instance == null) Log.Warning("No VisualsManager in scene!");
            return _instance;
        }
    }

    public void RegisterVisualsController(VisualsController? controller)
    {
        if (controller != null && !_controllers.Contains(controller)) _controllers.Add(controller);
    }

    public void UnregisterVisualsController(VisualsController controller) => _controllers.Remove(controller);

    public void RefreshVisualsState() => ForAll(controller => controller.RefreshVisualsState());
    public void UpdateAllVisuals() => RefreshVisualsState();

    /// <summary>Until the next refresh; the data stay as they are.</summary>
    public void HideAllVisuals() => ForAll(controller => controller.HideVisuals());

    /// <summary>Changes only the data. The scene follows at the next refresh.</summary>
    public void ResetAllVisuals() => ForAll(controller => controller.ResetVisualsData());

    protected override void CustomAwake()
    {
        if (_instance != null && _instance != this)
        {
            Destroy(this);
            return;
        }
        _instance = this;
        RefreshVisualsState();
        if (_endOfDayListenerList != null)
            _endOfDayListenerList.RegisterOnEndOfDay(RefreshVisualsState, EndOfDayListenerList.VISUALS_LAYER, EndOfDayOrders.Visuals.Looks,
                this, true);
    }

    protected override void CustomTearDown()
    {
        if (_endOfDayListenerList != null)
            _endOfDayListenerList.UnregisterOnEndOfDay(RefreshVisualsState, EndOfDayListenerList.VISUALS_LAYER);
    }

    /// <summary>Goes through a copy, because a look that appears may wake further controllers.</summary>
    void ForAll(Action<VisualsController> step) => Array.ForEach([.. _controllers], step);

    [AtStart]
    static void Begin() => _instance = null;
}
