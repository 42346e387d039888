/*
 * Leafs through the shelter's journal in many states and windows, keeping a picture of each page
 * and checking that what matters on it can be seen. A test describes a state in words, ends days
 * so that the book is written, turns to a page and calls the Keep at the end of the class, which
 * places the pointer, waits and checks. Other tests measure instead: how far the cord hangs from
 * the corner, whether anything covers text, and whether pages are painted again without need. The
 * last one needs no run and writes on a bare sheet.
 */
using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Interface;

namespace MurrelKovrel.Window.Tests;

public class JournalTour(Display display)
{
    [Fact]
    public void The_first_days_are_played_through_the_book()
    {
        using var tour = new Tour(display);
        using var run = SurvivalRun.New();
        var (game, book) = (run.Game, run.Book);
        game.Run(seconds: 1);
        Keep(tour, run, "journal-shut", Book.Opener);
        book.Open();
        Keep(tour, run, "journal-first-day", Book.Shown);

        run.ByPointer = true;
        run.Tomorrow("evt_scratching");
        run.EndDay();
        book.TurnTo<ActionPageController>();
        Keep(tour, run, "journal-yes-no", Book.Shown);
        book.TurnTo(Book.Days.DisplayablePages[^1]);
        // The question is still open here. The words on the cord have to be kept before the answer
        // below is given.
        Keep(tour, run, "journal-answer-first", Book.Cord.Object.Child("Sway/Pull/Why/Words")!.Get<Label>()!);
        run.Answer("yes");
        book.TurnTo<GoalPageController>();
        Keep(tour, run, "journal-goals", Book.Shown);
        book.TurnTo<MetagamePageController>();
        Keep(tour, run, "journal-notes", Book.Shown);
        game.Tap(Key.Up);
        game.Run(seconds: 0.45f);
        // The tour is called directly because this class's Keep would first move the pointer, and
        // the picture is to show what the key alone has done.
        tour.Keep(game, "journal-notes-keys");
        book.Click(Book.Tassel);
        Keep(tour, run, "journal-folded", Book.Tassel);
    }

    [Fact]
    public void Cards_rations_and_a_trip()
    {
        using var tour = new Tour(display);
        using var run = SurvivalRun.New(
            "item_water 7.5, item_food 3, item_medkit 1, item_kettle 1, item_umbrella 1, item_suitcase 1, item_rope 1");
        run.ByPointer = true;
        run.Answer("no");
        run.Tomorrow("evt_drip");
        run.EndDay();
        run.Answer("item_kettle");
        // The index counts from 0, so the hand points at the fourth card.
        Keep(tour, run, "journal-cards", Book.Shown, pointingAt: Book.Cards.ChoiceCards[3].Object);

        // The needs are set after the day has ended and before anything is handed out, so the page
        // shows the rations beside them.
        run.Given("son status_sick, daughter status_thirsty, daughter status_hungry");
        run.Ration("item_water", "dad", "daughter");
        run.Ration("item_food", "daughter");
        Keep(tour, run, "journal-rations", Book.Shown);
        run.PlanTrip();
        Keep(tour, run, "journal-planning", Book.Shown);

        run.EndDay();
        run.Book.TurnTo<ReportPageController>();
        Keep(tour, run, "journal-report", Book.Shown);
        run.Send("mom", taking: "item_suitcase, item_rope");
        run.Book.TurnTo(Book.Sending);
        Keep(tour, run, "journal-sending", Book.Shown);
        Keep(tour, run, "journal-glove", Book.Shown, pointingAt: Book.Sending.Hands.Slots[0].Object);

        run.EndDay();
        // Set after the day has ended, so that its end cannot change the amounts: a quarter of
        // water is there for the son, and no food.
        run.Given("item_water 0.25, item_food 0");
        run.Ration("item_water", "son");
        Keep(tour, run, "journal-rations-last-drop", Book.Shown);
    }

    [Theory]
    [InlineData("evt_spill_dark", "journal-no-thing")]
    [InlineData("evt_manual_umbrella", "journal-no-action")]
    public void A_question_that_only_the_card_for_nothing_answers(string question, string picture)
    {
        using var tour = new Tour(display);
        using var run = SurvivalRun.New("item_water 2");
        run.ByPointer = true;
        run.Tomorrow(question);
        run.EndDay();
        run.Book.TurnTo<ActionPageController>();
        // The card wanted is the last among its siblings, wherever it stands in the list, so it is
        // found by its place and not by a fixed index.
        Keep(tour, run, picture, Book.Shown, pointingAt: Book.Cards.ChoiceCards.MaxBy(card => card.Object.SiblingIndex)!.Object);
    }

