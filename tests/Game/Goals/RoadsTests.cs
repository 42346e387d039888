/*
 * Checks what the book says of the ways out: the line above the goals, how each open way stands,
 * and the last entry of a lost run. A test opens a SurvivalRun, sets its state with the
 * comma-separated words of Given, and ends evenings, after which the pages show that state.
 * FirstLine reads the top of the page that is open, Texts the lines of all day pages, and two
 * tests ask the Roads asset for its Nearest way directly. Where a test saves and continues, the
 * same words must come out of the saved state.
 */
using System.Text.RegularExpressions;
using MurrelKovrel.Tests.Days;

namespace MurrelKovrel.Tests.Goals;

/// <summary>The book names the ways out: before there is one, while there is one, and when the run was lost before it.</summary>
public class RoadsTests
{
    const string EndsWell = "The stay ends well when somebody takes us away from here. ";
    /// <summary>
    /// What is at hand follows, and the case closes the sentence.
    /// </summary>
    const string AtHand = EndsWell + "It could begin with ";
    /// <summary>
    /// Has no full stop, because what follows depends on which ways are still possible: ", a radio
    /// or a packed suitcase.", " or a packed suitcase." or just a stop.
    /// </summary>
    const string NotAtHand = EndsWell + "That would take something that is heard from afar";
    const string Open = EndsWell + "What is called a way out could lead to that.";

    /// <summary>
    /// A damaged thing counts as missing, but a suitcase that is away still counts. The gong is
    /// named only when no working alarm clock is there: with all four things the line lists three.
    /// A way that is over takes its thing out of both sentences, so with relief failed the radio is
    /// neither at hand nor missing. A way that has opened changes the line only once its goal is
    /// open as well: var_relief 1 alone still gives "the radio".
    /// </summary>
    [Theory]
    [InlineData("item_rope 1", NotAtHand + ", a radio or a packed suitcase.")]
    [InlineData("item_alarmclock 1", AtHand + "the alarm clock.")]
    [InlineData("item_alarmclock damaged", NotAtHand + ", a radio or a packed suitcase.")]
    [InlineData("item_alarmclock damaged, item_gong 1", AtHand + "the gong.")]
    [InlineData("item_suitcase away", AtHand + "the suitcase.")]
    [InlineData("item_alarmclock 1, item_gong 1, item_radio 1, item_suitcase 1", AtHand + "the alarm clock, the radio or the suitcase.")]
    // It has been opened, and nobody knows of it yet.
    [InlineData("item_radio 1, var_relief 1", AtHand + "the radio.")]
    [InlineData("item_radio 1, var_relief 2, goal_relief open", Open)]
    // With nobody to send, a radio leads nowhere.
    [InlineData("item_radio 1, mom status_dead, son status_dead, daughter status_dead", NotAtHand + ".")]
    // One is over, and the other has not begun.
    [InlineData("item_radio 1, var_relief -1, goal_relief failed", NotAtHand + " or a packed suitcase.")]
    [InlineData("item_radio 1, var_relief -1, goal_relief failed, item_gong 1", AtHand + "the gong.")]
    public void The_intentions_begin_with_what_ends_the_stay_well(string given, string expected)
    {
        using var run = SurvivalRun.New("item_water 4");
        run.Given(given);
        // The state is set first and the evening ended after it, so that the line is read from a
        // day which began with these things. It is compared as a whole, full stop included.
        run.EndDay();
        run.Book.TurnTo<GoalPageController>();
        Assert.Equal(expected, FirstLine);
    }

    [Fact]
    public void The_first_evening_says_the_same_on_both_pages()
    {
        using var run = SurvivalRun.InMenu();
        run.LaunchWith("crew mom son, item_water 2, item_radio 1");
        // No evening has been ended yet, so this is the report with which the stay begins. The
        // line about the ways out is second in it, and the page of goals must say the same at its
        // top.
        Assert.StartsWith("keeper/rule, roads/at hand 1, ", run.Report, StringComparison.Ordinal);
        run.Book.TurnTo<GoalPageController>();
        Assert.Equal(AtHand + "the radio.", FirstLine);
    }

