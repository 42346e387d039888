/*
 * Checks what the player can plan in the book: rations, outings, travellers and their luggage, and
 * the words with which the pages explain them. A test prepares a SurvivalRun with a line of state,
 * turns pages and presses controls, and often ends the day to see what comes of it. An outing
 * takes several evenings: PlanTrip and EndDay lead to the day for sending, then Send and another
 * EndDay start the trip. Many expectations are whole sentences, so they depend on the English
 * texts as well as on the rules. Soup, Trips, Packed and Given read the state that several tests
 * compare.
 */
using System.Globalization;
using MurrelKovrel.Tests.Events.Plans;
using MurrelKovrel.Tests.Rooms;
using static MurrelKovrel.Tests.Days.BookTests;

namespace MurrelKovrel.Tests.Days;

public class PlanningTests
{
    /// <summary>
    /// PlannedConsumption in its runtime data is what cards and rations have claimed for tonight.
    /// Amount only falls when the day ends.
    /// </summary>
    static ConsumableRemedium Soup => Assets.Get<ConsumableRemedium>("items/item_food");
    static ExpeditionRuntimeData Trips => Assets.Get<ExpeditionData>("run/system_expedition").RuntimeData;
    /// <summary>
    /// Lists the slots from left to right with "-" for an empty one, so the position of an item is
    /// checked too.
    /// </summary>
    static string Packed =>
        string.Join(", ", Book.Sending.Hands.Slots.Select(slot => slot.CurrentItem == null ? "-" : slot.CurrentItem.Guid));

    /// <summary>On the way the day takes nothing from them.</summary>
    [Fact]
    public void Whoever_leaves_tonight_needs_no_glass_by_tonight()
    {
        using var run = SurvivalRun.New("item_water 4");
        // One day costs 0.125 of thirst, so this evening is the last on which she can drink.
        run.Given("mom need_thirst 0.125");
        run.Book.TurnTo(Book.Rations);
        Assert.True(IsMarked());
        run.Send("mom", to: "dst_shop");
        // Leaving the page and coming back has it drawn anew with mom among those who leave.
        run.Book.TurnTo<ReportPageController>();
        run.Book.TurnTo(Book.Rations);
        Assert.False(IsMarked());
        run.EndDay();
        run.Expect("mom not status_dead");

        // The mark "Tonight" on a helping stands for somebody who must have it before the day
        // ends.
        static bool IsMarked() => Book.Helping("item_water", "mom")!.Object.Child("Tonight")!.Active;
    }

    /// <summary>Also the first one, though a bottle has a neck and a tin a lid.</summary>
    [Theory]
    [InlineData("Water")]
    [InlineData("Soup")]
    public void Each_quarter_that_a_bottle_or_a_tin_lacks_can_be_seen(string row)
    {
        using var run = SurvivalRun.New("item_water 1, item_food 1");
        run.Book.TurnTo(Book.Rations);
        var supply = Book.Rations.Object.GetAllBelow<RationAllController>().Single(one => one.Object.ObjectName == row);
        var unit = supply.Object.Child("Stock")!.GetAllBelow<Image>().First(image => image.Object.ObjectName == "Full");
        // Sets the supply to five levels and notes how much of the picture is filled for each. The
        // two need not be the same.
        float[] shown = [.. new[] { 0, 0.25f, 0.5f, 0.75f, 1 }.Select(left =>
        {
            supply.SetCurrentFill(left);
            return unit.Fill;
        })];
        Assert.Equal((0, 1), (shown[0], shown[^1]));
        // A quarter has to change the picture by at least 0.15 of its height, or the player would
        // not notice it.
        Assert.All(shown.Zip(shown.Skip(1)), quarter => Assert.InRange(quarter.Second - quarter.First, 0.15f, 1));
        // Three quarters are drawn lower than 0.75. The upper end of the picture is narrow, so a
        // true scale would hide the loss of the first quarter.
        Assert.InRange(shown[3], 0.5f, 0.65f);
    }

