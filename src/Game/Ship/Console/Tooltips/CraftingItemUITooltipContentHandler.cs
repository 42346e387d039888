/*
 * Writes an entry's name, duration and resources into the tooltip. HandleContent accepts the
 * content and fetches its cost, Fill writes the fields, and AmountOf words each resource. Without
 * a fitting content or a cost an error is logged and the fields keep what they showed before.
 */
namespace Ostrel.Tolvane;

/// <summary>Shows how long an entry of the workshop's list takes, and what it costs or gives.</summary>
public sealed class CraftingItemUITooltipContentHandler : TooltipContentHandler
{
    [Data] Label _itemNameField, _readyField;
    [Data] CraftingSummaryController.SummarySlotController[] _resources = [];
    [Data] LengthsRanges _lengthsRanges;
    [Data] SceneObject _timeHolder;
    [Data] Image _timeIconTemplate;
    [Data] Sprite? _timeIcon;
    [Data] PlayerResources _playerResources;
    [Data] ExpeditionData _expeditionData;

    /// <summary>Follows the name of a system that cannot be improved while somebody is out.</summary>
    [Data] LocalizedText _onExpeditionTerm;

    /// <summary>When the work is ready: after one night, and after {0} of them.</summary>
    [Data] LocalizedText _tomorrowTerm, _nightsTerm;
    readonly List<Image> _currentTimesIcons = [];

    public override bool Fills(TooltipContent content) => content is CraftingItemUITooltipContent;

    public override void HandleContent(TooltipContent content)
    {
        if (content is not CraftingItemUITooltipContent entry)
            Log.Error($"Given content {content} is not a CraftingItemUITooltipContent in {Object.ObjectName}", this);
        else if (entry.GetOperationCost() is { } cost) Fill(entry, cost);
        else Log.Error("We're trying to set crafting operation information but craftingOperation is null.", this);
    }

    void Fill(CraftingItemUITooltipContent entry, CraftingOperation cost)
    {
        // Both must hold: an expedition is under way, and the entry is the upgrade of a system
        // that is barred during one.
        bool isInUse = _expeditionData.RuntimeData.IsOngoing && entry.DisplayOnExpeditonText;
        Write(_itemNameField, $"{entry.Name.Text} {(isInUse ? _onExpeditionTerm.Text : "")}");
        // A MaxDays of 1 gives the text for tomorrow, and 3 gives the text for several nights with
        // 3 put in.
        Write(_readyField, cost.MaxDays > 1 ? _nightsTerm.Format(cost.MaxDays) : _tomorrowTerm.Text);
        int clocks = _lengthsRanges.GetAmountOfLengthsIconsForRange(cost.MinDays, cost.MaxDays);
        IconRow.Fill(_currentTimesIcons, _timeIconTemplate, _timeHolder, Enumerable.Repeat(_timeIcon, clocks));

        for (int i = 0; i < _resources.Length; i++)
        {
            // The count is tested first so that a slot beyond the cost's resources is hidden and
            // not read. A resource with amount 0 hides its slot too, without the later ones moving
            // up.
            bool shown = i < cost.Resources.Count && cost.Resources[i].Amount != 0;
            _resources[i].SetActive(shown);
            if (shown) _resources[i].SetTextAndIcon(cost.Resources[i].Resource.Icon, AmountOf(cost.Resources[i], entry.CraftingAction));
        }
    }

    string AmountOf(GameResource part, EPlannedCraftingAction action)
    {
        // Recycling yields resources, so the stock does not matter and 3 reads as +3.
        if (action == EPlannedCraftingAction.RECYCLE) return $"+{part.Amount}";
        // Clamped to the need: for a cost of 5, a stock of 8 reads 5/5 and a stock of 2 reads 2/5.
        // The colour does not come from these numbers but from whether the part can be locked.
        int atHand = Math.Clamp(_playerResources.GetResourceValueForCraftingUI(part.Resource), 0, part.Amount);
        string colour = _playerResources.CanLockForCraftingUI(part) ? "green" : "red";
        return $"<color={colour}>{atHand}/{part.Amount}</color={colour}>";
    }
}
