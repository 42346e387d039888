/*
 * Covers what the menu offers beside the game: the request for a rating, the carton with links to
 * other pages, and the signing in to a games service. Which links appear depends on config.json,
 * so the tests write it into their own folder before the game starts on it. Opened pages are
 * checked by the programs that the game would have started, and the games service is replaced by
 * the nested Service, which counts its calls.
 */
using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Interface;
using MurrelKovrel.Tests.Menus;
using Ostrel.Sharing;

namespace MurrelKovrel.Tests.Films;

public sealed class MenuCornerTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("murrel-").FullName;

    sealed class Service(bool accepts) : IGamesService
    {
        public int SignIns, Panels;

        public bool HasLocalUser => true;
        public bool SignedIn { get; private set; }

        public void SignIn(Action<bool> answered)
        {
            SignIns++;
            // SignedIn is set before the callback runs, since the assignment is its argument, so a
            // listener that looks at the service at once already finds the new state.
            answered(SignedIn = accepts);
        }

        public void ShowAchievements() => Panels++;
        public void LoadAchievements(Action<IReadOnlyList<PlatformAchievement>> arrived) => arrived([]);
        public void ReportProgress(string achievementId, double progress, Action<bool> answered) => answered(true);
    }

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    /// <summary>
    /// The file has to be there before the run starts. Without a page none is written, which gives
    /// the case of a game with no links set.
    /// </summary>
    SurvivalRun Start(string? page)
    {
        if (page is not null) File.WriteAllText(Path.Combine(_folder, "config.json"), $$"""{ "{{page}}": "https://store.test/page" }""");
        return SurvivalRun.New("", folder: _folder);
    }

    /// <summary>
    /// Three things must come together: a page, the third win and a win just now. The first row has
    /// them all, and each other row takes one away.
    /// </summary>
    [Theory]
    [InlineData("ratingPage", 3, true, true)]
    [InlineData("ratingPage", 2, true, false)]
    [InlineData("ratingPage", 3, false, false)]
    [InlineData(null, 3, true, false)]
    public void A_rating_is_asked_for_once_straight_after_the_third_win(string? page, int wins, bool justWon, bool asked)
    {
        using var run = Start(page);
        string state = $"var_won_survivals {wins}, var_ask_rating {(justWon ? "true" : "false")}";
        run.Given(state);
        run.ToMenu();
        run.Game.Run(2);
        Assert.Equal(asked, Find.Named("Say so") != null);
        // No games service is set up in this test, so nothing may report a successful sign-in.
        Assert.DoesNotContain(run.Game.Log, line => line.Text == "Authenticated");
        if (!asked) return;
        run.Game.Hands.Click(Find.Named("Say so")!);
        Assert.Equal("https://store.test/page", Assert.Single(run.Game.Programs).Arguments[0]);
        // The same state is given again, with the wish to ask still true. The question must stay
        // away nevertheless, so the memory of having asked cannot lie in these run variables.
        run.Launch(state);
        run.ToMenu();
        run.Game.Run(2);
        Assert.Null(Find.Named("Say so"));
    }

    [Theory]
    [InlineData("otherGamePage", "Another game", "Maker")]
    [InlineData("makerPage", "Maker", "Another game")]
    public void The_carton_offers_the_pages_that_are_set(string page, string there, string missing)
    {
        using var run = Start(page);
        run.ToMenu();
        Assert.Null(Find.Named("Crate"));
        // The hat has to rise above 2 before the carton is clicked, and the wait for it is limited
        // to 12.
        run.Game.RunUntil(() => Find.Named("Hat")!.Position.Y > 2, 12);
        run.Game.Hands.Click(Find.First<OurGamesCorner>()!.Object.GetBelow<Button>()!.Object);
        run.Game.Run(0.5f);
        // Only the page in the file gets a button; the other one must be absent rather than lead
        // nowhere.
        Assert.Null(Find.Named(missing));
        run.Game.Hands.Click(Find.Named(there)!);
        Assert.Equal("https://store.test/page", Assert.Single(run.Game.Programs).Arguments[0]);
        run.Game.Hands.Click(Find.Named("Not today")!);
        Assert.Null(Find.Named(there));
    }

    [Fact]
    public void A_gamepad_finds_its_way_on_the_order_slip_each_time_it_is_opened()
    {
        File.WriteAllText(Path.Combine(_folder, "config.json"), """{ "otherGamePage": "https://store.test/page" }""");
        // The pad is plugged in and pressed while the game is being prepared, and the intro is not
        // skipped, so the menu is reached by gamepad alone. The variable is filled by that
        // callback before SelectedAfter first uses it.
        RawPad pad = null!;
        using var menu = new MenuVisit(folder: _folder, skipIntro: false,
            prepare: game => game.Tap(pad = game.Hands.PlugIn(), PadButton.A));
        string SelectedAfter(PadButton button)
        {
            menu.Game.Tap(pad, button);
            return Murrel.Events.Selected!.ObjectName;
        }
        Assert.Equal("Play", SelectedAfter(PadButton.B));
        // The elements are evaluated from left to right, so each press starts from the selection
        // that the one before has left. The second visit shows that closing the slip with B puts
        // the selection back where opening it needs it.
        for (int visit = 0; visit < 2; visit++)
            Assert.Equal(["Open", "Not today", "Play"],
                [SelectedAfter(PadButton.Left), SelectedAfter(PadButton.A), SelectedAfter(PadButton.B)]);
    }

    [Theory]
    [InlineData(Key.Escape)]
    [InlineData(Key.Backspace)]
    public void A_key_puts_the_order_slip_away_and_leaves_the_screen_behind_it(Key key)
    {
        File.WriteAllText(Path.Combine(_folder, "config.json"), """{ "otherGamePage": "https://store.test/page" }""");
        using var menu = new MenuVisit(folder: _folder);
        menu.Play("House and shelter");
        menu.Game.Hands.Click(Find.First<OurGamesCorner>()!.Object.GetBelow<Button>()!.Object);
        menu.Game.Run(0.5f);
        Assert.NotNull(Find.Named("Not today"));
        // One press may close only the topmost thing. Were the key handled by the screen as well,
        // Full game would be gone together with the slip.
        menu.Game.Tap(key);
        Assert.Equal((null, "Full game"), (Find.Named("Not today"), MenuVisit.Screen.ObjectName));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_games_service_is_asked_once(bool accepts)
    {
        using var game = TestGame.Open();
        var service = new Service(accepts);
        GamesService.Active = service;
        // The tick in the loop's step lets the first manager start before the second is made, as
        // happens when the menu is entered twice. A refusal counts as an answer too: the second
        // manager must not ask again. The panel opens only for a player who is signed in.
        for (int menu = 0; menu < 2; menu++, game.Tick()) new SceneObject("Platform").Add<SocialPlatformManager>();
        new SceneObject("Button").Add<OpenAchievementsPanelButton>().OnClickOpenAchievements();
        Assert.Equal((1, accepts ? 1 : 0), (service.SignIns, service.Panels));
        Assert.Contains(game.Log, line => line.Text == (accepts ? "Authenticated" : "Failed to authenticate"));
    }
}
