/*
 * Fills the recipe card with an icon, a row of time icons and a fixed set of resource slots.
 * SetContent takes its values from the planned or ongoing work in the shared crafting data, while
 * SetActivationContent is handed what a repair needs. Both end up in ShowDays and ShowResources,
 * which overwrite what the card showed before.
 */
namespace Ostrel.Tolvane;

/// <summary>The recipe card: what is worked on, how long it still takes, and what is still to be paid or gained.</summary>
public class CraftingSummaryController : Component
{
    [Data] CraftingData _craftingData;
    [Data] LengthsRanges _lengthsRanges;
    [Data] PlayerResources _playerResources;
    [Data] Image _itemIcon;
    [Data] Sprite? _timeIcon;
    [Data] Image _timeIconTemplate;
    [Data] SceneObject _timeHolder;
    [Data] SummarySlotController[] _resources = [];

    /// <summary>
    /// Kept between calls and handed to the icon row each time, so that one list keeps track of the
    /// icons.
    /// </summary>
    readonly List<Image> _currentTimesIcons = [];

    internal bool HasPlan => _craftingData.RuntimeData.PlannedCraftingActionData.HasSubject;

    /// <param name="temporaryCard">The plan is wanted, although it has not been confirmed yet.</param>
    public void SetContent(bool temporaryCard)
    {
        var state = _craftingData.RuntimeData;
        // A plan goes before ongoing work, and a temporary card counts as a plan even before it is
        // confirmed. With neither a plan nor ongoing work the method throws.
        bool isPlan = state.IsPlanned || temporaryCard;
        var work = (isPlan ? state.PlannedCraftingActionData
            : state.IsOngoing ? state.OngoingCraftingActionData : null)
            ?? throw new InvalidOperationException("Current crafting data is null but SetContent() method was invoked! That's an error,");
        if (work.Item == null && work.System == null)
            throw new InvalidOperationException(
                "Both System and Item are null so there is nothing to set in SetContent() for summary paper.");
        _itemIcon.Sprite = work.Icon;
        var operation = OperationOf(work)
            ?? throw new InvalidOperationException("We're trying to set crafting operation information but craftingOperation is null.");
        // Used only for ongoing work: a total of 4 with 1 done gives the range 3 to 3. A plan
        // shows the operation's own range instead.
        int left = state.CraftingTotalTime - state.CraftingCurrentTime;
        if (isPlan) ShowDays(operation.MinDays, operation.MaxDays);
        else ShowDays(left, left);
        // What is under way has been paid for.
        if (work.PlannedCraftingAction == EPlannedCraftingAction.RECYCLE) ShowResources(operation.Resources, cost => $"+ {cost.Amount} ");
        else ShowResources(isPlan ? operation.Resources : [], HaveOfNeed);
    }

    /// <summary>What it takes to mend a system: amounts first, then things.</summary>
    public void SetActivationContent(Sprite? icon, IReadOnlyList<GameResource> amounts, IReadOnlyList<IItem> things)
    {
        _itemIcon.Sprite = icon;
        ShowDays(1, 1);
        ShowResources(amounts, HaveOfNeed);
        // This has to follow ShowResources, which switches off the slots beyond the amounts.
        // Things take the slots right after them, so with two amounts the first thing lands at
        // index 2. Things that no longer fit are left out.
        for (int i = 0; i < things.Count && amounts.Count + i < _resources.Length; i++)
        {
            _resources[amounts.Count + i].SetActive(true);
            _resources[amounts.Count + i].SetTextAndIcon(things[i].BaseStaticData.IconJournal, "1/1");
        }
    }

    public void SetIcons(List<Image> currentIcons, SceneObject parent, Sprite? sprite, int amount) =>
        IconRow.Fill(currentIcons, _timeIconTemplate, parent, Enumerable.Repeat(sprite, amount));

    /// <summary>
    /// The range test relies on the enum keeping its four kinds of work between CRAFT and UPGRADE.
    /// A missing operation is passed on as null, and SetContent throws for it.
    /// </summary>
    static CraftingOperation? OperationOf(OngoingCraftingActionData work) =>
        work.PlannedCraftingAction is < EPlannedCraftingAction.CRAFT or > EPlannedCraftingAction.UPGRADE
            ? throw new ArgumentOutOfRangeException(nameof(work), work.PlannedCraftingAction, "There is no such work.")
            : work.Operation;

    /// <summary>
    /// What is in stock is capped at the need: 7 in stock for a cost of 3 reads 3/3, and 1 reads
    /// 1/3. Clamp would throw for a negative cost, but ShowResources asks for a text only from 1
    /// upwards.
    /// </summary>
    string HaveOfNeed(GameResource cost) =>
        $"{Math.Clamp(_playerResources.GetResourceValue(cost.Resource), 0, cost.Amount)}/{cost.Amount}";

    /// <summary>
    /// The number of icons comes from the configured length ranges, not straight from the count of
    /// days.
    /// </summary>
    void ShowDays(int min, int max) =>
        SetIcons(_currentTimesIcons, _timeHolder, _timeIcon, _lengthsRanges.GetAmountOfLengthsIconsForRange(min, max));

    void ShowResources(IReadOnlyList<GameResource> costs, Func<GameResource, string> text)
    {
        // Runs over the slots rather than the costs, so that slots left from a longer recipe are
        // switched off. Costs beyond the last slot are not shown.
        for (int i = 0; i < _resources.Length; i++)
        {
            if (i < costs.Count && costs[i] is null)
                throw new InvalidOperationException(
                    $"There is no resource on specified index when setting CraftingSummaryController. Index: {i}");
            // A cost below 1 hides its slot but keeps its index, so later costs do not move up.
            bool shown = i < costs.Count && costs[i].Amount >= 1;
            _resources[i].SetActive(shown);
            if (shown) _resources[i].SetTextAndIcon(costs[i].Resource.Icon, text(costs[i]));
        }
    }

    /// <summary>The line of one resource.</summary>
    public class SummarySlotController
    {
        [Data] SceneObject _slotTransform = null!;
        [Data] Image _icon = null!;
        [Data] Label _text = null!;

        public void SetActive(bool active) => _slotTransform.Active = active;

        public void SetText(string text) => _text.Text = text;

        public void SetTextAndIcon(Sprite? icon, string text) => (_icon.Sprite, _text.Text) = (icon, text);
    }
}
