/*
 * Proves that each pairing of hulls a generator can draw gives a ship that can be filled and left.
 * Check first indexes the root modules by scene name, and ModuleOf then turns a scene field into
 * its module or reports why it cannot. CheckPair takes each left hull with each right one and
 * tests the pod entrance, the number of slots and whether some order of rooms fits them.
 */
namespace Ostrel.Tolvane.Scavenge;

/// <summary>Whichever hulls a generator draws, they can be filled with rooms and have a way into the lifeboat.</summary>
sealed class ShipLayoutRule : ContentRule
{
    protected override void Check(Report report)
    {
        // A lookup answers an unknown name with an empty sequence, so ModuleOf can ask for any
        // name without a test beforehand.
        var modules = report.All<Module>().Where(module => module.Object.Parent == null && IsInScene(report, module))
            .ToLookup(module => Path.GetFileNameWithoutExtension(report.FileOf(module)!));

        foreach (var room in report.All<RoomData>()) ModuleOf<Module>(room, room.Scene);
        foreach (var generator in report.All<ShipGenerator>())
        {
            // The tutorial's addition is optional: an empty scene name means there is none.
            if (generator.TutorialAddon.SceneName != "") ModuleOf<ScavengeTutorialDriver>(generator, generator.TutorialAddon);
            var hulls = generator.ShipModulesDatabase;
            if (hulls.Left.Length == 0 || hulls.Right.Length == 0) report.Fault(hulls, "A ship needs a left and a right hull.");
            // Two left and three right hulls make six pairs. OfType drops the nulls of hulls that
            // ModuleOf could not find.
            foreach (var left in hulls.Left.Select(scene => ModuleOf<ShipModule>(hulls, scene)).OfType<ShipModule>())
                foreach (var right in hulls.Right.Select(scene => ModuleOf<ShipModule>(hulls, scene)).OfType<ShipModule>())
                    CheckPair(report, left, right, generator.RoomsDatabase);
        }

        // A name that is no scene's has been told by its field.
        T? ModuleOf<T>(object owner, SceneField? scene) where T : Module
        {
            string name = scene?.SceneName ?? "";
            // Only the first root module of the scene is looked at, and one of another type
            // becomes null.
            var found = modules[name].FirstOrDefault() as T;
            if (name == "") report.Fault(owner, "It names no scene.");
            else if (found == null && Engine.Current.Content.SceneNames.Contains(name))
                report.Fault(owner, $"The scene \"{name}\" has no {typeof(T).Name} on a root object.");
            return found;
        }
    }

    static bool IsInScene(Report report, object about) => report.FileOf(about)?.StartsWith("scenes/", StringComparison.Ordinal) == true;

    static void CheckPair(Report report, ShipModule left, ShipModule right, RoomsDatabase rooms)
    {
        string pair = $"\"{left.Object.ObjectName}\" and \"{right.Object.ObjectName}\"";
        // The entrance may be in either hull, so the two counts are added: 1 and 0 pass, 1 and 1
        // do not.
        int entrances = new[] { left, right }.Sum(hull => hull.Object.GetAllBelow<RescurePodEntrance>(inactive: true).Count);
        if (entrances != 1) report.Fault(left, $"{pair} need one pod entrance between them, and have {entrances}.");

        var shapes = left.RoomSlots.Concat(right.RoomSlots).Select(slot => slot.RoomShape).ToList();
        // These branches build on each other. Zip stops at the shorter list, so the count has to
        // be right before shapes are matched with an order.
        if (shapes.Count != RoomOrder.Rooms + 1)
            report.Fault(left, $"{pair} need seven slots between them, and have {shapes.Count}.", nameof(left.RoomSlots));
        else if (!shapes.Remove(RoomShape.VerticalCorridor))
            report.Fault(left, $"{pair} have no slot for the corridor.", nameof(left.RoomSlots));
        else if (!Enumerable.Range(0, RoomOrder.Count).Any(index => shapes.Zip(RoomOrder.FromIndex(index), Fits).All(fits => fits)))
            report.Fault(rooms, $"These rooms fill {pair} in no order.");
        // The corridor's slot is no longer in the list, so its room is tested apart from the
        // orders.
        if (!Fits(RoomShape.VerticalCorridor, RoomType.Corridor)) report.Fault(rooms, "There is no corridor.", nameof(rooms.Corridor));

        // A single room of the type with this shape will do. Rooms are not used up, so the same
        // one can satisfy several slots.
        bool Fits(RoomShape shape, RoomType type) => rooms.RoomsOf(type).Exists(room => room.RoomShape == shape);
    }
}
