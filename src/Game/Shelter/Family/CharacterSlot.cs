namespace Ostrel.Tolvane;

/// <summary>
/// The place where a member is drawn: a certain one, or whoever has that position in the crew. The body is redrawn every evening, and
/// made anew in the evening after the crew has changed.
/// </summary>
public class CharacterSlot : OstrelComponent, IRefreshInteractable, IMouseClick
{
    [Data] int _characterIndex;
    [Data] CharacterList? _characterList;
    [Data] string _sortingLayerNameForBody = "";
    [Data] bool _useForcedCharacter;
    [Data] Character? _forcedCharacter;
    [Data] CharacterBodyTemplateList? _characterBodyTemplateList;
    [Data] EndOfDayListenerList _endOfDayListenerList;

    /// <summary>With them the place is empty once the family has left its shelter for good.</summary>
    [Data] EndReasons? _endReasons;
    [Data] List<CharacterPosition> _posForCharacters = [];
    [Data] WindowView? _rationingWindowView;
    [Data] bool _useGamepadButton = true;
    CharacterBody? _characterBody;
    GamepadButton? _gamepadButton;
    bool _isSetupRequired = true;

    /// <summary>Whose place this is. A forced character is named also when they are not in the crew.</summary>
    public Character? GetCharacter()
    {
        if (_useForcedCharacter) return _forcedCharacter;
        return _characterList == null ? null : _characterList.CharactersInGame.ElementAtOrDefault(_characterIndex);
    }

    /// <summary>The same, but only a member of the crew.</summary>
    internal Character? Member
    {
        get
        {
            var character = GetCharacter();
            return character != null && _characterList != null && _characterList.CharactersInGame.Contains(character) ? character : null;
        }
    }

    GamepadButton? Button
    {
        get
        {
            if (_gamepadButton == null) _gamepadButton = Object.GetBelow<GamepadButton>(inactive: true);
            return _gamepadButton;
        }
    }

    public void OnEndOfDay()
    {
        if (_isSetupRequired) SetupCharacterBody();
        else Redraw();
    }

    public void MouseClick() => ShowRationing();

    public void ShowRationing()
    {
        var member = Member;
        if (_rationingWindowView == null || member == null || member.RuntimeData.HasStatusPreventingRationing()) return;
        if (EndGameManager.Instance!.GetEndGameData().RuntimeData.ShouldEndGame || HandCursor.IsOverInterface) return;
        _rationingWindowView.Show();
    }

    public virtual void RefreshInteractable()
    {
        var member = Member;
        if (Button != null && Button.BindSelectable())
            Button.Selectable!.Interactable = member != null && member.RuntimeData.IsDrawnOnShip();
    }

    public void SetupCharacterBody()
    {
        _isSetupRequired = false;
        if (_characterBody != null) Destroy(_characterBody.Object);
        _characterBody = null;
        var member = Member;
        var template = member == null ? null : TemplateOf(member);
        if (template == null) return;

        var body = Copy(template, Object);
        body.LocalPosition = GetOffsetForCharacters(member!);
        _characterBody = body.Get<CharacterBody>()!;
        if (_sortingLayerNameForBody.Length > 0) _characterBody.SetBodySortingLayer(_sortingLayerNameForBody);
        var room = Object.GetAbove<RoomInterface>();
        if (room != null) room.Join(body);
        Redraw();
    }

    public Vector3 GetOffsetForCharacters(Character character) =>
        _posForCharacters.Find(place => place.Character == character)?.Position ?? Vector3.Zero;

    /// <summary>A click plays the member's voice. The dead have none.</summary>
    public void SetSoundSlot()
    {
        var (player, member) = (Object.Get<OnSpriteClickedSoundPlayer>(), Member);
        if (player != null) player.SoundSlot = member != null && member.RuntimeData.IsAlive() ? member.StaticData.VoiceOver : null;
    }

    public void OnCharacterListChanged()
    {
        _isSetupRequired = true;
        if (_useGamepadButton && Button != null && Button.Panel != null && Button.Panel.Interactable) RefreshInteractable();
    }

    protected override void CustomStart()
    {
        _endOfDayListenerList.RegisterOnEndOfDay(OnEndOfDay, EndOfDayListenerList.VISUALS_LAYER, EndOfDayOrders.Visuals.Seats, this, true);
        if (_characterList != null) _characterList.RegisterCharacterListChangedListener(OnCharacterListChanged);
        SetupCharacterBody();
    }

    protected override void CustomTearDown()
    {
        _endOfDayListenerList.UnregisterOnEndOfDay(OnEndOfDay, EndOfDayListenerList.VISUALS_LAYER);
        if (_characterList != null) _characterList.UnregisterCharacterListChangedListener(OnCharacterListChanged);
    }

    void Redraw()
    {
        if (_characterBody != null)
        {
            if (_endReasons != null && _endReasons.IsShelterLeft)
            {
                _characterBody.HideBody();
                // One that has just been made would draw itself in the next frame.
                _characterBody.Refresh = false;
            }
            else _characterBody.UpdateDisplayedBody();
        }
        SetSoundSlot();
    }

    SceneObject? TemplateOf(Character member)
    {
        if (member.StaticData.BodyTemplate != null || _characterBodyTemplateList == null) return member.StaticData.BodyTemplate;
        return _characterBodyTemplateList.CharacterBodyTemplates.FindLast(pair => pair.Character == member)?.BodyTemplate;
    }
}
