namespace Ostrel.MurrelKovrel;

/// <summary>The places to which the journal sends people. Nobody chooses among them: the place is drawn.</summary>
public class ExpeditionDestinationList : OstrelDataAsset
{
    /// <summary>When no more of them are open, all open again.</summary>
    const int ACTIVE_DESTINATIONS_THRESHOLD_TO_ACTIVATE_INACTIVE_DESTINATIONS = 2;

    [Data] List<ExpeditionDestinationListEntry> _expeditionDestinations = [];
    [Data] ExpeditionDestination? _mutantExpeditionDestination;
    [Data] CharacterStatus? _specialCharacterStatus;

    public List<ExpeditionDestinationListEntry> ExpeditionDestinations => _expeditionDestinations;

    /// <summary>A place for this member, drawn anew at every call; none when no place is open to them.</summary>
    public ExpeditionDestination? GetRandomDestination(Character? character, bool isTutorial)
    {
        if (character == null) return null;
        Reopen(_expeditionDestinations.FindAll(entry => entry.AvailableInTutorial == isTutorial));
        if (IsLedByLight(character)) return _mutantExpeditionDestination;
        var open = _expeditionDestinations.FindAll(entry =>
            entry.AvailableInTutorial == isTutorial && entry.CanDestinationBeConsideredInExpedition(character));
        return open.Count == 0 ? null : open[Dice.Int(0, open.Count)].Destination;
    }

    /// <summary>The first and the last day on which somebody can be home again who leaves on this one, from whichever place.</summary>
    public (int First, int Last) DaysOfReturn(int leavesOn, bool isTutorial)
    {
        var places = _expeditionDestinations.FindAll(entry => entry.AvailableInTutorial == isTutorial).ConvertAll(entry => entry.Destination);
        if (!isTutorial && _mutantExpeditionDestination != null) places.Add(_mutantExpeditionDestination);
        var trips = places.ConvertAll(place => place.Event).OfType<ExpeditionEvent>().ToList();
        return trips.Count == 0 ? (leavesOn + 1, leavesOn + 1)
            : (leavesOn + 1 + trips.Min(trip => trip.MinimumDaysAway), leavesOn + 1 + trips.Max(trip => trip.MaximumDaysAway));
    }

    /// <summary>All their trips end at the same place.</summary>
    public bool IsLedByLight(Character character) =>
        _specialCharacterStatus != null && character.RuntimeData.HasStatus(_specialCharacterStatus.Guid);

    /// <summary>The drill's places and the others take turns among themselves.</summary>
    static void Reopen(List<ExpeditionDestinationListEntry> entries)
    {
        if (entries.Count(entry => entry.Destination.Enabled) > ACTIVE_DESTINATIONS_THRESHOLD_TO_ACTIVATE_INACTIVE_DESTINATIONS) return;
        foreach (var entry in entries) entry.Destination.SetEnabled(true);
    }
}

/// <summary>A place, and for whom it is one. Without members or statuses it is for everybody.</summary>
public sealed class ExpeditionDestinationListEntry
{
    [Data(Required = true)] ExpeditionDestination _expeditionDestination = null!;
    [Data] Character[] _requiredCharacters = [];
    [Data] CharacterStatus[] _requiredStatuses = [];
    [Data] bool _availableInTutorial;

    public ExpeditionDestination Destination => _expeditionDestination;
    public Character[] RequiredCharacters => _requiredCharacters;
    public CharacterStatus[] RequiredStatuses => _requiredStatuses;

    /// <summary>The fire drill goes only to such places, and nobody else does.</summary>
    public bool AvailableInTutorial => _availableInTutorial;

    public bool CanDestinationBeConsideredInExpedition(Character character) =>
        (_requiredCharacters.Length == 0 || _requiredCharacters.Contains(character))
        && (_requiredStatuses.Length == 0 || Array.Exists(_requiredStatuses, status => character.RuntimeData.HasStatus(status.Guid)))
        && _expeditionDestination.Enabled;
}
