/*
 * Checks the fortnight in the lifeboat from three sides: a game under way is continued by a second
 * program, simulated players play whole games, and made-up results are put before the judgement of
 * Voyages. The first test works through the windows and compares what they say before and after;
 * the other two rest on Voyages, once with real games and once with none played at all.
 */
using static MurrelKovrel.Tests.Ship.Becalmed;
using static MurrelKovrel.Tests.Ship.Lifeboat;

namespace MurrelKovrel.Tests.Ship;

public class FortnightTests
{
    [Fact]
    public void A_game_with_somebody_out_and_work_under_way_goes_on_in_a_new_program()
    {
        // Both programs get this folder, so the second continues what the first has left in it.
        var folder = Directory.CreateTempSubdirectory();
        string[] before;
        using (var boat = New(folder: folder.FullName))
        {
            boat.Mend("ship_workshop");
            boat.Mend("ship_airlock");
            // Three passes lead from day 1 to day 4. The one after the trip and the work have
            // begun makes it day 5, which is what the new program has to show.
            for (int day = 1; day < 4; day++) Pass(boat);
            Given("ship_coat 0, ship_chemical 5");
            boat.Make("ship_coat");
            boat.Send("ship_son", to: "ship_dst_puddles", taking: "ship_soup");
            Tomorrow("ship_evt_rain");
            Pass(boat);
            before = Seen(boat);
            GameManager.Instance!.LoadMenu();
            boat.Until(() => !ShipLauncher.IsBusy);
        }

        using (var boat = Continue(folder.FullName))
        {
            Assert.Equal(before, Seen(boat));
            // Equal pages could both be empty of news. This line, the last that Seen gives, proves
            // that both lamps and both notes were on.
            Assert.Contains("Green Green True True", before);
            Expect("day 5, ship_son status_onexpedition, ship_coat 0");
            Pass(boat);
            Expect("day 6, ship_son not status_onexpedition, ship_coat 1");
            boat.Open("Airlock");
            Assert.Contains("Lesser Drizzle", Words(OpenWindow!.Object));
            // The place that was visited has lost its mark, and the one that the trip has opened
            // up carries it.
            Assert.Equal([("ship_dst_puddles", false), ("ship_dst_clouds", true)],
                Pins.Select(pin => (pin.Destination!.Guid, pin.Object.Child("New")!.Active)));
        }
        // Comes after the second program has ended. A failed assertion skips it and leaves the
        // folder behind.
        folder.Delete(recursive: true);

        static void Pass(Lifeboat boat)
        {
            Feed();
            boat.PassDay();
        }

        // The log, the question, both locked pages, and then lamps and notes.
        static string[] Seen(Lifeboat boat)
        {
            // Report and action are read first, before the clicks below close the window and open
            // others.
            List<string> seen = [Lifeboat.Report, Lifeboat.Action];
            if (OpenWindow != null) boat.Click("Close");
            foreach (string thing in new[] { "Teleprinter", "Screen", "Mincer", "Airlock" })
            {
                boat.Click(thing);
                if (thing == "Airlock") boat.Click("Who is out");
                // For the workshop and the airlock only the part with the work or the trip under
                // way is compared, for the others the whole body of the window.
                seen.AddRange(Words(thing switch
                {
                    "Mincer" => Thing("Oven"),
                    "Airlock" => Thing("Running"),
                    _ => OpenWindow!.Object.Child("Body")!
                }));
                boat.Click("Close");
            }
            var cabin = Root.Child("Cabin")!;
            return [.. seen, $"{Lamp("Airlock")} {Lamp("Mincer")} {cabin.Child("Trip note")!.Active} {cabin.Child("Work note")!.Active}"];
        }
    }

    [Fact]
    public void A_careful_and_a_random_player_come_to_an_end_without_a_fault()
    {
        // Both games run in one program unless the first has thrown, for then Play ends it and the
        // next call starts another. Seed 8 gives the random captain 8/9 of plenty and, being
        // divisible by 4, the wish to improve the airlock early.
        using var voyages = new Voyages();
        Assert.Empty(voyages.Play(Voyages.Careful, 1).Faults);
        Assert.Empty(voyages.Play(Voyages.Random, 8).Faults);
    }

    /// <summary>
    /// The rows stand at the limits: 20 % idle wins still pass and 21 do not, while 59 and 96 fall
    /// just outside the range for careful players. The last row asks for a story that no game has
    /// heard.
    /// </summary>
    [Theory]
    [InlineData(80, 20, "ship_evt_van", "")]
    [InlineData(59, 0, "ship_evt_van", "Careful players win 59 %, not 60 to 95.")]
    [InlineData(96, 0, "ship_evt_van", "Careful players win 96 %, not 60 to 95.")]
    [InlineData(80, 21, "ship_evt_van", "Players who never go out win 21 %, not 20 at most.")]
    [InlineData(80, 0, "ship_exp_pier", "ship_exp_pier has come in no game.")]
    public void Many_games_are_judged_by_their_wins_and_by_what_never_came(int careful, int idle, string story, string said)
    {
        // A hundred games for each of the three players are just enough for Against to judge
        // shares and stories. A game is won when its seed is below the given number, so 59 wins
        // are 59 %.
        PlayedFortnight[] games = [.. Voyages.Players.Zip([careful, idle, 0]).SelectMany(one => Enumerable.Range(0, 100)
            .Select(seed => new PlayedFortnight { Player = one.First, Won = seed < one.Second, Heard = ["ship_evt_van"] }))];
        Assert.Equal(said, string.Concat(Voyages.Against(games, [story])));
    }
}
