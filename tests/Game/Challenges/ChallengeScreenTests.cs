/*
 * Plays the challenge screens of the menu with mouse, keys and gamepad, and compares what they
 * show with the authored lists. Each test opens a MenuVisit, goes to the carousel or to a
 * description, and reads the screen through the small helpers at the top. Those helpers look at
 * whatever visit is open at the moment, so they mean something only while one is. Pauses between
 * inputs let the cards finish sliding before the next one counts.
 */
using System.Text.RegularExpressions;
using MurrelKovrel.Tests.Interface;
using MurrelKovrel.Tests.Menus;
using Ostrel.MurrelKovrel.Menu;
using static MurrelKovrel.Tests.Menus.MenuVisit;

namespace MurrelKovrel.Tests.Challenges;

public class ChallengeScreenTests
{
    /// <summary>
    /// From left to right, which is the order that Hand and From share. The middle slot is the
    /// third, so the card in the middle stands two places after the first.
    /// </summary>
    static readonly string[] Slots = ["Far left", "Left", "Middle", "Right", "Far right"];

    /// <summary>
    /// The guids lose their "chl_", which leaves the words that the authored list uses.
    /// </summary>
    static string Hand => string.Join(' ', Slots.Select(slot => Carousel.In(slot).Guid["chl_".Length..]));

    /// <summary>
    /// Also the length of one round. From adds it before taking the remainder, so From(-1) begins
    /// with the last card and goes on with the first.
    /// </summary>
    static int All => Authored.Challenges.Length;

    /// <summary>Five cards in the order of the list, which goes round.</summary>
    static string From(int first) =>
        string.Join(' ', Enumerable.Range(first, 5).Select(i => Authored.Challenges[(i + All) % All]));

    static string Shown => MenuVisit.Screen.ObjectName;
    /// <summary>
    /// Rows that are kept but switched off do not count, so this can be shorter than the list of
    /// children.
    /// </summary>
    static string[] Rules => [.. Thing("Rules").GetAllBelow<Label>().Select(label => label.Text)];

    /// <summary>
    /// Only objects named "Icon" count; other images in the grid are passed over.
    /// </summary>
    static string[] Icons(string grid) =>
        [.. Thing(grid).GetAllBelow<Image>().Where(one => one.Object.ObjectName == "Icon").Select(one => one.Sprite!.ObjectName)];

    static bool IsStamped(string card) => Thing(card).Child("Done")!.Active;

    /// <summary>
    /// Arrows and outer cards turn the carousel, and only the middle card opens a description.
    /// </summary>
    [Fact]
    public void The_carousel_goes_round_both_ways_and_chooses_only_when_told_to()
    {
        using var menu = new MenuVisit(prepare: _ => Carousel.Named("moving").Unlock(30));
        menu.Click("Challenges");
        menu.Game.Run(0.4f);
        Assert.Equal((From(0), "Only what is on the list"), (Hand, Text("Plate")));
        // The challenge won beforehand, "moving", is the fourth in the list and so lies in the
        // slot "Right".
        Assert.Equal([false, false, false, true, false], Slots.Select(slot => IsStamped("Hand/" + slot)));

        menu.Click("Previous");
        Assert.Equal(From(-1), Hand);
        // Read before time passes: the slots hold their new cards at once, but are drawn aside and
        // slide into place afterwards.
        float sliding = Thing("Middle").Get<Box>()!.AnchoredPosition.X;
        menu.Game.Run(0.2f);
        Assert.Equal((true, 0), (sliding < -50, Thing("Middle").Get<Box>()!.AnchoredPosition.X));
        menu.Click("Next", "Next");
        menu.Game.Run(0.2f);
        // Two steps on from From(-1) the hand is From(1). The card at the far right is two places
        // from the middle, so clicking it gives From(3), and no challenge is chosen yet.
        menu.Game.Hands.Click(Thing("Far right").ToWorld(new(120, 100, 0)).AsVector2());
        Assert.Equal((From(3), null), (Hand, Launcher.CurrentChallenge));

        menu.Game.Run(0.2f);
        menu.Click("Middle");
        Assert.Equal(("House challenge", "Anton's count"), (Shown, Text("Title")));
        // The carousel follows the steps made in the description. Two back from the sixth card is
        // the fourth, and with that in the middle the hand begins at 1.
        menu.Click("Previous", "Previous", "Back");
        Assert.Equal(From(1), Hand);
    }

