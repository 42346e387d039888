namespace Ostrel.Tolvane;

/// <summary>
/// A member of the family. What is written about it never changes; what happens to it in a run does, is saved
/// with the run, and goes back to its start whenever the run is reset.
/// </summary>
public class Character : SavedAsset, ITextParameters
{
    public const string CHARACTER_PREFIX = "CHARACTER";
    public const string CHARACTER_NAME = "CHARACTER_NAME";
    public const string CHARACTER_SURNAME = "CHARACTER_SURNAME";
    public const string CHARACTER_FULL_NAME = "CHARACTER_FULL_NAME";
    public const string CHARACTER_SEX = "CHARACTER_SEX";

    [Data] StaticCharacterData _staticData = new();
    readonly RuntimeCharacterData _runtimeData = new();

    protected override void Complete()
    {
        _staticData.CompleteStatuses();
        foreach (var need in _staticData.Needs) need.CompleteLevel();
    }

    public StaticCharacterData StaticData => _staticData;
    public RuntimeCharacterData RuntimeData => _runtimeData;

    /// <summary>The member is captain, or days have changed their needs: they belong to the run.</summary>
    internal bool HasTakenPart => _runtimeData.IsCaptain
        || !_runtimeData.CurrentNeeds.Select(need => need.Value).SequenceEqual(_staticData.Needs.Select(need => need.Value));

    public override string ToString() => Guid;

    public bool Equals(Character? other) => other != null && Equals(other.Guid);

    public bool Equals(string? characterId) => !string.IsNullOrEmpty(characterId) && Guid == characterId;

    /// <summary>Reserves the member for a choice or a plan.</summary>
    public void Lock() => _runtimeData.Locked = true;
    public void Unlock() => _runtimeData.Locked = false;
    public void ResetLock() => _runtimeData.Locked = false;
    public virtual bool CanLock() => !_runtimeData.Locked;

    /// <summary>From now on, only later changes count as statuses gained and lost.</summary>
    public void MarkCurrentStatusesAsPrevious()
    {
        _runtimeData.PreviousStatuses.Clear();
        _runtimeData.PreviousStatuses.AddRange(_runtimeData.CurrentStatuses);
    }

    /// <summary>Lets the member's own decks come and go with its statuses.</summary>
    public void UpdateCharacterDecks()
    {
        if (_staticData.CharacterDecks == null) return;
        foreach (var deck in _staticData.CharacterDecks.Decks) deck.RefreshDeckState();
    }

    /// <summary>While registered, texts that mention "the character" speak of this member.</summary>
    public void RegisterInLocalisation() => Texts.Add(this);
    public void UnregisterFromLocalisation() => Texts.Remove(this);

    public virtual string? GetParameterValue(string parameter) => parameter switch
    {
        CHARACTER_NAME => _staticData.Name.Text,
        CHARACTER_SURNAME => _staticData.Surname.Text,
        CHARACTER_FULL_NAME => _staticData.FullName,
        _ when parameter.StartsWith(CHARACTER_SEX, StringComparison.Ordinal) => TextOptions.BySex(parameter, this),
        _ => null,
    };

    public void ResetNeed(CharacterNeed need)
    {
        int place = _runtimeData.CurrentNeeds.FindIndex(current => current.Need.Equals(need));
        var authored = Array.Find(_staticData.Needs, one => one.Need.Equals(need));
        if (place >= 0 && authored != null) _runtimeData.CurrentNeeds[place] = authored.GetMutableCopy();
    }

    public void ResetAttribute(CharacterAttribute attribute)
    {
        int place = _runtimeData.CurrentAttributes.FindIndex(current => current.Attribute.Equals(attribute));
        var authored = Array.Find(_staticData.Attributes, one => one.Attribute.Equals(attribute));
        if (place >= 0 && authored != null) _runtimeData.CurrentAttributes[place] = authored.GetMutableCopy();
    }

    /// <summary>Everything as authored: nobody is captain, all needs are back.</summary>
    public void Reset() => _runtimeData.Reset(Guid, _staticData);

    protected override void Check(Report report)
    {
        foreach (var need in _staticData.Needs) report.Check(need, need.Check);
    }

    protected override void Disable() => UnregisterFromLocalisation();

    public override string Serialize() => Records.Write(CharacterWrapper.Of(_runtimeData));
    public override void Deserialize(string jsonData) => Records.Read<CharacterWrapper>(jsonData).RestoreTo(_runtimeData, Channel);
    public override void ResetData() => Reset();
}
