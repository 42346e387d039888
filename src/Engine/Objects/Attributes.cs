namespace Murrel;

/// <summary>Marks a field that is written in content files and copied with its object, although it is not public.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class DataAttribute : Attribute
{
    /// <summary>The content check refuses files that leave the field out.</summary>
    public bool Required { get; set; }
}

/// <summary>A class that never uses the parts which it has from its base class, so files need not give them.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class NeedsNoPartsAttribute : Attribute;

/// <summary>Leaves a field out of records and content files.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotSavedAttribute : Attribute;

/// <summary>The text names a scene; the content check looks for it.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class SceneNameAttribute : Attribute;

/// <summary>Place of a class in starts, steps, frames and lates, and of an asset in enabling. Lower comes first, 0 without it.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class OrderAttribute(int order) : Attribute
{
    public int Order => order;
}

/// <summary>
/// A static method that runs whenever an engine starts, so that class-wide state begins afresh. It may take the engine,
/// to plug into its frame. Lower orders come first, then type names.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class AtStartAttribute(int order = 0) : Attribute
{
    public int Order => order;
}
