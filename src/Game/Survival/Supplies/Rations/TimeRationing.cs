namespace Ostrel.MurrelKovrel;

/// <summary>
/// Counts for each member the days since the last ration of each tracked consumable. Members are known by their place in the crew.
/// </summary>
public class TimeRationing : SavedAsset
{
    public const int RESET_TIME_VALUE = 0;
    public const int CHARACTER_NOT_FOUND = -1;

    [Data] List<TimeRationingStruct> _timeRationing = [];
    [Data] CharacterList _characterList;

    internal IReadOnlyList<TimeRationingStruct> Tracked => _timeRationing;

    /// <summary>0 for whoever is not in the crew and for what is not tracked.</summary>
    public int GetLastRationingTime(ConsumableRemedium consumable, Character character)
    {
        int place = GetCharIndex(character);
        var entry = Entry(consumable);
        return place == CHARACTER_NOT_FOUND || entry == null ? RESET_TIME_VALUE : entry.Characters[place];
    }

    public void SetLastRationingTime(ConsumableRemedium consumable, Character character, int value) =>
        SetLastRationingTime(consumable, GetCharIndex(character), value);

    public void SetLastRationingTime(ConsumableRemedium consumable, int characterIndex, int value)
    {
        var entry = Entry(consumable);
        if (characterIndex != CHARACTER_NOT_FOUND && entry != null) entry.Characters[characterIndex] = value;
    }

    public void ResetLastRationingTime(ConsumableRemedium consumable, int characterIndex) =>
        SetLastRationingTime(consumable, characterIndex, RESET_TIME_VALUE);

    /// <summary>A day passes.</summary>
    public void IncrementTime()
    {
        foreach (var entry in _timeRationing)
            for (int place = 0; place < _characterList.GetCharacterCount(); place++) entry.Characters[place]++;
    }

    public int GetCharIndex(Character character) => _characterList.CharactersInGame.IndexOf(character);

    /// <summary>Whoever has joined starts at 0. Nobody joins while a saved crew comes back.</summary>
    void OnCharacterListChange()
    {
        int count = _characterList.GetCharacterCount();
        if (_characterList.IsBeingRestored || count is < 1 or > CharacterList.MAX_CHARACTER_COUNT) return;
        foreach (var entry in _timeRationing) entry.Characters[count - 1] = RESET_TIME_VALUE;
    }

    TimeRationingStruct? Entry(ConsumableRemedium consumable)
    {
        foreach (var entry in _timeRationing)
            if (entry.ConsumableRemedium == consumable) return entry;
        return null;
    }

    protected override void Check(Report report)
    {
        foreach (var entry in _timeRationing)
            if (entry.Characters.Count < CharacterList.MAX_CHARACTER_COUNT)
                report.Fault(entry, $"Somebody in a crew of {CharacterList.MAX_CHARACTER_COUNT} has no clock.", nameof(entry.Characters));
    }

    protected override void Enable()
    {
        _characterList.RegisterCharacterListChangedListener(OnCharacterListChange);
        Register();
    }

    public override string Serialize() => Records.Write(new TimeRationingRecord
    {
        Entries = [.. _timeRationing.Select(entry => new TimeRationingWrapper
        {
            ConsumableRemediumID = entry.ConsumableRemedium.ID,
            Characters = [.. entry.Characters],
        })],
    });

    public override void Deserialize(string jsonData)
    {
        foreach (var saved in Records.Read<TimeRationingRecord>(jsonData).Entries)
            foreach (var entry in _timeRationing)
            {
                if (entry.ConsumableRemedium.ID != saved.ConsumableRemediumID) continue;
                // There is a place for everybody, however many a file names.
                for (int place = 0; place < Math.Min(saved.Characters.Count, entry.Characters.Count); place++)
                    entry.Characters[place] = saved.Characters[place];
            }
    }

    public override void ResetData()
    {
        foreach (var entry in _timeRationing) System.Runtime.InteropServices.CollectionsMarshal.AsSpan(entry.Characters).Clear();
    }
}

/// <summary>The clocks of one consumable.</summary>
public class TimeRationingStruct
{
    public ConsumableRemedium ConsumableRemedium;

    /// <summary>One for each place in the crew, the captain's first.</summary>
    public List<int> Characters = [];
}

class TimeRationingRecord
{
    public List<TimeRationingWrapper> Entries = [];
}

class TimeRationingWrapper
{
    public string ConsumableRemediumID = "";
    public List<int> Characters = [];
}
