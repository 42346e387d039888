/*
 * Checks that the shelter's room can show the run's items, their damage and the fly's flights. The
 * item views are gathered once and used twice, first to find items without a view and then to find
 * views without a damaged state; tooltips and routes are tested on their own.
 */
namespace Ostrel.MurrelKovrel;

/// <summary>Every item of the run can be seen in the room in each of its states, and the fly has all its routes.</summary>
sealed class RoomRule : ContentRule
{
    protected override void Check(Report report)
    {
        var views = InterfaceRule.InScenes<ItemVisibility>(report).ToArray();
        foreach (var item in report.All<IItem>().Where(item => item.AssetPath.StartsWith("items/", StringComparison.Ordinal)))
            if (!views.Any(view => view.Item == item)) report.Unnamed(item, $"{item.Guid} has no view in the shelter.");
        // "not" binds before "and", and "and" before "or": each MurrelRemedium is tested, and each
        // Item except a MurrelItem whose IsDamageable is false.
        foreach (var view in views.Where(view => view.Item is MurrelRemedium or Item and not MurrelItem { IsDamageable: false }))
            if (view.ItemContainers.Count == 0 || view.ItemContainers.Any(level => level is null || level.Damaged == null))
                report.Fault(view, $"{view.Item.Guid} can be damaged, and has no \"Damaged\" object for that.");

        // A tooltip that lists no names passes. Otherwise an item with a MaxLevel of 3 needs
        // exactly three.
        foreach (var tooltip in report.All<ItemTooltipContent>().Where(one => one.Item != null && one.ItemNamesWithLevel.Count > 0))
            if (tooltip.ItemNamesWithLevel.Count != tooltip.Item!.BaseStaticData.MaxLevel)
                report.Fault(tooltip, "Inappropriate number of set term names. " + tooltip.Object.ObjectName);

        // Except compares the names exactly, so a renamed route object is reported as missing.
        string[] routes = [.. InterfaceRule.InScenes<Route>(report).Select(route => route.ObjectName)];
        foreach (var flights in InterfaceRule.InScenes<FlightManager>(report))
            foreach (string missing in FlightManager.Routes.Except(routes)) report.Fault(flights, $"There is no route \"{missing}\".");
    }
}