    /// <summary>The shortest trip ends on the first of those days, and the longest one on the last.</summary>
    [Theory]
    [InlineData("dst_baths", "var_baths_max 1", 5)]
    [InlineData("dst_pumps", "var_pumps_min 4", 8)]
    public void The_book_names_the_days_between_which_whoever_goes_is_back(string place, string length, int day)
    {
        // The second state bounds the length of the trip, which makes the day of return certain:
        // at most 1 day for the baths and at least 4 for the pumps.
        using var run = SurvivalRun.New("item_water 9, " + length);
        run.EndDay();
        Assert.Contains("Back between day 5 and day 8.", Said(Book.Planning), StringComparison.Ordinal);
        run.PlanTrip();
        run.EndDay();
        Assert.Contains("Back between day 5 and day 8.", Said(Book.Sending), StringComparison.Ordinal);
        // She is sent on day 3 and is away from the morning of day 4. A length of 1 brings her
        // back on 4 + 1 = 5, and a length of 4 on 4 + 4 = 8.
        run.Send("mom", to: place);
        // The first EndDay starts the trip, and the loop runs until it is over. The remark must
        // name the same day on each morning in between.
        for (run.EndDay(); Trips.IsOngoing; run.EndDay())
        {
            Said(Book.Rations);
            Assert.Equal($"out, due by\u00a0day\u00a0{day}", Book.PlaceOf("mom").Object.GetBelow<MemberRemark>()!.Object.Get<Label>()!.Text);
            // Thirst is refilled daily, because nobody hands out water here and the run would
            // otherwise end before the return.
            foreach (string member in Room.Family) run.Given(member + " need_thirst 1");
        }
        Assert.Equal(day, run.Day);

        string Said(PageController page)
        {
            run.Book.TurnTo(page);
            return string.Join('\n', page.Object.GetAllBelow<Label>().Select(label => label.Text));
        }
    }

    [Theory]
    [InlineData("evt_queue")]
    [InlineData("evt_relief_4")]
    [InlineData("evt_quartet")]
    public void The_portrait_of_whoever_is_on_duty_says_on_which_day_that_ends(string duty)
    {
        using var run = SurvivalRun.New("item_water 9, item_food 9, mom need_spirits 1");
        // The event comes up on the next day, when mom is picked for the duty. Her status is there
        // after one more evening.
        run.Tomorrow(duty);
        run.EndDay();
        run.Answer("mom");
        run.EndDay();
        // The remark is taken once at the start, must stay the same through the duty, and is
        // compared at the end with the day on which the status has gone.
        string said = Said();
        while (Assets.Get<Character>("crew/mom").RuntimeData.HasStatus("status_posted"))
        {
            Assert.Equal(said, Said());
            foreach (string member in Room.Family) run.Given(member + " need_thirst 1");
            run.EndDay();
        }
        Assert.Equal($"on duty, back on day\u00a0{run.Day}", said);

        string Said()
        {
            run.Book.TurnTo(Book.Rations);
            return Book.PlaceOf("mom").Object.GetBelow<MemberRemark>()!.Object.Get<Label>()!.Text;
        }
    }

    /// <summary>Callers are waited for at home. Whoever comes for the family comes all the same, and is announced below.</summary>
    [Theory]
    [InlineData(3, "Tomorrow we choose who, not where. We see no callers. Back between day 5 and day 8.")]
    [InlineData(2, "Tomorrow we choose who, not where. Back between day 5 and day 8.")]
    public void The_page_says_that_nobody_calls_on_the_day_of_an_outing(int evenings, string expected)
    {
        using var run = SurvivalRun.New("item_water 4");
        // The two cases differ by one evening. With 3 the page adds that no callers are seen, with
        // 2 that sentence is left out.
        SchedulerManager.Instance!.Schedule(Assets.Get<ReportEvent>("events/complaint/rep_inspector"), evenings, false);
        run.EndDay();
        run.Book.TurnTo(Book.Planning);
        // One single label must hold the whole text, so a sentence that is missing, extra or in
        // another label fails.
        var line = Assert.Single(Book.Planning.Object.GetAllBelow<Label>(), label => label.Text == expected);
        // The label has a fixed box. Text that needs more height would run into the line below.
        Assert.True(line.PreferredHeight <= line.Box.Height, "The next line lies over it.");
    }

