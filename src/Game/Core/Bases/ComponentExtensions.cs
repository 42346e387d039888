namespace Ostrel.Core;

public static class ComponentExtensions
{
    /// <summary>A component that has to be on the same object. Its absence is logged as an error.</summary>
    public static T? GetRequiredComponent<T>(this Component component) where T : class
    {
        var found = component.Object.Get<T>();
        if (found is null) Log.Error($"Missing component: {typeof(T).Name}", component.Object);
        return found;
    }

    /// <summary>Calls once after some game time, unless the component's object ends or is switched off before.</summary>
    public static Routine Invoke(this Component component, Action action, float time)
    {
        return component.Run(Waiting());

        IEnumerator<Wait> Waiting()
        {
            yield return Wait.Seconds(time);
            action();
        }
    }
}
