/*
 * Puts authored materials on one face of a wall. The back setter brings on the wall's setup if
 * need be; the front setter waits for it.
 */
namespace Ostrel.Tolvane.Scavenge;

/// <summary>Gives a face of a wall its materials where no room's slot does.</summary>
public abstract class WallMaterialSetter : Component
{
    public Wall Wall;
    [Data] public Material? TransparentMaterial, Material;
}

public sealed class FrontWallMaterialSetter : WallMaterialSetter
{
    protected override void Wake()
    {
        // Setup is announced once, so a wall already set up is served here.
        if (Wall.AreMaterialsSetUp) Apply(Wall);
        else Wall.OnMaterialsSetUp.AddOneTime(Apply);
    }

    void Apply(Wall wall) => wall.SetFrontMaterial(TransparentMaterial, Material);
}

public sealed class BackWallMaterialSetter : WallMaterialSetter
{
    protected override void Start() => Wall.SetBackMaterial(TransparentMaterial, Material);
}
