/*
 * Checks the store against real files: enciphering, keys, damaged saves, kept copies and writes
 * that fail. Each test has a temporary folder of its own and usually puts files there before
 * Start, as if an earlier run had left them. Start opens a game on that folder and initialises a
 * store with an enciphered channel and an open one. Notes are then registered, and Load and Save
 * move their texts between memory and the folder. A file that is damaged or would lose something
 * is copied to a numbered .kept file before a save replaces it.
 */
using System.Text;

namespace MurrelKovrel.Tests.Core;

public sealed class SaveFileTests : IDisposable
{
    /// <summary>
    /// The test framework makes a new instance for every test, so no test sees the files of
    /// another, and Dispose clears them away.
    /// </summary>
    readonly string _folder = Directory.CreateTempSubdirectory("murrel-saves-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    string PathOf(string file) => Path.Combine(_folder, file);

    /// <summary>A program start with one secret and one open channel, and the store ready.</summary>
    TestGame Start(out StorageDataManager store, string? folder = null)
    {
        var game = TestGame.Open(dataFolder: folder ?? _folder, files:
        [
            ("assets/test.json", """
                { "secret": { "type": "SaveEvent", "_dataTag": "secret" },
                  "open": { "type": "SaveEvent", "_dataTag": "open", "_useEncryption": false } }
                """),
        ]);
        // The list of channels has to be filled before Initialize, and without Initialize the
        // store refuses to load.
        store = new SceneObject("Store").Add<StorageDataManager>(s =>
            s.SaveEventList = [Assets.Get<SaveEvent>("test/secret"), Assets.Get<SaveEvent>("test/open")]);
        store.Initialize(new(-1), null);
        return game;
    }

    /// <summary>
    /// Gives the note back, so that a test can create, register and keep it in one expression.
    /// </summary>
    static Note Register(string channel, Note note)
    {
        Assets.Get<SaveEvent>("test/" + channel).RegisterListener(note);
        return note;
    }

    [Fact]
    public void An_enciphered_channel_gives_back_every_character_and_reads_plain_files_too()
    {
        using var game = Start(out var store);
        var note = Register("secret", new("A"));
        note.Text = "zażółć {";
        // Kept as it would look without enciphering, to be put in place of the enciphered file
        // further down.
        string plain = Assets.Get<SaveEvent>("test/secret").CollectData();
        store.Save("secret", null, null);
        string first = File.ReadAllText(PathOf("secret"));
        // Empties the note, so that the text checked next can only have come from the file.
        note.ResetData();
        store.Load("secret", null);
        Assert.Equal("zażółć {", note.Text);

        note.Text = "another";
        store.Save("secret", null, null);
        string second = File.ReadAllText(PathOf("secret"));
        Assert.NotEqual(first, second);
        // The start of the file stays the same from one save to the next, and only what follows
        // changes.
        Assert.Equal(first[..13], second[..13]);

        // A plain file in an enciphered channel is still read, at the cost of one warning. The
        // note held "another" until now, so the old text proves that this file was used.
        File.WriteAllText(PathOf("secret"), plain);
        store.Load("secret", null);
        Assert.Equal("zażółć {", note.Text);
        Assert.StartsWith("Decrypt Exception: ", Assert.Single(game.Log, e => e.Level == LogLevel.Warning).Text);
    }

    [Fact]
    public void Every_player_has_a_key_of_their_own_that_nobody_else_may_read()
    {
        var files = new List<string>();
        for (int player = 1; player <= 2; player++)
        {
            string folder = Directory.CreateDirectory(PathOf($"player{player}")).FullName;
            // The game is closed at the end of each round, before the next player's game opens.
            using var game = Start(out var store, folder);
            store.Save("secret", null, null);
            files.Add(File.ReadAllText(Path.Combine(folder, "secret")));
            string key = File.ReadAllText(Path.Combine(folder, "store.key"));
            // A piece of the player's key is looked for in every log entry, because a log may be
            // passed on to others.
            Assert.DoesNotContain(game.Log, e => e.Text.Contains(key[13..27], StringComparison.Ordinal));
            // Only the owner may read and write either file. Windows has no such file modes to ask
            // for.
            if (!OperatingSystem.IsWindows())
                foreach (string file in (string[])["secret", "store.key"])
                    Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(Path.Combine(folder, file)));
        }
        // Both players saved the same empty channel, so the difference comes from their keys.
        Assert.NotEqual(files[0], files[1]);
    }

