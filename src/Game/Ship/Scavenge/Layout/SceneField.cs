namespace Ostrel.Tolvane.Scavenge;

/// <summary>Names a scene.</summary>
public class SceneField
{
    [Data, SceneName] string _sceneName = "";

    public SceneField() { }

    public SceneField(string sceneName) => _sceneName = sceneName;

    public string SceneName => _sceneName;

    public static implicit operator string(SceneField field) => field.SceneName;

    /// <summary>For tools that rename scenes: takes the name of the scene's file, and tells whether that was another.</summary>
    public bool Validate(string fileName)
    {
        if (_sceneName == fileName) return false;
        Log.Warning($"Scene with another name {_sceneName} vs {fileName}");
        _sceneName = fileName;
        return true;
    }
}
