namespace Ostrel.Tolvane;

/// <summary>Two places for text on the end screen have different ids, or one would overwrite the other.</summary>
sealed class TextPlacesRule : ContentRule
{
    protected override void Check(Report report)
    {
        var known = new Dictionary<string, EndGameTextId>();
        foreach (var place in report.All<EndGameTextId>())
            if (!known.TryAdd(place.Id, place))
                report.Fault(place,
                    $"The id \"{place.Id}\" is already that of {known[place.Id].AssetPath}: their texts would stand in one place.", "_id");
    }
}
