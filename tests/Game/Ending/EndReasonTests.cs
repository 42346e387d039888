/*
 * Checks that the last entry in the journal and the notice on the ending screen give the right
 * reason for the end and name the right people. Runs are either played to their end through
 * SurvivalRun or ended directly, with the slide or the last line set by hand. Entry reads the
 * report page and Notice the ending screen, so Entry has to be read before the evening that brings
 * up the screen. Several tests do the same again with a continued run, since a saved game must end
 * in the same words.
 */
using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Events.Plans;
using MurrelKovrel.Tests.Rooms;

namespace MurrelKovrel.Tests.Endings;

public class EndReasonTests
{
    /// <summary>
    /// Stands between the keeper's name and the sentence about who is left.
    /// </summary>
    const string Ends = " kept this book, and it ends here. ";

    /// <summary>The last entry, as the player reads it, but for how near a way out was.</summary>
    static string[] Entry =>
    [
        .. Book.Page<ReportPageController>().Object.GetAllBelow<Label>(inactive: true).Select(label => label.Text)
            .Where(text => text != new LocalizedText("roads/was none").Text),
    ];

    /// <summary>
    /// Needs the ending screen: before it is there, Find.First has nothing to return.
    /// </summary>
    static string Notice => Find.First<EndReasonText>()!.Object.Child("Answer")!.Get<Label>()!.Text;

    /// <summary>
    /// The first member of the crew keeps the book, so with mom in front it is Livia's. Members who
    /// are posted are named under Elsewhere, and the dead in neither list: in the last case Anton
    /// is dead and just Osbert and Nell remain.
    /// </summary>
    [Theory]
    [InlineData("crew dad", "need_thirst 0.1", "Osbert kept the book, and has died of thirst. None of the family is in the shelter.",
        "Osbert" + Ends + "None of the family is in the shelter.")]
    [InlineData("crew dad mom", "need_thirst 0.1", "Osbert kept the book, and has died of thirst. Still in the shelter: Livia.",
        "Osbert" + Ends + "Still in the shelter: Livia.")]
    [InlineData("crew dad mom son daughter, son status_posted", "need_hunger 0.05",
        "Osbert kept the book, and has died of hunger. Still in the shelter: Livia, Nell. Elsewhere: Anton.",
        "Osbert" + Ends + "Still in the shelter: Livia, Nell. Elsewhere: Anton.")]
    [InlineData("crew mom daughter, daughter status_posted", "need_thirst 0.1",
        "Livia kept the book, and has died of thirst. None of the family is in the shelter. Elsewhere: Nell.",
        "Livia" + Ends + "None of the family is in the shelter. Elsewhere: Nell.")]
    [InlineData("crew mom dad son daughter, son status_dead", "status_missing",
        "Livia kept the book, went out, and did not come back. Still in the shelter: Osbert, Nell.",
        "Livia" + Ends + "Still in the shelter: Osbert, Nell.")]
    public void When_the_keeper_is_lost_entry_and_notice_say_so_and_who_is_left(string crew, string loss, string notice, string entry)
    {
        using var run = SurvivalRun.InMenu();
        run.LaunchWith(crew + ", item_water 1");
        // Saved before the loss, so that the continued run has to go through the same end by
        // itself.
        string saved = run.Saved;
        Lose(run);

        using var later = SurvivalRun.Continue(saved);
        Lose(later);

        // The first evening turns the loss into the last entry and marks the game as ending. The
        // second brings up the screen, which gets two seconds or so of running before the notice
        // is read.
        void Lose(SurvivalRun game)
        {
            game.Given($"{PlanState.Crew.GetCaptain()!.Guid} {loss}");
            game.EndDay();
            Assert.True(PlanState.Ending.ShouldEndGame);
            Assert.Single(Entry, text => text == entry);
            game.EndDay();
            game.Game.Run(2);
            Assert.Equal(notice, Notice);
        }
    }

    /// <summary>
    /// The trip takes exactly one day, so dad would be due on the second evening. The page's first
    /// text and the blank labels are left out of the comparison; the order of the others is part of
    /// what is checked.
    /// </summary>
    [Fact]
    public void The_last_entry_tells_the_keepers_loss_and_lists_it_as_the_last_day()
    {
        using var run = SurvivalRun.New("var_shop_min 1, var_shop_max 1, item_water 2");
        run.Send("dad", to: "dst_shop");
        run.EndDay();
        run.Given("dad status_missing");
        run.EndDay();
        // What the day itself has told comes before.
        Assert.Equal(["Nobody has come back from the corner shop. We tell ourselves that it is the queue.",
            "At the corner shop a gong helps. The queue cannot resist closing time.",
            "Osbert" + Ends + "Still in the shelter: Livia, Anton, Nell.",
            "Day 3: Osbert did not come back."], Entry.Where(text => text.Trim().Length > 0).Skip(1));
    }

    [Fact]
    public void Whoever_is_lost_on_the_evening_on_which_others_come_is_told_and_listed()
    {
        using var run = SurvivalRun.New();
        run.Given("rep_others scheduled");
        run.EndDay();
        run.Given("evt_on_hatch successful, son status_dead, daughter status_missing");
        run.EndDay();
        run.Expect("lost");
        Assert.Single(Entry, text => text.StartsWith("Anton", StringComparison.Ordinal));
        Assert.Single(Entry, text => text.StartsWith("We have given Nell up", StringComparison.Ordinal));
        // The list of the day's losses may stand in one label with several lines, so its parts are
        // looked for within the text. Single also makes sure that no second label repeats them.
        foreach (string listed in (string[])["Others came about the noise.", "Anton died.", "Nell did not come back."])
            Assert.Single(Entry, text => text.Contains("Day 3: " + listed, StringComparison.Ordinal));
    }

