/*
 * Reads the pages of rules in the shelter's book and turns between them and the house's own notes.
 * The tests go through the tab of the notes, which leads to the rules first when a challenge is
 * played, and through the two corner buttons. Page checks come after the turn has been made,
 * because Book.Shown tells what lies open at that moment.
 */
using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Interface;

namespace MurrelKovrel.Tests.Challenges;

/// <summary>What a challenge has told on its first pages can be read again, also by whoever goes on with it in another program.</summary>
public class RulesTests
{
    /// <summary>How far within the edge of their card its frame is drawn.</summary>
    const float Frame = 40;

    /// <summary>
    /// The corners lie beside the book's "Next" button, so they are found through its parent.
    /// </summary>
    static Button Corner(string name) => Book.Next.Object.Parent!.Child(name)!.Get<Button>()!;

    static string[] Read(PageController page)
    {
        // Positions are read below, so the layout has to be brought up to date first.
        Canvas.LayoutNow();
        var card = page.Object.Child("Card")!;
        var labels = card.GetAllBelow<Label>();
        // The frame is given in canvas units and the boxes in pixels. With a scale of 0.5 and the
        // card's edge at 100, each label has to begin above 100 + 40 * 0.5 = 120.
        float frame = card.Get<Box>()!.Pixels.Y + Frame * Canvas.Scale;
        Assert.All(labels, line => Assert.True(line.Box.Pixels.Y > frame, $"The frame runs through \"{line.Text}\"."));
        return [.. labels.Select(label => label.Text)];
    }

    [Theory]
    [InlineData("sale", "every third day", "No trips", "gone for good", "the day after it has gone")]
    [InlineData("manages", "until day 15", "No trips", "on a day with soup")]
    [InlineData("concert", "on day 19", "The gong brings 3", "every third day by hanging there", "Soup has to be fetched")]
    [InlineData("board", "there was a man", "Eight guests", "every second day")]
    public void The_notes_for_guests_begin_with_the_rules_of_a_challenge(string word, params string[] rules)
    {
        using var run = SurvivalRun.InMenu();
        run.LaunchChallenge(word);
        run.Answer("none");
        run.EndDay();
        See(run);
        // Taken before the program is disposed, as the second one goes on from this text alone.
        string saved = run.Saved;
        run.Dispose();
        using var later = SurvivalRun.Continue(saved);
        See(later);

        void See(SurvivalRun run)
        {
            var (page, notes) = (Book.Page<RulesPageController>(), Book.Page<MetagamePageController>());
            run.Book.Open();
            run.Book.Turn(Book.TabOf(notes).Button);
            Assert.Equal(page, Book.Shown);
            string[] lines = Read(page);
            Assert.Equal(Texts.Get($"chl_{word}/name"), lines[0]);
            // Zip stops at the shorter list, so without this check a rule too many or too few
            // would go unnoticed.
            Assert.Equal(rules.Length, lines.Length - 1);
            foreach (var (rule, line) in rules.Zip(lines.Skip(1))) Assert.Contains(rule, line, StringComparison.Ordinal);

            // The house's own notes lie behind them, and both corners lead as in "Intentions".
            run.Book.Turn(Corner("More"));
            Assert.Equal(notes, Book.Shown);
            // The notes are the last page, so there is nothing further to turn to.
            Assert.False(Corner("More").IsEnabled);
            run.Book.Turn(Corner("Earlier"));
            Assert.Equal(page, Book.Shown);
        }
    }

    [Fact]
    public void Keys_and_shoulder_buttons_turn_them_like_the_intentions()
    {
        using var run = SurvivalRun.InMenu();
        run.LaunchChallenge("concert");
        var (rules, notes) = (Book.Page<RulesPageController>(), Book.Page<MetagamePageController>());
        run.Book.TurnTo(rules);
        // The first press only brings the hand.
        run.Game.Tap(Key.Up);
        // Enter is pressed twice on the same tab: the first press shows the rules, the second goes
        // on to the notes.
        Book.TabOf(notes).Button.Select();
        Press(() => run.Game.Tap(Key.Enter), rules);
        Press(() => run.Game.Tap(Key.Enter), notes);
        var pad = run.Game.Hands.PlugIn();
        run.Game.Tap(pad, PadButton.Up);
        // The notes are open here, so the left shoulder leads back and the right one forward
        // again.
        Press(() => run.Game.Tap(pad, PadButton.LB), rules);
        Press(() => run.Game.Tap(pad, PadButton.RB), notes);

        void Press(Action press, PageController then)
        {
            press();
            run.Game.Run(1);
            Assert.Equal(then, Book.Shown);
        }
    }

    [Theory]
    [InlineData("ms_SurvivalMission")]
    [InlineData("ms_TutorialMission")]
    public void Other_games_have_only_the_notes(string mission)
    {
        using var run = SurvivalRun.New("item_water 2", mission);
        run.Book.Open();
        run.Book.Turn(Book.TabOf(Book.Page<MetagamePageController>()).Button);
        Assert.Equal(Book.Page<MetagamePageController>(), Book.Shown);
        // With a single page neither corner may be enabled. This holds for the tutorial as for the
        // plain game.
        Assert.False(Corner("More").IsEnabled || Corner("Earlier").IsEnabled);
    }
}
