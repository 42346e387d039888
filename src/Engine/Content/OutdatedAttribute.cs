namespace Murrel;

/// <summary>Marks a class that old content may still use, but that is never proposed to an author.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class OutdatedAttribute : Attribute;
