/*
 * Writes the tooltips of the expedition window: places on the map, crew passports, item pockets
 * and the accept button. HandleContent sends each content type to its own way of building text,
 * and whatever else the base class accepts is written plainly with the reactivation toggle.
 */
using static Ostrel.Tolvane.RepairedExpeditionPanelController;

namespace Ostrel.Tolvane;

/// <summary>Explains the controls of the expedition window.</summary>
public sealed class ExpeditionUITooltipContentHandler : ConsoleTooltipContentHandler
{
    [Data] Button? _confirmButton;
    [Data] Toggle? _reactivateToogle;

    public override bool Fills(TooltipContent content) =>
        content is PlaceTooltipContent or ExpeditionCharacterUITooltipContent or ExpeditionItemUITooltipContent
            or ExpeditionButtonUITooltipContent
        || base.Fills(content);

    public override void HandleContent(TooltipContent content)
    {
        if (content is ExpeditionCharacterUITooltipContent passport) WriteMember(passport);
        else if (content is ExpeditionItemUITooltipContent pocket) WriteItem(pocket);
        else if (content is ExpeditionButtonUITooltipContent button)
            Write(_text, TextOf(button).Text, button.ExpeditionButtonUITooltipTerm);
        else if (content is PlaceTooltipContent place) Write(_text, place.Text);
        else WritePlain(content, _reactivateToogle);
    }

    void WriteMember(ExpeditionCharacterUITooltipContent passport)
    {
        var member = passport.CharacterSlot!.Character;
        // An empty slot writes nothing, so the label is left as it was.
        if (member == null) return;
        var state = member.RuntimeData;
        // Somebody fit to go gets the regular term. For the others the death term comes first, if
        // it is set, and then the last pair whose status they have. Without a match the remark
        // falls back to the default term.
        var remark = !state.HasStatusPreventingGoingOnExpeditions() ? passport.RegularTooltipTerm
            : !state.IsAlive() && !passport.DeadTooltipTerm.IsEmpty ? passport.DeadTooltipTerm
            : passport.TermPairs.FindLast(pair => state.HasStatus(pair.Status.Id))?.Term ?? default;
        Write(_text, member.StaticData.FullName + NL + remark.Text);
    }

    void WriteItem(ExpeditionItemUITooltipContent pocket)
    {
        int index = pocket.ItemSlot!.CurrentItemIndex;
        // A negative index means an empty pocket, which takes the name for no item and a default
        // description.
        var item = index < 0 ? null : pocket.ItemList!.Items[index].BaseStaticData;
        var (name, description) = item is null ? (pocket.NoItem, default) : (item.Name, item.ExpeditionDescription);
        // This also runs for an empty pocket, which replaces the description of the item shown
        // before.
        if (pocket.ExpeditionItemUITooltipTerm != null) pocket.ExpeditionItemUITooltipTerm.Term = description;
        Write(_text, name.Text + NL + description.Text);
    }

    /// <summary>
    /// A missing button counts as not interactable. The equipment page has to be matched before the
    /// wider case below it, which would cover it too. Pairs that are not listed, such as an
    /// inactive button on the equipment page, get the default term.
    /// </summary>
    LocalizedText TextOf(ExpeditionButtonUITooltipContent button) =>
        (_confirmButton != null && _confirmButton.Interactable, button.ExpeditionPanel.GetPanelStatus()) switch
        {
            (true, EExpeditionPanels.EQUIPMENT) => button.SendExpedition,
            (true, not EExpeditionPanels.LOCKED) => button.ActiveConfirmButton,
            (false, EExpeditionPanels.LOCKED) => button.Locked,
            (false, EExpeditionPanels.DESTINATION) => button.ChooseDestiantion,
            (false, EExpeditionPanels.CHARACTER) => button.ChooseCharacter,
            _ => default,
        };
}
