/*
 * Runs the alpha fade of a canvas group twice over: by the game's clock, and step by step through
 * its enumerator. Both check that the fade lands on exactly 0 or 1 instead of only creeping
 * towards it.
 */
namespace MurrelKovrel.Tests.Interface;

public class AlphaFadeTests
{
    [Fact]
    public void A_fade_slows_down_but_ends_exactly_and_stands_still_with_the_clock()
    {
        using var game = TestGame.Open();
        var title = new SceneObject("Title");
        var group = title.Add<CanvasGroup>();
        var fade = title.Add<AlphaFadeController>();

        var showing = fade.Run(fade.FadeIn());
        game.Run(1);
        Assert.InRange(group.Alpha, 0.6f, 0.7f);
        Clock.Scale = 0;
        float paused = group.Alpha;
        game.Run(1);
        Assert.Equal(paused, group.Alpha);
        Clock.Scale = 1;
        // At 60 frames a second the fade takes 275 steps, about 4.6 seconds; one has passed
        // already, so 4 more are enough.
        game.RunUntil(() => showing.IsOver, atMost: 4);
        Assert.Equal(1, group.Alpha);

        fade.LerpSpeed = 5;
        var hiding = fade.Run(fade.FadeOut());
        game.RunUntil(() => hiding.IsOver, atMost: 1);
        Assert.Equal(0, group.Alpha);
    }

    [Theory]
    [InlineData(60, 275)]
    [InlineData(30, 136)]
    public void A_fade_takes_as_many_steps_as_its_frame_rate_gives(int rate, int steps)
    {
        using var game = TestGame.Open();
        var title = new SceneObject("Title");
        var group = title.Add<CanvasGroup>();
        game.Tick(1.0 / rate);
        var fade = title.Add<AlphaFadeController>().FadeIn();
        // Starts at 1 because the last MoveNext, which returns false, does a step too.
        int taken = 1;
        while (fade.MoveNext()) taken++;
        Assert.Equal((steps, 1), (taken, group.Alpha));
    }
}
