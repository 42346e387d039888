namespace Ostrel.Tolvane;

/// <summary>Pulses on the key of the goals from a change among them until the player has looked.</summary>
public sealed class GoalsGlowController : Component
{
    const float MINIMUM_ALPHA = 0.05f, MAXIMUM_ALPHA = 0.95f;

    [Data] Image _checkmark, _highlight;
    [Data] float _lerpSpeed = 0.1f;
    bool _shouldHide, _decrease;
    float _fadeLerp = 1;

    public bool Visible { get; private set; }

    public void Show()
    {
        SetVisible(true);
        (_shouldHide, _fadeLerp, _decrease) = (false, 1, false);
    }

    /// <summary>It goes in the next frame.</summary>
    public void Hide() => _shouldHide = true;

    protected override void Frame()
    {
        if (!Visible) return;
        if (_shouldHide)
        {
            SetVisible(false);
            return;
        }
        _fadeLerp = float.Lerp(_fadeLerp, _decrease ? 0 : 1, Math.Min(1, _lerpSpeed * Clock.Step));
        _decrease = _decrease ? _fadeLerp > MINIMUM_ALPHA : _fadeLerp >= MAXIMUM_ALPHA;
        _checkmark.Alpha = _highlight.Alpha = _fadeLerp;
    }

    void SetVisible(bool visible) => _checkmark.Object.Active = _highlight.Object.Active = Visible = visible;
}
