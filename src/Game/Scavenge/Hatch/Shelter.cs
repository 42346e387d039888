using Ostrel.MurrelKovrel.Menu;

namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>
/// The hatch in the yard, with the ring that shows how near one has to be and the arrow that shows the way. The one trigger directly
/// below its object is that near zone. Its rim has the target's outline while something would be dropped into it.
/// </summary>
public sealed class Shelter : Component
{
    const string Tint = "_Color";
    const float OutlineFade = 0.12f;

    [Data] SceneObject _hatch;
    [Data] Highlight _rim;

    /// <summary>The rim with the hinge and the lid.</summary>
    [Data] SceneObject _collar;
    [Data] LineWidths _lines;
    [Data] float _guiderLoopTime = 1;

    /// <summary>Factors of the arrow's pulse.</summary>
    [Data] Vector3 _guiderScaleDelta;
    [Data] SceneObject? _rangeMarkerPositioner;
    [Data] Renderer? _rangeMarkerTemplate;
    [Data] float _rangeMarkerFlashTime = 2;

    /// <summary>Metres from the middle at which a figure is just inside.</summary>
    [Data] float _ringRadius = 2.2f;
    [Data] Color _rangeMarkerFlashColorLow = Color.White.WithAlpha(0), _rangeMarkerFlashColorHigh = Color.White;

    /// <summary>Full turns.</summary>
    [Data] float _swingFactor = 0.275f;

    /// <summary>Turns on the hinge by itself, so that a knock leaves no trace in how far the hatch is open.</summary>
    [Data] SceneObject _lid;
    [Data] float _knockDegrees = 9, _knockSeconds = 0.3f;
    [Data, SoundEvent] string _openSoundName = "", _shutSoundName = "", _knockSoundName = "";

    Renderer? _rangeMarker;
    SceneObject? _guider;
    Color _flash;
    bool _isRingSteady, _isFlashing;

    public SceneObject Rim => _rim.Object;

    /// <summary>Metres that a figure there is outside the ring; below 0 inside.</summary>
    public float WayToRing(Vector3 from) => ((from - Position) with { Y = 0 }).Length() - _ringRadius;

    /// <summary>Null before <see cref="SetGuider"/>.</summary>
    public GuideArrow? Arrow => _guider != null ? _guider.Get<GuideArrow>() : null;

    public void OpenHatch(bool open, float time)
    {
        Tween.TurnBy(_hatch, new(open ? -_swingFactor : _swingFactor, 0, 0), time, "easeOutBounce");
        AudioManager.PlaySoundAtPoint(open ? _openSoundName : _shutSoundName, Object, 1, 1, 0);
    }

    /// <summary>
    /// For a camera close by: turns the whole collar, so that the lid stands at another side of the shaft, and draws it with the lines that
    /// people have. Another lid, which is round from there, too, takes the place of this one.
    /// </summary>
    public void ShowClose(float degrees, float lines, SceneObject lid)
    {
        _collar.LocalRotation = Angles.ToRotation(new(0, degrees, 0));
        _lid.Get<MeshRenderer>()!.SwitchedOn = false;
        lid.SetParent(_lid, keepWorldPlace: false);
        _lines.Width = lines;
    }

    /// <summary>A gust lifts the open lid and lets it fall back.</summary>
    public void Knock()
    {
        AudioManager.PlaySoundAtPoint(_knockSoundName, Object, 1, 1, 0);
        Run(Knocking());
    }

    /// <summary>Finds the arrow, which has to be active for that, and hides it.</summary>
    public void SetGuider()
    {
        _guider = Find.Named(HouseTags.Guider);
        PointAt(null);
        ShowGuider(false);
    }

    public void ShowGuider(bool show)
    {
        if (_guider != null) _guider.Active = show;
    }

    /// <summary>Hangs the arrow over something else; without that, over the hatch again.</summary>
    public void PointAt(SceneObject? target)
    {
        if (Arrow is var arrow && arrow != null) arrow.Over = target != null ? target : Object;
        ShowGuider(true);
    }

    public void ShowRange(bool show)
    {
        if (!show) Tween.Stop(Object);
        _isFlashing &= show;
        OnRangeUpdated(show ? _rangeMarkerFlashColorHigh : _rangeMarkerFlashColorLow);
    }

    public void Flash()
    {
        _isFlashing = true;
        ShowGuider(true);
        if (_guider != null)
        {
            Tween.Value(_guider, Vector3.One, _guiderScaleDelta, _guiderLoopTime,
                scale => _guider.LocalScale = FlashingLight.IsAllowed ? scale : Vector3.One, "spring", Loop.PingPong);
        }
        Tween.Value(Object, _rangeMarkerFlashColorLow, _rangeMarkerFlashColorHigh, _rangeMarkerFlashTime, OnRangeUpdated,
            loop: Loop.PingPong);
    }

    public void OnRangeUpdated(Color color)
    {
        _flash = color;
        bool isSteady = _isRingSteady || _isFlashing && !FlashingLight.IsAllowed;
        if (_rangeMarker != null) _rangeMarker.Material.Set(Tint, isSteady ? _rangeMarkerFlashColorHigh : color);
    }

    /// <param name="isNear">Somebody stands in the ring with something in his hands: it is bright and rests.</param>
    /// <param name="by">Who would drop it with his next press, if anybody.</param>
    public void ShowDrop(bool isNear, PlayerInteraction? by)
    {
        if (isNear != _isRingSteady)
        {
            _isRingSteady = isNear;
            OnRangeUpdated(_flash);
        }
        if (by != null == _rim.IsOn) return;
        if (by == null) _rim.Off(OutlineFade);
        else
        {
            (_rim.Width, _rim.IsWhole) = (by.TargetOutlineWidth, true);
            _rim.On(by.TargetHighlightColor, OutlineFade);
        }
    }

    public void DropIntoShelter(string dropSound)
    {
        if (Object.Get<Effector>() is var effector && effector != null) effector.Activate();
        AudioManager.PlaySound(dropSound, 1, 1, 0);
    }

    IEnumerator<Wait> Knocking()
    {
        var home = _lid.LocalRotation;
        for (float t = 0; t < 1; t += Clock.Step / _knockSeconds)
        {
            float swing = MathF.Sin(t * MathF.PI) * _knockDegrees;
            _lid.LocalRotation = Angles.ToRotation(new(swing, 0, 0)) * home;
            yield return Wait.Frame;
        }
        _lid.LocalRotation = home;
    }

    protected override void Start()
    {
        var place = _rangeMarkerPositioner;
        if (place == null || _rangeMarkerTemplate == null) return;
        _rangeMarker = Copy(_rangeMarkerTemplate, place.Position, place.Rotation, place.Parent);
        Destroy(place);
    }

    protected override void Check(Report report)
    {
        int zones = Object.Children.Sum(child => child.GetAll<Collider>().Count(collider => collider.IsTrigger));
        if (zones != 1) report.Fault($"Directly below the hatch stands one trigger, its near zone; here are {zones}.");
    }
}

/// <summary>Marks the hatch as the place where things are kept.</summary>
public sealed class ShelterInventory : Component;
