/*
 * Plays the lifeboat with its log open and compares what the panels show with expected text. Text,
 * Top and Amount build the entries that the teleprinter prints, while Page and Read turn the
 * widgets of the shown page back into one string, so a single comparison covers order, grouping
 * and wording. A test first starts a game, with Begin or a SurvivalRun, and disposes of it at its
 * end. Thing, Part, Words and OpenWindow look into that running game, so they need it started, and
 * the log's widgets are read once a click has opened it.
 */
using static MurrelKovrel.Tests.Ship.Becalmed;
using static MurrelKovrel.Tests.Ship.Lifeboat;
using static Ostrel.Tolvane.ETextIconContentType;

namespace MurrelKovrel.Tests.Ship;

/// <summary>The log: what the teleprinter makes of a report, and the four panels.</summary>
public class LogTests
{
    /// <summary>
    /// Stands first on an expected page unless a text of top priority was printed before any other
    /// text. In that case, as in "A//C | b", that text takes its place.
    /// </summary>
    const string Heading = "Lifeboat to anybody:";

    /// <summary>
    /// Looked up at each use, because each test starts a game of its own and a stored controller
    /// would belong to an earlier one.
    /// </summary>
    static ReportPanelController Pages => Part<ReportPanelController>();

    /// <summary>The page that is shown: its widgets, and amount lines in the brackets of their group.</summary>
    static string Page => Pages.Pages.SingleOrDefault(page => page.Holder.Active) is { } page
        ? string.Join(" | ", page.Holder.Children.Where(child => child.Active).Select(Read)) : "";

    /// <summary>
    /// Writes a widget by the kind of its content. A line break becomes "/", so an empty line
    /// between two texts reads "//". An amount line gives its first word and the sprite's name
    /// without the first four characters: "+5" and "ship_soup" make "+5_soup". Anything unknown
    /// counts as a group, whose active children are read by the same method and put in brackets.
    /// </summary>
    static string Read(SceneObject widget) => widget.Get<EventContent>() switch
    {
        TextContent text => text.CurrentText.Replace(Environment.NewLine, "/", StringComparison.Ordinal),
        TextIconContent line => (line.Damaged ? "damaged" : Words(widget)[0] + widget.GetBelow<Image>()!.Sprite!.ObjectName[4..]),
        SpriteContent => $"{widget.GetBelow<Image>()!.Sprite!.ObjectName} {widget.Get<Row>()!.Align}",
        _ => $"[{string.Join(' ', widget.Children.Where(line => line.Active).Select(Read))}]",
    };

    static TextJournalContent Text(string words) => new(words, 0);
    /// <summary>
    /// Texts of this priority are gathered in the first widget, whatever was printed between them:
    /// A, then b, then C give "A//C | b".
    /// </summary>
    static TextJournalContent Top(string words) => new(words, JournalContent.MAX_DISPLAY_PRIORITY);

    /// <summary>
    /// Neighbouring amounts of one thing and one direction are expected as a sum, so 2 and 3 soup
    /// read "+5_soup", while a loss of 1 keeps a line of its own. An amount of zero leaves no line,
    /// and a group with nothing but zeros leaves no brackets.
    /// </summary>
    static TextIconJournalContent Amount(ETextIconContentType kind, int amount, string of) => new(new($"ship_{of}/icon"), amount, kind, 0);

    static bool IsUsable(string path) => Thing(path).Get<Control>()!.IsInteractable;

