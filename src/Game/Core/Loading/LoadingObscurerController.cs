namespace Ostrel.Core;

/// <summary>
/// The animated cover over the whole screen while scenes change. Its routines end early when the controller plays no clip, so a
/// missing animation never stalls the game. Clips of the visible and the hidden state are named like their states.
/// </summary>
public sealed class LoadingObscurerController : Component
{
    [Data] string obscurerShowStateName = "LoadingObscurer_Show";
    [Data] string obscurerVisibleStateName = "LoadingObscurer_Visible";
    [Data] string obscurerHideStateName = "LoadingObscurer_Hide";
    [Data] string obscurerHiddenStateName = "LoadingObscurer_Hidden";

    Animator _animator = null!;
    bool _initialized;

    /// <summary>From the very beginning of showing to the very end of hiding.</summary>
    public bool IsObscurerVisible { get; set; }

    public IEnumerator<Wait> ShowObscurer()
    {
        IsObscurerVisible = true;
        return PlayAnimUntil(obscurerShowStateName, obscurerVisibleStateName);
    }

    public IEnumerator<Wait> HideObscurer()
    {
        var steps = PlayAnimUntil(obscurerHideStateName, obscurerHiddenStateName);
        while (steps.MoveNext()) yield return steps.Current;
        IsObscurerVisible = false;
    }

    public void InstantlyShowObscurer()
    {
        IsObscurerVisible = true;
        Initialize();
        _animator.Play(obscurerVisibleStateName);
    }

    public void InstantlyHideObscurer()
    {
        IsObscurerVisible = false;
        Initialize();
        _animator.Play(obscurerHiddenStateName);
    }

    protected override void Wake() => Initialize();

    void Initialize()
    {
        if (_initialized) return;
        _initialized = true;
        _animator = this.GetRequiredComponent<Animator>()!;
    }

    /// <summary>
    /// What plays now answers for the last frame. So a hide asked for while everything is hidden is over at once, and so is a
    /// cover asked for in the frame of an instant one.
    /// </summary>
    IEnumerator<Wait> PlayAnimUntil(string startState, string finishState)
    {
        Initialize();
        _animator.Play(startState);
        while (_animator.ClipName.Length > 0 && _animator.ClipName != finishState) yield return Wait.Frame;
    }
}
