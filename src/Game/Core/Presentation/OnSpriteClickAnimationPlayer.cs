/*
 * Plays an animator trigger, picked at random from the authored names, when the object is clicked
 * with an enabled button and the hand cursor isn't over a scene object. Start only logs a wrong
 * setup.
 */
namespace Ostrel.Core;

/// <summary>Something in a scene that moves when it is clicked, each time in one of its ways.</summary>
public sealed class OnSpriteClickAnimationPlayer : Component, IMouseClick, IMouseOver
{
    [Data] bool _useRightClick;
    [Data] bool _useLeftClick = true;
    [Data] Animator? _animator;
    [Data] List<string>? _animationTriggerNames;

    public void MouseClick()
    {
        if (_useLeftClick && !IsCovered) PlayRandomAnimation();
    }

    public void MouseOver()
    {
        // The right button is polled while the pointer is over the object, and its release counts
        // as the click.
        if (_useRightClick && RawInput.Up(MouseButton.Right) && !IsCovered) PlayRandomAnimation();
    }

    protected override void Start()
    {
        if (_animator == null) Log.Error("Animator not set up properly in " + Object.ObjectName, this);
        if (_animationTriggerNames is not { Count: > 0 } || _animationTriggerNames.Contains(""))
            Log.Error("Animation Trigger Names not set up properly in " + Object.ObjectName, this);
    }

    static bool IsCovered
    {
        get
        {
            var hand = HandCursor.Instance;
            return hand != null && hand.IsPointerOverSceneObject();
        }
    }

    void PlayRandomAnimation()
    {
        var names = _animationTriggerNames!;
        // A single name is taken directly; from two on, one is drawn.
        _animator!.Trigger(names.Count < 2 ? names[0] : names.RandomElement());
    }
}
