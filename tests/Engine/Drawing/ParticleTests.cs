/*
 * Checks the life of particle effects by counting particles after set spans of game time. Pot has
 * Lid below it, so calls on Pot show whether children follow. Tap starts inactive and shows what
 * activation does.
 */
namespace Murrel.Tests;

public sealed class ParticleTests
{
    /// <summary>
    /// At 10 particles a second that live 0.5 seconds, Pot levels off at 5.
    /// </summary>
    static readonly (string, string)[] Files =
    [
        ("scenes/Kitchen.json", """
            { "objects": [{ "name": "Pot", "components": [{ "type": "ParticleEffect", "id": "steam", "rate": 10, "life": [0.5, 0.5],
              "playsAtOnce": false }],
              "children": [{ "name": "Lid", "components": [{ "type": "ParticleEffect", "burst": 3, "rate": 0, "duration": 0.1,
                "loop": false, "life": [0.3, 0.3], "playsAtOnce": false }] }] },
              { "name": "Tap", "active": false, "components": [{ "type": "ParticleEffect" }] }] }
            """),
    ];

    [Fact]
    public void Effects_play_stop_and_clear_with_those_below_them()
    {
        using var game = TestGame.Open("Kitchen", Files);
        ParticleEffect pot = Find.Named("Pot")!.Get<ParticleEffect>()!, lid = Find.Named("Lid")!.Get<ParticleEffect>()!;
        game.Run(seconds: 0.5f);
        Assert.False(pot.IsAlive());

        pot.Play();
        // Playing Pot also starts Lid, whose burst of 3 is there before a frame has run.
        Assert.Equal((0, 3), (pot.Count, lid.Count));
        game.Run(seconds: 0.2f);
        // 0.2 seconds at rate 10 give 2. Lid's 0.1 seconds are over, but its particles live for
        // 0.3.
        Assert.Equal((2, 3, true, false), (pot.Count, lid.Count, pot.IsPlaying, lid.IsPlaying));
        game.Run(seconds: 0.8f);
        Assert.Equal((5, 0), (pot.Count, lid.Count));

        // Stop ends the supply and lets living particles run out, which 0.6 seconds outlast.
        pot.Stop();
        Assert.True(pot.IsAlive() && !pot.IsPlaying);
        game.Run(seconds: 0.6f);
        Assert.False(pot.IsAlive());

        pot.Play(children: false);
        game.Run(seconds: 0.3f);
        Assert.Equal((3, 0), (pot.Count, lid.Count));
        // Rewind empties the effect but keeps it playing.
        pot.Rewind();
        Assert.Equal((0, true), (pot.Count, pot.IsPlaying));
        game.Run(seconds: 0.3f);
        pot.Clear();
        Assert.Equal(0, pot.Count);
    }

    [Fact]
    public void Activating_begins_anew_and_a_stopped_clock_stops_everything()
    {
        using var game = TestGame.Open("Kitchen", Files);
        // Tap is inactive, so it is reached as the second root of the scene.
        var tap = Find.Named("Pot")!.Scene!.Roots[1].Get<ParticleEffect>()!;
        tap.Object.Active = true;
        game.Run(seconds: 0.5f);
        Assert.Equal(5, tap.Count);
        Clock.Scale = 0;
        game.Run(seconds: 0.5f);
        Assert.Equal(5, tap.Count);
        // Switching off and on empties the effect and plays it at once, even while the clock
        // stands still.
        tap.Object.Active = false;
        tap.Object.Active = true;
        Assert.Equal((0, true), (tap.Count, tap.IsPlaying));
    }
}
