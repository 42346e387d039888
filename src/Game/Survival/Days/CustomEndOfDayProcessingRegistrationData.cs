namespace Ostrel.Tolvane;

/// <summary>The layers of the evening that take authored events.</summary>
public enum EndOfDayProcessingSlot { Update, SystemEvents, Reset, PrepareSystemLayer, GoalLayer }

/// <summary>Lets an event report every evening, at a place that an author chooses. The end-of-day manager lists those that count.</summary>
public class CustomEndOfDayProcessingRegistrationData : OstrelDataAsset
{
    public EndOfDayProcessingSlot ProcessingSlot;

    /// <summary>The order number in the layer.</summary>
    public int Priority;
    public ReportEvent? EventToRun;

    public bool IsValid() => Priority >= 0 && EventToRun != null;

    public void RegisterInEndOfDayListenerList(EndOfDayListenerList list)
    {
        if (Layer() is { } layer) list.RegisterOnEndOfDay(EndOfDayCustomProcessing, layer, Priority, this, false);
    }

    public void UnregisterFromEndOfDayListenerList(EndOfDayListenerList list)
    {
        if (Layer() is { } layer) list.UnregisterOnEndOfDay(EndOfDayCustomProcessing, layer);
    }

    public void EndOfDayCustomProcessing()
    {
        if (EventToRun != null) EventToRun.Run();
    }

    string? Layer()
    {
        switch (ProcessingSlot)
        {
            case EndOfDayProcessingSlot.Update: return EndOfDayListenerList.UPDATE_LAYER;
            case EndOfDayProcessingSlot.SystemEvents: return EndOfDayListenerList.SYSTEM_EVENTS_LAYER;
            case EndOfDayProcessingSlot.Reset: return EndOfDayListenerList.RESET_LAYER;
            case EndOfDayProcessingSlot.PrepareSystemLayer: return EndOfDayListenerList.PREPARE_SYSTEM_LAYER;
            case EndOfDayProcessingSlot.GoalLayer: return EndOfDayListenerList.GOAL_SYSTEM_LAYER;
            default:
                Log.Error("Illegal ProcessingSlot set in CustomEndOfDayProcessingRegistrationData " + ObjectName, this);
                return null;
        }
    }
}
