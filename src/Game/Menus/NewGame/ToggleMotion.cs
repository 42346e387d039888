namespace Ostrel.MurrelKovrel.Menu;

/// <summary>Keeps the flag "On" of the animator beside it equal to the toggle beside it.</summary>
public sealed class ToggleMotion : Component
{
    static readonly ParameterId On = "On";

    Toggle _toggle;
    Animator _animator;

    protected override void Wake() => (_toggle, _animator) = (this.GetRequiredComponent<Toggle>()!, this.GetRequiredComponent<Animator>()!);

    protected override void Frame() => _animator.Set(On, _toggle.On);
}
