/*
 * Checks what the player's profile records and gives back: achievements, challenge times and hats,
 * and besides these the drawing of texts by their parameters. The game opens in a field
 * initializer, so it is running when the constructor puts in a Memory store and starts the
 * settings. xUnit builds a new instance for each test, so each begins with an empty store.
 */
using Ostrel.Legacy;

namespace MurrelKovrel.Tests.Legacy;

public sealed class ProfileTests : IDisposable
{
    readonly TestGame _game = Bench.Open("", ("assets/DLC/Unlocks.json", """
        { "fez": { "type": "GameUnlock", "_id": "fez", "_type": "HAT", "_targets": ["dad"] } }
        """));

    public ProfileTests()
    {
        Profile.Store = new Memory();
        Bench.Start();
    }

    static Profile Profile => Bench.Settings.PlayerProfile;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Progress_adds_up_until_the_achievement_is_unlocked()
    {
        // With steps of 2 towards 5 the third call reaches 6 and unlocks, and the fourth adds
        // nothing more.
        Assert.Equal([2, 4, 6, 6], Enumerable.Range(0, 4).Select(_ => Profile.ProgressAchievement("soup", "cans", 2, 5, false, false)));
        Assert.Equal(0, new Profile().ProgressAchievement("soup", "cans", 2, 5, false, false));
    }

    [Fact]
    public void Three_kinds_of_game_earn_a_difficulty()
    {
        // The list is checked before each kind is added, so two kinds out of three must not be
        // enough.
        foreach (var kind in (EGameType[])[EGameType.FULL, EGameType.SCAVENGE, EGameType.SURVIVAL])
        {
            Assert.Empty(Profile.GetUnlockedAchievements()!);
            Profile.TryToUnlockDifficultyAchievements(EGameDifficulty.EASY, kind);
        }
        Assert.Equal(11100, Profile.GetRecord<int>("EasyModesDone"));
        Assert.True(Profile.GetAchievementData(Assert.Single(Profile.GetUnlockedAchievements()!), true, out string? name, out _,
            out string? icon));
        Assert.Equal(("Hello, you", "cup"), (name, icon));
    }

    [Fact]
    public void A_challenge_keeps_its_best_time_with_the_date()
    {
        Assert.False(Profile.GetChallengeCompletionData("dash", out _, out _));
        // The slower 50 on day 2 leaves 40 and day 1 in place, while 30 on day 3 replaces both.
        // The day also serves as the expected number of runs, since every run counts, slower or
        // not.
        foreach (var (time, day, best, bestDay) in new[] { (40f, 1, 40f, 1), (50, 2, 40, 1), (30, 3, 30, 3) })
        {
            Profile.CompleteScavengeChallenge("dash", time, new(2030, 5, day));
            Assert.True(Profile.GetChallengeCompletionData("dash", out float kept, out var date));
            Assert.Equal((best, new DateTime(2030, 5, bestDay), day), (kept, date, Profile.GetRecord<int>("dashDone")));
        }
    }

    [Fact]
    public void A_hat_is_worn_only_while_it_is_available()
    {
        // The choice is kept though the hat is still locked. Once it is available it is worn
        // without being chosen again.
        Profile.SetCurrentHat("dad", "fez");
        Assert.Null(Profile.GetCurrentHat("dad"));
        Profile.SetUnlockAvailable("fez", true);
        Assert.Equal("fez", Profile.GetCurrentHat("dad"));
        Assert.True(Profile.GetUnlocks(EGameUnlockType.HAT, "dad", out var hats) && hats[0].Unlocked);
    }

    [Fact]
    public void A_text_is_drawn_among_those_with_exactly_these_parameters()
    {
        var texts = Assets.Get<TextCollection>("bench/texts");
        // The same two words in other argument places lead to another entry, so the place counts
        // as well as the word.
        Assert.Equal("one", texts.GetParametrisedEntry(["blue"], "red", null, false));
        Assert.Equal("two", texts.GetParametrisedEntry(null, null, ["red", "blue"], false));
        Assert.Equal("", texts.GetParametrisedEntry(["green"], null, null, false));
    }

    sealed class Memory : IRecordStore
    {
        /// <summary>
        /// One dictionary holds all three types. A value read as another type than it was set
        /// counts as missing: an int 3 read by GetFloat gives 0.
        /// </summary>
        readonly Dictionary<string, object> _values = [];

        public int GetInt(string name) => _values.GetValueOrDefault(name) as int? ?? 0;
        public float GetFloat(string name) => _values.GetValueOrDefault(name) as float? ?? 0;
        public string GetString(string name) => _values.GetValueOrDefault(name) as string ?? "";
        public void Set(string name, int value) => _values[name] = value;
        public void Set(string name, float value) => _values[name] = value;
        public void Set(string name, string value) => _values[name] = value;
        public void DeleteAll() => _values.Clear();
        public void Save() { }
    }
}