    /// <summary>A page is saved as the keys of its texts with what fills their places. These two had no places at first, and then one.</summary>
    [Theory]
    [InlineData("item_radio 1", "roads/at hand", "Something that we have here could lead to that.")]
    [InlineData("item_rope 1", "roads/not at hand", "Nothing that we have here leads to that yet.")]
    public void The_first_page_of_a_stay_that_earlier_versions_have_saved_reads_well(string haul, string key, string expected)
    {
        string saved;
        using (var first = SurvivalRun.InMenu())
        {
            first.LaunchWith("crew mom son, item_water 2, " + haul);
            // Turns the present key back into the old one by taking off its number: "roads/at hand
            // 1" becomes "roads/at hand". The pattern fits both keys, so one expression does for
            // both cases.
            saved = Regex.Replace(first.Saved, @"roads/(not )?at hand( \d)?", key);
        }
        // Tries both older forms of the page: the old key with its place still filled, and the old
        // key with an empty list of terms. The pattern looks for a backslash before the quote
        // because the page lies in the save as JSON inside a string.
        foreach (string page in (string[])[saved, Regex.Replace(saved, @"(Terms\\"":)\[[^\]]+\]", "$1[]")])
        {
            using var run = SurvivalRun.Continue(page);
            run.Book.TurnTo<ReportPageController>();
            // Texts gives whole lines, so the old sentence must stand there complete, with nothing
            // left over from the place that was filled.
            Assert.Contains(EndsWell + expected, Texts());
        }
    }

