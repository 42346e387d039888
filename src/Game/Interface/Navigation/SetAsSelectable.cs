namespace Ostrel.Tolvane;

/// <summary>A hook of an animator's state: the gamepad button on the animator's object takes the selection.</summary>
public sealed class SetAsSelectable : StateHook
{
    protected override void Entered(Animator animator)
    {
        var button = animator.Object.Get<GamepadButton>();
        if (button != null) button.SelectThisSelectable();
    }
}
