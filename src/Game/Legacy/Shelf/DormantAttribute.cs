namespace Ostrel.Legacy;

/// <summary>A component that the game's own flow must never start. The content check allows it only in <c>scenes/legacy</c>.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class DormantAttribute : Attribute;
