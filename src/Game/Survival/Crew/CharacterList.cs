namespace Ostrel.Tolvane;

public delegate void OnCharacterListChanged();

/// <summary>
/// The members who take part in this run, the captain first. It does not limit itself: who adds a member looks at
/// <see cref="MAX_CHARACTER_COUNT"/>. Enabled before all other assets, since they ask it to tell them of changes.
/// </summary>
[Order(-1)]
public class CharacterList : SavedAsset, ITextParameters
{
    public const int MAX_CHARACTER_COUNT = 4;
    public const int REFRESH_CHARACTER_DECKS_LISTENER_LIST_PRIORITY = EndOfDayOrders.SystemEvents.MemberDecks;
    public const string CREW_PREFIX = "CREW";
    public const string CREW_COUNT_STARTING = "CREW_COUNT_STARTING";
    public const string CREW_COUNT_LIVE_ABOARD = "CREW_COUNT_LIVE_ABOARD";
    public const string CREW_COUNT_LIVE_ALL = "CREW_COUNT_LIVE_ALL";
    public const string CREW_NAMES_HOME = "CREW_NAMES_HOME";
    public const string CREW_NAMES_OUT = "CREW_NAMES_OUT";
    public const string CREW_NAMES_ALL = "CREW_NAMES_ALL";
    public const string CAPTAIN_PREFIX = "CAPTAIN";
    public const string CAPTAIN_NAME = "CAPTAIN_NAME";
    public const string CAPTAIN_SURNAME = "CAPTAIN_SURNAME";
    public const string CAPTAIN_FULL_NAME = "CAPTAIN_FULL_NAME";
    public const string CAPTAIN_SEX = "CAPTAIN_SEX";
    public const string CAPTAIN_IS_ALONE = "CAPTAIN_IS_ALONE";

    [Data] CharacterSet _allCharacters;
    [Data] EndOfDayListenerList _endOfDayListenerList;
    readonly List<Character> _characters = [];

    /// <summary>Places of the saved crew whose names mean nobody, or somebody who is there already.</summary>
    readonly List<int> _lostPlaces = [];
    List<OnCharacterListChanged> _onCharacterListChanged = [];
    int _startingCrew;

    /// <summary>The list itself, in the order the members joined. Whoever filters it copies it first.</summary>
    public List<Character> CharactersInGame => _characters;

    /// <summary>The dead included.</summary>
    public int GetCharacterCount() => _characters.Count;

    /// <summary>How many there were when the family began to live in the shelter.</summary>
    public int StartingCrew => _startingCrew;
    public void SetStartingData() => _startingCrew = _characters.Count;

    /// <summary>The starting crew size comes from a saved game.</summary>
    internal bool IsRestored { get; private set; }

    /// <summary>Those who are told of a change just now hear of a saved crew, not of somebody who joins.</summary>
    internal bool IsBeingRestored { get; private set; }

    public CharacterSet GetCharacterSet => _allCharacters;

    /// <summary>Everybody who could take part, as a new list.</summary>
    public List<Character> AllCharacters => [.. _allCharacters.AllCharacters];

    public void AddCharToList(Character character)
    {
        _characters.Add(character);
        NotifyListenersCharacterListChanged();
    }

    public void RemoveCharFromList(Character character)
    {
        _characters.Remove(character);
        NotifyListenersCharacterListChanged();
    }

    public void ResetCharFromList()
    {
        _characters.Clear();
        NotifyListenersCharacterListChanged();
    }

    public void RegisterCharacterListChangedListener(OnCharacterListChanged callback)
    {
        if (!_onCharacterListChanged.Contains(callback)) _onCharacterListChanged.Add(callback);
    }

    public void UnregisterCharacterListChangedListener(OnCharacterListChanged callback) => _onCharacterListChanged.Remove(callback);

    public void NotifyListenersCharacterListChanged()
    {
        foreach (var callback in _onCharacterListChanged.ToArray()) callback();
    }

    /// <summary>The first who carries the flag, also a dead one.</summary>
    public Character? GetCaptain()
    {
        var captain = _characters.Find(character => character.RuntimeData.IsCaptain);
        if (captain == null) Log.Warning("Character list is empty!", this);
        return captain;
    }

