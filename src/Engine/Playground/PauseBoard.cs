namespace Murrel;

/// <summary>
/// Stops the game and lets it go on, by the action "PauseMenu". Time stands when the board has come down, so that it can move; it goes on
/// at once, and the board leaves meanwhile.
/// </summary>
public sealed class PauseBoard : Component
{
    [Data(Required = true)] SceneObject? board;
    [Data(Required = true)] Animator? animator;

    public bool Paused { get; private set; }

    public void Toggle()
    {
        Paused = !Paused;
        if (Paused) board!.Active = true;
        else Clock.Scale = 1;
        animator!.Trigger(Paused ? "Show" : "Hide");
    }

    /// <summary>Called by the end of the board's way down and up.</summary>
    public void SetTimeScaleToZero() => Clock.Scale = 0;

    public void DisablePauseMenuObject() => board!.Active = false;

    protected internal override void Frame()
    {
        if (Input.Ready && Input.Player(0).Down("PauseMenu")) Toggle();
    }

    protected internal override void TearDown() => Clock.Scale = 1;
}