    [Fact]
    public void Values_in_the_players_configuration_win_over_drawn_ones()
    {
        // The configuration must lie in the folder before Start. The beginning of the saved file
        // shows that its values were used, and no key file is made, since nothing had to be drawn.
        File.WriteAllText(PathOf("config.json"),
            """{ "storePassword": "PasswordOfMine", "storeSalt": "0123456789", "storeIterations": 7 }""");
        using var game = Start(out var store);
        store.Save("secret", null, null);
        Assert.StartsWith("MDEyMzQ1Njc4", File.ReadAllText(PathOf("secret")));
        Assert.False(File.Exists(PathOf("store.key")));
    }

    /// <summary>
    /// Deciphering with a wrong password may by chance end without an exception and yield nonsense.
    /// The test tries wrong0, wrong1 and so on until that happens, and one iteration keeps each
    /// attempt quick. The store must then notice that the text holds no record, and must keep the
    /// enciphered file when it saves over it.
    /// </summary>
    [Fact]
    public void A_wrong_key_that_happens_to_fit_is_still_wrong()
    {
        string enciphered = new StoreCipher("right", "0123456789", 1).Encipher("{A:{}}");
        int number = 0;
        while (!Deciphers($"wrong{number}")) number++;
        File.WriteAllText(PathOf("config.json"),
            $$"""{ "storePassword": "wrong{{number}}", "storeSalt": "0123456789", "storeIterations": 1 }""");
        File.WriteAllText(PathOf("secret"), enciphered);

        using var game = Start(out var store);
        store.Load("secret", null);
        game.ExpectError("no record");
        store.Save("secret", null, null);
        Assert.Equal(enciphered, File.ReadAllText(PathOf("secret.kept1")));

        bool Deciphers(string password)
        {
            try
            {
                // An empty result counts as a failure too, as the store has to be given some text
                // to misread.
                return new StoreCipher(password, "0123456789", 1).Decipher(enciphered).Length > 0;
            }
            catch (System.Security.Cryptography.CryptographicException)
            {
                return false;
            }
        }
    }

    [Fact]
    public void What_cannot_be_enciphered_is_not_written()
    {
        // The salt is too short to encipher with. The save must then report failure and leave the
        // old file alone, and must not fall back to writing plain text.
        File.WriteAllText(PathOf("config.json"), """{ "storeSalt": "short" }""");
        File.WriteAllText(PathOf("secret"), "old");
        using var game = Start(out var store);
        bool failed = false;
        store.Save("secret", () => Assert.Fail("Nothing was saved."), () => failed = true);
        Assert.True(failed);
        Assert.Equal("old", File.ReadAllText(PathOf("secret")));
        Assert.Contains(game.Log, e => e.Level == LogLevel.Warning && e.Text.StartsWith("Encrypt Exception: ", StringComparison.Ordinal));
    }

    [Fact]
    public void A_damaged_record_costs_only_itself_and_the_old_file_is_kept()
    {
        const string saved = """{A:{"Value":"1"},B:{"Value":"2"},C:{"Value":"3"}}""";
        File.WriteAllText(PathOf("open"), saved);
        using var game = Start(out var store);
        Note a = Register("open", new("A")), b = Register("open", new("B", "authored") { Torn = true }), c = Register("open", new("C"));
        int called = 0;
        store.Load("open", () => called++);
        // The callback comes exactly once, even though one record failed.
        Assert.Equal(("1", "authored", "3", 1), (a.Text, b.Text, c.Text, called));
        game.ExpectError("B is torn.");

        store.Save("open", null, null);
        // The second save must not make another copy: the file it replaces was written by the
        // store itself and lost nothing.
        store.Save("open", null, null);
        Assert.Equal(saved, File.ReadAllText(PathOf("open.kept1")));
        Assert.False(File.Exists(PathOf("open.kept2")));
        Assert.Contains("authored", File.ReadAllText(PathOf("open")));
    }

