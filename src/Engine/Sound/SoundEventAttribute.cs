namespace Murrel;

/// <summary>The text names a sound event, as <c>"event:/Shelter/Can"</c>; the content check looks for it. It may be empty.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class SoundEventAttribute : Attribute;
