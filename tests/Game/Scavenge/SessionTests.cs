/*
 * Checks what becomes of old save files, where a session takes its times from, and how old decimal
 * flags are read. In the save test, each new GameSessionData beside the first one puts the file
 * through its check and then disappears itself.
 */
using Ostrel.MurrelKovrel.Scavenge;

namespace MurrelKovrel.Tests.Scavenge;

public class SessionTests
{
    /// <summary>
    /// The start that both whole saves share. It is no complete Base64 text alone; the nine
    /// characters added in the test bring it to a multiple of four.
    /// </summary>
    const string Head = "AAEAAAD/////AQAAAAAAAAAEAQAAAAxTeXN0ZW0uSW50MzIBAAAAB21fdmFsdWU";

    [Fact]
    public void Only_an_old_save_of_the_last_version_stays()
    {
        using var game = TestGame.Open();
        string file = Path.Combine(game.DataFolder, "LastGame.sav");
        var session = new SceneObject("Session").Add<GameSessionData>();
        byte[] good = Convert.FromBase64String(Head + "ACMkyAAAL"), noise = new byte[20];
        new Random(1).NextBytes(noise);

        // The good save, one with another value, two cut short, noise and an empty file. Only the
        // first may stay, and bytes == good compares references, so it is true for that array
        // alone.
        foreach (byte[] bytes in (byte[][])[good, Convert.FromBase64String(Head + "ACMgyAAAL"), good[..^1], good[..30], noise, []])
        {
            File.WriteAllBytes(file, bytes);
            var second = new SceneObject("Second").Add<GameSessionData>();
            game.Tick();
            Assert.Equal(bytes == good, File.Exists(file));
            Assert.True(second == null && GameSessionData.Instance == session);
        }

        File.WriteAllBytes(file, noise);
        Files.Fail(file);
        Assert.False(session.ValidateSaveFile(true, "/LastGame.sav"));
        game.ExpectError("could not be deleted");
    }

    [Fact]
    public void The_record_answers_with_its_own_times_or_the_setups_and_leaves_the_runner_out()
    {
        using var game = TestGame.Open();
        var session = new SceneObject("Session").Add<GameSessionData>();
        var setup = session.Setup = Assets.Get<GameSetup>("house/setups/full");
        setup.ComfortZoneTimeout = 7;

        session.SetScavengeData(0, 90);
        Assert.Equal((90, 20), (session.GetGameTime(), session.GetComfortZoneTimeout()));
        // A time of 0 means that the record has none, and both answers then come from the setup:
        // 60, and the 7 set above.
        session.SetScavengeData(0, 0);
        Assert.Equal((60, 7), (session.GetGameTime(), session.GetComfortZoneTimeout()));

        int all = setup.LevelItems.Count;
        // The same setup is used twice. The count is one short both times, so choosing DAD must
        // bring MOM back.
        foreach (var runner in (ECharacter[])[ECharacter.MOM, ECharacter.DAD])
        {
            setup.SetItemsForCharacter(runner);
            Assert.DoesNotContain(setup.LevelItems, item => item.Character == runner);
            Assert.Equal(all - 1, setup.LevelItems.Count);
        }
    }

    [Theory]
    [InlineData(0, 105, true)]
    [InlineData(1, 105, false)]
    [InlineData(3, 105, false)]
    [InlineData(0, 0, false)]
    public void Old_flags_are_decimal_digits_from_the_left(int digit, int value, bool set) =>
        Assert.Equal(set, GlobalTools.TestBitfield(digit, value));
}
