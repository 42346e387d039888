/*
 * Checks the ship's craftable items and systems against the workshop's list, the store's resources
 * and the events that finish the work. Check first gathers the store, items and systems, which its
 * local functions then read. CheckItem sends each kind of cost an item has to CheckCosts, and that
 * passes an item's event on to CheckEvent; systems go to CheckCosts directly.
 */
namespace Ostrel.Tolvane;

/// <summary>
/// Everything aboard has its entry in the workshop's list, and every cost has the event that carries its work out. Graphs read costs by
/// place, so each lists all resources in the order of the store.
/// </summary>
sealed class WorkshopRule : ContentRule
{
    protected override void Check(Report report)
    {
        // The order of StartResources is the order that each cost is compared with, so rearranging
        // it there makes the costs need the same change.
        Resource[] store = [.. report.All<PlayerResources>().Where(report.IsOfShip).SelectMany(one => one.StartResources)
            .Select(entry => entry.Resource)];
        IItem[] items = [.. report.All<ItemList>().Where(report.IsOfShip).SelectMany(list => list.Items)];
        ShipSystem[] systems = [.. report.All<ShipSystem>().Where(report.IsOfShip)];
        foreach (var item in items) CheckItem(item);
        foreach (var system in systems) CheckCosts(system, system.UpgradeCosts, "_upgradeCosts", system.UpgradeEvent, "_upgradeEvent");
        foreach (var list in InterfaceRule.InScenes<CraftingContentPanelController>(report))
        {
            var listed = list.Entries.Select(entry => entry.Subject);
            // Each list has to hold all items and systems by itself; an entry in another list does
            // not count.
            foreach (var lacking in items.Concat<OstrelDataAsset>(systems).Except(listed))
                report.Unnamed(lacking, $"{lacking.Guid} has no entry in the workshop's list.", "_craftingCraftableControllers", list);
        }

        void CheckItem(IItem item)
        {
            var data = item.BaseStaticData;
            // Making has one cost where the others have a list, so it is wrapped in a list of one.
            if (data.CreateCost is { } making) CheckCosts(item, [making], "_createCost", data.CreateEvent, "_createEvent");
            // With a maximum of 0 no amount is below it, so the item could never be made.
            if (data is ConsumableStaticData { CreateCost: not null, MaxAmount: < 1 })
                report.Fault(item, $"{item.Guid} can be made only while there is less than its \"_maxAmount\", and it has none.");
            // What would give nothing cannot be taken apart.
            CheckCosts(item, data.RecyclingCosts.FindAll(parts => parts.Resources.Count > 0), "_recyclingCosts", data.RecyclingEvent,
                "_recyclingEvent");
            CheckCosts(item, data.UpgradeCosts, "_upgradeCosts", data.UpgradeEvent, "_upgradeEvent");
            if (data is ItemStaticData durable) CheckCosts(item, durable.RepairCost, "_repairCost", durable.RepairEvent, "_repairEvent");
            CheckEvent(item, data.InterruptCraftingEvent, "_interruptCraftingEvent");
        }

        void CheckCosts(OstrelDataAsset owner, IReadOnlyList<CraftingOperation> costs, string field, SystemEvent? result,
            string resultField)
        {
            if (costs.Count > 0 && result == null)
                report.Fault(owner, $"{owner.Guid} has a \"{field}\" but no \"{resultField}\": nothing would come of the work.");
            // Events of a ShipSystem need not declare the item parameter, since only items reach
            // this test.
            if (owner is IItem) CheckEvent(owner, result, resultField);
            // Length and order both count. With a store of metal and cloth, a cost that lists
            // cloth before metal fails, and so does one that lists metal alone.
            if (costs.Any(cost => !cost.Resources.Select(entry => entry.Resource).SequenceEqual(store)))
                report.Fault(owner, $"The \"{field}\" of {owner.Guid} has to list {string.Join(", ", store.Select(one => one.Guid))}, "
                    + "in this order and also with the amount 0.");
        }

        void CheckEvent(OstrelDataAsset owner, SystemEvent? told, string field)
        {
            // A missing event passes here; CheckCosts has already reported it if there are costs
            // that need it.
            if (told != null && !told.ItemParameters.Any(parameter => parameter.Name == CraftingManager.CRAFT_ITEM_PARAMETER))
                report.Fault(owner, $"The \"{field}\" of {owner.Guid} has to declare the item parameter "
                    + $"\"{CraftingManager.CRAFT_ITEM_PARAMETER}\": the workshop names the item there.");
        }
    }
}
