namespace Ostrel.Tolvane;

/// <summary>Pictures of one member. A loaded content pack replaces each by one of the same name.</summary>
public class CharacterIcons
{
    [Data] Sprite? _journalIcon;
    [Data] Sprite? _cursorIcon;
    [Data] Sprite? _buttonIcon;
    [Data] Sprite? _deadIcon;
    [Data] Sprite? _disabledIcon;
    [Data] Sprite? _portraitIcon;
    [Data] Sprite? _unwellIcon;

    public Sprite? JournalIcon => _journalIcon.FromPack();
    public Sprite? CursorIcon => _cursorIcon.FromPack();
    public Sprite? ButtonIcon => _buttonIcon.FromPack();
    public Sprite? DeadIcon => _deadIcon.FromPack();
    public Sprite? DisabledIcon => _disabledIcon.FromPack();
    public Sprite? PortraitIcon => _portraitIcon.FromPack();

    /// <summary>The portrait of a member who needs first aid.</summary>
    public Sprite? UnwellIcon => _unwellIcon.FromPack();
}
