/*
 * Plays whole evenings in the shelter and checks what they leave behind: the text on the cover,
 * the day, the statistics, the saved files and the ending. Most tests start a SurvivalRun, change
 * some state through conditions or assets, let EndDay run the night and then look at the result.
 * Some replace pieces of the scene file to add listeners or a landing. An ending set during the
 * day opens its scene that same evening, while one that arises in the evening first gives a last
 * entry, and the evening after that ends the run.
 */
using MurrelKovrel.Tests.Events.Plans;
using MurrelKovrel.Tests.Survival;

namespace MurrelKovrel.Tests.Days;

public class EveningTests
{
    static EndOfDayManager Days => EndOfDayManager.Instance!;
    static EndGameRuntimeData Ending => Assets.Get<EndGameData>("run/ending").RuntimeData;
    static bool CanContinue => Assets.Get<GlobalBoolVariable>("flags/var_continue").Value;
    static int Counted(string name) => StatsManager.Instance!.GetGlobalData(name);

    /// <summary>What can be read on the cover while the day changes.</summary>
    static List<string> Watch(SurvivalRun run)
    {
        // Looks at the cover again and again until the gamepad is free, which marks the end of the
        // evening. Text counts from more than half opacity on, and is noted when it differs from
        // the last one, so a text that stays for many frames appears once.
        var read = new List<string>();
        GameManager.Instance!.RaycastCatcher.SetClickawayBlocked(true);
        Days.EndOfDay();
        run.Game.RunUntil(() =>
        {
            string text = Days.Text.Object.Get<CanvasGroup>()!.Alpha > 0.5f ? Days.ObscurerText.Text : "";
            if (text.Length > 0 && (read.Count == 0 || read[^1] != text)) read.Add(text);
            return !HandCursor.Instance!.IsGamepadInputBlocked;
        });
        return read;
    }

    /// <summary>The order of an evening. Who joins it writes a line here.</summary>
    [Fact]
    public void Everybody_has_their_place_in_the_evening()
    {
        using var run = SurvivalRun.New();
        // Several objects of one kind may share a place, such as the character slots, hence
        // Distinct. Listeners of the other kind carry no system name and give layer and order
        // alone, as in the last line of the expected list.
        string[] places =
        [
            .. SurvivalRun.Registry.Listeners.Where(one => one is not EndOfDayListener { Listener.Target: Journal })
                .Select(one => one switch
            {
                EndOfDayListener evening => $"{one.Layer} {one.Order} {evening.SystemName}",
                _ => $"{one.Layer} {one.Order}",
            }).Distinct()
        ];
        Assert.Equal(
        [
            "EndGame 3 AnimateDecor",
            "PreEventSystems 4 KovrelExpeditionManager", "PreEventSystems 20 Scheduler",
            "ReportEvents 0 Scheduler",
            "Update 5 MurrelRationingManager", "Update 10 KovrelExpeditionManager", "Update 15 MurrelRationingManager",
            "SystemEvents 5 Scheduler", "SystemEvents 10 MurrelRationingManager", "SystemEvents 15 CharacterList",
            "SystemEvents 25 KovrelExpeditionManager",
            "Goals 4 EndGameManager", "Goals 6 SaveManager", "Goals 20 KovrelGoalManager",
            "PrepareSystem 2 MurrelEventManager", "PrepareSystem 50 evening", "PrepareSystem 60 room", "PrepareSystem 100 Scheduler",
            "PrepareSystem 999 DisableObjectsOnEndOfGame", "PrepareSystem 1000 SaveManager",
            "ActionEvents 0 Scheduler", "ActionEvents 1000 SaveManager",
            "Visuals 1 CharacterSlot", "Visuals 1 EmptySeat", "Visuals 2 EndOfDayManager", "Visuals 3 EndOfDayManager",
            "Visuals 4 SupplyView", "Visuals 4 KovrelItemVisibility", "Visuals 7 MurrelEventManager", "Visuals 7 VisualsManager",
            "Visuals 8 EndOfDaySoundController", "Visuals 9 RoomInterface",
            "Reset 1 DrawCrossOnClick", "Reset 5 MurrelRationingManager", "Reset 40 MiracleAchievementSetter",
            "ChangeFinished 1",
        ], places);

        // What authors may not take is at least all of this but their own.
        foreach (var (slot, layer) in new[]
        {
            (EndOfDayProcessingSlot.Update, "Update"), (EndOfDayProcessingSlot.SystemEvents, "SystemEvents"),
            (EndOfDayProcessingSlot.GoalLayer, "Goals"),
            (EndOfDayProcessingSlot.PrepareSystemLayer, "PrepareSystem"), (EndOfDayProcessingSlot.Reset, "Reset"),
        })
        {
            // Leaves out what authors have registered themselves. Each remaining order must be in
            // the Taken list of its slot: a manager that joined Update at 7 without 7 being listed
            // there would fail here. Taken may hold more than is in use.
            var managers = SurvivalRun.Registry.Listeners.Where(one =>
                one is not EndOfDayListener { Listener.Target: CustomEndOfDayProcessingRegistrationData });
            Assert.Empty(managers.Where(one => one.Layer == layer).Select(one => one.Order).Except(EndOfDayOrders.Taken[slot]));
        }
    }

