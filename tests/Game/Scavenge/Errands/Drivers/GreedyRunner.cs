namespace MurrelKovrel.Tests.Runners;

/// <summary>As quick as the good runner, but grabs whatever is nearest and fits.</summary>
public sealed class GreedyRunner(Steering steering, int seed) : Runner(steering, seed)
{
    protected override float Reaction => 0.2f;
    protected override float RunsWithin => 45;

    protected override Errand Choose() => Nearest() ?? new(Home);
}
