namespace Ostrel.Tolvane;

/// <summary>Fades everything below its object in and out. Who wants it runs a routine and waits for it.</summary>
public sealed class AlphaFadeController : Component
{
    /// <summary>How quickly it approaches its end: this share of the way in a second, less and less.</summary>
    public float LerpSpeed = 1;

    readonly Wait frameWait = Wait.EndOfFrame;
    CanvasGroup? _canvasGroup;

    CanvasGroup Group
    {
        get
        {
            if (_canvasGroup == null) _canvasGroup = this.GetRequiredComponent<CanvasGroup>()!;
            return _canvasGroup;
        }
    }

    public IEnumerator<Wait> FadeIn()
    {
        Group.Alpha = 0;
        while (true)
        {
            Approach(1);
            if (Group.Alpha >= 0.99f) break;
            yield return frameWait;
        }
        Group.Alpha = 1;
    }

    public IEnumerator<Wait> FadeOut()
    {
        Group.Alpha = 1;
        while (true)
        {
            Approach(0);
            if (Group.Alpha < 0.01f) break;
            yield return frameWait;
        }
        Group.Alpha = 0;
    }

    protected override void Wake() => _ = Group;

    void Approach(float end) => Group.Alpha = float.Lerp(Group.Alpha, end, Math.Clamp(LerpSpeed * Clock.Step, 0, 1));
}