    [Fact]
    public void The_book_says_how_dangerous_a_walk_is()
    {
        using var tour = new Tour(display);
        using var run = SurvivalRun.New("item_water 1.5, item_food 3, item_binoculars 1, mom status_thirsty, mom status_gloomy, son status_fever");
        run.Given("var_path 1, var_plenty true, var_evenings_in 1");
        SchedulerManager.Instance!.Schedule(Assets.Get<ReportEvent>("events/relief/rep_relief"), 4, false);
        run.EndDay();
        run.Book.TurnTo(Book.Planning);
        Keep(tour, run, "journal-planning-warned", Book.Shown);
        Keep(tour, run, "journal-member", Book.Shown, pointingAt: Book.Planning.Object.Child("Mom/Head")!);
        run.PlanTrip();
        run.EndDay();
        run.Book.TurnTo(Book.Sending);
        // The states build on each other, since nothing is reset between them: "dry" is seen with
        // var_path still at 0 from the round before.
        foreach (var (state, picture) in new[] { ("var_path 1", "expected"), ("var_path 0", "usual"), ("var_dry true", "dry") })
        {
            run.Given(state);
            // The page stays open from one state to the next, so its lines are told to read the
            // new values.
            foreach (var line in Book.Sending.Object.GetAllBelow<FunctionTextController>()) line.RefreshText();
            Keep(tour, run, "journal-sending-" + picture, Book.Shown);
        }
        run.Given("daughter status_glowing");
        run.Book.Use(Book.Traveller("daughter").Toggle);
        Keep(tour, run, "journal-sending-light", Book.Shown);
        run.Book.Use(Book.Traveller("mom").Toggle);
        // From here the book is led without the pointer: the first slot is selected, and Right
        // moves on from it. The tour is called directly, since Keep would bring the pointer back.
        HandCursor.Present!.EnterGamepadMode();
        Book.Sending.Hands.Slots[0].Button.Select();
        run.Game.Tap(Key.Right);
        run.Game.Run(seconds: 1);
        tour.Keep(run.Game, "journal-sending-keys");
    }

    /// <summary>Lost, hurt and moved out, on each page that marks whoever cannot take part.</summary>
    [Fact]
    public void Whoever_cannot_take_part_is_marked()
    {
        using var tour = new Tour(display);
        // Each of the three has a mark of a different kind, the daughter two states at once; dad
        // has none and can be compared with them.
        using var run = SurvivalRun.New("item_water 2, item_food 2, mom status_injured, son status_missing, daughter status_posted, daughter status_moved");
        run.EndDay();
        run.Book.TurnTo(Book.Rations);
        Keep(tour, run, "journal-marks-rations", Book.Shown);
        run.Book.TurnTo(Book.Planning);
        Keep(tour, run, "journal-marks-planning", Book.Shown);
        run.PlanTrip();
        run.EndDay();
        run.Book.TurnTo(Book.Sending);
        Keep(tour, run, "journal-marks-sending", Book.Shown);
    }

    [Theory]
    [InlineData("4x3", 960, 720)]
    [InlineData("21x9", 1260, 540)]
    public void The_book_keeps_its_place_in_other_windows(string shape, int width, int height)
    {
        using var tour = new Tour(display, width, height);
        using var run = SurvivalRun.New("item_water 2");
        run.Book.TurnTo<RationPageController>();
        Keep(tour, run, "journal-" + shape, Book.Shown);
        // What lies at the button's place must be the button itself, so nothing may have slid over
        // it in a narrow or a wide window.
        Assert.Equal(Book.Tassel.Object, Book.Under(Book.Tassel));
        Assert.Equal(Book.Previous.Object, Book.Under(Book.Previous));
    }