    [Fact]
    public void The_cover_shows_the_new_day_counts_up_over_skipped_ones_and_bears_a_title_once()
    {
        using var run = SurvivalRun.New("item_water 1");
        run.Ration("item_water", "dad");
        Assert.Equal(["Day 2"], Watch(run));

        // From day 2 three days on is day 5, and the cover names each day on the way.
        SchedulerManager.Instance!.SkipDays(3);
        Assert.Equal(["Day 3", "Day 4", "Day 5"], Watch(run));
        Assert.Equal(5, run.Day);

        // Nobody dies of it, which would be a title of its own.
        run.Given("dad need_thirst 1, dad need_hunger 1");
        Days.DayTitle = new("Day/last");
        Days.DayTitleReplacesDayNumber = true;
        Assert.Equal(["Last entry"], Watch(run));
        // The title was used up by the evening before and has to be set again. This time it
        // follows the number instead of replacing it, and the evening after shows a plain number
        // again.
        Days.DayTitle = new("Day/last");
        Days.DayTitleReplacesDayNumber = false;
        Assert.Equal(["Day 7", "Last entry"], Watch(run));
        Assert.Equal(["Day 8"], Watch(run));
    }

    /// <summary>
    /// The closing text is on the cover from the start, without any evening, and no run file is
    /// written.
    /// </summary>
    [Fact]
    public void A_run_without_journal_begins_with_its_end()
    {
        using var run = SurvivalRun.New("var_show_journal false");
        Assert.Equal("No further entries.", Days.ObscurerText.Text);
        Assert.False(File.Exists(run.RunFile));
    }

    /// <summary>
    /// Each case survives one day. It counts either for space or for the planets, and a day on
    /// Planet2 counts for that planet as well, while Elsewhere adds to the total alone.
    /// </summary>
    [Theory]
    [InlineData("", 1, 0, 0)]
    [InlineData("Planet2", 0, 1, 1)]
    [InlineData("Elsewhere", 0, 1, 0)]
    public void Days_count_where_the_ship_is(string planet, int inSpace, int onPlanets, int onSecond)
    {
        using var run = SurvivalRun.New(files: [("assets/planets.json", """
            { "Planet2": { "type": "PlanetDeck", "_guid": "planet2", "_saveEvent": "channels/run" },
              "Elsewhere": { "type": "PlanetDeck", "_guid": "elsewhere", "_saveEvent": "channels/run" } }
            """)]);
        if (planet.Length > 0)
        {
            Assets.Get<ExpeditionData>("run/system_expedition").RuntimeData.CurrentPlanetDeck = Assets.Get<PlanetDeck>("planets/" + planet);
            // The ship has been there for a while.
            Assets.Get<SurvivalData>("run/day").LandedOnPlanet = true;
        }
        run.EndDay();
        Assert.Equal((1, inSpace, onPlanets, onSecond),
            (Counted("SurvivedDays"), Counted("DaysInSpace"), Counted("DaysOnAllPlanet"), Counted("DaysOnPlanet2")));
    }

