/*
 * Plays runs to their end and checks what the ending shows: slides whose words must be asked for,
 * then a summary with the way back to the menu. A test opens a run, ends it through Album.Win or
 * Album.End, steps on by clicks, keys or gamepad, and reads the buttons, words and looks on show.
 * WordsAlpha and PlateOf look at Album.Screen afresh at each call, so they need an ending that is
 * already open. Two tests do without Album: one calls EndGameManager itself, the other opens a
 * small scene with its own widgets.
 */
using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Events.Plans;
using MurrelKovrel.Tests.Survival;

namespace MurrelKovrel.Tests.Endings;

public class EndScreenTests
{
    /// <summary>
    /// Keeps order and repeats, so comparing with a one-element array also proves that the sound
    /// started just once.
    /// </summary>
    static string[] Jingles(Recording heard) => [.. heard.Started.Where(sound => sound is "event:/Ending/Won" or "event:/Ending/Lost")];

    /// <summary>
    /// The tests read 0 as words still hidden and 1 as words fully shown.
    /// </summary>
    static float WordsAlpha => Album.Screen.Child("Slides/Album/Words")!.Get<CanvasGroup>()!.Alpha;

    /// <summary>Of a button with words: the picture below them.</summary>
    static Sprite PlateOf(string button) => Album.Screen.GetAllBelow<Button>().Single(one => one.Object.ObjectName == button).Object
        .GetAllBelow<Image>().First(image => image.Sprite != null).Sprite!;

    [Fact]
    public void A_won_run_is_told_slide_by_slide_with_the_captain_last()
    {
        using var run = SurvivalRun.New("day 31");
        var heard = run.Game.Listen();
        // The son is denied his slide, which is why the loop below expects three portraits and
        // none of him.
        foreach (var member in PlanState.Crew.CharactersInGame) member.RuntimeData.ShowsEndOfGameSlide = member.ID != "son";
        (PlanState.Ending.MainQuestSummary, PlanState.Ending.SessionSummary) =
            (Assets.Get<EndGameCanvas>("endings/end_relief"), Assets.Get<EndGameCanvas>("endings/end_month"));
        var album = Album.End(run, won: true);
        Assert.Equal(["Next", "Read on"], Album.Buttons);
        Assert.Equal(("vid_relief", 0), (Album.Looks[0], WordsAlpha));
        // Nothing leads past words that have not been read.
        Assert.Equal(["Read on"], Album.Screen.GetAllBelow<Button>().Where(button => button.IsReachable).Select(button => button.Object.ObjectName));
        // A set keeps equal sprites once, so the plates of three buttons on different pages end as
        // a single entry if they share one picture.
        var plates = new HashSet<Sprite> { PlateOf("Read on") };
        album.Click("Read on");
        Assert.Equal(1, WordsAlpha);

        // Back on the first slide the words have to be asked for again.
        album.Click("Next");
        album.Click("Previous");
        Assert.Equal(0, WordsAlpha);
        // Without this second reading the album would still hold back the way on.
        album.Click("Read on");
        foreach (string member in (string[])["mom", "daughter", "dad"])
        {
            album.Click("Next");
            Assert.Equal(["vid_album", $"vis_{member} vid_portrait"], Album.Looks);
            Assert.Equal(["Previous", "Next"], Album.Buttons);
        }
        // Compares the last twenty characters, so what precedes them may differ. Both texts must
        // be at least twenty long, or the range throws.
        Assert.Equal(Texts.Get("end_dad_captain/everybody")[^20..], Slide.Read("txt_story")[^20..]);
        album.Click("Next");
        Assert.Equal(["vid_month"], Album.Looks);
        Assert.Equal(["Previous", "Close"], Album.Buttons);

        plates.Add(PlateOf("Close"));
        album.Click("Close");
        plates.Add(PlateOf("Menu"));
        Assert.Single(plates);
        // The first set is the one that must be contained: the summary may say more than these
        // four, but none of them may be missing.
        Assert.Superset(new HashSet<string> { "Released", "31", "Pantry", "Days it managed without us" }, Album.Words.ToHashSet());
        // A won run with slides reaches its summary without either jingle, unlike the endings
        // without slides tested below.
        Assert.Empty(Jingles(heard));
        album.Click("Menu");
        // The scene's name alone is not enough: loading must be over as well before the catcher is
        // looked for.
        run.Game.RunUntil(() => Scenes.Active?.Name == "MainMenu" && !GameManager.Instance!.LoadingManager.CurrentlyLoading);
        Assert.False(EndGameRaycastCatcher.Visible);
    }

