/*
 * Turns the character's attributes into the numbers used while scavenging, and passes the
 * captain's events and sounds on. InitAttributes must run once Character is set; until then Speed
 * and Intelligence are 0 and HandsCount is 4. Start subscribes the global hub to this captain, so
 * that events sent through SendEvent can be heard there. Bumping into furniture is turned into a
 * sound and an event here.
 */
namespace Ostrel.Tolvane.Scavenge;

/// <summary>Who the captain is, what he can do, and the hub on which his doings are told.</summary>
public class ActorBrain : Component, IActorBrain, IHaveEventHub<ActorBrain, ActorEventsArgs, ActorEvents>, IContactEnter
{
    /// <summary>
    /// Ids by which the attributes are looked up in the character's static data. One that does not
    /// match is logged and counts as 0.
    /// </summary>
    internal const string Wits = "attr_int", Strength = "attr_str", Agility = "attr_agl";

    const int FurnitureLayer = 12;

    public PlayerSounds PlayerSounds = new();
    public Character? Character;

    /// <summary>The picture of an empty hand.</summary>
    public Sprite? handSprite;

    /// <summary>Where effects that concern him are played.</summary>
    [Data] SceneObject? _positionMarker;

    public SceneObject Transform => Object;
    public SceneObject SceneObject => Object;
    public string Name => Object.ObjectName;
    public SceneObject? PositionMarker { get => _positionMarker; set => _positionMarker = value; }
    public InputPlayer? Player { get; set; }

    public DictionaryEventHub<ActorBrain, ActorEventsArgs, ActorEvents> ActorEventsHub { get; } = new(new ActorEventsComparer());

    public virtual EventHub<ActorBrain, ActorEventsArgs, ActorEvents> EventHub => ActorEventsHub;

    /// <summary>How fast the captain runs in the rocket, in metres a second: by his agility.</summary>
    public float Speed { get; private set; }

    /// <summary>Seconds that he gets for looking round, on top of everybody's.</summary>
    public int Intelligence { get; private set; }

    public int HandsCount { get; private set; } = 4;

    public void SendEvent(ActorEvents kind) => ActorEventsHub.Invoke(this, new(kind));

    /// <summary>
    /// The casts cut off fractions, so 3.9 gives 3 hands, while Speed keeps its fraction. A missing
    /// strength gives 0 hands, not the initial 4.
    /// </summary>
    public void InitAttributes() => (Intelligence, HandsCount, Speed) = ((int)ValueOf(Wits), (int)ValueOf(Strength), ValueOf(Agility));

    public void PlaySound(string? path)
    {
        // An empty or null path means silence, so a sound can be left unset without a check at the
        // caller.
        if (!string.IsNullOrEmpty(path)) Sound.Play(path);
    }

    void IContactEnter.ContactEnter(Contact contact)
    {
        // Contacts with objects on other layers make neither sound nor event.
        if (contact.Other.Object.Layer != FurnitureLayer) return;
        PlaySound(PlayerSounds.Collision);
        SendEvent(ActorEvents.FurnitureCollision);
    }

    protected override void Start()
    {
        // A scene without the global hub is logged and otherwise tolerated; the captain's own hub
        // still works.
        if (GlobalActorEventsHub.I != null) GlobalActorEventsHub.I.Subscribe(this);
        else Log.Error($"{this} finds no {nameof(GlobalActorEventsHub)}.", this);
    }

    float ValueOf(string attribute)
    {
        // The authored value is not the result itself: it selects a level of the attribute, and
        // that level holds the number for scavenging. A missing character ends in the same error
        // and 0 as a missing attribute.
        if (Character != null && Character.StaticData.GetAttributeById(attribute) is { } authored)
            return authored.Attribute.GetAttributeLevel(authored.Value).ScavengeValue;
        Log.Error($"The character of {Name} has no attribute \"{attribute}\".", this);
        return 0;
    }
}

public sealed class PlayerSounds
{
    [SoundEvent] public string DropToShuttle = "event:/Scavenge/SFX/Action/DropToShuttle";
    [SoundEvent] public string JumpToShuttle = "event:/Scavenge/SFX/Action/JumpToShuttle";
    [SoundEvent] public string Running = "event:/Scavenge/SFX/Action/Running";
    [SoundEvent] public string FullInventory = "event:/Scavenge/SFX/Action/FullInventory";
    [SoundEvent] public string Collision = "event:/Scavenge/SFX/Action/Collision";
    [SoundEvent] public string Nope = "event:/Scavenge/SFX/Voiceover/PelgarNope";
}
