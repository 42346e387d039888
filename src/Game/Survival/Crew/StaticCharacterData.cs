/*
 * Holds what a run starts from for one member. RuntimeCharacterData.Reset takes copies of the
 * needs and attributes from here, because their values change in play, while the starting statuses
 * go over as the same objects in a new list. What is told about a status is looked up by its id
 * among the behaviours. CompleteStatuses has to run before those lookups, or a status with no
 * written behaviour yields a warning and null.
 */
namespace Ostrel.Tolvane;

public enum ERomanticInterests
{
    NONE = 0,
    MALE = 1,
    FEMALE = 2,
    /// <summary>
    /// Equals MALE and FEMALE combined bit by bit: 1 | 2 = 3.
    /// </summary>
    BOTH = 3,
}

/// <summary>What is written about a member and never changes during a run.</summary>
public class StaticCharacterData
{
    [Data] LocalizedText _name;
    [Data] LocalizedText _surname;
    [Data] LocalizedText _description;
    [Data] SceneObject? _bodyTemplate;
    [Data] Goal? _personalGoal;
    [Data] EndGameCanvas? _personalEpilogue;
    [Data] EndGameCanvas? _captainEpilogue;
    [Data] PersonalityProfile[] _positiveResponse = [];
    [Data] PersonalityProfile[] _negativeResponse = [];
    /// <summary>
    /// Also chooses the wording in texts: TextOptions.BySex takes the first piece when this is
    /// true, so "her/his" gives "her".
    /// </summary>
    [Data] bool _female = true;
    [Data] ERomanticInterests _romanticInterest;
    [Data] Deck[] _romanceDecks = [];
    [Data] Deck[] _frienshipDecks = [];
    [Data] Deck[] _adversityDecks = [];
    [Data] CharacterDeckList? _characterDecks;
    /// <summary>
    /// Replaced by a longer array in CompleteStatuses, so an array fetched earlier lacks the added
    /// entries.
    /// </summary>
    [Data] CharacterStatusBehaviour[] _statusBehaviours = [];
    [Data] CharacterStatus[] _startingStatuses = [];
    [Data] CharacterAttributeValue[] _attributes = [];
    /// <summary>
    /// Templates for a run. Changing an entry here would alter what each later Reset copies.
    /// </summary>
    [Data] CharacterNeedParameters[] _needs = [];
    [Data] CharacterIcons _icons = new();
    [Data] LocalizedText _iconTerm;
    [Data] SoundSlot? _soundSlot;

    public LocalizedText Name => _name;
    public LocalizedText Surname => _surname;
    public LocalizedText Description => _description;

    /// <summary>Name and surname in the current language.</summary>
    public string FullName => Sentences.Begin($"{_name.Text} {_surname.Text}");

    /// <summary>The member's body in the shelter.</summary>
    public SceneObject? BodyTemplate => _bodyTemplate;
    public Goal? PersonalGoal => _personalGoal;
    public EndGameCanvas? PersonalEpilogue => _personalEpilogue;

    /// <summary>Told in place of the personal one when the member was captain.</summary>
    public EndGameCanvas? CaptainEpilogue => _captainEpilogue;
    public bool Female => _female;
    public ERomanticInterests RomanticInterest => _romanticInterest;
    public Deck[] RomanceDecks => _romanceDecks;
    public Deck[] FriendshipDecks => _frienshipDecks;
    public Deck[] AdversityDecks => _adversityDecks;

    /// <summary>Decks that come and go with the member's statuses.</summary>
    public CharacterDeckList? CharacterDecks => _characterDecks;
    public CharacterStatusBehaviour[] StatusBehaviours => _statusBehaviours;
    public CharacterStatus[] StartingStatuses => _startingStatuses;
    public CharacterAttributeValue[] Attributes => _attributes;
    public CharacterNeedParameters[] Needs => _needs;
    public CharacterIcons Icons => _icons;

    /// <summary>The member's small picture inside texts.</summary>
    public LocalizedText IconTerm => _iconTerm;
    public SoundSlot? VoiceOver => _soundSlot;

    /// <summary>
    /// Hands out the authored entry itself, not a copy, or null when the member lacks the
    /// attribute. Values in play are found through the method of the same name in
    /// RuntimeCharacterData.
    /// </summary>
    public CharacterAttributeValue? GetAttributeById(string id) => Array.Find(_attributes, one => one.Attribute.Is(id));

    /// <summary>A status for which nothing is written is told by no event.</summary>
    internal void CompleteStatuses() => _statusBehaviours =
    [
        .. _statusBehaviours,
        .. Assets.All<CharacterStatus>().Except(_statusBehaviours.Select(one => one.Status))
            .Select(status => new CharacterStatusBehaviour(status)),
    ];

    public CharacterStatusBehaviour? GetBehaviourForStatus(CharacterStatus status) => GetBehaviourForStatus(status.Guid);

    public CharacterStatusBehaviour? GetBehaviourForStatus(string statusId)
    {
        // The first match wins, and written behaviours stand ahead of those CompleteStatuses
        // appends.
        var behaviour = Array.Find(_statusBehaviours, one => one.Status.Is(statusId));
        if (behaviour == null) Log.Warning($"No behaviour found for status with id {statusId}!");
        return behaviour;
    }

    /// <summary>
    /// Each entry is copied because ChangeAttributeValue and SetAttributeValue write to the entry
    /// in place.
    /// </summary>
    public List<CharacterAttributeValue> GetMutableAttributes() => [.. _attributes.Select(one => one.GetMutableCopy())];
    /// <summary>
    /// A run changes both Value and CachedStatus of a need, and making someone captain removes
    /// needs from the list, so entries and list are both new.
    /// </summary>
    public List<CharacterNeedParameters> GetMutableNeeds() => [.. _needs.Select(need => need.GetMutableCopy())];

    /// <summary>A trait in both lists is liked.</summary>
    public AttitudeTowardsPersonalityProfile GetAttitudeTowardsPersonalityProfile(PersonalityProfile profile) =>
        _positiveResponse.Contains(profile) ? AttitudeTowardsPersonalityProfile.POSITIVE
        : _negativeResponse.Contains(profile) ? AttitudeTowardsPersonalityProfile.NEGATIVE
        : AttitudeTowardsPersonalityProfile.NEUTRAL;
}
