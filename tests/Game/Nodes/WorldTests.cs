/*
 * Builds small node graphs from JSON inside a game at home and checks what they read from it and
 * do to it. A test opens a graph with GraphGame.AtHome, asks a node for a value with Pull, and
 * starts a chain with Run, which follows the "to" links until "end". Graph and test name the same
 * assets by the same keys, so what a node changes is seen through GraphGame.Get, and what the test
 * changes is seen by the next Pull.
 */
using MurrelKovrel.Tests.Graphs;
using Ostrel.Tolvane;

namespace MurrelKovrel.Tests.Nodes;

/// <summary>Nodes that ask about and change crew, items, places and the shelter's systems.</summary>
public class WorldTests
{
    static CharacterList Crew => GraphGame.Get<CharacterList>("run/crew");
    static Character Son => GraphGame.Get<Character>("crew/son");

    /// <summary>
    /// Keeps the order of the list, so the expected strings check the order of the crew as well as
    /// who is in it.
    /// </summary>
    static string Names(List<Character> members) => string.Join(' ', members.Select(one => one.Guid));

    [Fact]
    public void A_random_member_stays_until_somebody_is_drawn_anew_or_a_new_run_begins()
    {
        using var graph = GraphGame.AtHome(
            """{ "id": "anybody", "type": "GetRandomCrewMemberNode", "_includeCaptain": false, "to": { "Out": "end" } }""");
        // Keeps the first three, the captain and two others. Once the drawn one is removed,
        // exactly one candidate is left, which the Single below relies on.
        Crew.CharactersInGame.RemoveRange(3, Crew.CharactersInGame.Count - 3);
        Character Pull() => graph.Pull<Character>("anybody", "Crew member");
        var drawn = Pull();
        Assert.False(drawn.RuntimeData.IsCaptain);
        // With two candidates, a node that drew at each pull would hardly give the same one fifty
        // times.
        for (int i = 0; i < 50; i++) Assert.Same(drawn, Pull());

        // The kept draw is not checked against the crew list: somebody who has left is still the
        // answer until the node itself is run.
        Crew.CharactersInGame.Remove(drawn);
        Assert.Same(drawn, Pull());
        graph.Run("anybody");
        var other = Pull();
        Assert.Same(Crew.CharactersInGame.Single(member => !member.RuntimeData.IsCaptain), other);

        // The node is not run here, so the pull can only give this member if the reset has dropped
        // the earlier draw.
        GraphGame.RunChannel.ResetGame();
        Crew.AddCharToList(drawn);
        Assert.Same(drawn, Pull());
    }

    /// <summary>
    /// The son is dead in each row. By default that leaves him out; without the captain dad goes
    /// too; with the three flags of the last row off, the son is back in his old place between mom
    /// and daughter.
    /// </summary>
    [Theory]
    [InlineData("", "dad mom daughter")]
    [InlineData("\"_includeCaptain\": false", "mom daughter")]
    [InlineData("\"_liveOnly\": false, \"_excludePreventedFromGoingOnExpedition\": false, \"_excludePreventedFromSelectionInEvents\": "
        + "false, \"_excludePreventedFromDisplayingOnShip\": false",
        "dad mom son daughter")]
    public void The_crew_is_who_passes_the_flags(string flags, string expected)
    {
        // The comma is added only along with flags, as the JSON would be broken by one before the
        // closing brace.
        using var graph = GraphGame.AtHome($$"""{ "id": "crew", "type": "GetCrewNode"{{(flags.Length > 0 ? ", " + flags : "")}} }""");
        Son.RuntimeData.AddStatus(GraphGame.Get<CharacterStatus>("crew/status_dead"));
        Assert.Equal(expected, Names(graph.Pull<List<Character>>("crew")));
    }