    /// <summary>On each kind of last page: rations, also with somebody in need, planning, sending and the last entry.</summary>
    [Theory]
    [InlineData("4x3", 960, 720)]
    [InlineData("16x10", 1152, 720)]
    [InlineData("16x9", 1280, 720)]
    [InlineData("21x9", 1680, 720)]
    public void The_cord_hangs_far_from_the_corner_and_over_no_text(string shape, int width, int height)
    {
        // In canvas units; it is multiplied by Canvas.Scale where it is compared with pixels, so
        // one limit holds for every window.
        const float Distance = 250;
        using var tour = new Tour(display, width, height);
        using var run = SurvivalRun.New("item_water 9, item_food 9");
        run.Answer("yes");
        See("rations");
        // Given on the page that has just been kept, so the same day is seen once without and once
        // with somebody in need; the water below ends the need before the story goes on.
        run.Given("dad need_thirst 0.1");
        See("thirst");
        run.Ration("item_water", "dad");
        run.Tomorrow("evt_quiet_day");
        run.EndDay();
        See("planning");
        run.PlanTrip();
        run.EndDay();
        See("sending");
        run.Given("dad status_dead");
        run.EndDay();
        See("last");

        // Turns to the last page, where the cord hangs, and measures after Keep has let the page
        // settle. The cord and its label are measured apart, as either may reach nearer to the
        // corner.
        void See(string page)
        {
            run.Book.TurnTo(Book.Days.DisplayablePages[^1]);
            Keep(tour, run, $"journal-cord-{shape}-{page}", Book.Cord);
            var corner = Book.Next.Box.Pixels;
            foreach (var part in new[] { Book.Cord.Box, Book.Cord.Object.GetBelow<Label>()!.Box })
            {
                var seen = part.Pixels;
                // On each axis this is the free space between the two boxes, or 0 where they
                // overlap. If the corner spans 1000 to 1100 across and the cord 600 to 700, the
                // differences are 300 and -500, which gives 300; with the heights overlapping the
                // gap is (300, 0) and its length 300.
                var gap = Vector2.Max(Vector2.Zero, Vector2.Max(corner.Min - seen.Max, seen.Min - corner.Max));
                Assert.True(gap.Length() >= Distance * Canvas.Scale, $"{page}: \"{part.Object.ObjectName}\" lies at {gap / Canvas.Scale}.");
            }
            CoversNoText(Book.Cord.Object, page);
        }
    }

    /// <summary>All that can stand there together, below four who are badly off.</summary>
    [Theory]
    [InlineData("4x3", 960, 720)]
    [InlineData("16x9", 0, 0)]
    public void The_fullest_page_for_planning(string shape, int width, int height)
    {
        using var tour = new Tour(display, width, height);
        using var run = SurvivalRun.New("item_water 1.5, item_food 1.5");
        Fullest.OfPlanning(run);
        Keep(tour, run, "journal-planning-full-" + shape, Book.Shown);
        CoversNoText(Book.Cord.Object, shape);
    }

    /// <summary>None of its pictures lies over anything that is read.</summary>
    static void CoversNoText(SceneObject thing, string page)
    {
        // Only images that can be seen at all count as covering, and the thing's own labels are
        // left out, since they are meant to lie on it. The boxes are compared, not the painted
        // pixels, so a transparent edge of an image counts too.
        var parts = thing.GetAllBelow<Image>().FindAll(image => image.Alpha > 0);
        foreach (var label in Find.All<Label>().Except(thing.GetAllBelow<Label>()).Where(IsRead))
            foreach (var part in parts)
                Assert.False(part.Box.Pixels.Overlaps(label.TextPixels), $"{page}: {part.Object} covers \"{label.Text}\".");

        // A label is read if it is enabled, has text and no group around it is faded below 0.1.
        // Each group is judged by itself, up to the root: one at 0.05 anywhere above hides the
        // label, while two at 0.2 do not.
        static bool IsRead(Label label)
        {
            if (!label.IsEnabled || label.Text.Length == 0) return false;
            for (var above = label.Object; above != null; above = above.Parent)
                if (above.Get<CanvasGroup>() is var group && group != null && group.Alpha < 0.1f) return false;
            return true;
        }
    }