    /// <summary>
    /// Each row changes one place in a sound file, and the last value lists the texts of A, B and
    /// C, with "-" for one that fell back to its authored text. So "1-3" means that only B was
    /// lost. Where the damage lies between records, as with a missing comma, the result is "123",
    /// but the load still counts as damaged. With two different records for A, neither is believed,
    /// and B has none, which gives "--3".
    /// </summary>
    [Theory]
    [InlineData("B:{", "B:;", "1-3")]
    [InlineData("""B:{"Value":"2"}""", "B:null", "1-3")]
    [InlineData("""B:{"Value":"2"}""", """B:7{"Value":"2"}""", "1-3")]
    [InlineData("\"2\"}", "\"2\"", "1-3")]
    [InlineData("\"2\"}", "\"2\"}}", "1-3")]
    [InlineData("\"2\"}", "\"2\"},\"More\":{}}", "1-3")]
    [InlineData("\"2\"}", "\"2\"=", "1-3")]
    [InlineData("\"1\"},B", "\"1\"}B", "123")]
    [InlineData("\"1\"},B", "\"1\"}lB", "1-3")]
    [InlineData("B:{", "A:{", "--3")]
    [InlineData("""C:{"Value":"3"},SAVE_VERSION:{"Version":1}}""", "C:{\"Val", "12-")]
    [InlineData(""",SAVE_VERSION:{"Version":1}}""", "", "123")]
    [InlineData("{A", "zA", "123")]
    public void Damage_costs_the_record_in_which_it_stands_and_the_old_file_is_kept(string sound, string damaged, string left)
    {
        string file = """{A:{"Value":"1"},B:{"Value":"2"},C:{"Value":"3"},SAVE_VERSION:{"Version":1}}""".Replace(sound, damaged);
        File.WriteAllText(PathOf("open"), file);
        using var game = Start(out var store);
        Note[] notes = [.. "ABC".Select(id => Register("open", new($"{id}", "-")))];
        store.Load("open", null);
        // The rows differ in how many errors they log and in their wording, so all that were
        // logged are accepted. The array is a snapshot, which lets the log change during the loop.
        foreach (var error in game.Log.Where(entry => entry.Level == LogLevel.Error).ToArray()) game.ExpectError(error.Text);
        Assert.Equal((left, LoadOutcome.Damaged), (string.Concat(notes.Select(note => note.Text)), store.Channel("open")!.LastLoad));
        // No save has happened yet: the copy of a damaged file is made during the load.
        Assert.Equal(file, File.ReadAllText(PathOf("open.kept1")));
    }

    /// <summary>
    /// Two equal records for one ID contradict nothing, so there is neither a copy nor a warning.
    /// An unknown field would vanish at the next save, so it earns one of each, although the load
    /// counts as restored.
    /// </summary>
    [Theory]
    [InlineData("""{A:{"Value":"1"},A:{"Value":"1"}}""", 0)]
    [InlineData("""{A:{"Value":"1","Valve":"2"}}""", 1)]
    public void What_costs_nothing_is_no_damage_but_a_field_that_nothing_reads_is_kept(string file, int copies)
    {
        File.WriteAllText(PathOf("open"), file);
        using var game = Start(out var store);
        var note = Register("open", new("A", "authored"));
        store.Load("open", null);
        Assert.Equal(("1", LoadOutcome.Restored), (note.Text, store.Channel("open")!.LastLoad));
        Assert.Equal(copies, Directory.GetFiles(_folder, "open.kept*").Length);
        Assert.Equal(copies, game.Log.Count(entry => entry.Level == LogLevel.Warning));
    }

