/*
 * Plays runs launched with houseOnly through to the album and checks what is recorded and shown.
 * The first test ends a run at the hatch or away from it and compares ending, picture, words and
 * buttons; the second checks that things still in the hands are counted. Both set the run up
 * through SetScavengeData before launch and read the album only after WaitForAlbum.
 */
using MurrelKovrel.Tests.Endings;
using MurrelKovrel.Tests.Events.Plans;
using MurrelKovrel.Tests.Days;
using Ostrel.Sharing;

namespace MurrelKovrel.Tests.Scavenge;

public class HouseOnlyTests
{
    [Theory]
    [InlineData(true, "won, end_shopping chosen", "vid_shopping")]
    [InlineData(false, "lost, end_line end_line/outside", "vid_last_outside")]
    public void The_hatch_decides_the_game_and_no_month_is_counted(bool reached, string ending, string picture)
    {
        using var run = new HouseRun();
        GrabRecorderAdder.RecordsWithoutWindow = true;
        run.Launch("scavenge_house_1", houseOnly: true, prepare: session => session.SetScavengeData(0, 3));
        if (reached) run.PutAtHatch();
        run.WaitForAlbum();

        run.Days.Expect($"{ending}, rec_won 0, rec_lost 0");
        Assert.Equal([picture], Album.Looks);
        if (reached)
        {
            Assert.Single(Slide.All);
            var album = new Album(run.Game);
            album.Click("Read on");
            album.Click("Close");
        }

        // Its result tells of the house, not of a stay.
        string[] left = reached ? ["Livia, Anton, Nell", "Osbert"] : ["Osbert, Livia, Anton, Nell", "nobody"];
        // Superset lets the album show further words; only these have to be among them.
        Assert.Superset(new HashSet<string>(["Notice of last purchase", "Left upstairs", .. left]), Album.Words.ToHashSet());
        Assert.DoesNotContain("0, just now", Album.Words);
        Assert.DoesNotContain("Days in residence", Album.Words);
        // There is no film of it.
        Assert.Equal(["Menu"], Album.Buttons);
    }

    [Fact]
    public void What_is_in_the_hands_at_zero_counts_in_the_notice_and_in_the_records()
    {
        using var run = new HouseRun([Yard.With("food food food")]);
        run.Launch(Yard.Scene, houseOnly: true, prepare: session => session.SetScavengeData(0, 10));
        run.WaitForSiren();
        run.Deliver("food");
        run.Grab("food", "food");
        run.PutAtHatch();
        run.WaitForAlbum();

        // One food delivered and two still held when he is put at the hatch make three.
        run.Days.Expect("rec_most_saved 3, rec_things_saved 3");
        var album = new Album(run.Game);
        album.Click("Read on");
        album.Click("Close");
        Assert.Contains("3, just now", Album.Words);
    }
}