    [Theory]
    [InlineData("son status_injured", "If Osbert is lost, the stay is over.")]
    [InlineData("son status_injured, daughter status_posted", "Only Osbert could go. If he is lost, the stay is over.")]
    [InlineData("son status_injured, daughter status_posted, dad status_sick", "If Osbert is lost, the stay is over.")]
    public void The_page_says_when_only_the_captain_could_go(string state, string expected)
    {
        // With mom and the son injured, the daughter decides. While she is free, Osbert is one of
        // two who could go. With her on duty he is the only one. If he is sick as well, nobody can
        // go, and the general warning returns.
        using var run = SurvivalRun.New("item_water 4, mom status_injured, " + state);
        run.EndDay();
        run.Book.TurnTo(Book.Planning);
        Assert.Contains(expected, Book.Planning.Object.GetAllBelow<Label>().Select(label => label.Text));
    }

    /// <summary>From the announcement on, and no longer when the driver has counted us in vain.</summary>
    [Theory]
    [InlineData("rep_relief_soon", "The relief shift is fetched {0}. Whoever goes now may miss it.",
        "Whoever is out {0} misses the relief.")]
    [InlineData("rep_inspector_soon", "The inspector calls {0}. Whoever goes now may miss him.",
        "Whoever is out {0} misses the inspector.")]
    [InlineData("rep_coach_soon", "The driver counts {0}. With four of eight, as now, he counts again.",
        "Whoever is out {0} may stay behind.")]
    [InlineData("rep_coach_soon", "The driver counts {0}. With seven of eight, as now, he leaves without us.",
        "Whoever is out {0} may stay behind.", ", var_passengers 3, var_coach_waits 2")]
    [InlineData("rep_coach_soon", "The driver counts {0}. He has his eight, and a seat for each of us who is in.",
        "Whoever is out {0} may stay behind.", ", var_passengers 5, var_coach_waits 2")]
    public void The_pages_about_going_out_say_when_somebody_comes_for_us(string announcement, string expected, string brief,
        string given = "")
    {
        // The four of the family count as passengers. Without a variable that makes four of eight,
        // with var_passengers 3 it is 3 + 4 = 7, and with 5 the eight are reached.
        using var run = SurvivalRun.New("item_water 4" + given);
        run.Given(announcement + " scheduled");
        run.EndDay();
        // Nothing may be said before the announcement has been read, even though it is already
        // scheduled.
        Assert.Equal("", Due());
        // Planning now makes the next day the one for sending, so the first round of the loop
        // meets the short wording and the later ones meet the long wording.
        run.PlanTrip();
        foreach (string day in (string[])["in three days", "in two days", "tomorrow", "tonight"])
        {
            // Keeps the family alive through the countdown, as no rations are given.
            foreach (string member in Room.Family) run.Given(member + " need_thirst 1");
            run.EndDay();
            // The page "Who goes" has the day on which the announcement is read.
            Assert.Equal(string.Format(CultureInfo.InvariantCulture, run.IsSendingDay ? brief : expected, day), Due());
        }
        run.EndDay();
        // The visit may have ended the stay, and then there is no page left to look at. Otherwise
        // the line has to be gone.
        if (!PlanState.Ending.ShouldEndGame) Assert.Equal("", Due());

        string Due()
        {
            // The two pages take turns, so the line is read from the one that belongs to the
            // current day.
            PageController page = run.IsSendingDay ? Book.Sending : Book.Planning;
            run.Book.TurnTo(page);
            var line = page.Object.Child("Outlook/Due")!;
            if (!line.Active) return "";
            // More would push what stands below it off the page.
            Assert.InRange(line.Get<Label>()!.LineCount, 1, run.IsSendingDay ? 1 : 2);
            return line.Get<Label>()!.Text;
        }
    }

