namespace Ostrel.Tolvane;

/// <summary>One callback of the change from day to day, and its place there. Its text begins the error when it fails.</summary>
public abstract class DayListener(string layer, int order)
{
    public string Layer => layer;
    public int Order => order;

    /// <summary>Decides between equal orders.</summary>
    internal int Number;

    internal abstract void Call();

    internal bool ComesAfter(DayListener other) => Order != other.Order ? Order > other.Order : Number > other.Number;
}

/// <summary>A callback of the evening.</summary>
public sealed class EndOfDayListener(string layer, int order, EndOfDayListenerList.OnEndOfDay listener, object system)
    : DayListener(layer, order)
{
    public EndOfDayListenerList.OnEndOfDay Listener => listener;

    /// <summary>Who has registered it.</summary>
    public string SystemName
    {
        get;
    } = system is CustomEndOfDayProcessingRegistrationData authored ? authored.ObjectName : system.GetType().Name;

    internal override void Call() => listener();

    public override string ToString() => $"End of day, \"{Layer}\" {Order}, {SystemName}";
}

/// <summary>A callback of the morning.</summary>
public sealed class DayStartedListener(string layer, int order, EndOfDayListenerList.OnDayStarted listener) : DayListener(layer, order)
{
    public EndOfDayListenerList.OnDayStarted Listener => listener;

    internal override void Call() => listener();

    public override string ToString() => $"Day started, \"{Layer}\" {Order}, {listener.Target?.GetType().Name}";
}
