namespace Murrel;

/// <summary>What can be done to any object: ask whether it still lives, copy it, destroy it.</summary>
public static class Objects
{
    /// <summary>
    /// Whether a reference leads to something that has not been destroyed. For references typed as an interface or object.
    /// </summary>
    public static bool Alive([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] object? x) =>
        x is EngineObject o ? !o.Gone : x is not null;

    /// <summary>
    /// Asks for the end of an object with its whole tree, or of one component. It works until the end of the frame,
    /// but hears nothing more than its last disable and destroy. The seconds are game time.
    /// </summary>
    public static void Destroy(EngineObject? x, float seconds = 0)
    {
        if (x == null) return;
        if (seconds > 0) Engine.Current.Routines.Later(null, seconds, () => Destroy(x));
        else Engine.Current.Removal.Request(x);
    }

    /// <summary>Copies an object or component with its tree. When this returns, an active copy under an active parent has woken.</summary>
    public static T Copy<T>(T original, SceneObject? parent = null) where T : EngineObject =>
        Copies.Make(original, parent, null, null);

    /// <summary>The same, placed in the world before it wakes.</summary>
    public static T Copy<T>(T original, Vector3 position, Quaternion rotation, SceneObject? parent = null) where T : EngineObject =>
        Copies.Make(original, parent, position, rotation);
}