    /// <summary>
    /// Whoever opens the book on any day, and knows nothing else, reads what is missing for each open way out and what can be done about it.
    /// It is the same when the program has ended in between.
    /// </summary>
    [Theory]
    [InlineData("goal_noise open, var_complaint 1, var_noise 3, item_gong 1", "We have had one notice of three, and must be heard further off.")]
    [InlineData("goal_noise open, var_complaint 1, var_noise 6, item_gong 1", "We have had one notice of three, and are heard far enough")]
    [InlineData("goal_noise open, var_complaint 2, var_noise 6, item_gong 1", "We have had two notices of three, and must be heard further off.")]
    [InlineData("goal_noise open, var_complaint 2, var_noise 6, item_gong damaged", "We have had two notices of three. Nothing rings here any more")]
    [InlineData("goal_noise open, var_complaint 2, var_noise 9", "We have had two notices of three, and are still heard far enough")]
    [InlineData("goal_noise open, var_complaint 3", "We have had all three notices, and an inspector will call.")]
    [InlineData("goal_noise open, var_complaint 3, var_next_door true", "an inspector has been next door. We are next")]
    [InlineData("goal_noise open, var_complaint 3, var_complaint_waits true", "We have had all three notices, and one of us waits up")]
    [InlineData("goal_noise open, var_complaint 3, rep_inspector_soon scheduled", "The inspector calls in three days.", 2)]
    [InlineData("goal_relief open, var_relief 1, item_radio 1", "does not keep the book, and asks once we have let him sleep.")]
    [InlineData("goal_relief open, var_relief 3, item_radio 1, evt_relief_3 scheduled", "and asks once we have let him sleep.")]
    [InlineData("goal_relief open, var_relief 3, item_food 1, evt_relief_4 scheduled", "tin of soup and a bottle left after supper. We have both.")]
    [InlineData("goal_relief open, var_relief 4, item_food 1", "with a tin of soup and a bottle left after supper. We have both.")]
    [InlineData("goal_relief open, var_relief 4", "with a tin of soup and a bottle left after supper. We cannot spare both yet")]
    [InlineData("goal_relief open, var_relief 4, item_food 1, mom status_sick, son status_sick, daughter status_sick", "We have none free")]
    [InlineData("goal_relief open, var_relief 5", "One of us is standing in.")]
    [InlineData("goal_coach open, var_coach 1", "We shall hear the coach, and find it with binoculars")]
    [InlineData("goal_coach open, var_coach 1, mom status_sick, son status_sick, daughter status_sick", "We have yet to find the coach.")]
    [InlineData("goal_coach open, var_coach 1, var_driver true", "We have met the driver")]
    [InlineData("goal_coach open, var_coach 2", "The driver will come to count us.")]
    [InlineData("goal_coach open, var_coach 3", "The map is still missing")]
    [InlineData("goal_coach open, var_coach 3, var_piece true", "and its missing bridge is here already")]
    [InlineData("goal_coach open, var_coach 4", "The map is here, but lacks its bridge.")]
    [InlineData("goal_coach open, var_coach 4, var_piece true", "The map is here, with its bridge.")]
    [InlineData("goal_coach open, var_coach 5", "with a bridge that we have drawn")]
    [InlineData("goal_coach open, var_coach 5, var_piece true", "The map is here, with its bridge.")]
    [InlineData("goal_coach open, var_coach 3, var_passengers 3", "the coach has seven of its eight. Nearly every caller becomes a friend")]
    [InlineData("goal_coach open, var_coach 3, var_passengers 4", "the coach has its eight, and a seat for each of them.")]
    [InlineData("goal_coach open, var_coach 3, var_passengers 5", "the coach has its eight, and a seat for each of them.")]
    // With too few he counts twice more, and again for a soup.
    [InlineData("goal_coach open, var_coach 5, var_piece true, rep_coach_soon scheduled",
        "The driver counts in three days, and the map is here. Whoever is out then is an empty seat, or stays behind. With too few he counts again within a week.", 2)]
    [InlineData("goal_coach open, var_coach 5, var_piece true, rep_coach_soon scheduled, var_coach_waits 2",
        "or stays behind. It is the last time.", 2)]
    [InlineData("goal_coach open, var_coach 5, var_piece true, rep_coach_soon scheduled, var_coach_waits 2, var_coach_patience 1",
        "With too few he counts again within a week.", 2)]
    [InlineData("goal_coach open, var_coach 5, rep_coach_soon scheduled", "We drew the bridge: one in two holds", 2)]
    public void The_intentions_say_how_an_open_way_out_stands(string given, string expected, int evenings = 1)
    {
        // The expected words are a part of the line, picked to differ between neighbouring states.
        // With four of us at home, var_passengers 3 makes 4 + 3 = 7 of the eight seats, 4 fills
        // the coach, and 5 reads the same as 4, because the line stops counting at eight.
        string saved;
        using (var first = SurvivalRun.New("item_water 4"))
        {
            first.Given(given);
            // The cases with rep_inspector_soon or rep_coach_soon take two evenings, by which time
            // the day has been announced and the line can say "in three days". The others need
            // one.
            for (; evenings > 0; evenings--) first.EndDay();
            Read(first);
            saved = first.Saved;
        }
        // The first run is closed before this one opens, so the second reading rests on the saved
        // text only.
        using var run = SurvivalRun.Continue(saved);
        Read(run);

        // Turns to the page by itself, since a run that has just been continued need not have it
        // open.
        void Read(SurvivalRun run)
        {
            run.Book.TurnTo<GoalPageController>();
            Assert.Contains(Book.Shown.Object.GetAllBelow<TextJournalContentDisplayer>(),
                line => line.TextField.Text.Contains(expected, StringComparison.Ordinal));
        }
    }

    /// <summary>The day is announced three days before. Four days are the longest that anybody is away, and two to the school.</summary>
    [Theory]
    [InlineData("dst_pumps", false, "The inspector calls in three days. Whoever is out is due by then, and whoever goes now may miss him.")]
    [InlineData("dst_pumps", true, "The inspector calls in two days. Whoever is out or goes now may miss him.")]
    [InlineData("dst_school", true, "The inspector calls in two days. Whoever is out is due by then, and whoever goes now may miss him.")]
    public void Whoever_leaves_after_the_announcement_may_be_late_for_it(string place, bool isAnnounced, string expected)
    {
        // Between the scheduling and the reading lie two evenings, or three when isAnnounced is
        // true, which takes the line from three days to two. With two days left, mom is still sure
        // to be back from the school, which takes two at most, but not from the pumps. That is why
        // only the second case warns for whoever is out already.
        using var run = SurvivalRun.New("item_water 4, item_food 4");
        run.EndDay();
        run.Given("goal_noise open, var_complaint 3, rep_inspector_soon scheduled");
        if (isAnnounced) run.EndDay();
        run.PlanTrip();
        run.EndDay();
        run.Send("mom", to: place);
        run.EndDay();
        run.Book.TurnTo<GoalPageController>();
        Assert.Contains(expected, Book.Shown.Object.GetAllBelow<TextJournalContentDisplayer>().Select(line => line.TextField.Text));
    }

