/*
 * Reactions that drive animation and picture effects when an event invokes them. EventAction
 * handles delay and one-time use, then calls Act, which passes the configured name or profile to
 * the referenced component. An unset component is skipped without a log entry.
 */
namespace Ostrel.Tolvane.Scavenge;

/// <summary>Plays a clip by its name, or the first one.</summary>
public sealed class AnimationClipAction : EventAction
{
    public ClipPlayer? Animation;
    public string AnimatonName = "";

    protected override void Act(EventActionArgs? args)
    {
        if (Animation != null) Animation.Play(AnimatonName);
    }
}

/// <summary>Sends an animator to a state.</summary>
public sealed class AnimatorStateAction : EventAction
{
    public Animator? Animator;
    public string AnimatorBlockToPlay = "";

    protected override void Act(EventActionArgs? args)
    {
        if (Animator != null) Animator.Play(AnimatorBlockToPlay);
    }
}

public sealed class TriggerAnimatorAction : EventAction
{
    public Animator? Animator;
    public string TriggerPlay = "";

    protected override void Act(EventActionArgs? args)
    {
        if (Animator != null) Animator.Trigger(TriggerPlay);
    }
}

/// <summary>Gives camera and virtual camera other colours.</summary>
public sealed class SwapPostProcessAction : EventAction
{
    public PostEffects? VirtualCameraPostFX, PostEffectsBehaviour;
    public PostEffectsProfile? ToProfile;

    protected override void Act(EventActionArgs? args)
    {
        // The two references are independent, so either may be missing. ToProfile is not checked:
        // leaving it null assigns null to whichever effects are present.
        if (VirtualCameraPostFX != null) VirtualCameraPostFX.Profile = ToProfile;
        if (PostEffectsBehaviour != null) PostEffectsBehaviour.Profile = ToProfile;
    }
}
