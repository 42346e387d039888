/*
 * Builds the level when the run starts: BuildLevel copies the house, InitializeNewLevel places the
 * player and the things, and PreparingGame then waits for the player. Player and things go to
 * points that are found by tag, so the house has to stand before anything is spawned. A point is
 * destroyed once it has been used, and so are item points whose template no entry of the setup
 * names.
 */
namespace Ostrel.MurrelKovrel.Scavenge;

// The house, the player and what can be taken.
public sealed partial class GameFlow
{
    /// <summary>Without one, the first of the scene.</summary>
    [Data] CombinedShapes? _runtimeMeshBatcher;

    /// <summary>The templates of the things that announcers may point out.</summary>
    public SceneObject[] SpecialLevelItems { get; private set; } = [];

    public void InitializeNewLevel(SceneObject? playerTemplate, bool spawnItems)
    {
        GlobalTools.DebugLog("InitializeNewLevel");
        // Comes before SpawnItems, which reads the setup's items.
        Setup.SetItemsForCharacter(Session.Character);
        if (playerTemplate != null) SpawnPlayer(playerTemplate);
        if (spawnItems) SpawnItems();
    }

    public void SpawnPlayer(SceneObject? playerTemplate)
    {
        var point = Find.Tagged(HouseTags.PlayerSpawnPoint);
        if (point == null)
        {
            GlobalTools.DebugLogError("Player spawn point missing");
            return;
        }
        var spawner = point.Get<Spawner>()!;
        // Set first, because Spawn is given no template of its own below.
        spawner.Template = playerTemplate;
        if (spawner.Spawn(null)) Destroy(point);
        else GlobalTools.DebugLogError("Player spawning failed");
    }

    void BuildLevel()
    {
        SpecialLevelItems = [.. Setup.LevelItems.Where(item => item.SpecialItem).Select(item => item.Object)];
        var generator = Object.Get<LevelGenerator>();
        if (generator != null && generator.SwitchedOn)
        {
            if (Setup.LevelData.HouseTemplate != null) Copy(Setup.LevelData.HouseTemplate);
            Destroy(generator);
        }
        InitializeNewLevel(Session.GetPlayerTemplate(), spawnItems: !IsTutorial);
        // Polls until the player can be found, and only then starts the time before the siren.
        Run(PreparingGame());
        if (_runtimeMeshBatcher == null) _runtimeMeshBatcher = Find.First<CombinedShapes>();
        if (_runtimeMeshBatcher != null) _runtimeMeshBatcher.Combine();
    }

    /// <summary>Each entry of the setup takes one of the spawn points that name its template.</summary>
    static void SpawnItems()
    {
        var places = Setup.LevelItems.Select(item => item.Object).Distinct().ToDictionary(template => template, _ => new List<Spawner>());
        foreach (var point in Enumerable.Reverse(Find.AllTagged(HouseTags.SpawnPoint)))
        {
            var spawner = point.Get<Spawner>();
            if (spawner != null && spawner.Template != null && places.TryGetValue(spawner.Template, out var own)) own.Add(spawner);
            else Destroy(point);
        }
        foreach (var item in Setup.LevelItems)
        {
            var free = places[item.Object];
            // With three entries of one template and two points, the third entry finds none left
            // and is skipped.
            if (free.Count == 0) continue;
            var spawner = free[Dice.Int(0, free.Count)];
            if (!spawner.Spawn(item.Object))
            {
                GlobalTools.DebugLogError($"Error spawning item {item.Object.ObjectName}, spawning aborted");
                // Only this entry is given up. Its point stays in the list, and a later entry of
                // the same template may draw it.
                continue;
            }
            free.Remove(spawner);
            Destroy(spawner.Object);
        }
    }
}
