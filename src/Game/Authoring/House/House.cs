namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>A scene of <c>scenes/houses</c> as the content check sees it, together with the house template that its setup brings.</summary>
sealed class House(string name, List<SceneObject> roots)
{
    const string Folder = "scenes/houses/";

    public string Name => name;

    /// <summary>Where faults of the whole house are told.</summary>
    public SceneObject First => roots[0];

    public List<SceneObject> Objects { get; } = [.. roots.SelectMany(Tree)];

    public static List<House> AllOf(Report report) =>
    [
        .. report.All<SceneObject>()
            .Where(one => one.Parent == null && report.FileOf(one)?.StartsWith(Folder, StringComparison.Ordinal) == true)
            .GroupBy(root => Path.GetFileNameWithoutExtension(report.FileOf(root)!))
            .Select(scene => new House(scene.Key, [.. scene, .. Brought(report, scene)])),
    ];

    /// <summary>The scenes in which a setup is played.</summary>
    public static IEnumerable<string> ScenesOf(GameSetup setup) => !setup.IsScavengeGame() ? []
        : setup.IsChallengeGame() || setup.IsTutorialGame() ? [setup.ForcedLevelStem]
        : Enumerable.Range(setup.ForcedLevelMin, Math.Max(0, setup.ForcedLevelMax - setup.ForcedLevelMin + 1))
            .Select(number => FormattableString.Invariant($"{setup.ForcedLevelStem}{number}"));

    public IEnumerable<T> All<T>() where T : Component => Objects.SelectMany(one => one.GetAll<T>());

    public List<SceneObject> Tagged(string tag) => Objects.FindAll(one => one.Tag == tag);

    /// <summary>The number of spawn points that name the template.</summary>
    public int PlacesFor(SceneObject template) =>
        All<Spawner>().Count(place => place.Object.Tag == HouseTags.SpawnPoint && place.Template == template);

    static IEnumerable<SceneObject> Tree(SceneObject root) => root.Children.SelectMany(Tree).Prepend(root);

    static IEnumerable<SceneObject> Brought(Report report, IGrouping<string, SceneObject> scene) =>
        scene.Any(root => root.GetBelow<LevelGenerator>(inactive: true) != null)
            ? report.All<GameSetup>().Where(setup => ScenesOf(setup).Contains(scene.Key)).Select(setup => setup.LevelData.HouseTemplate)
                .OfType<SceneObject>().Take(1)
            : [];
}
