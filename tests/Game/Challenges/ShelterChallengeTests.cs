/*
 * Follows shelter challenges across wins, losses and restarts of the program, and checks what is
 * kept: medals, prizes, lent looks and difficulty. Programs that should know of one another are
 * given the same folder, and the earlier one is closed before the later one opens. LeaveOnDay6
 * makes the unfinished game that several tests start from, and Managing plays "manages" day by day
 * with a chosen number of leaks. The remaining tests check the planning page, the tips and the
 * content check.
 */
using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Endings;
using MurrelKovrel.Tests.Events.Plans;
using MurrelKovrel.Tests.Menus;
using MurrelKovrel.Tests.Month;
using MurrelKovrel.Tests.Rooms;
using MurrelKovrel.Tests.Survival;

namespace MurrelKovrel.Tests.Challenges;

/// <summary>The challenges in the shelter from one program to the next. Their single days are played by their plans.</summary>
public sealed class ShelterChallengeTests : IDisposable
{
    /// <summary>
    /// The look that belongs to each challenge. It is on show while the challenge is played, and
    /// stays available afterwards only if it was won.
    /// </summary>
    static readonly Dictionary<string, string> Looks = new()
    {
        ["sale"] = "shelf_price_tags",
        ["manages"] = "stove_patched",
        ["concert"] = "curtain_theatre",
        ["board"] = "table_tablecloth",
    };

    /// <summary>
    /// Belongs to one test, as xUnit makes a new instance for each. It stands for the player's disk
    /// between two programs.
    /// </summary>
    readonly string _folder = Directory.CreateTempSubdirectory("murrel-").FullName;

    /// <summary>
    /// Runs after the test method has returned, when the programs declared there with using are
    /// already closed.
    /// </summary>
    public void Dispose() => Directory.Delete(_folder, recursive: true);

    /// <summary>
    /// Of all that is drawn in the room only the four looks above are kept, so ordinary things do
    /// not disturb the comparison.
    /// </summary>
    static string[] LooksOnShow => [.. Room.Drawn(Room.Root).Intersect(Looks.Values)];

    /// <summary>
    /// Single throws when neither screen is loaded, and also when both are.
    /// </summary>
    static string LastScreen => Scenes.All.Single(scene => scene.Name is "EndOfGame" or "ChallengeConclusion").Name;

    /// <summary>Osbert has soup on every day of mending, so all of it holds. He lets the first leaks be, as many as given.</summary>
    static Action<SurvivalRun> Managing(int leaks) => run =>
    {
        run.Given("item_water 2, item_food 1");
        run.Ration("item_water", "dad");
        run.Ration("item_food", "dad");
        string[] cards = Journal.Cards();
        bool isOwn = GameKind.Of(run.EventPath) != GameKind.Plain;
        // The count lives on from day to day in the returned delegate, so each run needs a new
        // one. With 1, the first leak day makes it 0 and goes unanswered; on the next, 0 > 0 is
        // false and a card is picked. Other days do not touch it.
        if (run.Event.StartsWith("evt_leak", StringComparison.Ordinal) && leaks-- > 0) return;
        // Takes the first careful card that is on offer today, or "no" for an event of the plain
        // game. If none is on offer, the day passes without an answer.
        if ((isOwn ? Advice.For(run.EventPath).Careful : ["no"]).FirstOrDefault(cards.Contains) is { } card) run.Answer(card);
    };