    /// <summary>The last line may be as long as any other, and the corner is lifted while somebody points at it.</summary>
    [Fact]
    public void No_letter_of_a_full_page_runs_into_its_corner()
    {
        using var tour = new Tour(display);
        using var run = SurvivalRun.New();
        PageController[] pages = [Book.Page<ReportPageController>(), Book.Page<GoalPageController>()];
        // Fifteen copies are one more than the 14 lines expected on the page below, so it is full
        // to its last line. The sentence is rich in j, g and y, whose tails hang lowest.
        foreach (var page in pages)
            page.Object.Get<EventsRendererController>()!.Contents.AddJournalContent(
                new TextJournalContent(string.Join('\n', Enumerable.Repeat("Jolly jugglers jog by, gaily juggling eggs", 15)), displayPriority: 9));
        // The lines were added to the contents by hand, so the pages have to be rendered again
        // before they are turned to.
        Book.Shell.RenderPages();
        foreach (var (page, name) in pages.Zip(["report", "goals"]))
        {
            run.Book.TurnTo(page);
            // Where the button for the next page is not enabled, its neighbour "More" has the
            // corner instead.
            var corner = Book.Next.IsEnabled ? Book.Next : Book.Next.Object.Parent!.Child("More")!.Get<Button>()!;
            // The hand hangs from there and hides nothing of the text.
            run.Game.Hands.MoveTo(corner.Box.Pixels.Max.X - 4, corner.Box.Pixels.Min.Y + 4);
            run.Game.Run(seconds: 1);
            tour.Keep(run.Game, "journal-full-" + name);
            var (text, image) = (Book.Shown.Object.GetBelow<Label>()!, corner.Object.Child("Corner")!.Get<Image>()!);
            Assert.Equal(14, text.LineCount);
            Assert.True(corner.IsPointedAt);
            // Four looks at the same page, with text and corner each shown or hidden through their
            // alpha. Whatever else is in the window is the same in all of them and drops out of
            // the comparison. Both alphas are back at 1 afterwards.
            var both = tour.Look(run.Game);
            text.Alpha = 0;
            var cornerAlone = tour.Look(run.Game);
            image.Alpha = 0;
            var neither = tour.Look(run.Game);
            text.Alpha = 1;
            var textAlone = tour.Look(run.Game);
            image.Alpha = 1;
            int letters = 0, covered = 0;
            for (int x = 0; x < both.Width; x++)
                for (int y = 0; y < both.Height; y++)
                {
                    // A pixel belongs to a letter if the text alone changes it, and is covered if
                    // the corner alone changes it as well. One that is paper when both are hidden,
                    // ink with the text and shaded with the corner adds one to both counts and
                    // fails the test.
                    if (textAlone.GetPixel(x, y) == neither.GetPixel(x, y)) continue;
                    letters++;
                    if (cornerAlone.GetPixel(x, y) != neither.GetPixel(x, y)) covered++;
                }
            // More than 1000 pixels of text are demanded, as a page without any would also have
            // none covered.
            Assert.True(letters > 1000 && covered == 0, $"{name}: the corner lies over {covered} of {letters} pixels of the text.");
        }
    }

    [Fact]
    public void Members_and_actions_lie_on_cards()
    {
        using var tour = new Tour(display);
        using var run = SurvivalRun.New("item_water 4, item_food 2, son status_fever, var_near true");
        (string, string)[] questions =
            [("evt_hum", "journal-actions"), ("evt_haircut", "journal-members"), ("evt_requests", "journal-requests")];
        foreach (var (question, picture) in questions)
        {
            // The question is set for the next day, so the day must end before its cards are in
            // the book.
            run.Tomorrow(question);
            run.EndDay();
            run.Book.TurnTo<ActionPageController>();
            Keep(tour, run, picture, Book.Cards);
        }
    }

    [Fact]
    public void What_has_been_written_is_neither_laid_out_nor_painted_again()
    {
        using var tour = new Tour(display, 640, 360);
        using var run = SurvivalRun.New();
        var game = run.Game;
        run.Book.Open();
        game.Hands.MoveTo(0, 0);
        // This look paints the open page before counting begins, so only the turns below are
        // counted.
        tour.Look(game);
        int paintings = 0, layouts = 0;
        // Adds up the counts at the end of each frame, because a turn takes more than one.
        game.Engine.At(Phase.End, () => (paintings, layouts) = (paintings + FrameCounts.TextPaintings, layouts + FrameCounts.Layouts));
        run.Book.Turn(Book.Next);
        tour.Look(game);
        // Turning to a page not yet seen must paint something; without this, a counter that stands
        // still would pass the checks for 0.
        Assert.True(paintings > 0);

        // The page turned back to was painted before, so its text has to be used again as it is.
        paintings = 0;
        run.Book.Turn(Book.Previous);
        tour.Look(game);
        Assert.Equal(0, paintings);

        // The turn itself may lay things out, so this count starts only when the page is back.
        // Paintings go on from the 0 just checked, and ten seconds at rest may add to neither.
        layouts = 0;
        for (int look = 0; look < 10; look++)
        {
            game.Run(seconds: 1);
            tour.Look(game);
        }
        Assert.Equal((0, 0), (paintings, layouts));
    }

