namespace Murrel;

/// <summary>
/// Something that happens whenever an animator enters a state. Derive from it and name the class at the state, under "hooks".
/// </summary>
public abstract class StateHook
{
    protected internal abstract void Entered(Animator animator);
}
