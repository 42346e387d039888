/*
 * Checks that each run's manager has timelines with the cues that carry the run on, and that the
 * event hubs stand before it in its scene. Check takes the managers one by one, tests three
 * timelines through NeedsCue and leaves the order of components to CheckOrder.
 */
using Ostrel.Tolvane.Scavenge;

namespace Ostrel.Tolvane;

/// <summary>A run goes on only at the cues of its timelines, and is heard only through hubs that have woken before its manager.</summary>
sealed class ShipFlowRule : ContentRule
{
    /// <summary>
    /// The resolver has to stay first, because CheckOrder measures the others against entry 0. The
    /// order of the hubs among themselves is not compared.
    /// </summary>
    static readonly Type[] InWakingOrder =
        [typeof(GlobalEventHubResolver), typeof(GlobalActorEventsHub), typeof(GlobalScavengeItemEventsHub),
            typeof(GlobalScavengeManagerEventsHub)];

    protected override void Check(Report report)
    {
        // The events hub is itself found as a ScavengeManager, but it is one of the parts that
        // must come before, so it is left out.
        foreach (var manager in InterfaceRule.InScenes<ScavengeManager>(report).Where(one => one is not GlobalScavengeManagerEventsHub))
        {
            NeedsCue(manager.PlayableIntro, ScavangeAction.START, nameof(manager.PlayableIntro));
            NeedsCue(manager.PlayableWinOutro, ScavangeAction.SHOW_SUMMARY, nameof(manager.PlayableWinOutro));
            NeedsCue(manager.PlayableLoseOutro, ScavangeAction.SHOW_SUMMARY, nameof(manager.PlayableLoseOutro));
            CheckOrder(manager, report);

            void NeedsCue(Timeline? timeline, ScavangeAction action, string field)
            {
                // A timeline that is not set passes, and one matching cue on any of the tracks is
                // enough.
                if (timeline != null
                    && !timeline.Tracks.OfType<GameManagerPlayableTrack>().Any(track => track.cues.Exists(cue => cue.Action == action)))
                    report.Fault(manager, $"{field} has no cue {action}, so the run would never go on.", field);
            }
        }
    }

    static void CheckOrder(ScavengeManager manager, Report report)
    {
        string? scene = report.FileOf(manager.Object.Root);
        // Lists the exact types of all components that come before the manager, root by root.
        // Because GetType is compared, a subclass does not stand in for a needed type.
        var before = report.All<SceneObject>().Where(one => one.Parent == null && report.FileOf(one) == scene)
            .SelectMany(root => root.GetAllBelow<Component>(inactive: true)).TakeWhile(one => one != manager)
            .Select(one => one.GetType()).ToList();
        foreach (var needed in InWakingOrder)
        {
            // With the actors' hub at 0 and the resolver at 1, the hub is reported since 0 is less
            // than 1. A missing resolver has index -1, which no index is below, so it brings just
            // its own fault.
            if (!before.Contains(needed)) report.Fault(manager, $"A {needed.Name} must stand before the manager in its scene.");
            else if (before.IndexOf(needed) < before.IndexOf(InWakingOrder[0]))
                report.Fault(manager, $"The {needed.Name} must stand behind the resolver.");
        }
    }
}
