/*
 * Drives changes between the menu, the scavenge run and the shelter through GameManager and
 * LoadingManager, and checks what is shown, announced and left behind. A test opens the program
 * with Menu, which passes the opening scene, waits for the main menu and puts one character into
 * the crew. It then asks for a change and steps the game until Settle sees that no loading runs.
 * Failures are provoked by throwing from the loader's handlers and events, and the test reads the
 * scene list, the log and the cover afterwards.
 */
using Ostrel.Tolvane.Scavenge;

namespace MurrelKovrel.Tests.Core;

public class SceneChangeTests
{
    /// <summary>
    /// Looks the instance up at the moment of use, so a test gets the manager of its own open game.
    /// Loader and Cover hang on it and work only once a GameManager exists.
    /// </summary>
    static GameManager Game => GameManager.Instance!;
    static LoadingManager Loader => Game.LoadingManager;
    static LoadingObscurerController Cover => Loader.ObscurerController;

    /// <summary>A program start with the menu on the screen.</summary>
    static TestGame Menu(params (string, string)[] files)
    {
        var game = TestGame.Open("Boot", files);
        // The scene name is compared first: Cover goes through GameManager.Instance, which need
        // not exist while the program is still booting.
        game.RunUntil(() => Scenes.Active?.Name == "Opening" && !Cover.IsObscurerVisible);
        game.Hands.Press(Key.Space);
        Settle(game);
        // Nobody could live in the shelter otherwise.
        Assets.Get<CharacterList>("run/crew").AddCharToList(Assets.Get<Character>("crew/dad"));
        return game;
    }

    /// <summary>
    /// The end of loading is no proof of success, since CurrentlyLoading also turns false when a
    /// change fails. Tests therefore check the scene or the finishing event as well.
    /// </summary>
    static void Settle(TestGame game) => game.RunUntil(() => !Loader.CurrentlyLoading);

    [Fact]
    public void Only_one_change_runs_at_a_time()
    {
        using var game = Menu();
        int begun = 0, finished = 0;
        Loader.OnLoadingStarted += (_, _) => begun++;
        // A wrong pair of names adds 100 instead of 1, so the single comparison with 1 below
        // catches a wrong announcement as well as a repeated one.
        Loader.OnLoadingFinished += (_, e) => finished += e is { UnloadedSceneName: "MainMenu", LoadedSceneName: "Survival" } ? 1 : 100;
        Game.StartSurvival();
        // Comes while the first change still runs. It must leave one log line and start nothing,
        // which the count of begun changes confirms.
        Game.StartSurvival();
        Assert.Single(game.Log, e => e.Text == "Loading can't be started because there is already one ongoing.");
        Settle(game);
        Assert.Equal((1, 1, "Survival"), (begun, finished, Scenes.Active!.Name));
    }

    [Fact]
    public void A_change_covers_shows_the_loading_scene_and_covers_again()
    {
        using var game = Menu();
        var seen = new List<string>();
        // Writes into the same list as the loop below, so its place among the recorded states
        // tells when the event is raised: after the levels are loaded and before the cover
        // returns.
        Loader.BeforeUnloadLoadingScene += (_, _) => seen.Add("before unloading");
        Game.StartScavenge();
        Assert.True(Cover.IsObscurerVisible);
        while (Loader.CurrentlyLoading)
        {
            string now = string.Join('+', Scenes.All.Select(s => s.Name))
                + (Cover.IsObscurerVisible ? " covered" : "") + (Loader.LevelsLoaded ? " loaded" : "");
            // Only a state that differs from the last one is added, so the expected list doesn't
            // depend on how many ticks a state lasts.
            if (seen.Count == 0 || seen[^1] != now) seen.Add(now);
            game.Tick();
        }
        Assert.Equal(
        [
            "MainMenu covered", "Loading covered", "Loading", "Loading+scavenge_house_1 loaded", "before unloading",
            "Loading+scavenge_house_1 covered loaded", "scavenge_house_1 covered loaded",
        ], seen);
    }

