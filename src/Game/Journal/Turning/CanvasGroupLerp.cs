namespace Ostrel.MurrelKovrel;

/// <summary>Fades the group beside it: in each frame by a share of what is left, and the last bit at once.</summary>
public sealed class CanvasGroupLerp : Component
{
    const float ALPHA_VISIBLE_VALUE = 1, ALPHA_INVISIBLE_VALUE = 0;

    [Data] float _lerpSpeed = 5, _lerpEpsilon = 0.1f;
    CanvasGroup _canvasGroup;

    public IEnumerator<Wait> HideCanvasGroup() => FadeTo(ALPHA_INVISIBLE_VALUE);
    public IEnumerator<Wait> ShowCanvasGroup() => FadeTo(ALPHA_VISIBLE_VALUE);

    public void SetAtOnce(bool visible) => _canvasGroup.Alpha = visible ? ALPHA_VISIBLE_VALUE : ALPHA_INVISIBLE_VALUE;

    protected override void Wake() => _canvasGroup = this.GetRequiredComponent<CanvasGroup>()!;

    IEnumerator<Wait> FadeTo(float alpha)
    {
        while (MathF.Abs(alpha - _canvasGroup.Alpha) > _lerpEpsilon)
        {
            _canvasGroup.Alpha += (alpha - _canvasGroup.Alpha) * MathF.Min(1, _lerpSpeed * Clock.Step);
            yield return Wait.Frame;
        }
        _canvasGroup.Alpha = alpha;
        yield return Wait.Frame;
    }
}
