/*
 * Keeps the statuses it names, or all that Assets holds when none are named, and finds them by
 * GUID.
 */
namespace Ostrel.Tolvane;

/// <summary>Every status of the game, unless it names some.</summary>
public class CharacterStatusList : OstrelDataAsset
{
    [Data] List<CharacterStatus> _statuses = [];

    public IReadOnlyList<CharacterStatus> Statuses => _statuses;

    protected override void Complete()
    {
        // Until this has run, a list that names none finds nothing.
        if (_statuses.Count == 0) _statuses.AddRange(Assets.All<CharacterStatus>());
    }

    public CharacterStatus? GetAvailableCharacterStatus(string id) => _statuses.Find(status => status.Guid == id);

    public override string ToString() => string.Concat(_statuses.Select(status => status.Id + " "));
}
