namespace Ostrel.Tolvane;

/// <summary>The passport pictures of everybody but the captain. A smaller crew fills the last of them.</summary>
public class ExpeditionCharacterSlotsController : Component
{
    const int Slots = CharacterList.MAX_CHARACTER_COUNT - 1;

    [Data] CharacterList _characterList;
    [Data] List<ExpeditionCharacterSlotController> _expeditionCharacters = [];
    [Data] CharacterPanelController _characterPanelController;

    public void SetAvailableCharacters()
    {
        if (_characterList.GetCharacterCount() > CharacterList.MAX_CHARACTER_COUNT)
            throw new InvalidOperationException("There are to many characters! (More than 4)");
        int next = DisableUnusedSlots();
        if (next == Slots) return;
        foreach (var member in _characterList.CharactersInGame.Where(member => !member.RuntimeData.IsCaptain))
        {
            if (next == Slots) throw new InvalidOperationException("There are to many characters! Are you sure there is a captain?");
            _expeditionCharacters[next].SetVisible(true);
            _expeditionCharacters[next++].SetCharacter(member);
        }
    }

    /// <summary>Tells how many it has hidden.</summary>
    public int DisableUnusedSlots()
    {
        int unused = Math.Min(Slots, CharacterList.MAX_CHARACTER_COUNT - _characterList.GetCharacterCount());
        for (int i = 0; i < unused; i++) _expeditionCharacters[i].SetVisible(false);
        return unused;
    }

    /// <summary>The slot of somebody who cannot go can still be pointed at, so that its tooltip says why.</summary>
    public void RefreshCharacters()
    {
        foreach (var slot in _expeditionCharacters)
        {
            if (!slot.Object.Active) continue;
            slot.Interactable = true;
            slot.Togglable = slot.CanGo || slot.IsOn;
        }
    }

    /// <summary>The other members may be reserved by something else, and stay so.</summary>
    public void SetAllTogglesOff()
    {
        foreach (var slot in _expeditionCharacters)
        {
            if (slot.IsOn && slot.Character != null) slot.Character.Unlock();
            slot.IsOn = false;
        }
    }

    /// <summary>What every slot's toggle calls.</summary>
    public void SetCurrentCharacter(ExpeditionCharacterSlotController slot)
    {
        if (slot.IsOn && slot.Character == null) throw new InvalidOperationException("Character was not set.");
        _characterPanelController.SetCharacter(slot.IsOn ? slot.Character : null);
    }

    protected override void Check(Report report)
    {
        if (_expeditionCharacters.Count != Slots) report.Fault($"It takes {Slots} slots.", nameof(_expeditionCharacters));
    }
}
