namespace Ostrel.Tolvane;

/// <summary>Tells screens that somebody gets something else today. Callbacks run in the order of joining.</summary>
public class RationingListenerList : OstrelDataAsset
{
    public delegate void OnRationingChanged();

    readonly List<OnRationingChanged> listeners = [];

    public void Register(OnRationingChanged callback) => listeners.Add(callback);

    /// <summary>The first of equal ones.</summary>
    public void Unregister(OnRationingChanged callback) => listeners.Remove(callback);

    public void RationingChanged()
    {
        foreach (var callback in listeners.ToArray()) callback();
    }

    public void UpdateRationingOnEndOfDay() => RationingChanged();
}