    /// <summary>
    /// The two atlases are watched from an ordinary day to the open ending. They may not even begin
    /// to load before EndGame, and the scene may not appear while one of them is still on its way.
    /// </summary>
    [Fact]
    public void Its_pictures_stay_away_until_the_run_is_over_and_are_waited_for()
    {
        using var run = SurvivalRun.New("day 3");
        Atlas[] pictures = [Art.Atlas("ending")!, Art.Atlas("sharing")!];
        run.EndDay();
        run.Game.Run(2);
        Assert.DoesNotContain(pictures, atlas => atlas.Loaded || atlas.Loading);

        EndGameManager.Instance!.EndGame(won: false);
        // A tenth of a second is all they get here, so loading has to start with EndGame and not
        // with the scene.
        run.Game.Run(0.1f);
        Assert.All(pictures, atlas => Assert.True(atlas.Loaded));

        // Painting takes longer than the last day.
        pictures[0].Unload();
        // Unloading first makes the next load a real one, and Hold keeps it from finishing until
        // the test lets go.
        var coming = pictures[0].Load();
        coming.Hold = true;
        EndGameManager.Instance.LoadEndGameScene();
        run.Game.Run(5);
        // After five seconds of waiting the obscurer still covers the screen and no catcher
        // exists, so the ending has not come up half painted.
        Assert.True(GameManager.Instance!.IsLoadingObscurerVisible);
        Assert.Null(Find.First<EndGameRaycastCatcher>());
        coming.Hold = false;
        run.Game.Run(2);
        Assert.True(pictures[0].Loaded && EndGameRaycastCatcher.Visible);
    }

    [Theory]
    [InlineData(true, "ms_SurvivalMission", "Released", "Won")]
    [InlineData(false, "ms_ScavengeMission", "The journal is as good as new.", "Lost")]
    public void Without_slides_the_summary_comes_at_once_and_without_medals_has_no_panel_for_them(bool won, string mission, string said,
        string jingle)
    {
        using var run = SurvivalRun.New("day 3", mission);
        var heard = run.Game.Listen();
        // The discard makes a statement of the conditional expression. Null stands for a win with
        // no road, hence with no slides to show.
        _ = won ? Album.Win(run, null) : Album.End(run, false);
        Assert.Contains(said, Album.Words);
        Assert.Equal(["event:/Ending/" + jingle], Jingles(heard));
        Assert.Equal(["Menu"], Album.Buttons);
        Assert.False(Album.Screen.Child("Summary/Form/Medals")!.Active);
    }

