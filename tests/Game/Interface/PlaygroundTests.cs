/*
 * Plays the Playground scene through simulated hands and a plugged-in gamepad, covering pause,
 * movement and the rows that rebind keys. Each test opens its own game and advances it by hand,
 * because input takes effect only as the game runs.
 */
namespace MurrelKovrel.Tests;

public sealed class PlaygroundTests
{
    [Fact]
    public void A_second_press_during_the_opening_resumes_the_game()
    {
        using var game = TestGame.Open("Playground");
        game.Hands.Press("PauseMenu");
        game.Run(seconds: 0.1f);
        // The second press comes a tenth of a second after the first. The three seconds that
        // follow let any transition finish before the clock is read.
        game.Hands.Press("PauseMenu");
        game.Run(seconds: 3);
        Assert.Equal(1f, Clock.Scale);
        game.Hands.Press("PauseMenu");
        game.Run(seconds: 1);
        Assert.Equal(0f, Clock.Scale);                // left alone, it does pause
    }

    [Fact]
    public void The_player_walks_to_the_crate_and_pushes_it()
    {
        using var game = TestGame.Open("Playground");
        game.Run(seconds: 0.5f);
        var crate = Find.Named("Crate")!;
        // The position is read after half a second of settling, so that only the push counts
        // towards the distance.
        float before = crate.Position.Z;
        game.Hands.Hold("Vertical");
        game.Run(seconds: 2);
        game.Hands.Release("Vertical");
        game.Run(seconds: 0.5f);
        Assert.True(crate.Position.Z > before + 0.5f, $"{before} {crate.Position} {Find.Named("Player")!.Position}");
    }

    [Fact]
    public void A_gamepad_moves_the_selection_and_submits()
    {
        using var game = TestGame.Open("Playground");
        var pad = game.Hands.PlugIn();
        game.Tick();
        var rows = Find.All<KeyRow>();
        Murrel.Events.Select(rows[0].Object);
        pad.SetAxis(1, -1);
        game.Tick();
        // Returning the axis to rest ends the tilt, so the selection moves by one row.
        pad.SetAxis(1, 0);
        game.Tick();
        Assert.Same(rows[1].Object, Murrel.Events.Selected);
        pad.Set(7, true);
        game.Tick();
        Assert.Equal("Backward: press a key", rows[1].Object.GetBelow<Label>()!.Text);
    }

    [Fact]
    public void A_row_takes_another_key()
    {
        using var game = TestGame.Open("Playground");
        game.Tick();
        var row = Find.First<KeyRow>()!;
        Assert.Equal("Forward: W", row.Object.GetBelow<Label>()!.Text);
        game.Hands.Click(row.Object);
        game.Hands.Press(Key.R);
        game.Tick();
        Assert.Equal("Forward: R", row.Object.GetBelow<Label>()!.Text);
        // The label alone would not prove the change, so the new key also has to drive the axis.
        game.Hands.Hold(Key.R);
        game.Tick();
        Assert.Equal(1, Input.Player(0).Axis("Vertical"));
    }
}
