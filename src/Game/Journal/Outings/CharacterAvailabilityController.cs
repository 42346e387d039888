namespace Ostrel.MurrelKovrel;

/// <summary>Tells its listeners whether a member is at home and, if that is asked for, fit to go out.</summary>
public sealed class CharacterAvailabilityController : Component
{
    [Data] Character _character;
    [Data] bool _refreshOnStart, _checkExpeditionSendPossibility;
    [Data] Calls<bool> _onCharacterAvailabilityChange = new();

    public Character Character => _character;

    public bool IsAvailable => CharacterManager.Instance!.GetCharacterList().CharactersInGame.Contains(_character)
        && _character.RuntimeData is var state && state.IsAlive() && state.IsDrawnOnShip() && !state.IsOnExpedition()
        && !(_checkExpeditionSendPossibility && state.HasStatusPreventingGoingOnExpeditions());

    public void RefreshCharacterAvailability() => _onCharacterAvailabilityChange.Raise(IsAvailable);

    protected override void Start()
    {
        if (_refreshOnStart) RefreshCharacterAvailability();
    }
}
