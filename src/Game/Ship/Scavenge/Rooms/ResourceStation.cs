using System.Globalization;

namespace Ostrel.Tolvane.Scavenge;

/// <summary>A board in the ship that shows how much of each resource has been collected, as of its last refresh.</summary>
public sealed class ResourceStation : Component
{
    public PlayerResources playerResFile;
    [Data] public ResourceStationResource[] entries = [];

    public void Refresh()
    {
        foreach (var (held, entry) in playerResFile.RuntimeResources.Zip(entries))
        {
            entry.amount.Text = held.Amount.ToString(CultureInfo.InvariantCulture);
            entry.icon.Sprite = held.Resource.Icon;
        }
    }
}

public class ResourceStationResource
{
    [Data(Required = true)] public LabelRenderer amount = null!;
    [Data(Required = true)] public SpriteRenderer icon = null!;
}
