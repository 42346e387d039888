/*
 * Ties one crew member to a toggle and a portrait, and tells whether that member could be sent
 * out.
 */
namespace Ostrel.Tolvane;

/// <summary>The passport picture of one member who might go.</summary>
public class ExpeditionCharacterSlotController : Component
{
    [Data] NavigationOverrideToggle _toggle;
    [Data] Image _portrait;

    /// <summary>Lies over the picture of somebody who cannot be chosen.</summary>
    [Data] SceneObject? _refusal;

    public Character? Character { get; private set; }
    public bool IsOn { get => _toggle.On; set => _toggle.On = value; }
    public bool Interactable { get => _toggle.Interactable; set => _toggle.Interactable = value; }

    public bool Togglable
    {
        get => _toggle.Togglable;
        set
        {
            _toggle.Togglable = value;
            if (_refusal != null) _refusal.Active = !value;
        }
    }

    /// <summary>
    /// The member must be free to lock and have no status that forbids the trip. An empty slot
    /// gives false.
    /// </summary>
    internal bool CanGo => Character != null && Character.CanLock() && !Character.RuntimeData.HasStatusPreventingGoingOnExpeditions();

    public void SetVisible(bool visible) => Object.Active = visible;

    public void SetCharacter(Character character)
    {
        Character = character;
        // CanGo reads Character, so the member is set first. This only switches the slot off; one
        // that was off before is not switched on here.
        if (!CanGo) Interactable = false;
        var icons = character.StaticData.Icons;
        _portrait.Sprite = character.RuntimeData.IsAlive() ? icons.JournalIcon : icons.DeadIcon;
    }
}
