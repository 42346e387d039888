namespace Ostrel.Tolvane;

/// <summary>A deck that comes and goes with the statuses of one member.</summary>
public class CharacterDeck : Deck
{
    [Data] Character _character;
    [Data] bool _useForCaptain = true;
    [Data] bool _useForCrewmate = true;
    [Data] CharacterStatus?[] _activateStatuses = [];
    [Data] CharacterStatus?[] _deactivateStatuses = [];

    public void RefreshDeckState() { }
}