    [Fact]
    public void The_shelter_is_shown_at_once_after_a_moment_behind_the_loading_scene()
    {
        using var game = Menu();
        Game.StartSurvival();
        game.RunUntil(() => Loader.LevelsLoaded);
        // Taken when the levels are ready. The cover must then stay away for about a second, 0.95
        // to 1.1, before it closes over the loading scene.
        double up = Clock.Time;
        Assert.False(Find.First<SchedulerManager>()!.FromSave);
        game.RunUntil(() => Cover.IsObscurerVisible);
        Assert.InRange(Clock.Time - up, 0.95, 1.1);
        Settle(game);
        Assert.False(Cover.IsObscurerVisible);
        // The flag is already false when loading ends, while the animator's state is read one tick
        // later.
        game.Tick();
        Assert.Equal("LoadingObscurer_Hidden", Cover.Object.Get<Animator>()!.StateName);
    }

    /// <summary>Tells what a scheduler knows when it starts.</summary>
    public sealed class EarlyScheduler : SchedulerManager
    {
        public bool KnewAtStart;
        /// <summary>
        /// Records FromSave at the start and doesn't call the base method. If the flag were set
        /// only afterwards, KnewAtStart would stay false.
        /// </summary>
        protected override void Start() => KnewAtStart = FromSave;
    }

    [Fact]
    public void A_continued_game_knows_it_before_anything_starts()
    {
        // Replaces the shelter by a scene holding nothing but the recording scheduler, so
        // Find.First can meet no other one.
        using var game =
            Menu(("scenes/Survival.json", """{ "objects": [{ "name": "Schedule", "components": [{ "type": "EarlyScheduler" }] }] }"""));
        // Tries both ways to continue. The second round starts from Survival itself, so it also
        // shows that loading a scene over itself leaves just one copy.
        foreach (bool fromFile in (bool[])[true, false])
        {
            if (fromFile) Game.StartSurvival("Run");
            else Game.LoadSave();
            Settle(game);
            Assert.Equal(["Survival"], Scenes.All.Select(s => s.Name));
            Assert.True(Find.First<EarlyScheduler>()!.KnewAtStart);
        }
    }

    [Fact]
    public void A_failing_step_ends_its_change_and_leads_back_to_the_menu()
    {
        using var game = Menu();
        // Yields a frame before it throws, so the error comes out of a step that is already under
        // way and not out of the call that creates it.
        static IEnumerator<Wait> Fail()
        {
            yield return Wait.Frame;
            throw new InvalidOperationException("The pictures are stuck.");
        }

        // Left alone, the program finds its way back.
        Loader.LoadAssetsHandler += Fail;
        Game.StartScavenge();
        game.RunUntil(() => !Loader.CurrentlyLoading);
        Assert.Contains("scavenge_house_1", game.ExpectError("The pictures are stuck.").Text);
        // Checked before the next tick, because that tick already begins the way back to the menu.
        // In between, nothing is loading and the cover is gone.
        Assert.Equal((false, null), (Cover.IsObscurerVisible, Loader.SceneBeingLoaded));
        game.Tick();
        Assert.Equal("MainMenu", Loader.SceneBeingLoaded);
        Settle(game);
        Assert.Equal("MainMenu", Scenes.Active!.Name);

        // Somebody asks for another change first.
        Loader.LoadAssetsHandler += Fail;
        Game.StartSurvival();
        game.RunUntil(() => !Loader.CurrentlyLoading);
        game.ExpectError("The pictures are stuck.");
        // Asked for in the gap in which the program would otherwise return by itself. The half
        // second below shows that no second return follows, and the log shows that the two
        // requests didn't collide.
        Game.LoadMenu();
        Settle(game);
        Assert.Equal(["MainMenu"], Scenes.All.Select(s => s.Name));
        game.Run(0.5f);
        Assert.False(Loader.CurrentlyLoading);
        Assert.DoesNotContain(game.Log, e => e.Text.StartsWith("Loading can't be started", StringComparison.Ordinal));
    }

    [Fact]
    public void What_failed_to_go_is_not_asked_to_go_again()
    {
        using var game = Menu();
        int asked = 0;
        // Has no yield, so it is an ordinary method: it counts and throws as soon as it is called,
        // before there is an enumerator to step through.
        IEnumerator<Wait> Fail()
        {
            asked++;
            throw new InvalidOperationException("The shelf is stuck.");
        }
        Loader.UnloadAssetsHandler += Fail;
        Game.StartSurvival();
        game.RunUntil(() => !Loader.CurrentlyLoading);
        game.ExpectError("The shelf is stuck.");
        Game.StartScavenge();
        Settle(game);
        // The count stays at 1 although a second change has run, so the handler that failed wasn't
        // called again.
        Assert.Equal((1, "scavenge_house_1"), (asked, Scenes.Active!.Name));
        Assert.Null(ContentManager.GetSprite("test_card"));
    }

