/*
 * Faults active front doors in houses when the place behind them is still indoors. Check collects
 * the floors that IsRoom takes for indoor ones, projects a point behind each door and asks Holds
 * whether it falls within one of them.
 */
namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>A front door leads outside.</summary>
sealed class FrontDoorRule : ContentRule
{
    const string Door = "Front door";

    /// <summary>Metres behind the door: beyond the wall on which it hangs.</summary>
    const float Beyond = 0.6f;

    static readonly string[] Outside = ["floor_yard", "floor_veranda"];

    protected override void Check(Report report)
    {
        int layer = Engine.Current.Content.Program.Layers[HouseTags.FloorLayer];
        foreach (var house in House.AllOf(report))
        {
            var rooms = house.Objects.FindAll(one => one.Layer == layer && IsRoom(one));
            foreach (var door in house.Objects.Where(one => one.ObjectName == Door && one.Active))
                if (rooms.Exists(room => Holds(room, door.ToWorld(new(0, 0, Beyond)))))
                    report.Fault(door, $"In \"{house.Name}\" a front door hangs on an inside wall. Turn its room, or switch the door off.");
        }
    }

    /// <summary>
    /// A floor without a renderer is no room, and one outdoor material is enough to rule a floor
    /// out.
    /// </summary>
    static bool IsRoom(SceneObject floor) => floor.Get<Renderer>() is var look && look != null
        && !look.SharedMaterials.Any(material => material != null && Outside.Any(name => material.ObjectName.EndsWith(name, StringComparison.Ordinal)));

    static bool Holds(SceneObject floor, Vector3 place)
    {
        var box = floor.Get<BoxCollider>();
        if (box == null) return false;
        // Measured in the floor's own space, so a turned room works too; height is ignored. With a
        // box 4 wide, X must be less than 2 from the centre.
        var from = Vector3.Abs(floor.ToLocal(place) - box.Center);
        return from.X < box.Size.X / 2 && from.Z < box.Size.Z / 2;
    }
}
