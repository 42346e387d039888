using MurrelKovrel.Tests.Endings;
using MurrelKovrel.Tests.Events.Plans;
using MurrelKovrel.Tests.Days;

namespace MurrelKovrel.Tests.Scavenge;

public class HouseOnlyTests
{
    [Theory]
    [InlineData(true, "won, end_shopping chosen", "vid_shopping")]
    [InlineData(false, "lost, end_line end_line/outside", "vid_last_outside")]
    public void The_hatch_decides_the_game_and_no_month_is_counted(bool reached, string ending, string picture)
    {
        using var run = new HouseRun();
        run.Launch("scavenge_house_1", houseOnly: true, prepare: session => session.SetScavengeData(0, 3));
        if (reached) run.PutAtHatch();
        run.WaitForEnd();
        run.WaitForShelter();
        run.Until(() => Book.Opener.Interactable && !HandCursor.Instance!.IsGamepadInputBlocked, frame: 0.25);
        run.Game.Run(1);
        run.Days.Book.Click(Book.Opener);
        run.Until(() => run.Days.IsOver, frame: 0.25);
        run.Game.Run(3);

        run.Days.Expect($"{ending}, rec_won 0, rec_lost 0");
        Assert.Equal([picture], Album.Looks);
        if (reached) Assert.Single(Slide.All);
    }
}
