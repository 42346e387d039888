/*
 * Plays through a day in the lifeboat by clicking things by name, and keeps a picture at each
 * stop. The clicks build on one another: a panel has to be closed before what lies behind it can
 * be reached, so their order matters.
 */
using MurrelKovrel.Tests.Ship;

namespace MurrelKovrel.Window.Tests;

public class ConsoleTour(Display display)
{
    [Fact]
    public void A_day_in_the_lifeboat()
    {
        using var tour = new Tour(display);
        using var boat = Lifeboat.New();
        Keep("console-first-day", "Seat 4");
        boat.Click("Teleprinter");
        Keep("console-log", "Pages");
        boat.Click("Goals key");
        Keep("console-goals", "Content");
        boat.Click("Crew key");
        Keep("console-crew", "Member 1/Photo/Portrait");
        boat.Click("Figures key");
        Keep("console-figures", "Figure 9");
        boat.Click("Close", "Day counter");
        Keep("console-end-of-day-covered", "Dome");
        boat.Click("Close", "Screen");
        Keep("console-event", "Content");
        boat.Click("Enter", "Seat 1", "Water/All", "Soup/Me");
        Keep("console-rations", "Portrait");
        boat.Click("Close", "Day counter");
        Keep("console-end-of-day", "End the day");
        boat.Click("Close");
        // Fills the boat with all the ship's items and large stores, to show the cupboard at its
        // fullest.
        foreach (var item in Assets.All<IItem>().Where(item => item.Guid.StartsWith("ship_", StringComparison.Ordinal))) item.Add();
        Lifeboat.Item<ConsumableRemedium>("soup").RuntimeData.Amount = 13.5f;
        Lifeboat.Item<ConsumableRemedium>("water").RuntimeData.Amount = 13.5f;
        // The amounts were set behind the display's back, so it has to be told to draw them.
        Lifeboat.Evening.UpdateVisualLayer();
        Keep("console-full", "Cupboard");
        boat.Click("Day counter", "End the day");
        boat.Pass(2.6f);
        // Not by way of the local Keep, which would let another 0.3 seconds of the night pass.
        tour.Keep(boat.Game, "console-night");

        void Keep(string name, string thing)
        {
            // Moves the pointer into a corner, so that nothing is lit up under it in the picture.
            boat.Game.Hands.MoveTo(new Vector2(4, 4));
            boat.Pass(0.3f);
            tour.Keep(boat.Game, name);
            tour.Shows(boat.Game, Lifeboat.Thing(thing));
        }
    }
}
