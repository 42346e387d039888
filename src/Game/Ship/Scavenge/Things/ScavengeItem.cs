namespace Ostrel.Tolvane.Scavenge;

/// <summary>Something aboard that can be picked up. Its outline tells whether it can be, and whether the hands have room.</summary>
public class ScavengeItem() : HubOwner<ScavengeItem, ScavengeItemEvents>(new ScavengeItemEventsComparer())
{
    static readonly List<ScavengeItem> Aboard = [];

    public SpriteRenderer? outline;
    [SoundEvent] public string PickUpSoundPath = "";

    /// <summary>The outline out of reach, as the target, and as a target that cannot be taken.</summary>
    [Data] Color _plainColor = Color.White, _fitsColor = new(0, 1, 0), _refusedColor = new(1, 0, 0);

    /// <summary>One is active together with the last of these: the hands have no room, or the lifeboat has no seat.</summary>
    [Data] SceneObject? _refusedSign, _fullSign;

    bool _canBeCollected = true;
    Routine? _collecting;

    /// <summary>Set by the point that places it.</summary>
    public ScavangeItemData ScavengeItemData { get; set; } = null!;

    public bool CanBeCollected
    {
        get => _canBeCollected;
        set
        {
            _canBeCollected = value;
            if (outline != null) outline.SwitchedOn = value;
            if (!value) DeHighLight();
        }
    }

    /// <summary>Whether something that can be fetched is seen in that part of the picture.</summary>
    internal static bool IsAnyBehind(Rect pixels, Camera camera) => Aboard.Exists(item =>
        item.CanBeCollected && item.outline != null && SeenPlace.Of(item.outline, camera).Overlaps(pixels));

    /// <param name="hasSeat">False for somebody whom the lifeboat has no seat for, however many hands are free.</param>
    public void Highlight(int freeHands, bool hasSeat = true)
    {
        var sign = !hasSeat ? _fullSign : freeHands < ScavengeItemData.Weight ? _refusedSign : null;
        ShowOutline(hasSeat && freeHands >= ScavengeItemData.Weight ? _fitsColor : _refusedColor, sign);
    }

    public void DeHighLight() => ShowOutline(_plainColor, sign: null);

    /// <summary>It stays to be seen for that many seconds.</summary>
    public void Collect(float pickUpDelay) => _collecting = Run(Collecting(pickUpDelay));

    public void Restore()
    {
        _collecting?.Stop();
        Object.Active = true;
    }

    protected override void Wake()
    {
        DeHighLight();
        if (GlobalScavengeItemEventsHub.I != null) GlobalScavengeItemEventsHub.I.Subscribe(this);
        else Log.Error($"{this} finds no {nameof(GlobalScavengeItemEventsHub)}.", this);
    }

    protected override void Enable() => Aboard.Add(this);

    protected override void Disable() => Aboard.Remove(this);

    void ShowOutline(Color color, SceneObject? sign)
    {
        if (outline != null) outline.Color = color;
        foreach (var one in (SceneObject?[])[_refusedSign, _fullSign])
            if (one != null) one.Active = one == sign;
    }

    IEnumerator<Wait> Collecting(float delay)
    {
        SendEvent(ScavengeItemEvents.AboutToPickUp);
        if (!string.IsNullOrEmpty(PickUpSoundPath)) Sound.Play(PickUpSoundPath);
        yield return Wait.Seconds(delay);
        SendEvent(ScavengeItemEvents.PickUpSuccess);
        Object.Active = false;
    }

    [AtStart(-100)]
    static void Begin() => Aboard.Clear();
}
