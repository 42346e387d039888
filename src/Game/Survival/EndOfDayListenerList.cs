namespace Ostrel.Tolvane;

/// <summary>Everything that happens when a day ends, in named layers and by order numbers.</summary>
public class EndOfDayListenerList : Asset
{
    public delegate void OnEndOfDay();

    readonly List<(string Layer, int Order, OnEndOfDay Callback)> _callbacks = [];

    public void RegisterOnEndOfDay(OnEndOfDay callback, string layer, int order, object owner, bool force) =>
        _callbacks.Add((layer, order, callback));

    public void UnregisterOnEndOfDay(OnEndOfDay callback, string layer) =>
        _callbacks.RemoveAll(one => one.Layer == layer && one.Callback == callback);

    internal IEnumerable<(string Layer, int Order, OnEndOfDay Callback)> Callbacks => _callbacks;
}
