namespace Ostrel.Tolvane;

/// <summary>Fades the group on its object in whenever it is enabled, in real time.</summary>
public sealed class FadeInOnEnable : Component
{
    [Data] CanvasGroup _group;
    [Data] float _seconds = 0.12f;

    protected override void Enable() => _group.Alpha = 0;

    protected override void Late() => _group.Alpha = MathF.Min(1, _group.Alpha + Clock.RealStep / _seconds);
}
