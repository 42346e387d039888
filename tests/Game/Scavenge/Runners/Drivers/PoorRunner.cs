namespace MurrelKovrel.Tests.Runners;

/// <summary>Reacts slowly, oversteers, tries wrong rooms and turns back late.</summary>
public sealed class PoorRunner(Steering steering, int seed) : AverageRunner(steering, seed)
{
    /// <summary>It runs off to another room instead of one errand in so many.</summary>
    const int Strays = 5;

    /// <summary>Degrees by which it weaves about its way.</summary>
    const float Weave = 22;

    float? _reserve;

    protected override float Reaction => 0.7f;

    protected override float Reserve => _reserve ??= -1.5f + 4.5f * Mind.NextSingle();

    protected override Errand Choose() => base.Choose() is var errand && errand.Thing != null && Mind.Next(Strays) == 0 ? AnyRoom() : errand;

    protected override float Turn(float degrees) => degrees + Weave * MathF.Sin(4 * (float)Clock.Time);
}
