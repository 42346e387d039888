/*
 * Fills the panel that stands in while nothing can be planned. Show switches between two halves by
 * whether work is ongoing: one has the icon, kind and remaining time of that work, the other a
 * title and description of why it is blocked.
 */
namespace Ostrel.Tolvane;

/// <summary>What is in the oven and for how long, or why the workshop is shut.</summary>
public class CraftingDisabledPanelController : Component
{
    [Data] CraftingData _craftingData;
    [Data] Image _itemIcon;
    [Data] Label _timeLeft, _action, _title, _description;
    [Data] SceneObject _craftingDisabledOngoing, _craftingDisabledDescription;
    [Data] LocalizedText _currentlyCraftedTerm, _currentlyRecycledTerm, _currentlyRepairedTerm, _currentlyUpgradedTerm;

    public void Show()
    {
        var (state, usual) = (_craftingData.RuntimeData, _craftingData.StaticData);
        (_craftingDisabledOngoing.Active, _craftingDisabledDescription.Active) = (state.IsOngoing, !state.IsOngoing);
        if (state.IsOngoing)
        {
            var work = state.OngoingCraftingActionData;
            _itemIcon.Sprite = work.Icon;
            // With a total of 5 and 2 already done, this shows 3.
            _timeLeft.Text = Texts.Number(state.CraftingTotalTime - state.CraftingCurrentTime);
            _action.Text = work.PlannedCraftingAction
                .Choose(_currentlyCraftedTerm, _currentlyRecycledTerm, _currentlyRepairedTerm, _currentlyUpgradedTerm).Text;
            return;
        }
        // Title and description fall back to their defaults separately, so a special title can
        // stand above the usual description.
        _title.Text = (state.BlockedPanelTitleTerm.IsEmpty ? usual.BlockedPanelDefaultTitleTerm : state.BlockedPanelTitleTerm).Text;
        _description.Text =
            (state.BlockedPanelDescriptionTerm.IsEmpty ? usual.BlockedPanelDefaultDescriptionTerm : state.BlockedPanelDescriptionTerm).Text;
    }
}