    [Theory]
    [InlineData("sale")]
    [InlineData("concert")]
    public void A_challenge_ends_in_its_own_way_and_the_book_speaks_of_no_other(string challenge)
    {
        using var run = SurvivalRun.InMenu();
        run.LaunchChallenge(challenge);
        run.Book.TurnTo<GoalPageController>();
        // No line about ways out stands above the goals, as a challenge has an end of its own.
        Assert.Equal("", FirstLine);
        run.EndDay();
        run.Given("dad status_dead");
        run.EndDay();
        // The captain's death must not bring the ways back either: without a nearest one, there is
        // none for a last entry to name.
        Assert.Null(Assets.Get<Roads>("roads/out").Nearest);
    }

    /// <summary>The road that lacks least, also after the program has ended in between.</summary>
    [Theory]
    [InlineData("item_radio 1", "No way out had opened yet. Something that we had here could have led to the weather man.")]
    [InlineData("item_radio 1, var_relief 1", "No way out had opened yet. Something that we had here could have led to the weather man.")]
    [InlineData("var_relief 1, goal_relief open", "The nearest way out was the weather man. We had begun to write him down.")]
    [InlineData("var_relief 4, goal_relief open, var_complaint 1, goal_noise open",
        "The nearest way out was the weather man. He had asked us for a stand-in.")]
    [InlineData("var_relief 1, goal_relief open, var_complaint 3, goal_noise open, evt_complaint_1 successful",
        "The nearest way out was the complaint. An inspector already had a date for us.")]
    [InlineData("var_relief 4, goal_relief open, var_complaint 2, goal_noise open",
        "The nearest way out was the weather man. He had asked us for a stand-in.")]
    [InlineData("var_coach 4, goal_coach open, var_complaint 2, goal_noise open",
        "The nearest way out was the coach. We had got as far as the map.")]
    // It is full, and has a day.
    [InlineData("var_coach 5, goal_coach open, var_passengers 5, rep_coach_soon scheduled",
        "The nearest way out was the coach. The driver had yet to count to eight.")]
    [InlineData("var_coach -1, goal_coach failed", "The nearest way out had been the coach, and that was closed by then.")]
    // It has closed before anybody had heard of it.
    [InlineData("var_relief 1, evt_relief_1 scheduled", "No way out had opened yet.")]
    [InlineData("var_coach -1, goal_coach failed, var_relief 2, goal_relief open",
        "The nearest way out was the weather man. He had got round to the weather in our street.")]
    public void The_last_entry_of_a_lost_stay_says_how_near_the_way_out_was(string given, string expected)
    {
        // What is lacking decides, and not the bare number of steps: var_complaint 3 is nearer
        // than var_relief 1, but var_complaint 2 is further than var_relief 4 or var_coach 4. A
        // way that has closed is named only when no other is open, so var_coach -1 gives way to
        // var_relief 2. A step taken without its goal being open does not count as an opened way.
        string saved;
        using (var first = SurvivalRun.New("item_water 4", evenings: true))
        {
            first.Given(given);
            first.EndDay();
            saved = first.Saved;
        }
        using var run = SurvivalRun.Continue(saved, evenings: true);
        // Set after continuing, so the entry is written by a run that knows its ways only from the
        // save. The captain's death loses the run on the evening that follows.
        run.Given("dad status_dead");
        run.EndDay();
        run.Expect("lost");
        run.Book.TurnTo(Book.Days.DisplayablePages[^1]);
        Assert.Contains(expected, Texts());
    }