    /// <summary>
    /// The needs are so low that one evening uses them up for all three. Mom comes first in the
    /// crew, so the book ends with her name, although Osbert and Anton die on the same evening. The
    /// five texts are the last on the page: three deaths, the end of the book, and one label that
    /// lists the losses line by line.
    /// </summary>
    [Fact]
    public void With_nobody_left_the_last_entry_tells_each_death_and_lists_it()
    {
        using var run = SurvivalRun.InMenu();
        run.LaunchWith("crew mom dad son, item_water 1");
        run.Given("mom need_thirst 0.1, dad need_thirst 0.1, son need_hunger 0.05");
        run.EndDay();
        Assert.Equal(["Livia has died of thirst. This was written beforehand, with a space for the date.",
            "Osbert has died of thirst. The space was wide enough for two.", "Anton has died of hunger. The chairs had been pushed in.",
            "Livia" + Ends + "None of the family is in the shelter.", "Day 2: Livia died.\nDay 2: Osbert died.\nDay 2: Anton died."],
            Entry.Where(text => text.Trim().Length > 0).TakeLast(5));
    }

    /// <summary>Whoever goes on with the saved run reads the same page in the same room. When the van is at the hatch, everybody is still there.</summary>
    [Theory]
    [InlineData("rep_coach", true)]
    [InlineData("rep_relief", false)]
    [InlineData("rep_others", true)]
    public void Nobody_sits_in_a_shelter_that_the_family_has_left(string end, bool isLeft)
    {
        using var run = SurvivalRun.New("item_water 4, var_passengers 8, var_piece true");
        // The first evening brings the scheduled end into the journal; success at the hatch is set
        // after that, and the second evening makes it the end of the run.
        run.Given(end + " scheduled");
        run.EndDay();
        run.Given("evt_on_hatch successful");
        run.EndDay();
        Assert.True(PlanState.Ending.ShouldEndGame);
        Assert.Equal(isLeft, IsEmpty());
        string saved = run.Saved;
        using var later = SurvivalRun.Continue(saved);
        Assert.Equal(isLeft, IsEmpty());

        // The shelter counts as empty when nothing is drawn on the seat of any member of the
        // family.
        static bool IsEmpty() => Room.Family.All(member => Room.Drawn(Room.Seat(member)).Length == 0);
    }

    [Theory]
    [InlineData("coach", "The coach to the seaside")]
    [InlineData("relief", "A van came for the relief shift")]
    [InlineData("inspector", "An inspector came about the noise")]
    [InlineData("drill", "the last day of the drill")]
    [InlineData("shopping", "Osbert was at the hatch")]
    public void Every_good_end_has_its_reason(string road, string cause)
    {
        // The road is not played: Album.Win sets its slide, and the reason has to follow from
        // that.
        using var run = SurvivalRun.New("day 31");
        Album.Win(run, "end_" + road);
        // The notice wakes with the screen, below the album.
        Assert.Contains(cause, Album.Screen.GetBelow<EndReasonText>(inactive: true)!.Object.Child("Answer")!.Get<Label>()!.Text);
    }

    [Theory]
    [InlineData("blank", "The stay is over.")]
    [InlineData("thirst", "has died of thirst")]
    [InlineData("hunger", "has died of hunger")]
    [InlineData("fever", "has died of a fever")]
    [InlineData("overdue", "did not come back")]
    [InlineData("outside", "was not at the hatch when the time was up")]
    [InlineData("alone", "Osbert was the last of us, and has left for good. None of the family is in the shelter.")]
    [InlineData("bridge", "the bridge on our map was not there. Alive, and no longer in the shelter: ")]
    [InlineData("others", "others have taken the shelter")]
    [InlineData("flood", "the shelter is under water")]
    [InlineData("programme", "the day of the concert")]
    [InlineData("vacancies", "fewer than eight guests")]
    public void Every_last_line_has_its_reason(string line, string cause)
    {
        // The son is dead from the start, which lets the end of the test check that Anton is not
        // named among those who are left.
        using var run = SurvivalRun.New("day 9, son status_dead");
        // No other family is saved.
        run.Given("var_continue false");
        // The last line is set directly, so the cause can be tested without playing up to it.
        Assets.Get<DynamicEndGameText>("month/end_line").RuntimeData.RuntimeValue = new("end_line/" + line);
        EndGameManager.Instance!.EndGame(false);
        // EndGame came without an evening, so the room and the journal are refreshed by hand
        // before they are read.
        Room.Refresh();
        // In these four cases the family is no longer in the shelter, so mom's seat must be bare;
        // in the others she still sits there.
        Assert.Equal(line is "alone" or "bridge" or "others" or "flood", Room.Drawn(Room.Seat("mom")).Length == 0);
        // Read before EndDay moves on to the ending. The list for day 9 is skipped, because it may
        // come after the sentence that is wanted.
        string entry = Entry.Last(text => text.Trim().Length > 0 && !text.StartsWith("Day 9", StringComparison.Ordinal));
        run.EndDay();
        run.Game.Run(2);
        Assert.Contains(cause, Notice);
        // Below the keeper's own loss, which the day has told, the entry only ends the book.
        Assert.Contains(line is "thirst" or "hunger" or "fever" or "overdue" ? Ends : cause, entry);
        foreach (string text in (string[])[Notice, entry])
        {
            // An opening brace and bracket in the shown text would be a placeholder that was not
            // filled in, as in {[0]}.
            Assert.DoesNotContain("{[", text);
            Assert.DoesNotContain("Anton", text);
            if (line != "alone") Assert.Contains("Livia, Nell", text);
        }
    }
}
