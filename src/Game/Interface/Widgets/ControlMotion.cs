namespace Ostrel.Tolvane;

/// <summary>
/// Tells the animator beside it how the control beside it stands, in the flags "Pointed" (also by the gamepad's selection), "Unusable"
/// and, for a toggle, "On".
/// </summary>
public sealed class ControlMotion : Component
{
    static readonly ParameterId Pointed = "Pointed", Unusable = "Unusable", On = "On";

    Control _control;
    Animator _animator;

    protected override void Wake() => (_control, _animator) = (Object.Get<Control>()!, Object.Get<Animator>()!);

    protected override void Frame()
    {
        bool usable = _control.IsInteractable;
        _animator.Set(Pointed, usable && (HandCursor.IsPlainGamepad ? Events.Selected == Object : _control.IsPointedAt));
        _animator.Set(Unusable, !usable);
        if (_control is Toggle toggle) _animator.Set(On, toggle.On);
    }

    protected override void Check(Report report)
    {
        if (Object.Get<Control>() == null || Object.Get<Animator>() == null) report.Fault("It needs a control and an Animator beside it.");
    }
}