    /// <summary>
    /// Prints each case on a separate day and compares the page at once, then leafs back through
    /// the days and expects the same strings, so printing and recalling have to agree. Amounts
    /// printed before the first text are expected below it: twice +1 power, then a and b, give "a |
    /// [+2_power] | b".
    /// </summary>
    [Fact]
    public void The_teleprinter_fills_a_page_and_the_records_give_the_same_page_again()
    {
        // The placeholders are filled from the entry's own lists: [0] from the integers, TERM_1
        // with "beans". TERM_0 holds a text with a placeholder in it, which has to be filled as
        // well, giving "said Osbert".
        using var boat = Begin(("texts/English/calm.json", """
            { "calm/all": "{[CHARACTER_NAME]} gave {[EXPEDITION_CHARACTER_NAME]} {[0]} {[TERM_1]} for the {[ITEM_NAME]}, {[TERM_0]}.",
              "calm/one": "said {[CHARACTER_NAME]}", "calm/two": "beans" }
            """));
        var kettle = Item<Item>("kettle");
        kettle.Add();
        // Makes the line for the lost kettle read "damaged", where the globe in the same group
        // reads "-1_globe".
        kettle.RuntimeData.IsDamaged = true;
        TextJournalContent full = new(new LocalizedText("calm/all"), 7)
        {
            Characters = [Crew[0]],
            Items = [kettle],
            ExpeditionCharacter = Crew[1],
            LocalVariablesInts = [3],
            Terms = [new("calm/one"), new("calm/two")],
        };
        (JournalContent[] Report, string Page)[] cases =
        [
            ([full], $"{Heading} | Osbert gave Livia 3 beans for the {kettle.BaseStaticData.Name.Text}, said Osbert."),
            ([Top("A"), Text("b"), Top("C")], "A//C | b"),
            ([Text("a"), Top("B")], $"{Heading}//B | a"),
            ([Amount(ADDITION, 2, "soup"), Amount(ADDITION, 3, "soup"), Amount(SUBTRACTION, 1, "soup"), Amount(SUBTRACTION, 1, "water")],
                $"{Heading} | [+5_soup -1_soup -1_water]"),
            ([Amount(ADDITION, 1, "power"), Amount(ADDITION, 1, "power"), Text("a"), Text("b"), Amount(ADDITION, 2, "power")],
                $"{Heading} | a | [+2_power] | b | [+2_power]"),
            ([Amount(SUBTRACTION, 1, "kettle"), Amount(SUBTRACTION, 1, "globe"), Amount(ADDITION, 0, "water")],
                $"{Heading} | [damaged -1_globe]"),
            ([Text("a"), Amount(SUBTRACTION, 0, "water")], $"{Heading} | a"),
            ([new TextIconJournalContent(new("calm/two"), 4, ADDITION, 0)], $"{Heading} | +4 beans"),
            ([new SpriteJournalContent(kettle.BaseStaticData.IconJournal, ESpriteAlign.RIGHT, 0)], $"{Heading} | ship_kettle MiddleRight"),
        ];
        boat.Click("Teleprinter");

        // Each case gets a day of its own, without anything else in it.
        var selector = Part<DayInfoController>();
        foreach (var (i, (report, page)) in cases.Index())
        {
            // The index starts at 0, so the nine cases lie on days 2 to 10. The displayed day
            // moves along with the current one, as Page reads the page that is shown.
            selector.DayToDisplay = Day.CurrentDay = i + 2;
            Pages.ClearContents();
            foreach (var content in report) Part<Teleprinter>().Print(ETolvaneEventPhase.REPORT, content);
            Assert.Equal(page, Page);
        }
        // Moves on to day 11, so that the last case is in the past and the first click on Back
        // leads to it.
        Day.CurrentDay++;
        Part<StarlogView>().PrepareStarlogView();
        Part<StarlogView>().SetNewDayTexts();
        // Back goes from day 10 down to day 2, hence the reversed order.
        foreach (var (_, page) in cases.Reverse())
        {
            boat.Click("Back");
            Assert.Equal(page, Page);
        }
        // Kept to show that leafing fills the same page holders again instead of building others.
        var built = Pages.Pages.Select(page => page.Holder).ToArray();
        boat.Click("Forward");
        // Forward from day 2 leads to day 3, where the second case was printed.
        Assert.Equal(cases[1].Page, Page);
        Assert.Equal(built, Pages.Pages.Select(page => page.Holder));
    }

    /// <summary>Days are skipped by the evening's report, or were announced by the morning's text.</summary>
    [Theory]
    [InlineData("\"to\": \"end\"", "\"to\": \"skip\"")]
    [InlineData("\"to\": \"skip\"", "\"to\": \"end\"")]
    public void After_skipped_days_the_report_lies_on_the_day_of_waking(string afterMorning, string afterEvening)
    {
        // The graph has two entrances, one for the action and one for the report. In each run the
        // node that skips two days hangs behind just one of the two texts, and the other text goes
        // straight to the end.
        using var boat = Begin(Event("sleep", $$"""
            { "id": "action", "type": "OnActionNode", "to": "yawn" }, { "id": "report", "type": "OnReportNode", "to": "slept" },
            { "id": "yawn", "type": "DisplayPureTextNode", "_text": "yawn", {{afterMorning}} },
            { "id": "slept", "type": "DisplayPureTextNode", "_text": "slept", {{afterEvening}} },
            { "id": "skip", "type": "SkipDaysNode", "_daysToSkip": 2, "to": "end" }
            """));
        Feed();
        Tomorrow("sleep");
        boat.PassDay();
        boat.PassDay();
        // Two passed days alone would lead from day 1 to day 3. The skip adds to that, and both
        // resulting days are accepted, so the checks below count from the current day.
        Assert.InRange(Day.CurrentDay, 4, 5);
        Assert.Equal(($"Day {Day.CurrentDay}", $"{Heading} | slept"), (Words(Thing("Days"))[0], Page));
        // Visits the days between waking and day 2, which have to be empty. Waking on day 5 gives
        // days 4 and 3, waking on day 4 gives day 3 only.
        for (int day = Day.CurrentDay - 1; day > 2; day--)
        {
            boat.Click("Back");
            Assert.Equal("", Page);
        }
        boat.Click("Back");
        // Day 2 holds the morning's text, below the line that says there was nothing to tell.
        Assert.Equal($"{Heading} | {Texts.Get("ship_rep_nothing/told")} | yawn", Page);
    }

