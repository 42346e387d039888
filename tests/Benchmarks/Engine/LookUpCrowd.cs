/*
 * Looks for the one Rare object, which is added behind the whole crowd, so a search that walked
 * through all objects in order would take about a hundred times as long in the larger crowd.
 */
namespace MurrelKovrel.Benchmarks;

sealed class LookUpCrowd()
    : Crowd("first by type among 50,000 objects, to the same among 500", 2, few: 500, many: 50_000, timesPerRound: 10_000)
{
    sealed class Common : Component;

    sealed class Rare : Component;

    protected override void Make() => new SceneObject("common").Add<Common>();

    protected override void Prepare() => new SceneObject("rare").Add<Rare>();

    protected override void Measured() => Find.First<Rare>();
}