    [Fact]
    public void Authors_let_events_report_every_evening()
    {
        // The event goes in as it stands, so the caller has to bring the quotation marks of the
        // JSON string.
        static string Registration(string slot, int priority, string eventToRun) =>
            $"{{ \"type\": \"CustomEndOfDayProcessingRegistrationData\", \"ProcessingSlot\": \"{slot}\", \"Priority\": {priority}, "
                + $"\"EventToRun\": {eventToRun} }}";

        using var run = SurvivalRun.New(files:
        [
            ("assets/evenings.json", $"{{ \"early\": {Registration("Update", 1, "\"events/evening\"")}, \"late\": "
                + $"{Registration("Reset", 900, "\"events/evening\"")} }}"),
            ("graphs/events/evening.json", """
                { "type": "ReportEvent", "_guid": "evening", "_saveEvent": "channels/run", "nodes": [
                    { "id": "report", "type": "OnReportNode", "to": "says" }, { "id": "says", "type": "DebugLogNode",
                      "_textInput": "evening", "to": "end" }] }
                """),
            .. Shelter.Changed(("scenes/Survival.json", "[\"month/evening\", \"month/room\"]", "[\"evenings/early\", \"evenings/late\"]")),
        ]);
        run.EndDay();
        run.EndDay();
        // Two registrations of the same event on two evenings make four lines.
        Assert.Equal(4, run.Game.Log.Count(entry => entry.Text == "evening"));
        run.ToMenu();
        // Order 900 belongs to the late registration. Leaving the scene must take it out of the
        // registry, or it would still be called in the next run.
        Assert.DoesNotContain(SurvivalRun.Registry.Listeners, one => one.Order == 900);
    }

    [Fact]
    public void A_run_that_is_not_kept_leaves_the_older_one_alone()
    {
        using var first = SurvivalRun.New();
        first.EndDay();
        string older = first.Saved;

        // Starts with the older save in its folder and with the flag that it can be continued, but
        // is not to be kept itself.
        using var run = SurvivalRun.New("var_tutorial true, var_keep_run false, var_continue true", "ms_TutorialMission", save: older);
        // Deleted so that its return shows that progress is written even though the run is not.
        File.Delete(Path.Combine(run.Game.DataFolder, "GlobalGameData"));
        run.EndDay();
        Assert.Equal(older, run.Saved);
        Assert.True(CanContinue);
        Assert.True(File.Exists(Path.Combine(run.Game.DataFolder, "GlobalGameData")));

        // The captain's death ends this run, but the older one can still be continued, so the flag
        // must stay.
        run.Given("dad status_dead");
        run.EndDay();
        Assert.True(CanContinue);
    }

    [Fact]
    public void The_day_comes_even_when_nothing_can_be_written()
    {
        using var run = SurvivalRun.New();
        string global = Path.Combine(run.Game.DataFolder, "GlobalGameData");
        // Without the old file, the check below can tell whether the failed save went on to write
        // the progress.
        File.Delete(global);
        Files.Fail(run.RunFile);
        run.EndDay();
        run.Game.ExpectError("Save game failed!!!");
        run.Game.ExpectError(run.RunFile);
        Assert.False(File.Exists(global));
        Assert.Equal(2, run.Day);
    }

    /// <summary>
    /// The scene holds the store and the manager and nothing else of a run. The flag has to be true
    /// because the manager is given it as _shouldGameBeSaved.
    /// </summary>
    [Fact]
    public void A_store_that_is_not_ready_has_saved_nothing()
    {
        using var game = TestGame.Open("Desk", [("scenes/Desk.json", """
            { "objects": [
              { "components": [{ "type": "StorageDataManager", "SaveEventList": ["channels/run", "channels/global"] }] },
              { "components": [{ "type": "SaveManager", "_saveEvent": "channels/run", "_globalData": "channels/global",
                "ListenerList": "run/end_of_day",
                  "_endGameData": "run/ending", "_isGameContinue": "flags/var_continue", "_shouldGameBeSaved": "flags/var_keep_run" }] }] }
            """)]);
        Assets.Get<GlobalBoolVariable>("flags/var_keep_run").Value = true;
        Find.First<SaveManager>()!.ChangeSaveGameState();
        game.ExpectError("Save game failed!!!");
    }

    [Fact]
    public void What_fails_between_the_layers_is_made_up_for()
    {
        using var run = SurvivalRun.New();
        // There is nothing in the shelter that could land.
        Assets.Get<SurvivalData>("run/day").ShouldLandOnPlanet = true;
        // The landing runs into a missing controller in the middle of the night. The evening must
        // still take the cover away and leave things so that the next one works: two evenings lead
        // from day 1 to day 3.
        run.EndDay();
        run.Game.ExpectError("Object reference");
        Assert.False(Days.Obscurer.IsObscurerVisible);
        run.EndDay();
        Assert.Equal(3, run.Day);
    }

    /// <summary>Takes half a second, and says whether anything else can be seen or heard.</summary>
    public sealed class Landing : PlanetLandingController
    {
        public override IEnumerator<Wait> LandOnPlanet(PlanetDeck planet)
        {
            yield return Wait.Seconds(0.5f);
            // Logged after the wait, so it tells the state during the landing and not that at its
            // start. The test below compares this text word for word.
            Log.Info($"landed on {planet.ObjectName}, cover {Days.Obscurer.Object.Active}, muted "
                + $"{AudioManager.IsMuted(EndOfDayManager.SFX_BUS)}");
        }
    }

    [Fact]
    public void The_ship_lands_once_between_two_days()
    {
        // The scene gets an inactive object with the Landing component, and the day manager gets a
        // reference to it. Both replacements depend on the exact text of the scene file.
        using var run = SurvivalRun.New(files:
        [
            ("assets/planets.json", """{ "Planet1": { "type": "PlanetDeck", "_guid": "planet1", "_saveEvent": "channels/run" } }"""),
            .. Shelter.Changed(("scenes/Survival.json", "{ \"objects\": [",
                    "{ \"objects\": [ { \"name\": \"Landing\", \"active\": false, \"components\": [{ \"type\": \"Landing\", \"id\": "
                        + "\"landing\" }] },"),
                ("scenes/Survival.json", "\"Obscurer\": \"#night#night\"",
                    "\"Obscurer\": \"#night#night\", \"PlanetLandingController\": \"#landing\"")),
        ]);
        // Having an active planet deck is enough for the evening to land there. The second evening
        // must not land again, which Assert.Single checks.
        Assets.Get<PlanetDeck>("planets/Planet1").SetActive(true);
        run.EndDay();
        run.EndDay();
        Assert.Equal("landed on Planet1, cover False, muted True",
            Assert.Single(run.Game.Log, entry => entry.Text.StartsWith("landed", StringComparison.Ordinal)).Text);
        // The sound and the landing object must be put back afterwards, or the following days
        // would be silent or show the landing.
        Assert.False(AudioManager.IsMuted(EndOfDayManager.SFX_BUS));
        Assert.False(Days.PlanetLandingController!.Object.Active);
    }

    /// <summary>
    /// The evening blocks the gamepad and frees it at its end, which is never reached here. Leaving
    /// for the menu has to free it instead.
    /// </summary>
    [Fact]
    public void Who_leaves_in_the_middle_of_the_night_can_use_the_menu()
    {
        using var run = SurvivalRun.New();
        GameManager.Instance!.RaycastCatcher.SetClickawayBlocked(true);
        Days.EndOfDay();
        run.Game.Run(1);
        run.ToMenu();
        Assert.False(HandCursor.Instance!.IsGamepadInputBlocked);
    }

    /// <summary>
    /// The conclusion of a challenge needs both, a challenge and a victory; a lost challenge ends
    /// like any other run. The counter and the question for a rating depend on the victory alone.
    /// </summary>
    [Theory]
    [InlineData(false, false, "EndOfGame")]
    [InlineData(true, false, "EndOfGame")]
    [InlineData(false, true, "EndOfGame")]
    [InlineData(true, true, "ChallengeConclusion")]
    public void The_ending_depends_on_the_challenge_and_how_it_went(bool won, bool challenge, string scene)
    {
        using var run = SurvivalRun.New($"var_survival_challenge {(challenge ? "true" : "false")}");
        EndGameManager.Instance!.EndGame(won);
        run.EndDay();
        Assert.Equal(["Survival", scene], Scenes.All.Select(s => s.Name));
        run.Expect($"var_won_survivals {(won ? 1 : 0)}, var_ask_rating {(won ? "true" : "false")}");
    }

    [Fact]
    public void Without_a_captain_the_coming_day_is_the_last()
    {
        using var run = SurvivalRun.New();
        // Compared with the value before, so the test does not depend on what the statistics
        // already hold.
        int before = Counted("DeadInSpace");
        run.Given("dad status_dead");
        run.EndDay();
        // The first evening settles the loss but leaves one more day to read; the second one ends
        // the run.
        Assert.Equal((true, false), (Ending.ShouldEndGame, Ending.IsGameWon));
        Assert.Equal(before + 1, Counted("DeadInSpace"));
        run.EndDay();
        Assert.True(run.IsOver);
    }

    /// <summary>The evening's save lies between the two.</summary>
    [Theory]
    [InlineData(EndOfDayListenerList.GOAL_SYSTEM_LAYER, EndOfDayOrders.Goals.Evaluation)]
    [InlineData(EndOfDayListenerList.ACTION_EVENTS_LAYER, 1)]
    public void A_run_that_a_goal_or_the_new_day_ends_is_saved_with_its_last_entry(string layer, int order)
    {
        static void Win() => EndGameManager.Instance!.EndGame(true);
        string saved, report;
        using (var run = SurvivalRun.New())
        {
            // Forced, since an order that is already taken would be refused. In the order of the
            // evening, ActionEvents 1 comes after SaveManager's place at PrepareSystem 1000 and
            // before the one at ActionEvents 1000.
            SurvivalRun.Registry.RegisterOnEndOfDay(Win, layer, order, run, true);
            run.EndDay();
            (saved, report) = (run.Saved, run.Report);
        }
        // The first run is closed by now, so the victory, the day and the report can come from
        // nothing but the saved text.
        using var later = SurvivalRun.Continue(saved);
        later.Expect("won, day 2");
        Assert.Equal((report, "Last entry"), (later.Report, Book.Header));
        later.EndDay();
        Assert.True(later.IsOver);
    }
}
