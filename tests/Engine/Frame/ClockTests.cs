/*
 * Drives the clock with frames of chosen length and checks how many fixed steps, and which times,
 * come out of them.
 */
namespace Murrel.Tests;

public class ClockTests
{
    [Theory]
    [InlineData(1 / 60.0, 0.03, 1, 6000)]
    [InlineData(1 / 30.0, 0, 1, 12000)]
    [InlineData(1 / 144.0, 0, 1, 2500)]
    [InlineData(1 / 60.0, 0, 0.5f, 3000)]
    [InlineData(1 / 60.0, 0, 0, 0)]
    public void Fixed_steps_follow_game_time_whatever_the_frames_are_like(double frame, double jitter, float scale, int steps)
    {
        int made = 0;
        using var game = TestGame.Open(prepare: engine => engine.At(Phase.Steps, () => made++));
        Clock.Scale = scale;
        // Steps made while the game opened don't count.
        made = 0;
        int most = 0;
        for (int i = 0; i < 6000; i++)
        {
            int before = made;
            // Long and short frames alternate, so the jitter cancels out in pairs. 6000 frames of
            // 1/144 s make 41.67 s, which is 2500 steps at 60 a second.
            game.Tick(frame * (1 + (i % 2 == 0 ? jitter : -jitter)));
            most = Math.Max(most, made - before);
        }
        Assert.Equal(steps, made);
        // No frame may run more steps than its length calls for: 2 at 1/30 s, 1 at 1/144 s.
        Assert.Equal(Math.Ceiling(frame * 60 * scale), most);
    }

    [Fact]
    public void Times_stand_still_within_a_frame_and_real_time_goes_on_in_a_pause()
    {
        using var game = TestGame.Open(date: new(2030, 12, 31, 23, 59, 59));
        double time = Clock.Time, real = Clock.RealTime;
        Clock.Scale = 0;
        // The new date shows only after the next tick.
        game.Date = new(2031, 1, 1, 8, 0, 0);
        Assert.Equal(2030, Clock.Now.Year);
        game.Tick(0.5);
        Assert.Equal((time, real + 0.5, 0f, 0.5f), (Clock.Time, Clock.RealTime, Clock.Step, Clock.RealStep));
        Assert.Equal(2031, Clock.Now.Year);
    }
}
