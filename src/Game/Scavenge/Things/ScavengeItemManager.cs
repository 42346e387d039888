/*
 * Things join this list through the static instance when they are enabled, and stay until
 * UnregisterController removes them.
 */
using Ostrel.MurrelKovrel.Scavenge;

namespace Ostrel.Kovrel.Scavenge;

/// <summary>Lists what lies in the house and has not been grabbed. Entries may have been destroyed.</summary>
public sealed class ScavengeItemManager : Component
{
    static ScavengeItemManager? _instance;

    readonly List<ScavengeItemController> _scavengeItems = [];

    public static ScavengeItemManager? Instance => Find.Known(ref _instance);

    public IReadOnlyList<ScavengeItemController> ScavengeItems => _scavengeItems;

    public void RegisterController(ScavengeItemController? controller)
    {
        // A thing registers at each Enable, so one that is switched off and on again must not be
        // listed twice.
        if (controller != null && !_scavengeItems.Contains(controller)) _scavengeItems.Add(controller);
    }

    public void UnregisterController(ScavengeItemController controller) => _scavengeItems.Remove(controller);

    protected override void Wake()
    {
        // A second manager does not displace a living first.
        if (_instance == null) _instance = this;
    }

    [AtStart]
    static void Begin() => _instance = null;
}