    /// <summary>
    /// Left and right must not move the selection: it stays on "Choose" or "Start" while the cards
    /// change.
    /// </summary>
    [Fact]
    public void Left_and_right_turn_the_cards_and_down_leads_to_the_way_back()
    {
        using var menu = new MenuVisit();
        menu.Click("Challenges");
        menu.Game.Run(0.4f);
        HandCursor.Present!.EnterGamepadMode();
        HandCursor.Present.SelectPriorityButton();
        menu.Game.Run(0.4f);
        // The tuple is worked out from left to right, so the key is pressed before the selection
        // is read.
        Assert.Equal((From(1), "Choose"), (After(Key.Right), ControlBoard.Selected));
        Assert.Equal((From(-1), "Choose"), (After(Key.Left, Key.Left), ControlBoard.Selected));

        After(Key.Enter);
        string title = Text("Title");
        After(Key.Right);
        Assert.NotEqual(title, Text("Title"));
        After(Key.Left);
        Assert.Equal((title, "Start"), (Text("Title"), ControlBoard.Selected));
        // Down goes from "Start" to the way back, and Enter takes it. The same two keys then lead
        // from the carousel to the first screen.
        After(Key.Down, Key.Enter);
        Assert.Equal("Challenges", Shown);
        After(Key.Down, Key.Enter);
        Assert.Equal("First", Shown);

        string After(params Key[] keys)
        {
            foreach (var key in keys)
            {
                menu.Game.Tap(key);
                menu.Game.Run(0.5f);
            }
            // Only the carousel has a hand to read; on other screens the keys are pressed for
            // their effect.
            return Shown == "Challenges" ? Hand : "";
        }
    }