    [Fact]
    public void A_challenge_is_won_with_copper_and_in_another_program_again_with_gold()
    {
        // The block closes this program before the second one opens the same folder.
        using (var first = SurvivalRun.InMenu(folder: _folder))
        {
            first.LaunchChallenge("manages");
            first.PlayOn(Managing(leaks: 1));
            first.Expect("won, day 15, var_leaks 1");
            first.EndDay();
            // One leak was let be, so gold is missed while tin and copper are new.
            Assert.Equal(["medal_copper_now", "medal_gold_missed", "medal_tin_now"], Album.Medals);
            first.Game.Run(2.1f);
        }

        using var run = SurvivalRun.InMenu(folder: _folder);
        Carousel.Describe(run.Game, "manages");
        run.Expect("var_manages_won true, var_skin_patched true, var_continue false");
        run.Launch();
        // The look is seen in a plain game, so it now comes from the prize and is not lent by the
        // challenge.
        Assert.Equal(["stove_patched"], LooksOnShow);

        run.LaunchChallenge("manages", seed: 2);
        // Copper was earned in the first program and is not given as a goal again. Gold is still
        // open.
        run.Expect("goal_manages open, goal_manages_copper not given, goal_manages_gold open, goal_dad not given");
        run.PlayOn(Managing(leaks: 0));
        run.EndDay();
        Assert.Equal("ChallengeConclusion", LastScreen);
        // The screen tells the medal of this run from those that the folder already held.
        Assert.Equal(["medal_copper_earlier", "medal_gold_now", "medal_tin_earlier"], Album.Medals);
    }

    [Fact]
    public void A_challenge_that_is_left_goes_on_with_its_story_and_leads_to_its_prize()
    {
        string saved = LeaveOnDay6();
        using var run = SurvivalRun.Continue(saved, evenings: true, folder: _folder);
        Assert.Equal(6, run.Day);
        Assert.StartsWith("evt_leak", run.Event, StringComparison.Ordinal);
        // The challenge is not won yet; the look is lent to it and has to come back with the saved
        // game.
        Assert.Equal(["stove_patched"], LooksOnShow);
        run.PlayOn(Managing(leaks: 0));
        run.Expect("won, day 15, var_roads 0, var_sides 0, evt_alone not scheduled, var_manages_won true");
        run.EndDay();
        Assert.Equal("ChallengeConclusion", LastScreen);
    }

    [Fact]
    public void A_challenge_that_no_longer_exists_goes_on_as_an_ordinary_game()
    {
        string saved = LeaveOnDay6();
        // Renames the challenge in the content, so the saved game names one that can no longer be
        // found.
        using var run = SurvivalRun.Continue(saved, evenings: true, folder: _folder,
            files: Shelter.Changed(("assets/challenges.json", "\"_guid\": \"chl_manages\"", "\"_guid\": \"chl_renamed\"")));
        run.Game.ExpectError("There is no chl_manages");
        // Played past day 15, on which the challenge would have been won, to show that nothing
        // ends the game there.
        run.PlayOn(Managing(leaks: 0), untilDay: 16);
        run.Expect("day 16, var_own_story false, var_survival_challenge false, var_manages_won false");
        // The challenge allows no trips, so having them again shows that its rules are gone.
        Assert.True(SurvivalRun.TripsAreOn);
    }

    [Fact]
    public void A_look_that_was_lent_when_the_program_ended_is_gone_in_the_next_game()
    {
        // The saved game is not used. What counts is the folder, left behind in the middle of a
        // challenge.
        LeaveOnDay6();
        using var run = SurvivalRun.New(folder: _folder);
        Assert.Empty(LooksOnShow);
    }

    [Fact]
    public void A_lost_challenge_gives_nothing_and_nor_does_the_plain_game_after_it()
    {
        using var run = SurvivalRun.InMenu();
        foreach (var (word, look) in Looks)
        {
            run.LaunchChallenge(word);
            Assert.Equal([look], LooksOnShow);
            // This player only turns pages, which is enough to lose each of the four.
            var idle = Player.Kinds["turns pages"](1);
            run.PlayOn(day => idle.Play(day));
            run.Expect("lost");
            run.EndDay();
            Assert.Equal("EndOfGame", LastScreen);
        }

        run.Launch();
        Assert.Empty(LooksOnShow);
        // The plain game is won by an ending put on today, to prove that such a win gives no
        // challenge's prize either.
        SchedulerManager.Instance!.Schedule((ReportEvent)PlanState.Asset("rep_inspector")!, 0, false);
        run.EndDay();
        run.Expect("won");
        run.EndDay();
        Assert.Equal("EndOfGame", LastScreen);
        // Checked after all five games, so a medal or prize from any of them would be found.
        Assert.All(Looks.Keys.Select(Carousel.Named), challenge =>
        {
            Assert.False(challenge.IsUnlocked);
            Assert.DoesNotContain(challenge.Mission!.RuntimeData.Medals, medal => medal.IsAchieved);
        });
        Assert.DoesNotContain(Assets.In<GlobalBoolVariable>("rewards"), prize => prize.Value);
    }

