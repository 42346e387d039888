namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>Figures, things and houses stay within what a machine without a graphics card can draw.</summary>
sealed class TrianglesRule : ContentRule
{
    const int Figure = 2500, Thing = 600, WholeHouse = 110_000;

    protected override void Check(Report report)
    {
        foreach (var player in report.All<PlayerInteraction>()) Limit(report, player.Object, Shown(player.Object), "figure", Figure);
        foreach (var item in report.All<ScavengeItemController>())
            Limit(report, item.Object, Shown(item.Object), item.IsCharacter ? "figure" : "thing", item.IsCharacter ? Figure : Thing);
        foreach (var house in House.AllOf(report))
            Limit(report, house.First, house.Objects.Where(one => one.Parent == null).Sum(Shown), "house", WholeHouse);
    }

    /// <summary>What is inactive takes turns with what is active, as a figure's mouths do.</summary>
    static int Shown(SceneObject one) => !one.Active ? 0
        : one.GetAll<MeshRenderer>().Sum(look => look.Shape != null ? look.Shape.Triangles : 0) + one.Children.Sum(Shown);

    static void Limit(Report report, SceneObject about, int triangles, string kind, int most)
    {
        if (triangles > most) report.Fault(about, $"A {kind} has at most {most} triangles; this one has {triangles}.");
    }
}
