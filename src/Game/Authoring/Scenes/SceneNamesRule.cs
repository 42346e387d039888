namespace Ostrel.Core;

/// <summary>
/// Pictures come and go by the names of scenes. A house that is not called one, or another scene that is, would keep the wrong
/// pictures or trip the next change.
/// </summary>
sealed class SceneNamesRule : ContentRule
{
    const string Houses = "scenes/houses/";

    protected override void Check(Report report)
    {
        var content = Engine.Current.Content;
        foreach (string path in content.Files.In("scenes", ".json"))
        {
            string name = Path.GetFileNameWithoutExtension(path);
            bool house = path.StartsWith(Houses, StringComparison.Ordinal),
                called = StorageManager.KeyOf(name) == StorageManager.ScavengeKey;
            if (name == LoadingManager.UNCOVERED_SCENE) Tell($"\"{name}\" would be shown before it is ready. Call it something else.");
            else if (house && !called) Tell("The name of a house holds \"scavenge\", \"tutorial\" or \"challenge\" in small letters.");
            else if (!house && called)
                Tell($"Only houses, in content/{Houses}, may hold \"scavenge\", \"tutorial\" or \"challenge\" in their names.");

            void Tell(string sentence) => content.Open(path).Fault(1, sentence);
        }

        foreach (var game in report.All<GameManager>()) game.CheckSceneNames(report);
    }
}