    [Fact]
    public void Knob_and_keys_choose_a_panel_and_the_morning_shows_the_report()
    {
        using var boat = Begin();
        // Single throws if two panels are found in the open window, so each use also proves that a
        // panel has replaced the one before.
        string Shown() => OpenWindow!.Object.GetAllBelow<StarlogPanelController>().Single().PanelType.ToString();
        boat.Click("Teleprinter");
        // On the first day there is no page to leaf to in either direction.
        Assert.Equal(("REPORT", false, false), (Shown(), IsUsable("Back"), IsUsable("Forward")));
        boat.PassDay();
        Assert.Equal((true, false), (IsUsable("Back"), IsUsable("Forward")));

        // Each click turns the knob a quarter further, and the fourth comes round to the report
        // and to 0 degrees.
        foreach (var (panel, turn) in new[] { ("GOALS", -90), ("CREW", -180), ("STATS", -270), ("REPORT", 0) })
        {
            boat.Click("Knob");
            // Leafing belongs to the report alone, so Back is locked on the other three panels
            // although an earlier day exists.
            Assert.Equal((panel, panel == "REPORT"), (Shown(), IsUsable("Back")));
            // The height of the knob's right-hand direction is the sine of its turn: -1 at -90
            // degrees, 0 at -180 and 1 at -270. The tolerance takes up rounding.
            Assert.Equal(MathF.Sin(float.DegreesToRadians(turn)), Thing("Turned").Right.Y, 0.001f);
        }
        boat.Click("Figures key");
        Assert.Equal(["The voyage", "Days adrift", "2"], Words(Part<StatsPanelController>().Object)[..3]);
        Assert.Equal(["The voyage in numbers."], boat.PointAt("Figures key"));

        boat.PassDay();
        // The figures were showing when the day ended, yet the morning has to bring the report
        // back.
        Assert.Equal(("REPORT", true), (Shown(), IsUsable("Back")));
        boat.Click("Figures key");
        Assert.Equal(("STATS", "3"), (Shown(), Words(Part<StatsPanelController>().Object)[2]));
    }

    [Fact]
    public void A_long_page_scrolls_and_the_shoulder_buttons_leaf()
    {
        using var boat = Begin();
        boat.PassDay();
        // The slider is hidden while the page fits its view, so it is found only if inactive
        // objects are searched too.
        var (view, slider) = (Thing("View").Get<ScrollView>()!, OpenWindow!.Object.GetBelow<Slider>(inactive: true)!);
        Assert.False(slider.Object.Active);
        for (int line = 0; line < 30; line++) Part<Teleprinter>().Print(ETolvaneEventPhase.REPORT, Text("again"));
        boat.Pass(0.2f);
        // The scroll position counts from 1 at the top to 0 at the bottom. The slider runs the
        // other way, from 0 to 1.
        Assert.Equal((true, 1), (slider.Object.Active, view.ScrollPosition.Y));
        boat.Click(slider.Object);
        Assert.Equal(0.5f, view.ScrollPosition.Y, 0.05f);
        boat.Game.Hands.MoveTo(view.Object);
        boat.Game.Hands.Wheel(-100);
        boat.Pass(0.2f);
        Assert.Equal((1, 0), (slider.Value, view.ScrollPosition.Y));
        boat.Click("Close", "Teleprinter");
        // Opening the log again starts at the top, though it was closed at the bottom.
        Assert.Equal((0, 1), (slider.Value, view.ScrollPosition.Y));

        var panel = OpenWindow.Object.Get<GamepadPanel>()!;
        // Each button is pressed once more than there are pages to reach, to show that leafing
        // stops at day 1 and at day 2.
        foreach (var (press, day) in new (Action,
            string)[] { (panel.LB, "Day 1"), (panel.LB, "Day 1"), (panel.RB, "Day 2"), (panel.RB, "Day 2") })
        {
            press();
            Assert.Equal(day, Words(Thing("Days"))[0]);
        }
    }

