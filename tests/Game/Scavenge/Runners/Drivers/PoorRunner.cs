namespace MurrelKovrel.Tests.Runners;

/// <summary>Reacts slowly, oversteers, tries wrong rooms and turns back late.</summary>
public sealed class PoorRunner(Steering steering, int seed) : AverageRunner(steering, seed)
{
    /// <summary>It runs off to another room instead of one errand in so many.</summary>
    const int Strays = 5;

    /// <summary>It turns so many times as far as it should.</summary>
    const float Oversteers = 1.25f;

    float? _reserve;

    protected override float Reaction => 0.7f;
    protected override float Ponders => 1.2f;

    protected override float Reserve => _reserve ??= -0.5f + 5 * Mind.NextSingle();

    protected override Errand Choose() =>
        base.Choose() is var errand && errand.Thing != null && Mind.Next(Strays) == 0 ? AnyRoom() : errand;

    protected override float Turn(float degrees) => Math.Clamp(degrees * Oversteers, -180, 180);
}