    [Fact]
    public void One_member_is_changed_and_asked_about()
    {
        using var graph = GraphGame.AtHome("""
            { "id": "ill", "type": "AddStatusNode", "_character": "crew/son", "_status": "crew/status_sick", "to": "hungry" },
            { "id": "hungry", "type": "ModifyNeedNode", "_character": "crew/son", "_need": "crew/need_hunger", "_changeAmount": -0.25,
              "to": "end" },
            { "id": "ill?", "type": "HasStatusNode", "_character": "crew/son", "_status": "crew/status_sick" },
            { "id": "hunger", "type": "GetNeedValueNode", "_character": "crew/son", "_need": "crew/need_hunger" },
            { "id": "cured", "type": "RemoveStatusNode", "_character": "crew/son", "_status": "crew/status_sick", "to": "end" }
            """);
        // Has to be read before the run, because the change of -0.25 is checked against the
        // starting value and not against a fixed number.
        float before = graph.Pull<float>("hunger");
        // One run does both changes, since "ill" leads on to "hungry".
        graph.Run("ill");
        Assert.Equal((true, before - 0.25f), (graph.Pull<bool>("ill?"), graph.Pull<float>("hunger")));
        graph.Run("cured");
        Assert.False(graph.Pull<bool>("ill?"));
    }

    [Fact]
    public void Things_wear_are_lost_and_come_back_mended()
    {
        using var graph = GraphGame.AtHome("""
            { "id": "wear", "type": "SetItemDurabilityNode", "_item": "items/item_rope", "_durability": 0, "to": "end" },
            { "id": "there?", "type": "IsItemAvailableNode", "_item": "items/item_rope" },
            { "id": "things", "type": "GetItemsNode" },
            { "id": "apart", "type": "DecraftItemNode", "_item": "items/item_rope", "to": "end" }
            """);
        var rope = GraphGame.Get<Item>("items/item_rope");
        rope.Add();
        // The same node is run twice with durability 0. The first time the rope is damaged but
        // still there; the second time, being damaged already, it is lost.
        graph.Run("wear");
        Assert.Equal((true, true), (rope.RuntimeData.IsDamaged, graph.Pull<bool>("there?")));
        graph.Run("wear");
        Assert.False(graph.Pull<bool>("there?"));
        // A rope added after the loss must not inherit the damage of the old one, though both
        // share the same RuntimeData.
        rope.Add();
        Assert.Equal((false, true), (rope.RuntimeData.IsDamaged, graph.Pull<bool>("there?")));
        graph.Run("apart");
        Assert.False(graph.Pull<bool>("there?"));
    }

    [Fact]
    public void Places_open_and_close_and_change_what_waits_there()
    {
        using var graph = GraphGame.AtHome("""
            { "id": "close", "type": "LockExpeditionDestinationNode", "_destination": "trips/dst_shop", "to": "geese" },
            { "id": "geese", "type": "AddExpeditionThreatNode", "_destination": "trips/dst_shop", "_threat": "trips/threat_geese",
              "to": "end" },
            { "id": "open", "type": "UnlockExpeditionDestinationNode", "_destination": "trips/dst_shop", "to": "end" },
            { "id": "closed?", "type": "IsExpeditionDestinationLockedNode", "_destination": "trips/dst_shop" },
            { "id": "geese?", "type": "HasExpeditionThreatNode", "_destination": "trips/dst_shop", "_threat": "trips/threat_geese" }
            """);
        // Both answers must be no at first, or the yes after the run would prove nothing.
        Assert.Equal((false, false), (graph.Pull<bool>("closed?"), graph.Pull<bool>("geese?")));
        // Locks the shop and then adds the geese, so the second answer also shows that a closed
        // place can be given a threat.
        graph.Run("close");
        Assert.Equal((true, true), (graph.Pull<bool>("closed?"), graph.Pull<bool>("geese?")));
        graph.Run("open");
        Assert.False(graph.Pull<bool>("closed?"));
    }

    /// <summary>
    /// The threat node has a destination but no threat, and the other three have no fields set. A
    /// pull must then give false or null instead of throwing.
    /// </summary>
    [Fact]
    public void Asked_about_nothing_some_nodes_have_an_answer()
    {
        using var graph = GraphGame.AtHome("""
            { "id": "threat?", "type": "HasExpeditionThreatNode", "_destination": "trips/dst_shop" },
            { "id": "system", "type": "GetSystemNode" },
            { "id": "there?", "type": "IsInGameNode" },
            { "id": "rationed?", "type": "IsRemediumRationedNode" }
            """);
        Assert.False(graph.Pull<bool>("threat?"));
        Assert.Null(graph.Pull<ShipSystem>("system"));
        Assert.False(graph.Pull<bool>("there?"));
        Assert.False(graph.Pull<bool>("rationed?"));
    }
}