    [Fact]
    public void A_challenge_is_played_at_the_middle_difficulty_and_a_saved_month_keeps_its_own()
    {
        using var menu = new MenuVisit(prepare: _ => new PlanState().Set("var_board_seen true"));
        var difficulty = Assets.Get<GlobalIntVariable>("flags/var_difficulty");
        new PlanState().Set("var_board_seen_challenge true");
        menu.Play("Staying in");
        // Chooses "Hard" and goes back without starting, so the menu's last choice differs from
        // what the challenge must use.
        menu.Click("Hard", "Back", "Back");
        Carousel.Start(menu.Game, "concert");
        menu.Arrive();
        // Difficulties count from 0 for easy, so 1 is the middle one.
        Assert.Equal(1, difficulty.Value);

        menu.LeaveByPause();
        menu.Play("Staying in");
        menu.Click("Hard", "Start");
        MenuVisit.LetThemMoveOut(menu.Game);
        menu.Arrive();
        Assert.Equal(2, difficulty.Value);
        menu.LeaveByPause();
        menu.Click("Continue");
        menu.Arrive();
        // Continue has to bring back the saved month's own "Hard", although a challenge was played
        // at 1 in between.
        Assert.Equal(2, difficulty.Value);
    }

    [Fact]
    public void The_tooltip_of_each_difficulty_names_the_supplies_that_it_begins_with()
    {
        using var run = SurvivalRun.InMenu();
        foreach (var (difficulty, name) in ((string[])["easy", "normal", "hard"]).Index())
        {
            run.Launch(difficulty: difficulty);
            // The tooltip is compared with what is counted in the shelter after a real launch, so
            // changing only one of them fails here.
            Assert.Equal(Texts.Format($"Difficulty/{name}/begin"), $"{Sight.Water} water, {Sight.Soup} soup");
        }
    }