    [Fact]
    public void The_cards_follow_each_other_by_the_numbers_painted_on_them()
    {
        using var menu = new MenuVisit();
        menu.Click("Challenges");
        // The carousel opens with the third card of the list in the middle, and that one has the
        // number 1. Counting starts there and goes once round.
        Assert.Equal(Enumerable.Range(1, All), Painted("Next", "Hand/Middle", All));

        foreach (var (word, kind, place) in ((string, string[], string)[])
            [("list", Authored.HouseChallenges, "house"), ("sale", Authored.ShelterChallenges, "shelter")])
        {
            while (Carousel.In("Middle") != Carousel.Named(word)) menu.Click("Next");
            menu.Click("Choose");
            // A description steps only through its own kind, so the numbers of a kind must follow
            // each other without a gap, and the first and last make up the line "Numbers".
            int[] numbers = Painted("Next", "Card", kind.Length);
            Assert.Equal(Enumerable.Range(numbers[0], kind.Length), numbers);
            Assert.Equal($"{numbers[0]} to {numbers[^1]}: in the {place}", Text("Numbers"));
            menu.Click("Back");
        }

        // Each card is read before the click that leaves it, so a full count ends where it began.
        int[] Painted(string next, string card, int count) => [.. Enumerable.Range(0, count).Select(_ =>
        {
            // The number is part of the drawing and not a label, so it is taken from the source of
            // the picture.
            string drawing = File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "content", "art", "menu",
                Thing(card).Child("Picture")!.Get<Image>()!.Sprite!.ObjectName + ".svg"));
            menu.Click(next);
            // The first text element that holds nothing but digits. Without one the group is empty
            // and parsing throws, which fails the test.
            return int.Parse(Regex.Match(drawing, @"<text[^>]*>(\d+)</text>").Groups[1].Value, null);
        })];
    }

    [Fact]
    public void A_house_challenge_shows_its_list_its_prize_and_its_best_time()
    {
        using var menu = new MenuVisit(prepare: _ => Carousel.Named("count").Unlock(12.5f));
        Carousel.Describe(menu.Game, "count");
        Assert.Equal(Enumerable.Repeat("item_food_journal", 12), Icons("List"));
        Assert.Equal(("Best time: 12.50 seconds", "Prize:\n<b>Crown of labels</b>", true),
            (Text("Best time"), Text("Prize/Name"), IsStamped("Card")));
        Assert.Equal(["hat_labels_icon"], Icons("Prize"));

        menu.Click("Next");
        Assert.Equal(["mom_journal", "son_journal", "daughter_journal"], Icons("List"));
        // This challenge has not been won, and its three icons leave the second row unused.
        Assert.False(IsStamped("Card") || MenuVisit.Screen.Child("Best time")!.Active || Thing("List").Child("Row 2")!.Active);
        menu.Click("Next");
        // The screen steps through its own kind, in the carousel's order, and begins anew.
        string[] round = [.. Authored.HouseChallenges, Authored.HouseChallenges[0]];
        // The first challenge is repeated at the end of the round, so "hide" has a successor even
        // if it is the last.
        Assert.Equal(Carousel.Named(round[Array.IndexOf(round, "hide") + 1]).Name.Text, Text("Title"));
        menu.Click("Previous");
        Assert.Equal("Coming, ready or not", Text("Title"));

        Thing("List").Get<ChallengeIconsController>()!.Show(Enumerable.Repeat(Carousel.Named("list").ChallengeGraphic, 13));
        menu.Game.ExpectError("not enough space");
        // Twelve places are filled, and the thirteenth icon is reported and left out.
        Assert.Equal(12, Icons("List").Length);
    }

    [Fact]
    public void House_rules_list_the_medal_goals_first_and_reuse_their_rows()
    {
        // A challenge outside the authored lists, without a prize name, made for the second half
        // of the test.
        using var menu = new MenuVisit([("assets/fixture.json", """
            { "plain": { "type": "Challenge", "_guid": "plain", "_challengeType": "SURVIVAL", "_mission": "run/ms_SurvivalMission",
                "_objectives": ["chl_list/description"] } }
            """)]);
        var sale = Carousel.Named("sale");
        // The second goal is reached beforehand, so the tick must appear in the second row alone.
        sale.Mission!.UnlockMedal(sale.Mission.Goals[1].Goal);
        Carousel.Describe(menu.Game, "sale");
        Assert.Equal([.. sale.Mission.Goals.Select(one => one.Goal.Description.Text), .. sale.Objectives.Select(one => one.Text)], Rules);
        Assert.Equal(["rule_goal", "rule_goal", "rule_goal", "rule_objective", "rule_objective"], Icons("Rules"));
        Assert.Equal([false, true, false, false, false], Thing("Rules").Children.Select(row => row.Child("Tick")!.Active));
        Assert.Equal(60, Thing("Rules").Children[4].Get<Box>()!.Height);

        // One that the screen's list does not hold, with a long rule and no name for its prize.
        var (screens, description) = (Find.First<ScreensController>()!, MenuVisit.Screen);
        Launcher.CurrentChallenge = Assets.Get<Challenge>("fixture/plain");
        screens.EnableScreen(description);
        menu.Game.Tick();
        // One rule is shown, but the five rows made for "sale" are still there, the others
        // switched off.
        Assert.Equal((1, 5, "Prize:\n<b></b>"), (Rules.Length, Thing("Rules").Children.Count, Text("Prize/Name")));
        Assert.InRange(Thing("Rules").Children[0].Get<Box>()!.Height, 100, 200);
        // From a challenge that its list does not know, "Previous" goes to the last of the list.
        menu.Click("Previous");
        var last = Carousel.Named(Authored.ShelterChallenges[^1]);
        Assert.Equal((last.Name.Text, last.Mission!.Goals.Count + last.Objectives.Count), (Text("Title"), Rules.Length));
    }

    [Fact]
    public void The_keys_find_the_way_down_from_both_arrows()
    {
        using var menu = new MenuVisit();
        menu.Click("Challenges");
        HandCursor.Present!.EnterGamepadMode();
        // Starts at an arrow, then presses down and up, and gives what is selected after each.
        string[] Below(string arrow)
        {
            Thing(arrow).Get<Control>()!.Select();
            return [.. ((Key[])[Key.Down, Key.Up]).Select(key =>
            {
                menu.Game.Tap(key);
                return ControlBoard.Selected!;
            })];
        }
        // The way down depends on the arrow, but up leads to "Previous" in both cases, even when
        // the start was "Next".
        Assert.Equal(["Choose", "Previous"], Below("Next"));
        Assert.Equal(["Back", "Previous"], Below("Previous"));
    }

    [Fact]
    public void A_gamepad_alone_turns_chooses_goes_back_and_starts()
    {
        RawPad pad = null!;
        // The pad is plugged in while the intro is still to come, and its A is the first input, so
        // no mouse or key takes part.
        using var menu = new MenuVisit(skipIntro: false, prepare: game => game.Tap(pad = game.Hands.PlugIn(), PadButton.A));
        string After(params PadButton[] buttons)
        {
            foreach (var button in buttons)
            {
                menu.Game.Tap(pad, button);
                menu.Game.Run(0.5f);
            }
            return $"{Shown}: {Murrel.Events.Selected!.ObjectName}";
        }
        // Two turns to the left and one to the right leave the carousel one card before where it
        // opened.
        Assert.Equal("Challenges: Choose", After(PadButton.B, PadButton.Down, PadButton.A, PadButton.LB, PadButton.LB, PadButton.RB));
        Assert.Equal(("Shelter challenge: Start", "Full board"), (After(PadButton.A), Text("Title")));
        // The left shoulder changes the challenge within the description, and B takes that choice
        // back to the carousel.
        Assert.Equal("Challenges: Choose", After(PadButton.LB, PadButton.B));
        // On the first screen the shoulder has nothing to turn and must leave the selection alone.
        Assert.Equal("First: Challenges", After(PadButton.B, PadButton.RB));
        Assert.Equal("Shelter challenge: Start", After(PadButton.A, PadButton.A));

        // The shoulder comes too late to change what is launched.
        menu.Game.Tap(pad, PadButton.A);
        menu.Game.Tap(pad, PadButton.RB);
        menu.Arrive();
        // The record keeps the challenge shown when A was pressed, the one to which the left
        // shoulder had turned earlier.
        Assert.Equal(("Survival", Carousel.Named("concert")),
            (Scenes.Active!.Name, Assets.Get<CurrentChallengeData>("records/current_challenge").RuntimeData.Challenge));
    }
}
