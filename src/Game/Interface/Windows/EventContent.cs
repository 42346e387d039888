namespace Ostrel.Tolvane;

/// <summary>One widget of the event window or of a page of the log.</summary>
public abstract class EventContent : Component
{
    public void SetParent(SceneObject parent) => Object.SetParent(parent, keepWorldPlace: false);
}