    public List<Character> GetCharactersWithStatus(CharacterStatus status) => GetCharactersWithStatus(status.Guid);
    public List<Character> GetCharactersWithStatus(string statusId) => _characters.FindAll(one => one.RuntimeData.HasStatus(statusId));
    public List<Character> GetCharactersWithoutStatus(CharacterStatus status) => GetCharactersWithoutStatus(status.Guid);
    public List<Character> GetCharactersWithoutStatus(string statusId) => _characters.FindAll(one => !one.RuntimeData.HasStatus(statusId));
    public List<Character> GetLiveCharacters() => _characters.FindAll(one => one.RuntimeData.IsAlive());
    public int GetLiveCharactersCount() => _characters.Count(one => one.RuntimeData.IsAlive());

    /// <summary>Whoever is alive and has not been left behind: no state of theirs would end the run if they were captain.</summary>
    public IEnumerable<Character> Remaining => _characters.Where(one => !one.RuntimeData.HasEndGameStatus());

    /// <summary>Neither out nor on duty.</summary>
    public static bool IsAtHome(Character one) => one.RuntimeData.IsDrawnOnShip();

    public Character? GetAvailableCharacterOfId(string id) => _characters.Find(one => one.Equals(id));

    /// <summary>The same, where it is an error that there is none.</summary>
    public Character? GetCharacter(string id)
    {
        var character = GetAvailableCharacterOfId(id);
        if (character == null) Log.Error("No character found for id " + id, this);
        return character;
    }

    public void RefreshCharacterDecks()
    {
        foreach (var character in _characters) character.UpdateCharacterDecks();
    }

    public void ResetInGameCharacters()
    {
        foreach (var character in _characters) character.Reset();
    }

    /// <summary>Takes from the captain what no captain may need, provided the list is in order.</summary>
    public void RemoveForbiddenNeedsFromCaptain()
    {
        if (!IsCharacterListValid()) return;
        var captain = _characters[0].RuntimeData;
        captain.CurrentNeeds = captain.CurrentNeeds.FindAll(need => need.Need.CanBeHadByCaptain);
    }

    /// <summary>Whether the first member, and no other, is captain.</summary>
    public bool IsCharacterListValid()
    {
        if (_characters.Count == 0)
        {
            Log.Warning("Character list is null or empty!", this);
            return false;
        }
        if (!_characters[0].RuntimeData.IsCaptain)
        {
            Log.Warning("First character on list is not marked as captain!", this);
            return false;
        }
        if (_characters.FindLastIndex(one => one.RuntimeData.IsCaptain) > 0)
        {
            Log.Info("Character not first on the list marked as captain!", this);
            return false;
        }
        return true;
    }

    /// <summary>Lets texts speak of the crew and its captain.</summary>
    public void RegisterInLocalisation() => Texts.Add(this);

    public virtual string? GetParameterValue(string parameter)
    {
        if (parameter.StartsWith(CAPTAIN_PREFIX, StringComparison.Ordinal)) return CaptainParameter(parameter);
        if (parameter.StartsWith(CREW_PREFIX, StringComparison.Ordinal)) return CrewParameter(parameter);
        return null;
    }

    string? CaptainParameter(string parameter)
    {
        var captain = GetCaptain();
        if (captain == null) return null;
        return parameter switch
        {
            CAPTAIN_NAME => captain.StaticData.Name.Text,
            CAPTAIN_SURNAME => captain.StaticData.Surname.Text,
            CAPTAIN_FULL_NAME => captain.StaticData.FullName,
            _ when parameter.StartsWith(CAPTAIN_SEX, StringComparison.Ordinal) => TextOptions.BySex(parameter, captain),
            _ when parameter.StartsWith(CAPTAIN_IS_ALONE, StringComparison.Ordinal) =>
                TextOptions.Pick(parameter, GetLiveCharactersCount() == 1 ? 0 : 1),
            _ => null,
        };
    }