    [Fact]
    public void A_file_that_cannot_be_read_counts_as_empty_and_is_kept()
    {
        const string damaged = """{A:{"Value":"1""", error = "no record";
        File.WriteAllText(PathOf("open"), damaged);
        // The first copy's name is taken by another file, which must not be overwritten, so the
        // damaged one goes to kept2.
        File.WriteAllText(PathOf("open.kept1"), "older");
        using var game = Start(out var store);
        var note = Register("open", new("A", "authored"));
        int called = 0;
        store.Load("open", () => called++);
        game.ExpectError(error);
        Assert.Equal(("authored", 1), (note.Text, called));
        Assert.Equal(LoadOutcome.Unreadable, store.Channel("open")!.LastLoad);

        // The same damaged file is loaded again. Its content has already been kept, so no kept3
        // may appear.
        store.Load("open", null);
        game.ExpectError(error);
        Assert.Equal(["open", "open.kept1", "open.kept2"], FileNames());
        Assert.Equal(("older", damaged), (File.ReadAllText(PathOf("open.kept1")), File.ReadAllText(PathOf("open.kept2"))));
    }

    [Fact]
    public void A_damaged_file_is_not_replaced_before_it_could_be_copied()
    {
        File.WriteAllText(PathOf("open"), "torn");
        using var game = Start(out var store);
        // Makes writing the copy fail, and has to be set before the load, which is the first to
        // try it.
        Files.Fail(PathOf("open.kept1"));
        store.Load("open", null);
        game.ExpectError("no record");
        bool failed = false;
        store.Save("open", null, () => failed = true);
        game.ExpectError("open.kept1");
        game.ExpectError("open.kept1");
        // Saving is refused as long as the copy cannot be made, because the only version of the
        // player's file would be lost.
        Assert.Equal((true, "torn"), (failed, File.ReadAllText(PathOf("open"))));

        Files.StopFailing(PathOf("open.kept1"));
        // With the obstacle gone, the same call first makes the copy and then replaces the file.
        store.Save("open", null, null);
        Assert.Equal("torn", File.ReadAllText(PathOf("open.kept1")));
    }

    /// <summary>
    /// Without a file the version is 4, the answer of a channel that has read none. A line break
    /// after the last brace does no harm. A number where a text belongs costs the record but not
    /// the version, which is still read as 3. A version that is 0 or missing counts as 1 and as
    /// damage, yet the record beside it is restored.
    /// </summary>
    [Theory]
    [InlineData(null, LoadOutcome.Missing, "authored", 4)]
    [InlineData("{A:{\"Value\":\"1\"},SAVE_VERSION:{\"Version\":3}}\r\n", LoadOutcome.Restored, "1", 3)]
    [InlineData("""{A:{"Value":7},SAVE_VERSION:{"Version":3}}""", LoadOutcome.Damaged, "authored", 3)]
    [InlineData("""{A:{"Value":"1"},SAVE_VERSION:{"Version":0}}""", LoadOutcome.Damaged, "1", 1)]
    [InlineData("""{A:{"Value":"1"},SAVE_VERSION:{}}""", LoadOutcome.Damaged, "1", 1)]
    public void A_load_tells_its_outcome_and_keeps_what_is_damaged(string? file, LoadOutcome outcome, string text, int version)
    {
        if (file is not null) File.WriteAllText(PathOf("open"), file);
        using var game = Start(out var store);
        var note = Register("open", new("A", "authored"));
        store.Load("open", null);
        if (outcome == LoadOutcome.Damaged) game.ExpectError("");
        var channel = store.Channel("open")!;
        Assert.Equal((outcome, text, version), (channel.LastLoad, note.Text, channel.SaveVersion));
        Assert.Equal(outcome == LoadOutcome.Damaged, File.Exists(PathOf("open.kept1")));
    }

