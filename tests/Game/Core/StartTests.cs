/*
 * Starts the program from its boot scene under different conditions and follows it to the splash,
 * the menu, the waiting scene of a second start or a failed end. Conditions are set beforehand,
 * through files in the data folder or replaced content. The tests then step the game until a
 * scene, the splash or App reports the expected state. Expected errors are taken from the log with
 * ExpectError.
 */
using MurrelKovrel.Tests.Survival;

namespace MurrelKovrel.Tests.Core;

public class StartTests
{
    [Fact]
    public void The_program_waits_at_the_splash_and_goes_on_to_the_menu_at_a_key()
    {
        using var game = TestGame.Open("Boot");
        game.RunUntil(() => SplashManager.Instance != null);
        Assert.Contains(game.Log, e => e.Text == "Storage data initialized with user id=-1");
        // Twelve seconds without input show that the splash, as it is set up in the content,
        // doesn't end by itself.
        game.Run(12);
        Assert.True(SplashManager.Instance!.SplashVisible);
        Assert.Equal("Opening", Scenes.Active!.Name);
        Assert.True(GameManager.Instance!.FirstMenuEnter);

        game.Hands.Press(Key.Space);
        game.Tick();
        Assert.Equal((false, true), (Find.Named("Splash") != null, Find.Named("Waiting") != null));
        game.RunUntil(() => !GameManager.Instance.LoadingManager.CurrentlyLoading);
        Assert.Equal(["MainMenu"], Scenes.All.Select(s => s.Name));
        // The opening scene is gone by now, but its change to the menu must neither lose the
        // manager nor make a second one.
        Assert.Single(Find.All<GameManager>());
        Assert.Equal("name", Find.Named("Plate")!.Get<Image>()!.Sprite!.ObjectName);
    }

    [Fact]
    public void A_second_start_waits_for_the_first_and_touches_nothing()
    {
        string folder = Directory.CreateTempSubdirectory("murrel-second-").FullName;
        string halfWritten = Path.Combine(folder, $"Run.{Guid.NewGuid():N}.tmp");
        File.WriteAllText(halfWritten, "{");
        File.WriteAllText(Path.Combine(folder, "GlobalGameData"), "");
        // Plays the first program: with FileShare.None nobody else can open the lock file while
        // this stream lives.
        var first = new FileStream(Path.Combine(folder, "lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        using (var game = TestGame.Open("Boot", dataFolder: folder))
        {
            game.RunUntil(() => Scenes.Active?.Name == "SecondStart");
            game.Run(1);
            Murrel.Screen.Set(1024, 768, false);
            game.Run(5);
            Assert.Equal("Murrel Kovrel is open in another window. This one waits for it.", Find.Named("Below")!.Get<Label>()!.Text);
            // Ended before the files are counted, so anything written on the way out would be
            // noticed too. The three files are the lock, the half-written one and GlobalGameData.
            game.End();
            Assert.Equal(3, Directory.GetFiles(folder).Length);
        }
        using (var game = TestGame.Open("Boot", dataFolder: folder))
        {
            game.RunUntil(() => Scenes.Active?.Name == "SecondStart");
            // Frees the lock while the second program is waiting. It must then go on by itself to
            // the opening, and only now may it remove the half-written file.
            first.Dispose();
            game.RunUntil(() => Scenes.Active?.Name == "Opening");
            Assert.False(File.Exists(halfWritten));
            game.ExpectError("");
            // The running game holds the lock in its turn, so opening the file fails.
            Assert.Throws<IOException>(() => File.OpenRead(Path.Combine(folder, "lock")).Dispose());
        }
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void A_start_that_cannot_go_on_ends_the_program_as_a_failure()
    {
        using var game = TestGame.Open("Boot", [("templates/startup/game.json", """{ "name": "Game", "size": 3 }""")]);
        // Opening the game alone doesn't fail; the bad template is met only while the program
        // runs.
        Assert.False(App.QuitAsked);
        game.RunUntil(() => App.QuitAsked);
        Assert.True(App.Failed);
        game.ExpectError("content/templates/startup/game.json:1: An object has no \"size\".");
    }

    [Fact]
    public void A_key_a_mouse_button_or_a_touch_ends_the_splash()
    {
        Action<Hands>[] ways = [hands => hands.Press(Key.B), hands => hands.Hold(MouseButton.Right), hands => hands.Touch(1, new(5, 5))];
        // Opens a new game for each way, because a splash that has ended can't be ended again.
        foreach (var way in ways)
        {
            using var game = TestGame.Open("Boot");
            game.RunUntil(() => SplashManager.Instance != null);
            game.Run(0.1f);
            // Makes sure the splash was still there just before the input, so its end can be put
            // down to that input.
            Assert.True(SplashManager.Instance!.SplashVisible);
            way(game.Hands);
            game.Tick();
            Assert.False(SplashManager.Instance.SplashVisible);
        }
    }

    /// <summary>A key is pressed after half a second.</summary>
    [Theory]
    [InlineData("\"_useTimeout\": true, \"_timeout\": 0.2", 0.2f)]
    [InlineData("\"_allowClickAway\": true", 0.5f)]
    [InlineData("\"_allowClickAway\": false, \"_useSplashScreenTimeOut\": true, \"_splashScreenTimeout\": 2", 2)]
    public void A_splash_ends_by_a_key_or_by_itself(string settings, float seconds)
    {
        // Puts the settings under test into the opening scene's text, just before
        // "_backgroundMusic".
        using var game = TestGame.Open("Boot",
            Shelter.Changed(("scenes/Opening.json", "\"_backgroundMusic\"", settings + ", \"_backgroundMusic\"")));
        game.RunUntil(() => SplashManager.Instance != null);
        double shown = Clock.Time;
        game.RunUntil(() =>
        {
            // Presses the key from half a second on. A timeout of 0.2 ends the splash before that,
            // click-away ends it at 0.5, and with click-away forbidden the key does nothing until
            // the timeout of 2.
            if (Clock.Time - shown >= 0.5) game.Hands.Press(Key.Space);
            return !SplashManager.Instance!.SplashVisible;
        });
        Assert.InRange(Clock.Time - shown, seconds - 0.01, seconds + 0.1);
    }

    [Fact]
    public void Settings_are_read_before_progress()
    {
        // Declared before the game and therefore disposed after it, so the folder is deleted only
        // when the game is closed.
        using var folder = new TemporaryFolder();
        foreach (string file in (string[])["settings", "GlobalGameData"])
            File.WriteAllText(Path.Combine(folder.Path, file), file + " is damaged");
        using var game = TestGame.Open("Boot", dataFolder: folder.Path);
        game.RunUntil(() => SplashManager.Instance != null);
        // Both files are damaged, so each leaves an error when it is read, and the order of the
        // errors gives the order of reading.
        Assert.Equal(["settings", "global"], game.Log.Where(e => e.Level == LogLevel.Error).Select(e => ((SaveEvent)e.About!).ObjectName));
        game.ExpectError("no record");
        game.ExpectError("no record");
    }

    sealed class TemporaryFolder : IDisposable
    {
        public string Path { get; } = Directory.CreateTempSubdirectory("murrel-start-").FullName;
        public void Dispose() => Directory.Delete(Path, recursive: true);
    }
}
