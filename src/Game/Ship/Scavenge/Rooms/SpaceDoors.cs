/*
 * Opens and shuts a sliding door according to its operational state. SetDoorState, which Start
 * also calls, picks the look, lights the lamps and starts Cycle for a damaged door; Frame moves
 * only a working one, and neither moves a non-working one. Two lists say who is about: the door's
 * own trigger fills one, and SpaceDoorsBlock fills blockersInDoors. Both movers end in Open and
 * Close, which act only when IsOpen changes.
 */
namespace Ostrel.Tolvane.Scavenge;

/// <summary>
/// A sliding door. A working one is open while somebody is in its trigger. A damaged one keeps its own time: it is shut while its lights
/// come on and open while they go out. No door shuts on somebody who stands in the doorway. Lights and signs tell open from shut.
/// </summary>
public sealed class SpaceDoors : Component, ITriggerEnter, ITriggerExit
{
    [Data] public DoorOperationalState doorOperational;
    [Data] List<DoorTypeMaterial> _doorTypeMaterials = [];
    [Data] public MeshRenderer? doorA, doorB;
    [Data, SoundEvent] public string DoorOpeningSoundPath = "event:/Scavenge/SFX/Rooms/Door";
    [Data] public float closedTime = 3, openedTime = 3;
    [Data] public SpriteRenderer[] lightsA = [], lightsB = [];

    /// <summary>On the floor on both sides.</summary>
    [Data] SpriteRenderer[] _signs = [];

    /// <summary>
    /// An object with two colliders is entered twice, and one exit takes out one entry, so it
    /// counts as near until both have left.
    /// </summary>
    readonly List<SceneObject> _objectsInRange = [];
    DoorTypeMaterial? _look;
    Animator? _animator;
    Routine? _cycle;

    /// <summary>Who stands in the doorway.</summary>
    public List<SceneObject> blockersInDoors { get; } = [];

    public bool IsOpen { get; private set; }

    public void SetDoorState(DoorOperationalState state)
    {
        doorOperational = state;
        // The old cycle has to stop first, or a second call with Damaged would leave two of them
        // moving the door and its lights.
        _cycle?.Stop();
        // A state without an entry keeps the look of the state before.
        _look = _doorTypeMaterials.Find(look => look.state == state) ?? _look;
        Dress();
        LightUp(lightsA.Length);
        if (state == DoorOperationalState.Damaged) _cycle = Run(Cycle());
    }

    public void ChangeDoorToCycle() => SetDoorState(DoorOperationalState.Damaged);

    public void ChangeDoorToClose() => SetDoorState(DoorOperationalState.NonWorking);

    public void ChangeDoorToOpen() => SetDoorState(DoorOperationalState.Working);

    void ITriggerEnter.TriggerEnter(Collider other) => _objectsInRange.Add(other.Object);

    void ITriggerExit.TriggerExit(Collider other) => _objectsInRange.Remove(other.Object);

    protected override void Wake() => _animator = Object.Get<Animator>();

    protected override void Start() => SetDoorState(doorOperational);

    protected override void Frame()
    {
        bool isAnybodyNear = HoldsAnybody(_objectsInRange), isBlocked = HoldsAnybody(blockersInDoors);
        if (doorOperational != DoorOperationalState.Working) return;
        if (isAnybodyNear) Open();
        else if (!isBlocked) Close();
    }

    protected override void Check(Report report)
    {
        if (lightsA.Length == 0) report.Fault("A door has at least one light, by which it keeps time when it is damaged.", nameof(lightsA));
        if (lightsB.Length < lightsA.Length) report.Fault("A door has as many lights in lightsB as in lightsA.", nameof(lightsB));
    }

    /// <summary>No exit is told for what is switched off or destroyed inside a trigger, so it is dropped here.</summary>
    static bool HoldsAnybody(List<SceneObject> inside)
    {
        inside.RemoveAll(static one => one == null || !one.ActiveInScene);
        return inside.Count > 0;
    }

    /// <summary>
    /// With 4 lights and a closedTime of 3, one lamp comes on every 0.75 seconds, and the door
    /// opens as the fourth does; then they go out from the last to the first, openedTime / 4 apart.
    /// </summary>
    IEnumerator<Wait> Cycle()
    {
        int lights = lightsA.Length;
        LightUp(0);
        // Without lights neither for loop would wait, so with the doorway free a pass would never
        // yield; the loop is not entered then.
        while (lights > 0)
        {
            while (HoldsAnybody(blockersInDoors)) yield return Wait.Frame;
            Close();
            for (int lit = 1; lit <= lights; lit++)
            {
                yield return Wait.Seconds(closedTime / lights);
                LightUp(lit);
            }
            Open();
            for (int lit = lights - 1; lit >= 0; lit--)
            {
                yield return Wait.Seconds(openedTime / lights);
                LightUp(lit);
            }
        }
    }

    void Dress()
    {
        if (_look is null) return;
        if (doorA != null) doorA.SharedMaterial = _look.materialA;
        if (doorB != null) doorB.SharedMaterial = _look.materialB;
        foreach (var light in lightsA.Concat(lightsB)) light.Sprite = IsOpen && _look.lightsOpen != null ? _look.lightsOpen : _look.lights;
        foreach (var sign in _signs) sign.Sprite = IsOpen ? _look.signOpen : _look.signShut;
    }

    void LightUp(int count)
    {
        // lightsB is indexed by the length of lightsA, so it must not be shorter; lights beyond
        // that length are left as they are.
        for (int i = 0; i < lightsA.Length; i++) lightsA[i].SwitchedOn = lightsB[i].SwitchedOn = i < count;
    }

    void Open()
    {
        if (IsOpen) return;
        IsOpen = true;
        if (DoorOpeningSoundPath != "") AudioManager.PlaySoundAtPoint(DoorOpeningSoundPath, Object, volume: 1, pitch: 1, pan: 0);
        // IsOpen has to be set by now, since Dress chooses the sprites by it.
        Dress();
        Play(_look?.DoorOpeningClipName);
    }

    void Close()
    {
        if (!IsOpen) return;
        IsOpen = false;
        Dress();
        Play(_look?.DoorClosingClipName);
    }

    void Play(string? state)
    {
        if (_animator != null && !string.IsNullOrEmpty(state)) _animator.Play(state);
    }
}
