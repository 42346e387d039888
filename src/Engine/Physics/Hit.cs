namespace Murrel;

/// <summary>Where a ray meets a collider.</summary>
public readonly record struct Hit(Collider Collider, Vector3 Point, Vector3 Normal, float Distance);
