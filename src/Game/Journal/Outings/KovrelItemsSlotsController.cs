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

    /// <summary>What was in the slots when there was nobody left to carry it.</summary>
    IItem?[] _putDown = [];

    public IReadOnlyList<KovrelItemSlotController> Slots => _kovrelItemSlotControllers;

    List<IItem> Packed => _expeditionData.RuntimeData.PlannedExpeditionData.ExpeditionItems;

    public bool IsPacked(IItem item) => Packed.Contains(item);

    public void SetHandButtonsDefaultState()
    {
        foreach (var slot in _kovrelItemSlotControllers) slot.SetCurrentItem(null);
        _putDown = [];
        SetHandsInteractable();
        SetAdditionalItemSlotsInteractable(false);
    }

    /// <summary>Whoever has been taken back by keys has again what they had when they are sent after all.</summary>
    public void SetHandsInteractable()
    {
        if (_kovrelItemSlotControllers.Length == 0) return;
        var hand = _kovrelItemSlotControllers[0];
        bool carries = Array.Exists(_sendExpeditionCharacterToggles, member =>
            member.Toggle.On && !member.Character.RuntimeData.CurrentStatuses.Contains(_specialCharacterStatus!));
        if (!carries && hand.CurrentItem != null) _putDown = [.. _kovrelItemSlotControllers.Select(slot => slot.CurrentItem)];
        hand.SetButtonInteractable(carries);
        if (!carries) return;
        if (HandCursor.IsPlainGamepad)
            foreach (var (slot, item) in _kovrelItemSlotControllers.Zip(_putDown)) slot.TakeUp(item);
        _putDown = [];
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
