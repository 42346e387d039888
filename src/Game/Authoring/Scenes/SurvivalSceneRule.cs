/*
 * Counts, for each type in a fixed list, the matching components in the shelter's scene file, and
 * reports a missing one as well as each surplus one.
 */
namespace Ostrel.MurrelKovrel;

/// <summary>The shelter needs each of its managers once.</summary>
sealed class SurvivalSceneRule : ContentRule
{
    const string File = "scenes/Survival.json";

    /// <summary>
    /// A manager that the shelter comes to depend on is checked only once its type is listed here.
    /// </summary>
    static readonly Type[] Needed =
    [
        typeof(EndOfDayManager), typeof(SaveManager), typeof(MurrelRationingManager), typeof(KovrelExpeditionManager),
        typeof(KovrelGoalManager),
        typeof(EndGameManager), typeof(CraftingManager), typeof(CharacterManager), typeof(ItemManager), typeof(Director),
        typeof(MurrelEventManager),
        typeof(KovrelScheduleManager), typeof(JournalController), typeof(SimpleHistoryManager), typeof(SkinManager),
        typeof(EndOfDaySoundController), typeof(DeadRobotChanceIncreaseController),
    ];

    protected override void Check(Report report)
    {
        var scene = report.All<Component>().Where(component => report.FileOf(component) == File).ToArray();
        // Without components there is nothing to judge, and scene[0] below needs at least one to
        // carry the fault.
        if (scene.Length == 0) return;
        foreach (var kind in Needed)
        {
            // Instances of derived classes match too, so a subclass can fill the place of its
            // base.
            var found = Array.FindAll(scene, kind.IsInstanceOfType);
            if (found.Length == 0) report.Fault(scene[0], $"The shelter has no {kind.Name}.");
            // The first match is kept; three matches give two faults.
            foreach (var second in found.Skip(1)) report.Fault(second, $"The shelter has a second {kind.Name}.");
        }
    }
}
