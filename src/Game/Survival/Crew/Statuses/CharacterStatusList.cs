namespace Ostrel.Tolvane;

/// <summary>Every status of the game.</summary>
public class CharacterStatusList : OstrelDataAsset
{
    [Data] List<CharacterStatus> _statuses = [];

    public IReadOnlyList<CharacterStatus> Statuses => _statuses;

    public CharacterStatus? GetAvailableCharacterStatus(string id) => _statuses.Find(status => status.Guid == id);

    public override string ToString() => string.Concat(_statuses.Select(status => status.Id + " "));
}
