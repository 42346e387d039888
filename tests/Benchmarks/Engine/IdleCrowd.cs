/*
 * Divides the time of a frame among 100,000 components that override no callback by that among
 * 1,000, so any cost per idle component lifts the ratio above 1.
 */
namespace MurrelKovrel.Benchmarks;

/// <summary>Components without callbacks are free.</summary>
sealed class IdleCrowd()
    : Crowd("frame with 100,000 idle components, to one with 1,000", 1.5, few: 1_000, many: 100_000, timesPerRound: 500)
{
    sealed class Idle : Component;

    protected override void Make() => new SceneObject("idle").Add<Idle>();

    protected override void Measured() => Engine.Current.Tick(1 / 60.0);
}