    [Fact]
    public void Without_figures_of_its_own_the_panel_shows_those_of_the_mission()
    {
        // Replaces the panel's own set of figures with null in its template, which leaves only
        // those of the mission to show.
        using var run = Days.SurvivalRun.New(files: [("templates/figures.json", """
            { "template": "ship/console/parts/figures", "set": { "StatsPanelController._statSet": null } }
            """)]);
        var panel = Copy(Assets.Get<SceneObject>("figures")).Get<StatsPanelController>()!;
        run.Game.Tick();
        Assert.Equal([Texts.Get("end_stats/pantry"), Texts.Get("stat_soup/name"), "0"], Words(panel.Object)[..3]);
        Assets.Get<MissionManagerData>("run/mmd_missions").ResetData();
        panel.UpdateStatsDisplay();
        // Once the missions are reset there are no figures left to take, and the update has to
        // clear the old lines.
        Assert.Empty(Words(panel.Object));
    }

    [Fact]
    public void Goals_are_listed_by_their_state_and_the_dead_come_last()
    {
        // Builds the file name and text of a goal graph. In this kind of string doubled braces
        // mark a value to insert, and single ones belong to the JSON.
        static (string, string) Goal(string name, string more) => ($"graphs/ship/goal_{name}.json", $$"""
            { "type": "Goal", "_guid": "goal_{{name}}", "_saveEvent": "ship/channels/game", "_goalName": "ship_{{name}}/name", {{more}},
              "nodes": [{ "id": "start", "type": "StartNode", "to": "end" }] }
            """);
        // The radio goal is active but invisible and must not turn up in the list. The sock goal
        // has a figure attached, which is shown behind its name as "(1)".
        using var boat = Begin(Goal("soup", "\"_isVisible\": true"), Goal("water", "\"_isVisible\": true"),
            Goal("radio", "\"_isVisible\": false"),
            Goal("sock", "\"_isVisible\": true, \"_stat\": \"ship/figures/ship_stat_days\""));
        var (goals, glow) = (GoalManager.Instance!, Part<GoalsGlowController>());
        Goal Named(string name) => Assets.Get<Goal>("ship/goal_" + name);
        foreach (string name in new[] { "soup", "water", "radio", "sock" }) goals.ActiveGoals.Add(Named(name));
        goals.MarkGoalAsFailed(Named("soup"));
        goals.MarkGoalAsAchieved(Named("water"));
        boat.Click("Teleprinter");

        // The glow pulses until the goals have been looked at.
        var mark = Thing("News mark").Get<Image>()!;
        boat.Until(() => mark.Alpha <= 0.05f);
        boat.Until(() => mark.Alpha >= 0.95f);
        boat.Click("Crew key");
        // Looking at another panel does not count as having seen the goals.
        Assert.True(glow.Visible);
        boat.Click("Goals key");
        Assert.Equal((false, false), (glow.Visible, mark.Object.Active));

        Part<StarlogView>().UpdateStatsAndGoalsLaye();
        boat.Game.Tick();
        string Name(string item) => Item<IItem>(item).BaseStaticData.Name.Text;
        // The goals were added as soup, water, radio, sock, but are listed by state: open,
        // achieved, failed. "Done" and "Failed" are names of the active marks in an entry's box.
        Assert.Equal([$"{Name("sock")} (1)", $"{Name("water")} Done", $"{Name("soup")} Failed"], Thing("Common").Children.Select(entry =>
            string.Join(' ', [.. Words(entry), .. entry.Child("Box")!.Children.Where(one => one.Active).Select(one => one.ObjectName)])));
        var own = Crew[0].StaticData.PersonalGoal;
        Assert.Equal(own == null ? 0 : 1, Thing("Own").Children.Count);

        boat.Click("Crew key");
        var panel = Part<CrewPanelController>();
        // Refreshes the panel, then names its active children from the first to the last. A card
        // gives the member's guid without "ship_", and a child without a card, such as a divider,
        // gives "-".
        string Order()
        {
            panel.UpdateCrewPanel();
            return string.Join(' ', panel.Object.Children.Where(one => one.Active).Select(one =>
                one.Get<StarlogCrewMemberController>() is var card && card != null ? card.Character.Guid[5..] : "-"));
        }
        Afflict(1, "dead");
        Afflict(3, "dead");
        // The living keep the order of the crew. Of the two dead, the one later in the crew comes
        // first.
        Assert.Equal("dad - son - daughter - mom", Order());
        Crew.RemoveAt(0);
        // With the first member removed, index 1 is the son, whose card now leads the panel. His
        // two updates are joined in one text.
        foreach (string update in (string[])["Console/yes", "Console/no"]) Crew[1].RuntimeData.AddTextUpdate(new(update));
        Assert.Equal("son - daughter - mom", Order());
        var anton = Words(panel.Object.Children[0]);
        Assert.Equal((Crew[1].StaticData.FullName, "Yes No"), (anton[0], anton[^1]));
        Assert.Equal(2, panel.Object.GetAllBelow<Image>().Count(image => image.ObjectName == "Deceased"));
    }
}