    /// <summary>
    /// Two goals bring the same medal, whose icons have different names, so the picture shown tells
    /// which state was recognised.
    /// </summary>
    [Fact]
    public void Medals_tell_whether_they_were_earned_now_before_or_not_at_all()
    {
        // GOAL is a placeholder that is replaced once for each goal, giving two rewards that
        // differ in nothing else.
        const string Reward = """{ "Goal": "goals/GOAL", "Medal": "fixture/tin" }""";
        using var run = SurvivalRun.New("day 3", "ms_ScavengeMission",
        [
            ("assets/fixture.json", """
                { "tin": { "type": "Medal", "_guid": "tin", "_iconWhite": "ending/stamp", "_endingIconAchievedNow": "ending/corner",
                  "_endingIconNotAchieved": "ending/slip" } }
                """),
            .. Shelter.Changed(("assets/run.json", "\"_name\": \"ms_ScavengeMission/name\",", $$"""
                "_name": "ms_ScavengeMission/name", "_goals": [{{Reward.Replace("GOAL", "goal_table")}},
                  {{Reward.Replace("GOAL", "goal_noise")}}],
                """)),
        ]);
        // Both medals are achieved, but the second was so before. The first therefore shows the
        // corner picture and the second the white stamp: having been earned earlier outweighs
        // being earned now.
        var medals = MissionManager.Instance!.GetCurrentMission()!.RuntimeData.Medals;
        (medals[0].IsAchieved, medals[1].IsAchieved, medals[1].PreviouslyAchieved) = (true, true, true);
        Album.Win(run, null);
        // Each medal becomes one string, its place and then its icon, so the check covers the
        // order of pictures within a medal as well as the order of medals.
        Assert.Equal(["medal_place corner", "medal_place stamp"], Album.Screen.GetAllBelow<MedalIconController>()
            .Select(medal => string.Join(' ', medal.Object.GetAllBelow<Image>().Select(image => image.Sprite!.ObjectName))));
    }

    /// <summary>
    /// Each row gives the crew, the road, and the names that must and must not be told. The name
    /// lists are split at spaces, so "Osbert Nell" is two separate checks.
    /// </summary>
    [Theory]
    [InlineData("dad daughter", "end_relief", "Osbert Nell", "Livia Anton")]
    [InlineData("mom son", "end_inspector", "Livia Anton", "Osbert Nell")]
    [InlineData("mom", "end_coach", "Livia", "Osbert Anton Nell")]
    public void The_album_shows_and_names_only_those_who_came_down(string crew, string road, string named, string unnamed)
    {
        using var run = SurvivalRun.InMenu();
        run.LaunchWith("crew " + crew);
        run.Given("day 31");
        var album = Album.Win(run, road);
        album.Click("Read on");
        // The first slide is gathered after its words are shown, and each later one after its
        // click, so the text covers the album from end to end.
        string told = Told();
        while (Album.Buttons.Contains("Next"))
        {
            album.Click("Next");
            told += Told();
        }
        // Looks now holds the last slide. Finding the month there proves that the loop did not
        // stop early, without which the missing names below would prove little.
        Assert.Contains("vid_month", Album.Looks);
        Assert.All(named.Split(' '), name => Assert.Contains(name, told, StringComparison.Ordinal));
        Assert.All(unnamed.Split(' '), name => Assert.DoesNotContain(name, told, StringComparison.Ordinal));
        // Checks both directions: a member's look must occur if they are in the crew and must be
        // absent if they are not.
        Assert.All((string[])["dad", "mom", "son", "daughter"],
            member => Assert.Equal(crew.Split(' ').Contains(member), told.Contains("vis_" + member, StringComparison.Ordinal)));

        // The empty last element ends the text with a line break, so the last look of one slide
        // does not run into the first word of the next.
        static string Told() => string.Join('\n', [.. Album.Words, .. Album.Looks, ""]);
    }

    [Fact]
    public void Who_is_out_when_the_coach_leaves_is_remembered_by_a_keepsake()
    {
        using var run = SurvivalRun.New("son status_onexpedition");
        var album = Album.Win(run, "end_coach");
        Assert.Equal(["vid_coach", "vis_dad vid_present", "vis_mom vid_present", "vis_daughter vid_present"], Album.Looks);
        // One click shows the words, the next leads to the mother and the last to the son, who has
        // a keepsake where the others have a portrait.
        foreach (string button in (string[])["Read on", "Next", "Next"]) album.Click(button);
        Assert.Equal(["vid_album", "vis_son vid_keepsake"], Album.Looks);
    }