    /// <summary>
    /// Whom a challenge sends is not lost by an outing, and the page says so: also when those near the hatch have taken the day, but not when
    /// nobody is left at home, or no day.
    /// </summary>
    [Theory]
    [InlineData("concert", 4, "Callers wait a day.", "evt_rehearsal_time")]
    [InlineData("concert", 5, "Callers wait a day.", "evt_rehearsal_time", "var_noise 14")]
    [InlineData("concert", 5, "We see no callers.", "")]
    [InlineData("concert", 4, "We see no callers.", "", "dad status_dead, son status_dead, daughter status_dead")]
    [InlineData("board", 21, "Callers wait a day.", "evt_guest")]
    [InlineData("board", 22, "We see no callers.", "")]
    [InlineData("board", 23, "We see no callers.", "")]
    public void The_page_says_who_comes_a_day_later_because_of_an_outing(string word, int day, string expected, string caller,
        string given = "")
    {
        using var run = SurvivalRun.InMenu();
        run.LaunchChallenge(word);
        // The extra state is given on the eve of the examined day: for day 5 it is set on day 4.
        // On the days before, only the usual care is given.
        run.PlayOn(today => Prepare(today.Day == day - 1 ? given : ""), untilDay: day);
        run.Book.TurnTo(Book.Planning);
        var line = Book.Planning.Object.GetBelow<ReturnLine>()!.Object.Get<Label>()!;
        Assert.StartsWith($"Tomorrow we choose who, not where. {expected} Back ", line.Text, StringComparison.Ordinal);
        // The text's height is measured against its box, since a longer sentence would run into
        // the line below.
        Assert.True(line.PreferredHeight <= line.Box.Height, "The next line lies over it.");

        // The outing takes two steps: planned on one day, begun on the next. The event after that
        // shows whether the caller has waited.
        run.PlanTrip();
        EndDay();
        run.Send("mom", to: "dst_shop");
        EndDay();
        // A case without a caller does not say what comes instead, only that no rehearsal may
        // begin.
        if (caller.Length > 0) Assert.StartsWith(caller, run.Event, StringComparison.Ordinal);
        else Assert.False(run.Event.StartsWith("evt_rehearsal", StringComparison.Ordinal));

        void EndDay()
        {
            Prepare();
            run.EndDay();
        }

        void Prepare(string state = "")
        {
            // Quiet is given first, so a noise in the state overrides it: "var_noise 0, var_noise
            // 14" ends at 14.
            run.Given("var_noise 0, " + state);
            // Needs are set back before each day ends, so that nobody falls out of the story for
            // want of food or water.
            foreach (var member in Sight.Family) run.Given($"{member.ID} need_thirst 1, {member.ID} need_hunger 1");
        }
    }

    [Fact]
    public void A_tip_is_followed_up_by_whoever_left_after_it()
    {
        using var run = SurvivalRun.InMenu();
        run.LaunchChallenge("board");
        List<string> returns = [];
        for (int trip = 0; trip < 2; trip++)
        {
            EndDay();
            run.PlanTrip();
            EndDay();
            run.Send("son", to: "dst_shop");
            EndDay();
            // The tip comes when the son is already out. He cannot have followed it on the first
            // trip, and on the second he leaves after it.
            run.Given("var_tips 1");
            while (!run.CanPlanTrip) EndDay();
            // Read on the first day on which a trip can be planned again, when the page tells of
            // the return.
            returns.Add(run.Report);
        }
        Assert.DoesNotContain("board_tips", returns[0]);
        Assert.Contains("board_tips/first", returns[1]);

        // Everybody is well, and comes home.
        void EndDay()
        {
            run.Given("var_left_dry true");
            foreach (var member in Sight.Family)
                run.Given($"{member.ID} need_thirst 1, {member.ID} need_hunger 1, {member.ID} need_spirits 1, {member.ID} not status_injured");
            run.EndDay();
        }
    }

    /// <summary>
    /// Each row names a content file, a text in it, what replaces it, and the message with which
    /// the check must refuse the result. The last row moves a medal's goal to a channel that ends
    /// with the run.
    /// </summary>
    [Fact]
    public void The_content_check_wants_both_flags_and_medals_that_outlive_the_run() => FaultyContent.IsRefused(
    [
        ("graphs/challenges/sale/cfg_sale.json", "flags/var_survival_challenge", "month/var_rained",
            "ms_sale has to set flags/var_survival_challenge"),
        ("graphs/challenges/board/cfg_board.json", "var_own_story\", \"_data\": true", "var_own_story\", \"_data\": false",
            "ms_board has to set month/var_own_story"),
        ("graphs/challenges/concert/goal_concert_gold.json", "channels/global", "channels/run",
            "earns a medal of ms_concert, and would be forgotten"),
    ]);

    /// <summary>The run's file of a program that was closed in the middle of "Osbert manages".</summary>
    string LeaveOnDay6()
    {
        using var run = SurvivalRun.InMenu(folder: _folder);
        run.LaunchChallenge("manages");
        run.PlayOn(Managing(leaks: 0), untilDay: 6);
        // The text is taken before the using declaration closes the program, so the caller gets a
        // saved game that nobody holds open.
        return run.Saved;
    }
}
