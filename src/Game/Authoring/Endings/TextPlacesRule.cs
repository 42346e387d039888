namespace Ostrel.Tolvane;

/// <summary>Each place for text on the end screen has an id of its own, and exactly one widget.</summary>
sealed class TextPlacesRule : ContentRule
{
    protected override void Check(Report report)
    {
        var known = new Dictionary<string, EndGameTextId>();
        foreach (var place in report.All<EndGameTextId>())
            if (!known.TryAdd(place.Id, place))
                report.Fault(place,
                    $"The id \"{place.Id}\" is already that of {known[place.Id].AssetPath}: their texts would stand in one place.", "_id");

        var widgets = InterfaceRule.InScenes<EndGameTextController>(report).ToArray();
        foreach (var place in known.Values)
            if (widgets.Count(widget => place.Equals(widget.textId)) is var count and not 1)
                report.Fault(place, $"The text id \"{place.Id}\" needs exactly one widget on the end screen, and has {count}.");
    }
}
