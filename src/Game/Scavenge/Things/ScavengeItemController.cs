using Ostrel.Kovrel.Scavenge;

namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>One thing or person in the house that can be grabbed. The radius of a sphere collider below it is its reach.</summary>
public sealed class ScavengeItemController : Component
{
    /// <summary>
    /// How soon the outline of a thing fades, and how far, how much and how fast the thing that would be grabbed rises and grows.
    /// </summary>
    const float OutlineFade = 0.25f, TargetHeight = 0.1f, TargetGrowth = 0.1f, TargetSeconds = 0.12f;
    const string SpecialAction = "specialAction";

    [Data] string _name = "", _iconName = "";

    /// <summary>What a challenge and an announcer know it by.</summary>
    [Data] string _survivalName = "";
    [Data] ScavengeItem _scavengeItem;
    [Data] ECharacter _character;
    [Data] bool _specialItem, _canBePickedUp = true;

    /// <summary>Seconds between two calls of somebody who waits.</summary>
    [Data] float _specialActionTimeout;

    /// <summary>From here the player has to be in sight.</summary>
    [Data] SceneObject? _raycastTarget;
    [Data] float _maxReachDistance = 1.5f;

    /// <summary>Whoever sat in a hiding place hangs as this one from the hands, in the jump.</summary>
    [Data] ScavengeItemController? _hangsAs;

    /// <summary>Rises and grows a little while it is the target.</summary>
    [Data] SceneObject? _rising;

    List<Highlight> _childrenHighlighters = [];
    Animator? _animator;
    double _specialActionCounter;
    Vector3 _restingPlace, _restingScale;
    float _raised;

    public string Name => _name;
    public string IconName => _iconName;
    public string SurvivalName => _survivalName;
    public int Weight => _scavengeItem.Weight;
    public ScavengeItem ScavengeItem => _scavengeItem;
    public ECharacter Character => _character;
    public bool IsCharacter => _character != ECharacter.NONE;
    public bool SpecialItem => _specialItem;
    public bool CanBePickedUp { get => _canBePickedUp; set => _canBePickedUp = value; }
    public SceneObject? RaycastTarget => _raycastTarget;
    public float MaxReachDistance => _maxReachDistance;
    public ScavengeItemController? HangsAs => _hangsAs;

    public void Highlight(bool on)
    {
        var player = GlobalTools.GetPlayerInteraction();
        if (!_canBePickedUp || player == null) return;
        foreach (var outline in _childrenHighlighters)
            if (on) outline.On(player.HighlightColor, OutlineFade);
            else outline.Off(OutlineFade);
    }

    public void TargetHighlight(bool on)
    {
        if (!_canBePickedUp || _childrenHighlighters is not [var outline, ..]) return;
        var player = GlobalTools.GetPlayerInteraction()!;
        bool fits = GlobalTools.GetController<GameFlow>()!.HandsController.WillItemFit(_scavengeItem);
        outline.Off();
        (outline.Width, outline.IsContour) = (on ? player.TargetOutlineWidth : player.OutlineWidth, on);
        outline.On(!on ? player.HighlightColor : fits ? player.TargetHighlightColor : player.TargetHighlightColorInventoryFull,
            OutlineFade);
        if (_rising != null) Tween.Value(_rising, _raised, on ? 1 : 0, TargetSeconds, Raise, "easeOutSine");
    }

    public void PlaySound(string eventPath) => AudioManager.PlaySoundAtPoint(eventPath, Object, 1, 1, 0);

    public void DoSpecialAction()
    {
        if (_animator != null && Clock.Time >= _specialActionCounter) _animator.Trigger(SpecialAction);
    }

    public void EndSpecialAction() => _specialActionCounter = Clock.Time + _specialActionTimeout;

    protected override void Enable()
    {
        if (ScavengeItemManager.Instance is var manager && manager != null) manager.RegisterController(this);
    }

    protected override void Start()
    {
        EndSpecialAction();
        _childrenHighlighters = Object.GetAllBelow<Highlight>();
        _animator = Object.Get<Animator>();
        if (Object.GetBelow<SphereCollider>() is var reach && reach != null) _maxReachDistance = reach.Radius;
        if (_rising != null) (_restingPlace, _restingScale) = (_rising.LocalPosition, _rising.LocalScale);
        Highlight(true);
    }

    protected override void Check(Report report)
    {
        if (_raycastTarget == null) report.Fault("Without a \"_raycastTarget\" it can never be grabbed.");
        if (Object.GetBelow<SphereCollider>(inactive: true) == null)
            report.Fault("A thing has a SphereCollider, whose radius is its reach.");
        if (Object.GetBelow<Highlight>(inactive: true) == null) report.Fault("A thing has a Highlight.");
    }

    void Raise(float share)
    {
        _raised = share;
        _rising!.LocalPosition = _restingPlace + Vector3.UnitY * TargetHeight * share;
        _rising.LocalScale = _restingScale * (1 + TargetGrowth * share);
    }
}