    [Fact]
    public void A_record_that_nobody_claims_is_named_once_and_kept_when_a_save_drops_it()
    {
        const string saved = """{late:{"Value":"1"},item_wader:{"Value":"2"}}""";
        File.WriteAllText(PathOf("open"), saved);
        using var game = Start(out var store);
        store.Load("open", null);
        // Registered only after the load, so at that time neither record had an owner. The warning
        // must therefore wait for the save, when late has claimed its own and only item_wader is
        // left.
        Register("open", new("late"));
        store.Save("open", null, null);
        // The second save drops nothing more, so there is still just one warning.
        store.Save("open", null, null);
        Assert.EndsWith(": item_wader.", Assert.Single(game.Log, e => e.Level == LogLevel.Warning).Text);
        Assert.Equal(saved, File.ReadAllText(PathOf("open.kept1")));
    }

    [Fact]
    public void What_killed_saves_have_left_is_swept_at_the_start()
    {
        // Only a name made of a channel, a GUID and .tmp is swept. The file notes.tmp lacks the
        // GUID and might belong to somebody else, so it stays.
        foreach (string file in (string[])["open", $"open.{Guid.NewGuid():N}.tmp", "notes.tmp"]) File.WriteAllText(PathOf(file), "{}");
        using var game = Start(out _);
        Assert.Equal(["notes.tmp", "open"], FileNames());
    }

    /// <summary>
    /// Sorted by character value, as a directory gives its files in no fixed order.
    /// </summary>
    IEnumerable<string> FileNames() => Directory.GetFiles(_folder).Select(path => Path.GetFileName(path)).Order(StringComparer.Ordinal);

    [Fact]
    public void A_write_that_breaks_off_leaves_the_old_file_whole()
    {
        using var game = Start(out var store);
        var note = Register("open", new("A"));
        note.Text = "old";
        bool saved = false, failed = false;
        // The first save must succeed, so that there is an old file which the failing one could
        // harm.
        store.Save("open", () => saved = true, null);
        Assert.True(saved);
        string old = File.ReadAllText(PathOf("open"));
        note.Text = "new";
        Files.Fail(PathOf("open"));
        store.Save("open", null, () => failed = true);
        game.ExpectError("refuses");
        Assert.True(failed);
        Assert.Equal(old, File.ReadAllText(PathOf("open")));
    }

    [Fact]
    public void A_channel_nobody_knows_touches_no_file()
    {
        // A file with the unknown channel's name lies ready, to show that the name is checked
        // before anything is written.
        File.WriteAllText(PathOf("diary"), "mine");
        using var game = Start(out var store);
        bool failed = false;
        store.Save("diary", () => Assert.Fail("Nothing was saved."), () => failed = true);
        game.ExpectError("Unable to find SaveEventList with name=diary");
        Assert.True(failed);
        Assert.Equal("mine", File.ReadAllText(PathOf("diary")));
    }

    [Fact]
    public void Plain_files_are_unicode_without_a_mark()
    {
        File.WriteAllText(PathOf("open"), """{A:{"Value":"zażółć"}}""", new UTF8Encoding(false));
        using var game = Start(out var store);
        var note = Register("open", new("A"));
        store.Load("open", null);
        Assert.Equal("zażółć", note.Text);
        store.Save("open", null, null);
        // A byte order mark would come before the brace. The first byte shows that none was
        // written.
        Assert.Equal((byte)'{', File.ReadAllBytes(PathOf("open"))[0]);
    }

    [Fact]
    public void A_second_store_removes_itself_and_nothing_works_before_the_first_is_initialised()
    {
        using var game = TestGame.Open();
        var first = new SceneObject("First").Add<StorageDataManager>();
        var second = new SceneObject("Second").Add<StorageDataManager>();
        game.ExpectError("Other StorageDataManager on scene");
        // The tick gives the removal time to take effect. Only the second component goes, while
        // its scene object stays.
        game.Tick();
        Assert.Same(first, StorageDataManager.TheInstance);
        Assert.True(second == null);
        Assert.NotNull(Find.Named("Second"));
        // Without Initialize the load ends with a log entry, and its callback is not called.
        first.Load("settings", () => Assert.Fail("The store is not ready."));
        Assert.Contains(game.Log, e => e.Text == "Storage data not initialized");
    }
}
