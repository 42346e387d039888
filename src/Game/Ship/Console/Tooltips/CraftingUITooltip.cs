/*
 * Chooses the text that explains a control in the workshop's window. The confirm button has a
 * content of its own with three texts, and TextOf picks one by the state of the button and of the
 * workshop. Plain texts and other buttons go through WritePlain, where the reactivate toggle
 * decides between the active and the inactive text.
 */
namespace Ostrel.Tolvane;

/// <summary>Three texts for the workshop's confirm button: usable, nothing chosen, and busy.</summary>
public sealed class CraftingButtonUITooltipContent : TooltipContent
{
    [Data] CraftingData? _craftingData;
    [Data] LocalizedText _craftingActiveButtonTerm, _craftingInactiveButtonTerm, _craftingBusyButtonTerm;
    [Data] TooltipTerm? _additionalTooltipContent;

    public CraftingData? Data => _craftingData;
    public LocalizedText CraftingActiveButtonTerm => _craftingActiveButtonTerm;
    public LocalizedText CraftingInactiveButtonTerm => _craftingInactiveButtonTerm;
    public LocalizedText CraftingBusyButtonTerm => _craftingBusyButtonTerm;
    public TooltipTerm? CraftingButtonUITooltipTerm => _additionalTooltipContent;

    /// <summary>
    /// TextOf reads Data without a null check, so it depends on the crafting data that is demanded
    /// here.
    /// </summary>
    public override bool IsValid() => _craftingData != null && !_craftingActiveButtonTerm.IsEmpty && !_craftingInactiveButtonTerm.IsEmpty
        && !_craftingBusyButtonTerm.IsEmpty;
}

/// <summary>Explains the controls of the workshop's window.</summary>
public sealed class CraftingUITooltipContentHandler : ConsoleTooltipContentHandler
{
    [Data] Button? _confirmButton;
    [Data] Toggle? _reactivateToggle;

    public override bool Fills(TooltipContent content) => content is CraftingButtonUITooltipContent || base.Fills(content);

    public override void HandleContent(TooltipContent content)
    {
        // Without a reactivate toggle, WritePlain still writes plain texts but leaves button
        // contents alone.
        if (content is CraftingButtonUITooltipContent button) Write(_text, TextOf(button).Text, button.CraftingButtonUITooltipTerm);
        else WritePlain(content, _reactivateToggle);
    }

    /// <summary>
    /// A usable button comes first, whatever the workshop is doing. A missing button counts as not
    /// usable, and then ongoing work decides between busy and inactive.
    /// </summary>
    LocalizedText TextOf(CraftingButtonUITooltipContent button) =>
        _confirmButton != null && _confirmButton.Interactable ? button.CraftingActiveButtonTerm
        : button.Data!.RuntimeData.IsOngoing ? button.CraftingBusyButtonTerm
        : button.CraftingInactiveButtonTerm;
}
