/*
 * Makes saving fail and takes pictures of the strip that tells of it: in the shelter, over the
 * journal, in the pause, in the menu and on the lifeboat. A last test holds the lock of a data
 * folder while a game starts on it, and expects the scene for a second start. Keep measures the
 * strip at each stop of the first test; the second has no strip and uses the tour directly.
 */
using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Rooms;
using MurrelKovrel.Tests.Ship;
using Ostrel.MurrelKovrel.Menu;

namespace MurrelKovrel.Window.Tests;

/// <summary>The strip of paper for bad news, at every place where it hangs.</summary>
public class NewsTour(Display display)
{
    /// <summary>
    /// One exception serves both failures, and its message is what the tests later expect among the
    /// errors.
    /// </summary>
    static readonly Exception Locked = new UnauthorizedAccessException("Access to the path is denied.");

    /// <summary>
    /// Half a second passes before the picture, and the last strip found is the one measured. The
    /// text must be between 60 high and the height of the paper, and between 300 wide and the width
    /// of its own box, so an almost empty strip fails as well as one that overflows.
    /// </summary>
    static void Keep(Tour tour, TestGame game, string name)
    {
        game.Run(0.5f);
        tour.Keep(game, name);
        var strip = Find.All<BadNewsStrip>().Last().Object;
        tour.Shows(game, strip);
        var (paper, text) = (strip.Get<Box>()!, strip.GetBelow<Label>()!);
        Assert.InRange(text.PreferredHeight, 60, paper.Height);
        Assert.InRange(text.PreferredWidth, 300, text.Object.Get<Box>()!.Width);
    }

    [Theory]
    [InlineData("", 0, 0)]
    [InlineData("-4x3", 1024, 768)]
    public void A_day_that_is_not_saved_is_told_wherever_the_player_is(string shape, int width, int height)
    {
        using var tour = new Tour(display, width, height);
        // The block closes the shelter game before the lifeboat's is opened, while the tour goes
        // on through both.
        using (var run = SurvivalRun.New())
        {
            var day = Assets.Get<SurvivalData>("run/day");
            day.CurrentDay = 22;
            // This day ends before the file is made to fail; only the next EndDay meets the error.
            run.EndDay();
            Files.Fail(run.RunFile, Locked);
            day.CurrentDay = 25;
            Room.Fill(run);
            run.EndDay();
            Keep(tour, run.Game, "news-shelter" + shape);
            run.Book.Open();
            Keep(tour, run.Game, "news-journal" + shape);
            run.Game.Hands.Press(Key.Escape);
            Keep(tour, run.Game, "news-pause" + shape);
            run.Game.Hands.Press(Key.Escape);
            run.Game.Run(0.5f);
            run.ToMenu();
            Keep(tour, run.Game, "news-menu" + shape);
            run.Game.ExpectError(Locked.Message);
            run.Game.ExpectError("Save game failed!!!");
        }

        using var boat = Lifeboat.New();
        Files.Fail(Path.Combine(Files.Data, "ShipGame"), Locked);
        boat.PassDay();
        boat.Click("Close");
        Keep(tour, boat.Game, "news-lifeboat" + shape);
        boat.Click("Screen");
        Keep(tour, boat.Game, "news-lifeboat-open" + shape);
        boat.Game.ExpectError(Locked.Message);
        boat.Game.ExpectError("Save game failed!!!");
    }

    [Fact]
    public void A_second_start_says_what_it_waits_for()
    {
        using var tour = new Tour(display);
        string folder = Directory.CreateTempSubdirectory("murrel-second-").FullName;
        // FileShare.None keeps any other handle off the file while the game boots. The game is
        // disposed first and the lock after it, so the folder is free when it is deleted.
        using (new FileStream(Path.Combine(folder, "lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None))
        using (var game = TestGame.Open("Boot", dataFolder: folder))
        {
            game.RunUntil(() => Scenes.Active?.Name == "SecondStart");
            game.Run(1);
            tour.Keep(game, "second-start");
            tour.Shows(game, Find.Named("Below")!);
        }
        Directory.Delete(folder, recursive: true);
    }
}
