namespace Murrel;

/// <summary>A scene file that has been read and found right: its objects with all their values, which belong to no scene yet.</summary>
internal sealed class SceneFile(List<SceneObject> roots)
{
    public List<SceneObject> Roots => roots;
}
