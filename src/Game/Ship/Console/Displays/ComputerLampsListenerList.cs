namespace Ostrel.Tolvane;

/// <summary>Tells the lamps of the console to look again. Callbacks run in the order of joining.</summary>
public class ComputerLampsListenerList : OstrelDataAsset
{
    public delegate void OnLampsUpdate();

    readonly List<OnLampsUpdate> _lampsUpdates = [];

    public void RegisterOnLampsUpdate(OnLampsUpdate method) => _lampsUpdates.Add(method);

    /// <summary>The first of equal ones.</summary>
    public void UnregisterOnLampsUpdate(OnLampsUpdate method) => _lampsUpdates.Remove(method);

    public void UpdateLampsOnEndOfDay() => NotifyOnLampsUpdate();

    public void NotifyOnLampsUpdate()
    {
        foreach (var callback in _lampsUpdates.ToArray()) callback();
    }
}
