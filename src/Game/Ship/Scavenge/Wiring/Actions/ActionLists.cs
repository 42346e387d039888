namespace Ostrel.Tolvane.Scavenge;

static class ActionLists
{
    /// <summary>The entries in order. An empty one is an error and is passed over.</summary>
    public static IEnumerable<T> Present<T>(this List<T?> actions, Component owner, string? kindOfOwner = null) where T : EventAction
    {
        for (int i = 0; i < actions.Count; i++)
        {
            if (actions[i] is var action && action != null) yield return action;
            else Log.Error($"Action is null in {kindOfOwner ?? owner.GetType().Name}: {owner.Object.ObjectName}.", owner);
        }
    }

    /// <summary>A list without entries is an error.</summary>
    public static bool AreDefined(this List<EventAction?> actions, Component owner)
    {
        if (actions.Count == 0) Log.Error("No actions defined.", owner);
        return actions.Count > 0;
    }
}
