/*
 * Takes pictures of what follows a run: the receipt and the result of a game of the house alone,
 * and the journal page that lists the haul. The first two tests play the house and deliver people
 * and things before time runs out. The other two start from the menu with a written-out state,
 * which spares them the run and allows hauls nobody could carry. Most end by asking the tour
 * whether the thing in question can be seen.
 */
using MurrelKovrel.Tests.Endings;
using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Scavenge;

namespace MurrelKovrel.Window.Tests;

public class ReceiptTour(Display display)
{
    [Fact]
    public void A_game_of_the_house_alone_ends_on_its_receipt()
    {
        using var tour = new Tour(display);
        using var run = new HouseRun();
        run.Launch("scavenge_house_1", houseOnly: true);
        run.WaitForSiren();
        run.Deliver("daughter", "water", "water");
        run.Deliver("globe", "food", "sock");
        run.Deliver("gong", "jigsaw");
        run.WaitForEnd();
        run.WaitForShelter();
        // The receipt comes only after the day in the shelter has been ended and the screen
        // clicked once, with time to run after both.
        run.Days.EndDay();
        run.Game.Run(2);
        run.Game.Hands.Click(Screen.Size / 2);
        run.Game.Run(2);
        tour.Keep(run.Game, "house-receipt");
        // The album must hold this one picture and no other.
        Assert.Equal(["vid_shopping"], Album.Looks);
        tour.Shows(run.Game, Album.Screen.GetBelow<Visual>()!.Object);
    }

    [Theory]
    [InlineData("won", true)]
    [InlineData("lost", false)]
    public void The_house_alone_has_a_result_of_its_own(string name, bool reached)
    {
        using var tour = new Tour(display);
        using var run = new HouseRun();
        run.Launch("scavenge_house_1", houseOnly: true, prepare: session => session.SetScavengeData(0, 20));
        run.WaitForSiren();
        run.Deliver("daughter", "water", "kettle");
        // Only the lost run is moved away from the hatch before time is up; the other stays where
        // the delivery left it.
        if (!reached) run.Put(run.Hatch.ToWorld(new(-3, 0, -4)), run.Hatch.Position);
        run.WaitForAlbum();
        var album = new Album(run.Game);
        album.LeafThrough();
        // The button is not there in every case, and a click on a missing one is avoided.
        if (Album.Buttons.Contains("Close")) album.Click("Close");
        // Takes the pointer into a corner, where it does not lie over the result.
        run.Game.Hands.MoveTo(4, 4);
        run.Game.Run(1);
        tour.Keep(run.Game, "house-result-" + name);
        tour.Shows(run.Game, Find.First<EndOfGameStatsViewManager>()!.Object);
    }

    /// <summary>More than anybody can carry in the time.</summary>
    [Fact]
    public void The_longest_receipt_stays_in_the_window()
    {
        using var tour = new Tour(display);
        using var run = SurvivalRun.InMenu();
        // One of each item there is, written as its Guid and a count, which makes the list as long
        // as it can be in kinds.
        string things = string.Join(", ", Assets.In<IItem>("items").Select(item => $"{item.Guid} 1"));
        run.LaunchWith($"crew dad mom son daughter, var_scavenge_only true, {things}");
        Album.End(run, won: true).Click("Read on");
        tour.Keep(run.Game, "house-receipt-longest");
        var card = Album.Screen.GetAllBelow<Column>().Single(one => one.Object.ObjectName == "Card").Object;
        // Both ends of the card are taken from its own space to the screen, as the card may hang
        // inside other boxes. Single above also fails if there are two cards or none.
        Assert.InRange(card.ToWorld(new(card.Get<Box>()!.Area.Min, 0)).Y, 0, Screen.Size.Y);
        Assert.InRange(card.ToWorld(new(card.Get<Box>()!.Area.Max, 0)).Y, 0, Screen.Size.Y);
    }

    [Fact]
    public void The_first_page_tells_the_haul()
    {
        using var tour = new Tour(display);
        using var run = SurvivalRun.InMenu();
        run.LaunchWith("crew mom son, item_water 4, item_medkit 1, item_radio 1, item_rope 1, item_kettle 1, item_sock 1, item_gong 1");
        run.Book.Open();
        run.Game.Run(1);
        tour.Keep(run.Game, "journal-haul");
        tour.Shows(run.Game, Book.Shown.Object);
    }
}
