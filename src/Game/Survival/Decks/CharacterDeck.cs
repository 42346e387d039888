namespace Ostrel.Tolvane;

/// <summary>A deck that comes and goes with the statuses of one member.</summary>
public class CharacterDeck : Deck
{
    [Data] Character _character;
    [Data] bool _useForCaptain = true;
    [Data] bool _useForCrewmate = true;
    [Data] List<CharacterStatus?> _activateStatuses = [];
    [Data] List<CharacterStatus?> _deactivateStatuses = [];
    [Data] bool _isOnHold;

    /// <summary>
    /// Switches the deck off when something keeps it back, and on again when nothing does. One that was never on stays off.
    /// </summary>
    public void RefreshDeckState()
    {
        if (!HasAllNeededStatuses() || HasAnyPreventingStatus() || _isOnHold)
        {
            if (IsActive) SetActive(false);
        }
        else if (CurrentState == DeckState.DEACTIVATED && (_character.RuntimeData.IsCaptain ? _useForCaptain : _useForCrewmate))
            SetActive(true);
    }

    public bool HasAllNeededStatuses() =>
        _activateStatuses.TrueForAll(status => status == null || _character.RuntimeData.HasStatus(status.Guid));
    public bool HasAnyPreventingStatus() =>
        _deactivateStatuses.Exists(status => status != null && _character.RuntimeData.HasStatus(status.Guid));

    /// <summary>Tells an event of this deck whom it is about.</summary>
    public CharacterParameter GetCharacterParameter() =>
        new() { Name = SystemStatusEvent.CHARACTER_STATUS_EVENT_PARAMETER_NAME, Character = _character };

    public void SetDeckOnHold(bool onHold) => _isOnHold = onHold;
    public bool IsDeckOnHold() => _isOnHold;

    public override string Serialize() =>
        Records.Write(new CharacterDeckCurrentStateWrapper { CurrentState = CurrentState, IsOnHold = _isOnHold });

    public override void Deserialize(string jsonData)
    {
        var saved = Records.Read<CharacterDeckCurrentStateWrapper>(jsonData);
        Restore(saved);
        _isOnHold = saved.IsOnHold;
    }
}

public class CharacterDeckCurrentStateWrapper : DeckCurrentStateWrapper
{
    public bool IsOnHold;
}