    /// <summary>
    /// A dry day, a trodden path, the driver and a short supply, each in all its wordings, below four who are badly off. Everything is written
    /// on the lines of the page, and ends above its foot, where the arrow back lies.
    /// </summary>
    [Fact]
    public void The_fullest_page_for_planning_fits()
    {
        using var run = SurvivalRun.New("item_food 1.5");
        Fullest.OfPlanning(run);
        var page = Book.Planning.Object.Get<Box>()!.Pixels;
        // Two supplies of water and three days in a row bring out the different wordings, as the
        // page picks them by state and day.
        foreach (string supply in (string[])["item_water 1.5", "item_water 4"])
            for (int day = 2; day < 5; day++)
            {
                run.Given($"{supply}, day {day}");
                // Given changes the state behind the page's back, so the texts have to be
                // refreshed by hand before they are measured.
                foreach (var line in Book.Planning.Object.GetAllBelow<FunctionTextController>()) line.RefreshText();
                run.Game.Run(seconds: 0.2f);
                Label[] written = [.. Book.Planning.Object.Child("Outlook")!.GetAllBelow<Label>().Where(label => label.Object.Active)];
                // Checks that the page is as full as intended. With a line missing, the
                // measurements below would prove little.
                Assert.Equal(["Danger", "Warning", "Due", "Shelf"], written.Select(label => label.Object.ObjectName));
                foreach (var label in written)
                {
                    Assert.True(label.TextPixels.Y >= page.Y && label.TextPixels.Right <= page.Right, $"\"{label.Text}\" leaves the page.");
                    // The distance from the top of the page is turned into units of the canvas and
                    // then into lines of 50. 150 units make 3 lines and pass, while 160 make 3.2
                    // and fail.
                    float lines = (page.Top - label.Box.Pixels.Top) / Canvas.Scale / 50;
                    Assert.True(MathF.Abs(lines - MathF.Round(lines)) < 0.01f, $"\"{label.Text}\" lies between the lines.");
                }
            }
    }

    [Fact]
    public void With_the_flare_packed_the_page_no_longer_says_that_somebody_is_lost()
    {
        using var run = OnTheDayOf("evt_quiet_day", "item_flare 1");
        run.PlanTrip();
        run.EndDay();
        run.Book.TurnTo(Book.Sending);
        // Before anybody is chosen or anything is packed, the page shows the general risk.
        Assert.Equal("Of fifteen who go out, one is lost.", Danger());
        run.Book.Use(Book.Traveller("son").Toggle);
        // A click on an empty slot puts in the first thing that can be taken, here the flare,
        // which is the only one. The next click finds nothing after it and empties the slot again.
        run.Book.Click(Book.Sending.Hands.Slots[0].Button);
        Assert.Equal(("item_flare, -, -", "Whoever takes the flare comes back."), (Packed, Danger()));
        run.Book.Click(Book.Sending.Hands.Slots[0].Button);
        Assert.Equal(("-, -, -", "Of fifteen who go out, one is lost."), (Packed, Danger()));

        static string Danger() => Book.Sending.Object.Child("Outlook/Danger")!.Get<Label>()!.Text;
    }

    [Fact]
    public void The_page_names_each_thing_and_says_where_the_light_leads_and_that_nobody_goes_after_all()
    {
        // The daughter glows and so carries nothing, while the son can take luggage. Choosing one
        // or the other switches the page between its line about luggage and its line about the
        // light.
        using var run = OnTheDayOf("evt_quiet_day", "item_suitcase 1, item_rope 1, daughter status_glowing");
        run.PlanTrip();
        run.EndDay();
        run.Book.TurnTo(Book.Sending);
        Assert.Equal(("Who goes", "", true), Says());
        run.Book.Use(Book.Traveller("son").Toggle);
        Assert.Equal(("Who goes", "", false), Says());
        run.Book.Click(Book.Sending.Hands.Slots[0].Button);
        run.Book.Click(Book.Sending.Hands.Slots[1].Button);
        Assert.Equal(("Who goes", "Suitcase, Rope", false), Says());
        // Choosing her replaces the son and clears both slots, together with the names below them.
        run.Book.Use(Book.Traveller("daughter").Toggle);
        Assert.Equal(("Who goes", "", true), Says());
        // Taking back the choice leaves nobody, and the title says so. It differs from the title
        // of the untouched page, which is still "Who goes".
        run.Book.Use(Book.Traveller("daughter").Toggle);
        Assert.Equal(("Nobody goes", "", true), Says());

        // From the third visit on not everybody comes back from there, unless the day is dry.
        Assert.Equal("Whoever glows ends up at the picture house.", Light());
        // Two visits are behind us, so the next is the third. Setting the day to dry afterwards
        // takes the risk away again.
        run.Given("var_glow_visits 2");
        Assert.Equal("Of three who glow, one is lost.", Light());
        run.Given("var_dry true");
        Assert.Equal("Whoever glows ends up at the picture house.", Light());

        static string Light()
        {
            // The variables were changed directly, so the page has to be told to work out its
            // texts again.
            Book.Sending.RefreshTexts();
            return Book.Sending.Object.Child("Outlook/Light")!.Get<Label>()!.Text;
        }

        static (string, string, bool) Says()
        {
            var page = Book.Sending.Object;
            // The two lines share one place, so exactly one of them may be visible.
            Assert.NotEqual(page.Child("Outlook/Luggage")!.Active, page.Child("Outlook/Light")!.Active);
            return (page.Child("Title")!.Get<Label>()!.Text,
                string.Join(", ", Book.Sending.Hands.Slots.Select(slot => slot.Object.Child("Name")!).Where(name => name.Active)
                    .Select(name => name.GetBelow<Label>()!.Text)),
                page.Child("Outlook/Light")!.Active);
        }
    }

