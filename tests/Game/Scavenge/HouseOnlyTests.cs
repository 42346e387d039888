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
        Assert.Superset(new HashSet<string>(["Notice of last purchase", "Left upstairs", "0, just now", .. left]), Album.Words.ToHashSet());
        Assert.DoesNotContain("Days in residence", Album.Words);
        // There is no film of it.
        Assert.Equal(["Menu"], Album.Buttons);
    }
}
