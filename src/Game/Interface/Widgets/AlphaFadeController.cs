using Ostrel.MurrelKovrel.Menu;

namespace Ostrel.Tolvane;

/// <summary>Fades everything below its object in and out. Who wants it runs a routine and waits for it.</summary>
public sealed class AlphaFadeController : Component
{
    /// <summary>Of the speed, while light must not flash.</summary>
    const float CalmShare = 0.75f;

    /// <summary>How quickly it approaches its end: this share of the way in a second, less and less.</summary>
    public float LerpSpeed = 1;

    readonly Wait frameWait = Wait.EndOfFrame;
    CanvasGroup? _canvasGroup;

    float Speed => FlashingLight.IsAllowed ? LerpSpeed : LerpSpeed * CalmShare;

    CanvasGroup Group
    {
        get
        {
            if (_canvasGroup == null) _canvasGroup = this.GetRequiredComponent<CanvasGroup>()!;
            return _canvasGroup;
        }
    }

    public IEnumerator<Wait> FadeIn() => Fade(0, 1);

    public IEnumerator<Wait> FadeOut() => Fade(1, 0);

    protected override void Wake() => _ = Group;

    /// <summary>What is left of the way is kept in double precision, so that the number of steps does not hang on rounding.</summary>
    IEnumerator<Wait> Fade(float from, float to)
    {
        for (double left = 1; (left *= 1 - Math.Clamp(Speed * Clock.Step, 0, 1d)) >= 0.01;)
        {
            Group.Alpha = float.Lerp(to, from, (float)left);
            yield return frameWait;
        }
        Group.Alpha = to;
    }
}
