namespace Ostrel.MurrelKovrel;

/// <summary>
/// What a traveller can carry: one thing in the first slot, and one in each of the others when that thing is the suitcase.
/// </summary>
public sealed class KovrelItemsSlotsController : Component
{
    [Data] KovrelItemSlotController[] _kovrelItemSlotControllers = [];
    [Data] ExpeditionData _expeditionData;
    [Data] IItem _suitcase;
    [Data] SendExpeditionCharacterToggle[] _sendExpeditionCharacterToggles = [];

    /// <summary>Whoever has it takes nothing along.</summary>
    [Data] CharacterStatus? _specialCharacterStatus;

    /// <summary>Is told whether the further slots are open.</summary>
    [Data] Calls<bool> _onSuitcaseTaken = new();

    /// <summary>What is packed has changed.</summary>
    [Data] Calls _onPacked = new();

    public IReadOnlyList<KovrelItemSlotController> Slots => _kovrelItemSlotControllers;

    List<IItem> Packed => _expeditionData.RuntimeData.PlannedExpeditionData.ExpeditionItems;

    public bool IsPacked(IItem item) => Packed.Contains(item);

    public void SetHandButtonsDefaultState()
    {
        foreach (var slot in _kovrelItemSlotControllers) slot.SetCurrentItem(null);
        SetHandsInteractable();
        SetAdditionalItemSlotsInteractable(false);
    }

    public void SetHandsInteractable()
    {
        if (_kovrelItemSlotControllers.Length == 0) return;
        _kovrelItemSlotControllers[0].SetButtonInteractable(Array.Exists(_sendExpeditionCharacterToggles, member =>
            member.Toggle.On && !member.Character.RuntimeData.CurrentStatuses.Contains(_specialCharacterStatus!)));
    }

    public void SetAdditionalItemSlotsInteractable(bool value)
    {
        foreach (var slot in _kovrelItemSlotControllers.Skip(1)) slot.SetButtonInteractable(value);
        _onSuitcaseTaken.Raise(value);
    }

    public void AddItemToExpeditionItems(IItem item)
    {
        Packed.Add(item);
        if (item == _suitcase) SetAdditionalItemSlotsInteractable(true);
        _onPacked.Raise();
    }

    public void RemoveItemFromExpeditionItems(IItem item)
    {
        Packed.Remove(item);
        if (item == _suitcase) SetAdditionalItemSlotsInteractable(false);
        _onPacked.Raise();
    }
}