    [Fact]
    public void A_card_and_the_rations_share_the_soup()
    {
        using var run = OnTheDayOf("evt_tins_3", "item_food 2");
        run.Answer("item_food");
        run.Ration("item_food", "mom", "son");
        // The card claims a whole tin and two helpings of a quarter each add 0.5, which makes 1.5
        // of the 2 tins.
        Assert.Equal(1.5f, Soup.RuntimeData.PlannedConsumption);
        run.EndDay();
        // What was planned has been taken, leaving 0.5, and the plan is back at zero for the new
        // day.
        Assert.Equal((0.5f, 0f), (Soup.RuntimeData.Amount, Soup.RuntimeData.PlannedConsumption));
        Assert.Contains("evt_tins_3/fed, -1 item_food", run.Report, StringComparison.Ordinal);
        Assert.Equal("", Given("item_food"));
    }

    [Fact]
    public void A_head_takes_its_soup_back_when_there_is_no_water()
    {
        using var run = SurvivalRun.New("item_food 1");
        // A press on a head gives whatever there is. Without water that is only soup, and this
        // must still count as fed, or the second press would not take it back.
        run.Book.Use(Book.PlaceOf("dad").HeadButton);
        Assert.Equal("dad", Given("item_food"));
        run.Book.Use(Book.PlaceOf("dad").HeadButton);
        Assert.Equal("", Given("item_food"));
    }

    [Fact]
    public void Heads_and_all_round_give_and_take_back_what_there_is()
    {
        using var run = SurvivalRun.New("item_water 7.5, item_food 0.5, daughter status_posted");
        var book = run.Book;
        book.TurnTo(Book.Rations);
        // Six bottles are drawn, so 7.5 leaves 1.5 for the label beside them.
        Assert.Equal("+1.5", Row("Water").Child("Stock/More")!.Get<Label>()!.Text);
        // The daughter is on duty and gets none. As everybody at home has water after the first
        // press, the second one takes it all back.
        AllRound("Water");
        Assert.Equal("dad, mom, son", Given("item_water"));
        AllRound("Water");
        Assert.Equal("", Given("item_water"));

        run.Ration("item_water", "dad");
        // Half a tin is two helpings, so as long as nobody has taken any, none is struck out.
        Assert.False(IsStruck("item_food", "son"));
        // Dad has water already, so his head adds the soup instead of taking the water back. Mom
        // gets both. For the son there is only water left.
        foreach (string member in new[] { "dad", "mom", "son" }) book.Click(Book.PlaceOf(member).HeadButton);
        Assert.Equal(("dad, mom, son", "dad, mom"), (Given("item_water"), Given("item_food")));
        Assert.Equal((false, true), (IsStruck("item_food", "mom"), IsStruck("item_food", "son")));
        // Dad now has both, so a press takes both back and frees a helping.
        book.Click(Book.PlaceOf("dad").HeadButton);
        Assert.Equal(("mom, son", "mom"), (Given("item_water"), Given("item_food")));
        var tins = Row("Soup").Child("Stock")!.Children.Take(6).Select(unit => unit.Children[0].Get<Image>()!.Fill).ToArray();
        // Of the half tin mom has claimed a quarter, so the first tin shows about 0.25 and the
        // others are empty.
        Assert.InRange(tins[0], 0.2f, 0.3f);
        Assert.All(tins.Skip(1), tin => Assert.Equal(0, tin));

        // It does not go round, so nobody gets any, and the button says so before it is pressed.
        var round = Row("Soup").GetBelow<Button>()!;
        Assert.Equal((true, true, "Two helpings for three."),
            (round.IsInteractable, round.Object.Child("Look/Strike")!.Active, round.Object.Get<UIButtonTooltipContent>()!.Say(true)));
        // The button can be pressed although it is struck through. It takes mom's soup away and
        // gives none out, so the plan is at zero.
        AllRound("Soup");
        Assert.Equal(("", 0f), (Given("item_food"), Soup.RuntimeData.PlannedConsumption));

        void AllRound(string supply) => book.Click(Row(supply).GetBelow<Button>()!);
        static SceneObject Row(string supply) => Book.Rations.Object.Child(supply)!;
        static bool IsStruck(string item, string member) => Book.Helping(item, member)!.Object.Child("Strike")!.Active;
    }