    [Fact]
    public void A_wet_book_tells_the_month()
    {
        using var tour = new Tour(display);
        using var run = SurvivalRun.New();
        // Days are then ended until the ending says that the game is over; how many that takes is
        // left to the game.
        run.Given("var_journal_destroyed true");
        while (!Assets.Get<EndGameData>("run/ending").RuntimeData.ShouldEndGame) run.EndDay();
        run.Game.Run(seconds: 2);
        Keep(tour, run, "journal-stained", Book.Opener);
        run.Book.TurnTo(Book.Days.DisplayablePages[^1]);
        Keep(tour, run, "journal-history", Book.Shown);
    }

    [Fact]
    public void The_book_names_the_ways_out()
    {
        using var tour = new Tour(display);
        using var run = SurvivalRun.InMenu();
        run.LaunchWith("crew dad mom son daughter, item_water 3, item_food 2, item_radio 1, item_kettle 1");
        See<ReportPageController>("first-page");
        See<GoalPageController>("first-goals");
        // Set on the running game after the first pages have been kept, so that these still show
        // the book before any way out has opened.
        run.Given("var_relief 1, item_water 4");
        run.Tomorrow("evt_relief_1");
        run.EndDay();
        run.Answer("yes");
        run.EndDay();
        See<ReportPageController>("opens");
        See<GoalPageController>("open-goals");
        // This time the question is left without an answer: one EndDay brings it, and the next
        // passes over it.
        run.Tomorrow("evt_relief_4");
        run.EndDay();
        run.EndDay();
        See<ReportPageController>("closes");
        See<GoalPageController>("closed-goals");
        run.Given("dad status_dead");
        run.EndDay();
        See<ReportPageController>("lost");
        run.Book.TurnTo(Book.Days.DisplayablePages[^1]);
        Keep(tour, run, "journal-way-out-lost-last", Book.Shown);

        // The type chooses the page and the name only the picture, so report and goals of one day
        // are kept one after the other.
        void See<T>(string page) where T : PageController
        {
            run.Book.TurnTo<T>();
            Keep(tour, run, "journal-way-out-" + page, Book.Shown);
        }
    }

    [Fact]
    public void Every_letter_is_written_with_the_pen_and_always_alike()
    {
        // The 94 characters from '!' (33) to '~' (126), with a space after each code that 16
        // divides and after '<' and '='. '0' is 48, three times 16, so a space follows it; seven
        // are put in altogether.
        string letters = string.Concat(
            Enumerable.Range('!', '~' - '!' + 1).Select(code => (char)code + (code % 16 == 0 || code is '<' or '=' ? " " : "")));
        // Serializing adds the quotes and escapes the quote and backslash among the letters, so
        // the result goes into the JSON below without quotes of its own.
        string text = System.Text.Json.JsonSerializer.Serialize(letters + " It is quiet. Jiggly puppy, café.");
        // With two dollar signs only doubled braces insert a value; the single ones are part of
        // the JSON.
        string Line(int size) =>
            $$"""
                { "components": [{ "type": "Label", "font": "hand", "color": "pen", "plain": true, "size": {{size}}, "text": {{text}} }] }
                """;
        using var tour = new Tour(display);
        using var game = TestGame.Open("Sheet", [("scenes/Sheet.json", $$"""
            { "objects": [{ "components": [{ "type": "Canvas", "layer": "scene" }, { "type": "Image", "color": "paper" },
              { "type": "Column", "padding": 80, "spacing": 60 }], "children": [{{Line(28)}}, {{Line(36)}}, {{Line(64)}}] }] }
            """)]);
        var first = tour.Keep(game, "handwriting");
        foreach (var label in Find.All<Label>())
        {
            tour.Shows(game, label.Object);
            // Off and on again ends where it began, so the look below must match the first picture
            // in every pixel, though the text has been switched in between.
            label.Plain = false;
            label.Plain = true;
        }
        Assert.True(first.GetPixelSpan().SequenceEqual(tour.Look(game).GetPixelSpan()));
    }

    /// <summary>
    /// Without a target the pointer rests at two fifths of the width and a tenth of the height, the
    /// same spot for each picture. Pointing at something gets a longer wait, 0.8 seconds instead of
    /// 0.45, before the picture is taken. The subject is checked last, on the window as it was
    /// kept.
    /// </summary>
    static void Keep(Tour tour, SurvivalRun run, string name, Component subject, SceneObject? pointingAt = null)
    {
        if (pointingAt != null) run.Game.Hands.MoveTo(pointingAt);
        else run.Game.Hands.MoveTo(Screen.Width * 0.4f, Screen.Height * 0.1f);
        run.Game.Run(seconds: pointingAt != null ? 0.8f : 0.45f);
        tour.Keep(run.Game, name);
        tour.Shows(run.Game, subject.Object);
    }
}
