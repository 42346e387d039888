/*
 * Looks through each house for what the run will search for. CheckLookUps covers tags, kinds of
 * component, named objects and spawn points; CheckEnding covers the jump and duck cameras and the
 * duck point. Check also faults a MissionManager inside a house and, apart from the houses,
 * objects on the floor layer that show no floor material.
 */
using Ostrel.Kovrel.Scavenge;
using Ostrel.MurrelKovrel.Menu;

namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>A house has all that the run looks up by tag, name or kind, in the state in which the run expects it.</summary>
sealed class HousePartsRule : ContentRule
{
    /// <summary>
    /// An empty list means that the tagged object needs no particular component.
    /// </summary>
    static readonly (string Tag, Type[] Carries)[] Tags =
    [
        (HouseTags.Controller, [typeof(GameFlow), typeof(Watch)]), (HouseTags.Hatch, [typeof(Shelter), typeof(Effector)]),
        (HouseTags.PlayerSpawnPoint, [typeof(Spawner)]), (HouseTags.JumpPoint, []), (HouseTags.DuckPoint, []),
        (HouseTags.JumpCamera, []), (HouseTags.DuckCamera, []),
    ];

    static readonly Type[] Kinds =
    [
        typeof(ScavengeItemManager), typeof(ShelterInventory), typeof(StatsManager), typeof(CameraBrain), typeof(SetPauseMenuGameMode),
    ];

    protected override void Check(Report report)
    {
        foreach (var house in House.AllOf(report))
        {
            CheckLookUps(report, house);
            CheckEnding(report, house);
            foreach (var missions in house.All<MissionManager>())
                report.Fault(missions, "A house has no MissionManager of its own. The one in \"Startup\" serves all scenes.");
        }
        int floors = Engine.Current.Content.Program.Layers[HouseTags.FloorLayer];
        // This covers floors in all the content, not just in houses. A floor without a renderer
        // fails as well, since Exists then finds nothing.
        foreach (var floor in report.All<SceneObject>().Where(one => one.Layer == floors))
            if (!floor.GetAll<Renderer>().Exists(look => look.SharedMaterials.Any(PlayerInteraction.IsFloorMaterial)))
                report.Fault(floor, $"A floor has a renderer with a material that has \"{HouseTags.FloorMaterial}\" in its name.");
    }

    static void CheckLookUps(Report report, House house)
    {
        foreach (var (tag, carries) in Tags)
        {
            var found = house.Tagged(tag);
            // Components are checked only when exactly one object has the tag: with none, found[0]
            // would throw, and with two it would be an arbitrary pick.
            if (found.Count != 1) report.Fault(house.First, $"A house has one object tagged \"{tag}\"; this one has {found.Count}.");
            else
                foreach (var kind in carries.Where(kind => !found[0].Components.Any(kind.IsInstanceOfType)))
                    report.Fault(found[0], $"The object tagged \"{tag}\" has no {kind.Name}.");
        }
        // Inactive objects count here, and so do derived types.
        foreach (var kind in Kinds.Where(kind => !house.All<Component>().Any(kind.IsInstanceOfType)))
            report.Fault(house.First, $"The house has no {kind.Name}. It comes with \"house/run\" or \"house/hatch\".");
        // Here the object and its parents must all be active, as IsActive climbs to the root.
        foreach (string name in new[] { HouseTags.Guider, HouseTags.CircleFader })
            if (!house.Objects.Exists(one => one.ObjectName == name && IsActive(one)))
                report.Fault(house.First, $"The house has no active object named \"{name}\". The run finds it by that name and hides it.");
        foreach (var point in house.Tagged(HouseTags.SpawnPoint).Where(point => point.Get<Spawner>() == null))
            report.Fault(point, "This spawn point has no Spawner.");
    }

    static void CheckEnding(Report report, House house)
    {
        // The pattern catches a holder without children first, so that scene is set for the other
        // tests. The camera is sought with inactive: true because its branch has to be switched
        // off.
        foreach (var holder in house.Tagged(HouseTags.JumpCamera).Concat(house.Tagged(HouseTags.DuckCamera)))
            if (holder.Children is not [var scene, ..] || scene.GetBelow<Camera>(inactive: true) == null || scene.Active)
                report.Fault(holder, $"The first child of \"{holder.Tag}\" holds a camera, and is inactive until the run ends.");
        foreach (var point in house.Tagged(HouseTags.DuckPoint)
            .Where(point => point.Parent == null || point.Parent.Get<Renderer>() == null))
            report.Fault(point, "The duck point stands directly below a patch of floor with a renderer.");
    }

    static bool IsActive(SceneObject one) => one.Active && (one.Parent == null || IsActive(one.Parent));
}