    string? CrewParameter(string parameter)
    {
        if (parameter == CREW_NAMES_ALL) return Names(Remaining);
        if (parameter == CREW_NAMES_HOME) return Names(Remaining.Where(IsAtHome));
        if (parameter == CREW_NAMES_OUT) return Names(Remaining.Where(one => !IsAtHome(one)));
        int count;
        if (parameter.StartsWith(CREW_COUNT_STARTING, StringComparison.Ordinal)) count = _startingCrew;
        else if (parameter.StartsWith(CREW_COUNT_LIVE_ALL, StringComparison.Ordinal)) count = GetLiveCharactersCount();
        else if (parameter.StartsWith(CREW_COUNT_LIVE_ABOARD, StringComparison.Ordinal))
            count = _characters.Count(one => one.RuntimeData.IsAlive() && !one.RuntimeData.IsOnExpedition());
        else return null;
        return TextOptions.Pick(parameter, count - 1);
    }

    internal static string Names(IEnumerable<Character> members) => string.Join(", ", members.Select(one => one.StaticData.Name.Text));

    protected override void Enable()
    {
        _characters.Clear();
        Register();
        if (_saveEvent != null) _saveEvent.Loaded += RecoverLostCrew;
        _onCharacterListChanged = [];
        _endOfDayListenerList.RegisterOnEndOfDay(RefreshCharacterDecks, EndOfDayListenerList.SYSTEM_EVENTS_LAYER,
            REFRESH_CHARACTER_DECKS_LISTENER_LIST_PRIORITY, this, false);
    }

    protected override void Disable() => Texts.Remove(this);

    protected override void TearDown()
    {
        _endOfDayListenerList.UnregisterOnEndOfDay(RefreshCharacterDecks, EndOfDayListenerList.SYSTEM_EVENTS_LAYER);
        Unregister();
    }

    public override string Serialize() => Records.Write(new CharacterListWrapper
    {
        CharactersList = [.. _characters.Select(character => character.Guid)],
        StartCrewMember = _startingCrew,
    });

    public override void Deserialize(string jsonData)
    {
        var saved = Records.Read<CharacterListWrapper>(jsonData);
        _startingCrew = saved.StartCrewMember;
        _characters.Clear();
        foreach (string id in saved.CharactersList)
        {
            var character = _allCharacters.GetCharacter(id);
            if (character == null)
                Channel.ReportDamage(new InvalidDataException($"The saved crew has a member \"{id}\" whom nobody knows."), this);
            if (character != null && !_characters.Contains(character)) _characters.Add(character);
            else _lostPlaces.Add(_characters.Count + _lostPlaces.Count);
        }
        IsRestored = true;
        TellOfRestoredCrew();
    }

    /// <summary>When the saved list or a name in it is lost, the members' own records still show who took part.</summary>
    void RecoverLostCrew()
    {
        bool isLost = _characters.Count == 0 && (!IsRestored || Channel.LastLoad == LoadOutcome.Damaged);
        if (!isLost && _lostPlaces.Count == 0) return;
        var missing = AllCharacters.Where(one => one.HasTakenPart && !_characters.Contains(one))
            .OrderByDescending(one => one.RuntimeData.IsCaptain).ToArray();
        // Whoever comes back gets their own place, since other records know the members by it.
        for (int i = 0; i < missing.Length && (isLost || i < _lostPlaces.Count); i++)
            _characters.Insert(i < _lostPlaces.Count ? Math.Min(_lostPlaces[i], _characters.Count) : _characters.Count, missing[i]);
        _lostPlaces.Clear();
        if (missing.Length == 0) return;
        Channel.ReportLoss("Somebody who has taken part is not in the saved crew.", this);
        TellOfRestoredCrew();
    }

    void TellOfRestoredCrew()
    {
        IsBeingRestored = true;
        try
        {
            NotifyListenersCharacterListChanged();
        }
        finally
        {
            IsBeingRestored = false;
        }
    }

    /// <summary>Empties the list without telling anybody.</summary>
    public override void ResetData()
    {
        _characters.Clear();
        _lostPlaces.Clear();
        (_startingCrew, IsRestored) = (0, false);
    }
}

class CharacterListWrapper
{
    public List<string> CharactersList = [];
    public int StartCrewMember;
}
