namespace Ostrel.Tolvane.Scavenge;

/// <summary>Names a scene.</summary>
public class SceneField
{
    [Data, SceneName] string _sceneName = "";

    public SceneField() { }

    public SceneField(string sceneName) => _sceneName = sceneName;

    public string SceneName => _sceneName;

    public static implicit operator string(SceneField field) => field.SceneName;
}
