namespace Ostrel.Tolvane.Scavenge;

/// <summary>Stands on a root object of every scene that the ship is put together from.</summary>
public abstract class Module : Component
{
    /// <summary>The scene is at its place; nothing in it has started yet.</summary>
    public virtual void Load() { }

    public virtual void Unload() { }
}
