namespace Ostrel.MurrelKovrel.Scavenge;

// What shows the player on what his next press acts: a thing, a person or the hatch.
public sealed partial class PlayerInteraction
{
    /// <summary>How far the open lid lies outside the ring, with half his width, in metres.</summary>
    const float LidOutsideRing = 0.6f;

    /// <summary>Whoever runs on against the rim or furniture for so many seconds does not know what to do there.</summary>
    const float Puzzled = 1;

    /// <summary>
    /// Lets one see through his back what he acts on, or else the furniture that holds him. The hatch is larger than he is and needs none.
    /// </summary>
    [Data] LookThrough? _lookThrough;

    /// <summary>Beyond the ink line, in pixels of a picture 1080 lines high.</summary>
    [Data] float _outlineWidth = 4, _targetOutlineWidth = 9;

    ScavengeItemController? _outlined;
    bool _outlinedFits;

    public float OutlineWidth => _outlineWidth;
    public float TargetOutlineWidth => _targetOutlineWidth;

    /// <summary>A grab or a drop is allowed: from the siren until the watch has run out.</summary>
    public bool CanAct => _canGrab || _canDrop;

    /// <summary>There a press drops or does nothing; it never grabs.</summary>
    public bool IsAtHatchWithLoad => _canDrop && _isNearShelter && !_gameFlow.HandsController.AreHandsEmpty();

    /// <summary>He runs on against the rim.</summary>
    public bool IsStuckAtHole => _isNearShelter && IsFree && IsFacingHatch && _thirdPersonController.SecondsAtGoal > Puzzled;

    /// <summary>He runs on against furniture, and there is nothing that he could take.</summary>
    public bool IsStuckAtFurniture => IsFree && _currentTarget == null && _thirdPersonController.SecondsAtFurniture > Puzzled;

    /// <summary>Whom he runs on against, though there are not hands enough free to take him.</summary>
    public ScavengeItem? StuckAtUnfit =>
        IsFree && _outlined != null && !_outlinedFits && _thirdPersonController.SecondsAtGoal > Puzzled ? _outlined.ScavengeItem : null;

    bool IsFacingHatch => GetAngleTo(_shelter.Position) < _maxAngle;

    bool IsFree => Clock.Time >= _nextInteractionTime && _itemToGrab == null && !_anim.Bool(Grabbing) && !_anim.Bool(Dropping);

    protected override void Late()
    {
        if (_shelter == null) return;
        bool isAtHatch = IsAtHatchWithLoad, drops = isAtHatch && IsFree && IsFacingHatch;
        _shelter.ShowDrop(isAtHatch, drops ? this : null);
        Outline();
        if (_lookThrough == null) return;
        var thing = _outlined != null ? _outlined : _itemToGrab;
        // He leans over the rim, and walks over the open lid.
        _lookThrough.IsWhole = _shelter.WayToRing(Position) < LidOutsideRing;
        _lookThrough.At = thing != null ? thing.Object : _lookThrough.IsWhole ? null : _thirdPersonController.HeldUnseenBy;
    }

    /// <summary>The target has its outline exactly while a press would take it, or find that it does not fit.</summary>
    void Outline()
    {
        if (_shelter == null) return;
        var target = _canGrab && !IsAtHatchWithLoad ? _currentTarget : null;
        bool fits = target != null && _gameFlow.HandsController.WillItemFit(target.ScavengeItem);
        if (target == _outlined && fits == _outlinedFits) return;
        if (_outlined != null && _outlined != target) _outlined.TargetHighlight(false);
        (_outlined, _outlinedFits) = (target, fits);
        if (target != null) target.TargetHighlight(true);
        _gameFlow.HandsController.ShowMissing(target != null && !fits ? target.ScavengeItem : null);
    }
}
