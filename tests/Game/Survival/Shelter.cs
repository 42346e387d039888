namespace MurrelKovrel.Tests.Survival;

/// <summary>The starter content, with as much changed as a test needs, and the scene in which the family lives.</summary>
static class Shelter
{
    const string Managers = """
        { "objects": [ { "name": "Shelter", "components": [
            { "type": "CharacterManager", "_characterList": "run/crew", "_characterStatusList": "run/statuses" },
            { "type": "ItemManager", "_itemList": "run/items", "_playerResources": "run/playerResource_store" },
            { "type": "CraftingManager", "_craftingData": "run/system_crafting" },
            { "type": "MissionManager", "_missionManagerData": "run/mmd_missions", "_scheduler": "run/schedule" } ] } ] }
        """;

    public static (string, string) Scene => ("scenes/Shelter.json", Managers);

    /// <summary>The assets alone.</summary>
    /// <param name="changes">File below <c>content</c>, a text that stands in it, and what stands there instead.</param>
    public static TestGame Open(params (string File, string Old, string New)[] changes) =>
        TestGame.Open(files: [Scene, .. Changed(changes)]);

    /// <summary>The family has moved in.</summary>
    public static TestGame Enter(string crew, params (string File, string Old, string New)[] changes)
    {
        var game = Open(changes);
        Join(crew);
        Enter(game);
        return game;
    }

    /// <summary>Enters the scene anew.</summary>
    public static void Enter(TestGame game)
    {
        Scenes.Load("Shelter");
        game.Tick();
        game.Tick();
    }

    public static void Join(string crew)
    {
        foreach (string id in crew.Split(' ')) Crew.AddCharToList(Member(id));
    }

    public static CharacterList Crew => Assets.Get<CharacterList>("run/crew");
    public static SaveEvent Run => Assets.Get<SaveEvent>("channels/run");
    public static Character Member(string id) => Assets.Get<Character>("crew/" + id);
    public static CharacterStatus Status(string id) => Assets.Get<CharacterStatus>("crew/status_" + id);
    public static ExpeditionDestination Place(string id) => Assets.Get<ExpeditionDestination>("trips/" + id);
    public static T Item<T>(string id) where T : IItem => Assets.Get<T>("items/item_" + id);
    public static T The<T>(string id) where T : EngineObject => Assets.Get<T>("run/" + id);

    /// <summary>Saves the run, forgets it and goes on with what was saved.</summary>
    public static string SaveAndContinue(Func<string, string>? damage = null)
    {
        string saved = Run.CollectData();
        Run.ResetGame();
        Run.SetLoadedData(damage?.Invoke(saved) ?? saved);
        Run.SendData();
        return saved;
    }

    /// <summary>No day is about a member of the family. Their decks come of themselves, whatever the others hold.</summary>
    public static IEnumerable<(string File, string Text)> FamilyKeepsQuiet =>
        Changed(("assets/events/family.json", "\"_deckProbability\": 0.2", "\"_deckProbability\": 0"));

    public static IEnumerable<(string File, string Text)> Changed(params (string File, string Old, string New)[] changes) =>
        changes.GroupBy(change => change.File).Select(file =>
        {
            string text = File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "content", file.Key));
            foreach (var (_, old, replaced) in file)
            {
                Assert.Contains(old, text);
                text = text.Replace(old, replaced);
            }
            return (file.Key, text);
        });
}
