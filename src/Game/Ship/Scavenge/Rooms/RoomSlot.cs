namespace Ostrel.Tolvane.Scavenge;

/// <summary>
/// The place for one room in a hull, with its floor and the walls round it. Top is the far side. The bottom and left walls turn their
/// front to the room, the others their back.
/// </summary>
public sealed class RoomSlot : Component
{
    [Data] public RoomShape RoomShape;
    [Data] public SceneObject? Centre;
    [Data] public bool TopWallTransparent, BottomWallTransparent;
    [Data] public List<RandomTemplateSpawner> TopWalls = [], RightWalls = [], BottomWalls = [], LeftWalls = [];
    [Data] public MeshRenderer? Floor;

    /// <summary>To be called once, after the walls have been spawned.</summary>
    public void SetInsideMaterial(Material? material, Material? transparentMaterial)
    {
        List<Wall> top = Wall.SpawnedBy(TopWalls), bottom = Wall.SpawnedBy(BottomWalls);
        if (TopWallTransparent) top.ForEach(wall => wall.CanBeTransparent = true);
        if (BottomWallTransparent)
            foreach (var wall in bottom)
            {
                wall.CanBeTransparent = true;
                wall.TurnTogetherWith(bottom);
            }
        foreach (var wall in bottom.Concat(Wall.SpawnedBy(LeftWalls))) wall.SetFrontMaterial(WhenSeeThrough(wall), material);
        foreach (var wall in top.Concat(Wall.SpawnedBy(RightWalls))) wall.SetBackMaterial(WhenSeeThrough(wall), material);

        Material? WhenSeeThrough(Wall wall) => wall.CanBeTransparent ? transparentMaterial : material;
    }

    public void SetFloorMaterial(Material? material)
    {
        if (Floor != null) Floor.SharedMaterial = material;
    }
}
