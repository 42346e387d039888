namespace Ostrel.MurrelKovrel.Menu;

/// <summary>Takes the events at the ends of the pause menu's clips. One that a later press has overtaken does nothing.</summary>
public sealed class PauseMenuAnimationControl : Component
{
    [Data] SceneObject _pauseMenuObject;

    public void SetTimeScaleToZero()
    {
        if (PauseMenuControl.IsGamePaused) Clock.Scale = 0;
    }

    public void DisablePauseMenuObject()
    {
        if (PauseMenuControl.Present == null || !PauseMenuControl.Present.IsVisible) _pauseMenuObject.Active = false;
    }

    protected override void Check(Report report)
    {
        var animator = Object.Get<Animator>();
        foreach (string operation in (string[])[nameof(SetTimeScaleToZero), nameof(DisablePauseMenuObject)])
            if (animator == null || animator.Controller == null || !animator.Controller.Calls(operation))
                report.Fault($"No clip of an animator on this object calls {operation}.");
    }
}
