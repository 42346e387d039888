namespace Ostrel.Tolvane.Scavenge;

/// <summary>
/// A piece of wall whose two faces take the materials of the rooms on either side. Its shape has a part for each slot: 0 and 1 are the
/// faces, 2 is the top, and the ends follow.
/// </summary>
public class Wall : Component
{
    const int Faces = 2, TopSlot = 2, WithoutSides = 3, WithTopMaterial = 4;

    /// <summary>The front is slot 0 instead of slot 1.</summary>
    [Data] public bool FlipFace;
    public MeshRenderer MeshRenderer;
    [Data] bool _canBeTransparent;
    [Data] public CameraTransparencyWall? Transparency;
    [Data] public bool CanTrimSideMaterials = true;

    public GenericEvent<Wall> OnTransparent { get; } = new();
    public GenericEvent<Wall> OnMaterialsSetUp { get; } = new();

    public bool AreMaterialsSetUp { get; private set; }

    public virtual bool CanBeTransparent
    {
        get => _canBeTransparent;
        set => _canBeTransparent = value;
    }

    /// <summary>What the wall is drawn with while it is see-through. The materials are shared with other walls.</summary>
    public Material[] TransparentMaterials { get; private set; } = new Material[WithoutSides];

    public Material[] OpaqueMaterials { get; private set; } = new Material[WithoutSides];

    /// <summary>The walls among what these spawners have spawned.</summary>
    public static List<Wall> SpawnedBy(List<RandomTemplateSpawner> spawners) =>
        [.. spawners.Where(spawner => spawner.Instance != null).Select(spawner => spawner.Instance!.Get<Wall>()).OfType<Wall>()];

    /// <summary>Begins with the authored faces and the ship's material for tops. Only the first call counts.</summary>
    public void SetupMaterials()
    {
        if (AreMaterialsSetUp) return;
        (TransparentMaterials, OpaqueMaterials) = (MeshRenderer.SharedMaterials, MeshRenderer.SharedMaterials);
        if (ShipGenerator.I is var ship && ship != null)
            for (int slot = TopSlot; slot < Math.Min(OpaqueMaterials.Length, WithTopMaterial); slot++)
                (TransparentMaterials[slot], OpaqueMaterials[slot]) = (ship.RoomTransparentMaterialsDatabase.Tops[0],
                    ship.RoomMaterialsDatabase.Tops[0]);
        ShowOpaque();
        AreMaterialsSetUp = true;
        OnMaterialsSetUp.Invoke(this);
    }

    public void SetFrontMaterial(Material? material) => SetFrontMaterial(material, material);

    public void SetBackMaterial(Material? material) => SetBackMaterial(material, material);

    public void SetFrontMaterial(Material? transparentMaterial, Material? material) =>
        SetFace(FlipFace ? 0 : 1, transparentMaterial, material);

    public void SetBackMaterial(Material? transparentMaterial, Material? material) =>
        SetFace(FlipFace ? 1 : 0, transparentMaterial, material);

    /// <summary>Leaves the ends out, which would show as seams in a row of see-through pieces.</summary>
    public void RemoveSides()
    {
        if (!CanTrimSideMaterials) return;
        SetupMaterials();
        (TransparentMaterials, OpaqueMaterials) = ([.. TransparentMaterials.Take(WithoutSides)], [.. OpaqueMaterials.Take(WithoutSides)]);
        ShowOpaque();
    }

    /// <summary>Makes this a piece of a row: when it becomes see-through, so do the others.</summary>
    internal void TurnTogetherWith(IReadOnlyList<Wall> row)
    {
        OnTransparent.Add(turned =>
        {
            for (int i = 0; i < row.Count; i++)
                if (row[i] != turned && row[i].Object.ActiveInScene && row[i].Transparency != null)
                    row[i].Transparency!.SetTransparent(false);
        });
        RemoveSides();
    }

    protected override void TearDown() => OnTransparent.Clear();

    protected override void Check(Report report)
    {
        if (MeshRenderer.SharedMaterials.Length < Faces) report.Fault("A wall's renderer has at least two materials, one for each face.");
    }

    void SetFace(int slot, Material? transparentMaterial, Material? material)
    {
        SetupMaterials();
        (TransparentMaterials[slot], OpaqueMaterials[slot]) = (transparentMaterial!, material!);
        ShowOpaque();
    }

    void ShowOpaque()
    {
        MeshRenderer.RepeatsLastMaterial = false;
        MeshRenderer.SharedMaterials = OpaqueMaterials;
    }
}