    [Fact]
    public void A_failure_behind_the_target_leaves_the_target()
    {
        using var game = Menu();
        Loader.BeforeUnloadLoadingScene += (_, e) =>
        {
            // Throws for Survival alone, which lets the later return to the menu pass through the
            // same event undisturbed.
            if (e.LoadedSceneName == "Survival") throw new InvalidOperationException("Somebody stumbled.");
        };
        Game.StartSurvival();
        Settle(game);
        game.ExpectError("Somebody stumbled.");
        // Leaves time for an unwanted return to the menu. Unlike a failure before the target is
        // there, this one must keep Survival as the only scene.
        game.Run(0.2f);
        Assert.Equal((false, "Survival"), (Loader.CurrentlyLoading, Assert.Single(Scenes.All).Name));
        Game.LoadMenu();
        Settle(game);
        Assert.Null(ContentManager.GetSprite("book_shut"));
    }

    [Fact]
    public void A_scene_without_a_name_costs_one_error_and_nothing_else()
    {
        using var game = Menu();
        Loader.LoadScene("", null, null);
        game.ExpectError("without a name");
        Assert.False(Loader.CurrentlyLoading);
        // Shows that the refused request left the loader able to take the next one.
        Game.StartSurvival();
        Settle(game);
    }

    [Fact]
    public void Nobody_waits_for_a_ship_that_is_gone()
    {
        using var game = Menu();
        new SceneObject("Ship").Add<ScavengePlayersManager>();
        Destroy(ScavengePlayersManager.Instance);
        game.Tick();
        // Settle would also return after a failed change; this flag proves that the change reached
        // its end.
        bool finished = false;
        Loader.OnLoadingFinished += (_, _) => finished = true;
        Game.StartScavenge();
        Settle(game);
        Assert.True(finished);
    }

    /// <summary>
    /// The width is left open as {0} and filled in with Replace. Pictures of the same name but of
    /// width 8 or 16 can then be told apart by their size.
    /// </summary>
    const string Dot = """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 {0} 8"><path d="M0 0 L8 0 L8 8 Z"/></svg>""";

    [Fact]
    public void Each_mode_finds_its_own_pictures()
    {
        using var game = Menu(
            ("art/menu/only_menu.svg", Dot.Replace("{0}", "8")), ("art/survival/twice.svg", Dot.Replace("{0}", "16")),
            ("art/common/twice.svg", Dot.Replace("{0}", "8")));
        // Gives three answers in one text. "False 16 False" means no menu picture, the shelter's
        // wide version of "twice" in place of the common one, and no "blast_mat".
        string Found() =>
            $"{ContentManager.GetSprite("only_menu") != null} {ContentManager.GetSprite("twice")!.Size.X} "
                + $"{ContentManager.GetSprite("blast_mat") != null}";
        // The menu sends the crew home.
        void ToShelter()
        {
            var crew = Assets.Get<CharacterList>("run/crew");
            if (crew.CharactersInGame.Count == 0) crew.AddCharToList(Assets.Get<Character>("crew/dad"));
            Game.StartSurvival();
        }
        Assert.Equal("True 8 False", Found());
        // The rows build on one another, since each change starts in the scene the row before has
        // reached. The shelter is thus entered from the scavenge run and from the menu.
        foreach (var (go, expected) in new (Action, string)[]
        {
            (Game.StartScavenge, "False 8 True"), (ToShelter, "False 16 False"), (Game.LoadMenu, "True 8 False"),
            (ToShelter, "False 16 False"),
        })
        {
            go();
            Settle(game);
            Assert.Equal(expected, Found());
        }

        // Another scene on top of the shelter when it is left.
        Scenes.Add("Loading");
        game.Tick();
        // Makes the extra scene the active one, so the reset starts while the active scene isn't
        // the shelter. Shelter pictures left behind would show up in the last comparison as width
        // 16.
        Scenes.Active = Scenes.Named("Loading");
        Game.ResetGame();
        Settle(game);
        ToShelter();
        Settle(game);
        Game.LoadMenu();
        Settle(game);
        Assert.Equal("True 8 False", Found());
    }
}
