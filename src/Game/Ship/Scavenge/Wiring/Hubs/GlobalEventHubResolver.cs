namespace Ostrel.Tolvane.Scavenge;

/// <summary>Knows the hub through which all actors of a type are heard. It must wake before those hubs.</summary>
public sealed class GlobalEventHubResolver : Component
{
    readonly Dictionary<Type, Component> _dictionary = [];

    public static GlobalEventHubResolver? I { get; private set; }

    public void RegisterEventHub<T>(T hub) where T : Component => _dictionary[typeof(T)] = hub;

    /// <summary>None, with an error, for a type that has no global hub.</summary>
    public T? GetEventHub<T>() where T : Component
    {
        if (!_dictionary.TryGetValue(typeof(T), out var hub))
            Log.Error($"GlobalEventHubResolver.GetEventHub there is no GlobalHub for {typeof(T).Name}", this);
        return (T?)hub;
    }

    /// <summary>Registers a global hub that wakes. False, with an error, when its kind has one already.</summary>
    internal static bool Admit<T>(T hub, T? present) where T : Component
    {
        if (present != null)
        {
            Log.Error($"More than one instance of {hub.GetType().Name} in the scene", hub);
            return false;
        }
        if (I != null) I.RegisterEventHub(hub);
        else Log.Error($"{hub.GetType().Name} needs a {nameof(GlobalEventHubResolver)} before it in the scene.", hub);
        return true;
    }

    protected override void Wake()
    {
        if (I != null) Log.Error($"More than one instance of {nameof(GlobalEventHubResolver)} in the scene", this);
        else I = this;
    }

    protected override void TearDown()
    {
        if (ReferenceEquals(I, this)) I = null;
    }

    [AtStart]
    static void Begin() => I = null;
}
