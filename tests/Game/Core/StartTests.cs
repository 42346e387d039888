namespace MurrelKovrel.Tests.Core;

public class StartTests
{
    [Fact]
    public void The_program_waits_at_the_splash_and_goes_on_to_the_menu_at_a_key()
    {
        using var game = TestGame.Open("Boot");
        game.RunUntil(() => SplashManager.Instance != null);
        Assert.Contains(game.Log, e => e.Text == "Storage data initialized with user id=-1");
        game.Run(12);
        Assert.True(SplashManager.Instance!.SplashVisible);
        Assert.Equal("Opening", Scenes.Active!.Name);
        Assert.True(GameManager.Instance!.FirstMenuEnter);

        game.Hands.Press(Key.Space);
        game.Tick();
        Assert.Equal((false, true), (Find.Named("Splash") != null, Find.Named("Waiting") != null));
        game.RunUntil(() => !GameManager.Instance.LoadingManager.CurrentlyLoading);
        Assert.Equal(["MainMenu"], Scenes.All.Select(s => s.Name));
        Assert.Single(Find.All<GameManager>());
        Assert.Equal("Murrel Kovrel", Find.Named("Title")!.Get<Label>()!.Text);
    }
}
