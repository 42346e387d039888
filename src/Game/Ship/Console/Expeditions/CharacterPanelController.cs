/*
 * Keeps the planned member, the reservation, the accept button and the description in step. A
 * slot's toggle leads to SetCharacter, which changes the plan in the shared expedition data and
 * then calls Show; Initialize calls Show with whoever is already planned. Which members can be
 * picked is left to the slots.
 */
namespace Ostrel.Tolvane;

/// <summary>The second step of an expedition: who goes. The chosen member is reserved, and described below the pictures.</summary>
public class CharacterPanelController : Component, IRefreshInteractable
{
    [Data] ExpeditionData _expeditionData;
    [Data] ValueIconController _attributeIconTemplate;
    [Data] RepairedExpeditionPanelController _repairedExpeditionPanelController;
    [Data] ExpeditionCharacterSlotsController _expeditionCharacterSlotsController;
    [Data] Label _characterNameText, _characterNeedStatusesText;
    [Data] SceneObject _characterAttributes, _characterAttributesHolder;

    ExpeditionRuntimeData.OngoingExpData Plan => _expeditionData.RuntimeData.PlannedExpeditionData;

    public void Initialize()
    {
        Show(Plan.ExpeditionCharacter);
        // The slots get their members first, because the refresh asks those members and passes
        // over hidden slots.
        _expeditionCharacterSlotsController.SetAvailableCharacters();
        _expeditionCharacterSlotsController.RefreshCharacters();
    }

    public void SetCharacter(Character? character)
    {
        // Frees the old member before the new one is locked, so that choosing the same one again
        // leaves them reserved. Null only frees.
        if (Plan.ExpeditionCharacter != null) Plan.ExpeditionCharacter.Unlock();
        Plan.ExpeditionCharacter = character;
        if (character != null) character.Lock();
        Show(character);
    }

    public void SetCharacterInfo(Character? character)
    {
        _characterAttributes.Active = character != null;
        _characterNameText.Text = character != null ? character.StaticData.FullName : "";
        if (character == null) return;
        // Statuses that are missing or hidden are skipped. Each name brings its own space, and no
        // status at all gives an empty text.
        _characterNeedStatusesText.Text = string.Concat(
            from need in character.RuntimeData.CurrentNeeds
            let status = need.GetCurrentCharacterStatusForNeedStatus()
            where status != null && status.IsVisibleInUI
            select status.Name.Text + " ");
        // Icons of the member described before would otherwise stay in the row.
        IconRow.Empty(_characterAttributesHolder);
        foreach (var ability in character.RuntimeData.CurrentAttributes)
        {
            var picture = Copy(_attributeIconTemplate, _characterAttributesHolder);
            picture.SetSprite(ability.Attribute.GetAttributeLevel(ability.Value).Icon);
            picture.SetCaption(ability.Attribute.Name.Text);
        }
    }

    public void RefreshInteractable() => _expeditionCharacterSlotsController.RefreshCharacters();

    public void ResetCharacters() => _expeditionCharacterSlotsController.SetAllTogglesOff();

    void Show(Character? chosen)
    {
        _repairedExpeditionPanelController.SetAcceptButtonInteractable(chosen != null);
        SetCharacterInfo(chosen);
    }
}
