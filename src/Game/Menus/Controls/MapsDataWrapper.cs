namespace Ostrel.MurrelKovrel.Menu;

/// <summary>Save record: the maps that a player may change, of one kind of controller, each as JSON.</summary>
public sealed class MapsDataWrapper
{
    public List<string> MapSaveData = [];
}
