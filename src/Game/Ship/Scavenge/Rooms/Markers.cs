namespace Ostrel.Tolvane.Scavenge;

/// <summary>Marks a place for whoever builds a scene. Like all markers it has no effect in the game.</summary>
public abstract class GizmoDrawer : Component
{
    [Data] public Color GizmoColor;
    [Data] public string GizmoIconName = "";
    [Data] public Vector3 IconOffset = Vector3.UnitY;
}

public sealed class GizmoDrawerCube : GizmoDrawer
{
    [Data] public Vector3 Size = Vector3.One;
}

public sealed class GizmoDrawerSphere : GizmoDrawer
{
    [Data] public float Radius = 0.5f;
}

/// <summary>Marks a piece of furniture.</summary>
public sealed class Furniture : Component;

/// <summary>Marks the outside of the ship.</summary>
public sealed class Ship : Component;
