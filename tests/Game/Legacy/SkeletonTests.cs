/*
 * Checks timers, state machines and the choice of a player profile in a tiny program of their own.
 * Open builds it from two JSON texts, one with the assets and one with a scene whose only object
 * carries the managers and two machines. Each test opens a fresh game, disposes of it at the end,
 * and reaches the parts by asset path, by search or through a static instance.
 */
using Ostrel.Core.Data.Specialisations;
using Ostrel.Core.Flow.Specialisations;

namespace MurrelKovrel.Tests.Core;

public class SkeletonTests
{
    /// <summary>
    /// The JSON in Open names this type, so a new name has to be given there as well.
    /// </summary>
    public sealed class Willing : BasicState
    {
        public override bool CanRun => true;
    }

    /// <summary>
    /// The machine with "lazy" stands before the one with "lively", and the test of the machines
    /// counts on that order.
    /// </summary>
    static TestGame Open() => TestGame.Open("Bench",
    [
        ("assets/test.json", """
            { "time": { "type": "TimeData" },
              "idle": { "type": "BasicState", "_stateId": "idle" }, "willing": { "type": "Willing", "_stateId": "willing" },
              "lazy": { "type": "BasicFSMData", "_states": ["test/idle"] },
                "lively": { "type": "BasicFSMData", "_states": ["test/idle", "test/willing"] },
              "profiles": { "type": "ProfileCollectionData", "_profiles": ["test/a", "test/b"] },
              "a": { "type": "ProfileData", "_playerGameId": "one", "_playerSystemId": "x" },
              "b": { "type": "ProfileData", "_playerGameId": "one", "_playerSystemId": "y" } }
            """),
        ("scenes/Bench.json", """
            { "objects": [{ "name": "Bench", "components": [
              { "type": "TimeManager", "_data": "test/time" }, { "type": "BasicFSM", "_data": "test/lazy" },
                { "type": "BasicFSM", "_data": "test/lively" },
              { "type": "ProfileManager", "_data": "test/profiles" }] }] }
            """),
    ]);

    [Fact]
    public void A_timer_runs_at_its_own_speed_and_its_name_is_given_once()
    {
        using var game = Open();
        // At speed 2, updates of 0.5 and 0.25 bring the timer to 1.5, and the 5 that come while it
        // is paused add nothing. IsLater(2) is true then, so it asks whether the argument lies
        // after the timer.
        var timer = Assets.Get<TimeData>("test/time").AddTimer("cake", false, 0, 2, ["oven"])!;
        timer.Update(0.5f);
        timer.Update(0.25f);
        timer.Paused = true;
        timer.Update(5);
        Assert.Equal((1.5f, true, false, 1), (timer.Now, timer.IsLater(2), timer.IsEarlier(2), timer.CompareTo(2)));
        Assert.Null(Assets.Get<TimeData>("test/time").GetTimers("stove"));

        Assert.True(TimeManager.TheInstance!.AddTimer("GameTimer"));
        Assert.False(TimeManager.TheInstance.AddTimer("GameTimer"));
        game.ExpectError("Timer GameTimer already exists.");
        game.Run(1);
        Assert.Equal(1, TimeManager.TheInstance.GetTime("GameTimer"), 0.01);
        Assert.Equal("[0][0]", DebugManager.GenerateTimestamp());
    }

    [Fact]
    public void A_machine_enters_only_states_that_can_run()
    {
        using var game = Open();
        // The first machine knows only "idle", which cannot run, and stays without a state. The
        // second passes over "idle" and enters "willing".
        var machines = Find.First<TimeManager>()!.Object.GetAll<BasicFSM>();
        game.Run(2);
        Assert.Equal((null, "willing"),
            (machines[0].CurrentState == null ? null : machines[0].CurrentState!.Name, machines[1].CurrentState!.Name));
    }

    /// <summary>
    /// Both profiles belong to player "one". Without a system the first in the list wins, hence
    /// "x"; an unknown player selects nothing and leaves no current profile.
    /// </summary>
    [Theory]
    [InlineData("one", null, "x")]
    [InlineData("one", "y", "y")]
    [InlineData("two", null, null)]
    public void A_profile_is_found_by_the_games_id_and_the_systems_if_given(string player, string? system, string? found)
    {
        using var game = Open();
        Assert.Equal(found is not null, ProfileManager.TheInstance!.SelectProfile(player, system));
        var current = ProfileManager.TheInstance.CurrentProfile;
        Assert.Equal(found, current == null ? null : current.PlayerSystemId);
    }
}