    [Fact]
    public void The_first_aid_tin_goes_to_one_of_those_who_need_it()
    {
        using var run = SurvivalRun.New("item_medkit 1, mom status_sick, son status_injured");
        // Dad is neither sick nor injured, so the tin cannot be given to him.
        Assert.False(run.CanRation("item_medkit", "dad"));
        run.Book.Use(Book.Helping("item_medkit", "mom")!.Toggle);
        // Mom holds the only tin, so the son's box does nothing until she has given it back.
        run.Book.Use(Book.Helping("item_medkit", "son")!.Toggle);
        Assert.Equal("mom", Given("item_medkit"));
        run.Book.TurnTo<ReportPageController>();
        run.Book.Use(Book.Helping("item_medkit", "mom")!.Toggle);
        // After a turn of the pages the choice can still be moved: mom's box is cleared first,
        // then the son's takes hold.
        run.Book.Use(Book.Helping("item_medkit", "son")!.Toggle);
        Assert.Equal("son", Given("item_medkit"));
    }

    [Fact]
    public void A_trip_is_booked_packed_and_sent()
    {
        using var run = OnTheDayOf("evt_quiet_day", "item_suitcase 1, item_rope 1, item_kettle 1, item_food 0.5, son status_glowing");
        var (book, slots) = (run.Book, Book.Sending.Hands.Slots);
        run.PlanTrip();
        run.EndDay();
        // On the day for sending, the page for planning is not among the enabled ones. The flag
        // that asked for the trip has been cleared by then.
        Assert.Equal(["Report", "Sending", "Rations"],
            Book.Days.RootPages.Where(page => page.IsEnabled()).Select(page => page.Object.ObjectName));
        run.Expect("var_send_expedition false");

        // The son glows, so the slots stay locked until dad is chosen in his place.
        book.Use(Book.Traveller("son").Toggle);
        Assert.False(slots[0].Button.Interactable);
        book.Use(Book.Traveller("dad").Toggle);
        // A left click goes forward through what can be packed and a right click goes backwards.
        // From an empty slot the first finds the suitcase and the second the kettle at the other
        // end.
        book.Click(slots[0].Button);
        book.Click(slots[1].Button, MouseButton.Right);
        Assert.Equal("item_suitcase, item_kettle, -", Packed);
        // Going back from the first thing empties the slot. With the suitcase gone, the slot that
        // it had opened loses its item and is locked.
        book.Click(slots[0].Button, MouseButton.Right);
        Assert.Equal(("-, -, -", false), (Packed, slots[1].Button.Interactable));
        book.Click(slots[0].Button);
        book.Click(slots[1].Button);
        // Changing from dad to mom keeps the luggage, since she can carry it too.
        book.Use(Book.Traveller("mom").Toggle);
        Assert.Equal("item_suitcase, item_rope, -", Packed);

        run.EndDay();
        // The suitcase and the rope have left the stock with her. The kettle, which was put back,
        // is still there.
        run.Expect("mom status_onexpedition, item_suitcase 0, item_rope 0, item_kettle 1");
        // Packing locks items, and no lock may outlast the departure, or the item could not be
        // used later.
        Assert.DoesNotContain(Assets.All<Item>(), item => item.BaseRuntimeData.Lock);
        Assert.False(run.CanPlanTrip);
    }

