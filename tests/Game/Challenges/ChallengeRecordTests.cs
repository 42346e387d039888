/*
 * Checks how the best time of a challenge is recorded, written and read back, and the remainder
 * function of KovrelMath. The records are made by unlocking challenges in an open game; the
 * damaged one passes through a folder that two menu visits share.
 */
using System.Globalization;

namespace MurrelKovrel.Tests.Challenges;

public class ChallengeRecordTests
{
    [Theory]
    [InlineData("de-DE")]
    [InlineData("en-US")]
    public void The_first_win_always_counts_and_later_ones_only_when_they_are_faster(string culture)
    {
        using var game = TestGame.Open(date: new(1957, 3, 4));
        var (before, challenge) = (CultureInfo.CurrentCulture, Carousel.Named("list"));
        // Each win falls on a new day, beginning with 5 March, so the date in a record tells which
        // win it stems from.
        string Won(float time)
        {
            game.Date = game.Date.AddDays(1);
            game.Tick();
            challenge.Unlock(time);
            return challenge.Serialize();
        }
        // German writes a comma in 59.5 and dots in dates; the record must look the same under
        // both cultures.
        CultureInfo.CurrentCulture = new(culture);
        string[] records = [Won(75), Won(70), Won(60), Won(59.5f), Won(59.5f)];
        CultureInfo.CurrentCulture = before;

        // The first win, with 75, is recorded as 60. 70 and 60 are not faster than that, 59.5 on 8
        // March is, and the same time a day later leaves the date alone.
        const string First = """{"_time":60,"_unlockDate":"05/03/1957"}""", Best = """{"_time":59.5,"_unlockDate":"08/03/1957"}""";
        Assert.Equal([First, First, First, Best, Best], records);
        Assert.True(challenge.IsUnlocked);
    }

    [Fact]
    public void A_damaged_record_costs_that_best_time_and_nothing_else()
    {
        string folder = Directory.CreateTempSubdirectory().FullName, file = Path.Combine(folder, "GlobalGameData");
        // Both wins are in the file when the body runs. An unquoted word in place of 12.5 is no
        // JSON value, so this one record cannot be read.
        using (new Menus.MenuVisit(folder: folder, prepare: _ =>
        {
            Carousel.Named("list").Unlock(12.5f);
            Carousel.Named("count").Unlock(33.25f);
        }))
            File.WriteAllText(file, File.ReadAllText(file).Replace(":12.5", ":soon", StringComparison.Ordinal));

        using (var menu = new Menus.MenuVisit(folder: folder))
        {
            menu.Game.ExpectError("invalid start");
            var damaged = Carousel.Named("list");
            // The challenge stays won without its time, and the other record is untouched.
            Assert.Equal((true, false, 33.25f), (damaged.IsUnlocked, damaged.HasBestTime, Carousel.Named("count").Time));
            // Slower than the lost 12.5, yet accepted, because no best time is left to beat.
            damaged.Unlock(50);
            Assert.Equal(50, damaged.Time);
        }
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>
    /// The % of C# takes the sign of its left side: -1 % 5 is -1, where 4 is wanted.
    /// </summary>
    [Theory]
    [InlineData(-1, 5, 4)]
    [InlineData(0, 5, 0)]
    [InlineData(4, 3, 1)]
    [InlineData(-2, 2, 2)]
    public void The_remainder_is_never_negative(int a, int b, int expected) => Assert.Equal(expected, KovrelMath.Modulo(a, b));
}
