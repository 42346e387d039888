/*
 * Walks through one day by hand, from log to evening, after a first day passed by the helper,
 * ending on day 3.
 */
namespace MurrelKovrel.Tests.Ship;

public class LifeboatDayTests
{
    [Fact]
    public void A_day_passes()
    {
        using var boat = Lifeboat.New();
        boat.PassDay();
        Assert.IsType<StarlogView>(Lifeboat.Window);
        boat.ReadLog();
        boat.Click("Tray 1", "Water/All", "Close");
        boat.Answer();
        boat.EndDay();
        Assert.Equal(3, Lifeboat.Day.CurrentDay);
    }
}
