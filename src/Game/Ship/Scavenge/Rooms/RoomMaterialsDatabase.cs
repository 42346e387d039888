namespace Ostrel.Tolvane.Scavenge;

/// <summary>Materials to choose from for each type of room, and those for the tops of walls.</summary>
public class RoomMaterialsDatabase : ByRoomType<Material>
{
    [Data] public List<Material> Tops = [];

    /// <summary>Any of that room's. The corridor has none.</summary>
    public Material? GetMaterial(RoomType type)
    {
        var materials = ListOf(type);
        var material = materials.Count > 0 ? materials[Dice.Looks.Int(0, materials.Count)] : null;
        if (material == null) Log.Error($"No material found for {type}.", this);
        return material;
    }

    protected override void Check(Report report)
    {
        foreach (var type in RoomOrder.FromIndex(0).Where(type => ListOf(type).Count == 0))
            report.Fault($"There is no material for {type}.", type.ToString());
        if (Tops.Count == 0) report.Fault("There is no material for the tops of walls.", nameof(Tops));
    }
}