    /// <summary>A note that lacks one of its two texts is never shown.</summary>
    [Fact]
    public void The_button_to_the_pictures_has_a_note()
    {
        using var run = SurvivalRun.New("day 3");
        Album.End(run, won: false);
        // Inactive objects are searched too, so the note is found whether or not it is on show,
        // and Single fails if there were two.
        Assert.True(Album.Screen.GetAllBelow<UIButtonTooltipContent>(inactive: true).Single(one => one.Object.ObjectName == "Share").IsValid());
    }

    [Fact]
    public void A_slide_that_fails_costs_one_error_and_not_the_way_to_the_summary()
    {
        using var run = SurvivalRun.New("day 31");
        // With its nodes gone the canvas has nowhere to begin, which makes this one slide fail
        // while the rest of the album is intact.
        Assets.Get<EndGameCanvas>("endings/end_coach").nodes.Clear();
        var album = Album.Win(run, "end_coach");
        run.Game.ExpectError("end_coach");
        // Counts the entries that name the slide: a failure repeated at each redraw or page turn
        // would show up here.
        Assert.Single(run.Game.Log, entry => entry.Text.Contains("end_coach", StringComparison.Ordinal));
        album.LeafThrough();
        album.Click("Close");
        Assert.Contains("Menu", Album.Buttons);
    }

    [Fact]
    public void The_longest_month_fits_between_the_top_and_the_buttons()
    {
        using var run = SurvivalRun.New("day 31");
        Screen.Set(1280, 720, full: false);
        Album.Win(run, "end_coach").LeafThrough();
        Album.WriteLongest(Assets.Get<EndGameCanvas>("endings/end_month"));
        // The new texts get one tick before anything is measured.
        run.Game.Tick();
        var widgets = Album.Screen.GetAllBelow<EndGameTextController>();
        // Assert.All and the loop below pass on an empty list, so this makes sure there is
        // something to measure.
        Assert.True(widgets.Count >= 12);
        // Corner 1 lies above corner 0, so this is the upper edge of the Close button, and no text
        // may reach down to it.
        float floor = Corners(Album.Screen.Child("Slides/Album/Words/Close")!)[1].Y;
        foreach (var label in widgets.Select(widget => widget.Object.GetBelow<Label>()!))
        {
            var corners = Corners(label.Object);
            // On a screen of 1280 by 720 this leaves ten pixels free at the right and at the top.
            Assert.All(corners, corner => Assert.True(corner is { X: > 0 and < 1270, Y: < 710 } && corner.Y > floor, label.Text));
            // The height on screen is scaled by 1.5 to compare with the label's own measure, with
            // half a unit of tolerance: a box 40 high holds a text that wants up to 60.5.
            Assert.True((corners[1].Y - corners[0].Y) * 1.5f >= label.PreferredHeight - 0.5f, label.Text);
        }

        static Vector3[] Corners(SceneObject piece)
        {
            var corners = new Vector3[4];
            piece.Get<Box>()!.Corners(corners);
            return corners;
        }
    }

    /// <summary>
    /// Impatient presses count as one. The first three show the words but stay on the slide, and
    /// the next three turn a single page. The pause of two seconds after each group is what
    /// separates them.
    /// </summary>
    [Fact]
    public void Three_presses_for_one_leave_no_slide_unread()
    {
        using var run = SurvivalRun.New("day 31");
        HandCursor.Instance!.EnterGamepadMode();
        Album.Win(run, "end_coach");
        PressThrice();
        Assert.Equal((true, 1), (Album.Looks.Contains("vid_coach"), WordsAlpha));
        PressThrice();
        Assert.Contains("vis_mom vid_portrait", Album.Looks);

        void PressThrice()
        {
            for (int press = 0; press < 3; press++)
            {
                run.Game.Hands.Press(Key.Enter);
                run.Game.Run(0.3f);
            }
            run.Game.Run(2);
        }
    }

