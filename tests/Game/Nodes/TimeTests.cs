/*
 * Tests the nodes that tell the days since a character's last ration, and the length and progress
 * of an expedition. The first test sets the ration clock and today's ration by hand and reads the
 * nodes in a graph. The second plays a run for one day and reads, through Days, a node that stands
 * in no graph.
 */
using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Graphs;
using Ostrel.MurrelKovrel;
using Ostrel.Tolvane;

namespace MurrelKovrel.Tests.Nodes;

/// <summary>How long somebody has not drunk, and how long somebody is away.</summary>
public class TimeTests
{
    [Fact]
    public void The_clock_of_rations_can_look_ahead_to_tomorrow()
    {
        string[] names = ["dad", "mom", "son"];
        using var graph = GraphGame.AtHome(string.Join(",\n", names.Select(name => $$"""
            { "id": "{{name}} now", "type": "GetTimeSinceRationingNode", "_character": "crew/{{name}}", "_consumable": "items/item_water",
              "_dayShift": false },
            { "id": "{{name}}", "type": "GetTimeSinceRationingNode", "_character": "crew/{{name}}", "_consumable": "items/item_water" }
            """).Append("""
                { "id": "set", "type": "SetTimeSinceRationingNode", "_character": "crew/mom", "_consumable": "items/item_water",
                  "_days": -3, "to": "end" }
                """)));
        var water = GraphGame.Get<ConsumableRemedium>("items/item_water");
        var clock = GraphGame.Get<TimeRationing>("run/ration_clock");
        clock.SetLastRationingTime(water, 0, 2);
        clock.SetLastRationingTime(water, 2, 5);
        GraphGame.Get<RationingData>("run/rationing").RationItemForCharacter(0, water);
        Assert.Equal([2, 0, 5], names.Select(name => graph.Pull<int>(name + " now")));
        // Unless _dayShift is false, the nodes tell tomorrow's value: mom goes from 0 to 1 and son
        // from 5 to 6, while dad, who is given water today, falls from 2 to 0.
        Assert.Equal([0, 1, 6], names.Select(name => graph.Pull<int>(name)));
        graph.Run("set");
        // The -3 just set moves on by one day and is not raised to zero.
        Assert.Equal(-2, graph.Pull<int>("mom"));
    }

    [Fact]
    public void A_trip_tells_its_length_and_how_much_of_it_is_over()
    {
        using var run = SurvivalRun.New();
        Assert.Equal([0, 0, 0, 0, 0], Days());
        run.Send("mom", "dst_shop");
        run.EndDay();
        int length = Assets.Get<ExpeditionEvent>("events/trips/exp_shop").ExpeditionLength;
        Assert.InRange(length, 2, 4);
        // In output order: the whole length, the days gone, the days left, and the bounds 2 and 4
        // of the range check above.
        Assert.Equal([length, 1, length - 1, 2, 4], Days());
    }

    static int[] Days()
    {
        // A new node for each reading, so nothing carries over from the one before the trip.
        var time = new GetExpeditionTimeNode();
        time.LayKnobs();
        return [.. Enumerable.Range(0, 5)
            .Select(output => time.GetValueWithErrorHandling<int>(output, Assets.Get<ExpeditionEvent>("events/trips/exp_shop")))];
    }
}