    [Fact]
    public void A_trip_that_cannot_be_made_costs_neither_the_luggage_nor_the_days_after_it()
    {
        using var run = OnTheDayOf("evt_quiet_day", "item_food 2");
        run.PlanTrip();
        run.EndDay();
        // With no destinations the departure has to fail. Send is still possible, so the error
        // comes only at the end of the day.
        Assets.Get<ExpeditionDestinationList>("trips/destinations").ExpeditionDestinations.Clear();
        run.Send("mom", taking: "item_food");
        run.Game.ExpectError("no place to which mom could go");
        run.EndDay();
        // The soup that was packed is back in full, and no trip is running.
        Assert.Equal((false, 2f), (Trips.IsOngoing, Soup.RuntimeData.Amount));

        // The new day may bring a question, which has to be answered before the day can end.
        if (Journal.Cards().Contains("no")) run.Answer("no");
        run.PlanTrip();
        // The outing has been planned when trips are switched off. The next day is then an
        // ordinary one, and the request does not linger.
        Trips.IsActive = false;
        run.EndDay();
        Assert.False(run.IsSendingDay);
        run.Expect("var_send_expedition false");
    }

    [Fact]
    public void Whoever_cannot_take_part_has_a_mark_and_a_red_cross_only_if_they_are_lost_or_dead()
    {
        // The son is missing from the crew, so he is treated as lost and crossed out.
        using var run = SurvivalRun.New("item_water 1, crew dad mom daughter, mom status_injured, daughter status_posted");
        run.EndDay();
        // The same person can have different marks on different pages: mom is injured, which does
        // not keep her from eating but does keep her from going out.
        Assert.Equal("dad none, mom none, son cross_out, daughter strike_out", Marks(Book.Rations));
        Assert.Equal(["dad", "mom"], Room.Family.Where(member => Book.PlaceOf(member).HeadButton.Interactable));
        Assert.Equal("dad none, mom strike_out, son cross_out, daughter strike_out", Marks(Book.Planning));
        run.PlanTrip();
        run.EndDay();
        run.Given("mom status_missing, daughter status_dead");
        Assert.Equal("dad none, mom cross_out, son cross_out, daughter cross_out", Marks(Book.Sending));
        // This variable explains the son's absence, so his cross turns into a plain stroke with
        // the remark "visiting".
        run.Given("var_manages true");
        Assert.Equal("dad none, mom cross_out, son strike_out, daughter cross_out", Marks(Book.Rations));
        Assert.Equal("visiting", Book.PlaceOf("son").Object.GetBelow<MemberRemark>()!.Object.Get<Label>()!.Text);

        string Marks(PageController page)
        {
            run.Book.TurnTo(page);
            return string.Join(", ", Room.Family.Select(member =>
            {
                // The objects are named after the members with a capital first letter, "mom" being
                // found under "Mom". The last part of the sprite's name says which mark it is.
                var mark = page.Object.Child($"{char.ToUpperInvariant(member[0])}{member[1..]}/Head/Look/Struck off")!;
                return $"{member} {(mark.Active ? mark.Get<Image>()!.Sprite!.ObjectName.Split('/')[^1] : "none")}";
            }));
        }
    }

    [Fact]
    public void The_page_says_what_is_short()
    {
        using var run = SurvivalRun.New("item_water 1");
        // The states add up from step to step. Water is short first and the wording goes round in
        // threes, so day 4 has the first one again. With 2 bottles the soup becomes the problem,
        // and with 2 tins as well nothing is short.
        foreach (var (state, outlook) in new[]
        {
            ("item_water 1.75", "water_1"), ("day 2", "water_2"), ("day 3", "water_3"), ("day 4", "water_1"), ("item_water 2", "soup_1"),
            ("item_food 2", "fair_1"),
        })
        {
            run.Given(state);
            Assert.Equal("outlook_" + outlook, Says("outlook"));
        }

        static string Says(string name)
        {
            // Runs the function directly and reads the term it picked, so the check depends on
            // neither the page nor the wording.
            var function = Assets.Get<NodeFunction>("functions/journal/" + name);
            function.Execute(null);
            return ((LocalizedText)function.GetOutputValue("Output")!).Term["Journal/".Length..];
        }
    }

    /// <summary>
    /// Names are listed in the order of the heads on the page. A helping counts only when its box
    /// is both shown and ticked, so a hidden one left on is ignored.
    /// </summary>
    static string Given(string item) =>
        string.Join(", ", Book.Rations.Heads.Select(head => head.Character.ID).Where(member =>
            Book.Helping(item, member)!.Object.Active && Book.Helping(item, member)!.Toggle.On));
}