    [Fact]
    public void A_gamepad_alone_gets_from_the_last_page_to_the_menu()
    {
        using var run = SurvivalRun.New("day 31");
        run.Game.Hands.PlugIn();
        HandCursor.Instance!.EnterGamepadMode();
        GameManager.Instance!.RaycastCatcher.SetClickawayBlocked(true);
        Album.Win(run, "end_coach");
        Press("CONFIRM");
        Assert.Equal(1, WordsAlpha);
        Press("CONFIRM");
        Assert.Contains("vis_mom vid_portrait", Album.Looks);
        Press("LB");
        Assert.Contains("vid_coach", Album.Looks);
        Press("CONFIRM");
        // Five steps lead from the coach to the end: four members of the crew and then the month.
        // The words were confirmed again just before, since going back had hidden them.
        for (int slide = 0; slide < 5; slide++) Press("RB");
        // Without a pointer a press goes to what is selected, so the selection has to move to the
        // new button by itself.
        Assert.Equal("Close", Murrel.Events.Selected!.ObjectName);
        Press("CONFIRM");
        Assert.Equal("Menu", Murrel.Events.Selected!.ObjectName);
        Press("CONFIRM");
        run.Game.RunUntil(() => Scenes.Active?.Name == "MainMenu");

        void Press(string action)
        {
            run.Game.Hands.Press(action);
            run.Game.Run(2);
        }
    }

    [Fact]
    public void Escape_goes_on_through_the_album_and_leaves_the_notice_once_that_has_been_seen()
    {
        using var run = SurvivalRun.New("day 31");
        Album.Win(run, "end_coach");
        List<string> seen = [];
        while (!Album.Buttons.Contains("Menu"))
        {
            // Stops an album that no longer moves on from looping forever.
            Assert.True(seen.Count < 20);
            // The last button is the one that leads forward, since Previous stands before it.
            seen.Add(Album.Buttons[^1]);
            run.Game.Hands.Press(Key.Escape);
            run.Game.Run(0.1f);
            run.Game.RunUntil(() => Album.Buttons.Length > 0);
            // The extra second is left out once the summary is there, so that the next press comes
            // as early as possible.
            if (!Album.Buttons.Contains("Menu")) run.Game.Run(1);
        }
        // Distinct keeps the order of first sight, so the many slides with Next count once.
        Assert.Equal("Read on, Next, Close", string.Join(", ", seen.Distinct()));
        run.Game.Hands.Press(Key.Escape);
        run.Game.Run(1);
        // This press came right after the summary appeared and must not leave it. The one about
        // two and a half seconds after its arrival does.
        Assert.False(GameManager.Instance!.LoadingManager.CurrentlyLoading);
        run.Game.Run(1.5f);
        run.Game.Hands.Press(Key.Escape);
        run.Game.RunUntil(() => Scenes.Active?.Name == "MainMenu");
    }

    /// <summary>
    /// Both lines come from one template and so claim the same id. The first takes the text, the
    /// second stays empty and is reported, and a text for an unknown id is logged without touching
    /// either.
    /// </summary>
    [Fact]
    public void Of_two_widgets_for_one_id_the_first_counts()
    {
        using var game = TestGame.Open("Twice", [("scenes/Twice.json", """
            { "objects": [{ "children": [{ "template": "ending/line" }, { "template": "ending/line" }],
              "components": [{ "type": "EndOfGameViewManager", "_endGameData": "run/ending", "_characterList": "run/crew" }] }] }
            """)]);
        var screen = EndOfGameViewManager.Instance!;
        screen.DisplayText(Assets.Get<EndGameTextId>("ending/txt_cat"), "Cat");
        screen.DisplayText(Assets.Get<EndGameTextId>("ending/txt_coat"), "Coat");
        Assert.Equal(["Cat", ""], screen.Object.GetAllBelow<EndGameTextController>(inactive: true).Select(widget => widget.Text));
        Assert.Single(game.Log, entry => entry.Text.Contains("second widget for the text id txt_cat", StringComparison.Ordinal));
        Assert.Single(game.Log, entry => entry.Text.Contains("txt_coat thats not registered", StringComparison.Ordinal));
    }
}