    /// <summary>Nothing is lacking for the complaint either, but its inspector has no day yet.</summary>
    [Fact]
    public void The_way_out_whose_day_has_been_announced_was_nearer()
    {
        using var run = SurvivalRun.New("item_water 4");
        // Both ways have taken all their steps, so only the report that is scheduled can tell them
        // apart. Two evenings let the announcement be made, and the third ends the run.
        run.Given("var_complaint 3, goal_noise open, var_relief 5, goal_relief open, rep_relief_soon scheduled");
        run.EndDay();
        run.EndDay();
        run.Given("dad status_dead");
        run.EndDay();
        run.Expect("lost");
        Assert.Contains("The nearest way out was the weather man. All that was left was the van for his relief.", Texts());
    }

    [Fact]
    public void A_coach_that_has_left_was_one_bridge_short()
    {
        using var run = SurvivalRun.New("item_water 4");
        run.Given("var_coach 5, goal_coach open, rep_bridge scheduled");
        run.EndDay();
        run.EndDay();
        // Asked of the asset while the run still goes on, so nobody has to die for it. Value fails
        // if no way is near, which makes the test also prove that a coach which has left still
        // counts. The reason is the last of the terms.
        var (_, terms) = Assets.Get<Roads>("roads/out").Nearest!.Value;
        Assert.Equal("It was one bridge short.", terms[^1].Text);
    }

    /// <summary>It is told on the evening on which the step would have had its day, and not again.</summary>
    [Theory]
    [InlineData("evt_relief_4", "item_food 0, item_water 4", "evt_relief_4/none yet")]
    [InlineData("evt_relief_4", "mom status_posted, son status_posted, daughter status_posted", "evt_relief_4/nobody yet")]
    [InlineData("evt_coach_2", "mom status_posted, son status_posted, daughter status_posted", "evt_coach_2/nobody yet")]
    [InlineData("evt_complaint_2", "var_complaint 1, var_noise 5, item_alarmclock 1", "evt_complaint_2/too quiet")]
    [InlineData("evt_complaint_2", "var_complaint 1, var_noise 5, item_alarmclock damaged", "evt_complaint_2/silent")]
    [InlineData("evt_complaint_3", "var_complaint 2, var_noise 8, item_gong 1", "evt_complaint_3/too quiet")]
    [InlineData("evt_complaint_3", "var_complaint 2, var_noise 8, item_gong damaged", "evt_complaint_3/silent")]
    [InlineData("evt_tins_1", "item_food 1", "evt_tins_1/too few")]
    public void A_story_that_waits_says_once_what_it_waits_for(string step, string given, string told)
    {
        // Each case sets something that keeps the step from happening: no food, nobody free, or a
        // bell that is too quiet or damaged.
        using var run = SurvivalRun.New("item_water 4, item_food 3");
        run.Given(given);
        int times = 0;
        for (int evening = 0; evening < 3; evening++)
        {
            // Set again before each evening, because the evening before may have used up or
            // changed something, and the step has to meet the same obstacle three times.
            run.Given(given);
            run.Tomorrow(step);
            run.EndDay();
            // Asked after each of the three evenings, so an entry that came again would be counted
            // again and the total would not be 1.
            if (run.Report.Contains(told, StringComparison.Ordinal)) times++;
            // The step must still be waiting, whether or not the evening spoke of it; otherwise a
            // story that was dropped would pass as one that is silent.
            run.Expect($"{step} scheduled");
        }
        Assert.Equal(1, times);
    }

    /// <summary>
    /// Goes through all day pages and not just the one that is open. Each element is a whole line,
    /// so Assert.Contains on it asks for an equal line and not for a part of one.
    /// </summary>
    static IEnumerable<string> Texts() =>
        Book.Days.DisplayablePages.SelectMany(page => page.Object.GetAllBelow<TextJournalContentDisplayer>())
            .Select(line => line.TextField.Text);

    /// <summary>Above the goals.</summary>
    static string FirstLine => Book.Shown.Object.GetAllBelow<JournalContentDisplayer>().FirstOrDefault() is TextJournalContentDisplayer line
        ? line.TextField.Text : "";
}
