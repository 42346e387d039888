/*
 * Plays the lifeboat from the menu to its end and back, and checks what it leaves behind in files,
 * flags and the next voyage. Enter goes through a developers' valve and wraps the menu's running
 * game in a Lifeboat, while LeaveByTheForm ends it at the closing form and returns to the menu.
 * Morning takes down a whole first day as strings, so that two beginnings can be compared at once.
 * A last test fixes the order in which the listeners of an evening are called.
 */
using MurrelKovrel.Tests.Menus;
using Ostrel.MurrelKovrel.Menu;
using static MurrelKovrel.Tests.Ship.Becalmed;
using static MurrelKovrel.Tests.Ship.Lifeboat;

namespace MurrelKovrel.Tests.Ship;

/// <summary>The ways into the lifeboat and out of it, with its real story.</summary>
public class WholeVoyageTests
{
    /// <summary>
    /// Systems are the ends of asset names that Morning completes with "ship/systems/ship_".
    /// ShelterFiles are the files in the data folder that a voyage must not change.
    /// </summary>
    static readonly string[] Systems = ["airlock", "workshop", "suit"], ShelterFiles = ["Run", "GlobalGameData"];

    static string[] Report => Words(Part<ReportPanelController>().Object.Child("Pages")!);
    static string ShownDay => Words(Thing("Days"))[0];

    /// <summary>All that a first morning consists of.</summary>
    static string[] Morning(Lifeboat boat)
    {
        // The log has to be open before the list is built, as Report and the shown day are read
        // from it.
        boat.Click("Teleprinter");
        string[] morning =
        [
            ShownDay, .. Report, Store.Serialize(), .. Crew.Select(member => member.Serialize()),
            .. Assets.Get<ItemList>("ship/run/ship_items").Items.Select(item => item.Serialize()),
            .. Systems.Select(system => Assets.Get<ShipSystem>("ship/systems/ship_" + system).Serialize()),
            .. GoalManager.Instance!.ActiveGoals.Select(goal => goal.Guid), Assets.Get<Scheduler>("ship/day/ship_schedule").Serialize(),
        ];
        // The question is on another window, so it is read after the log is closed. At the end no
        // window is left open, and the caller can go on clicking.
        boat.Click("Close", "Screen");
        string[] question = Words(Thing("Content"));
        boat.Click("Close");
        return [.. morning, .. question];
    }

    /// <summary>From the menu to the developers' valve of this name.</summary>
    static Button Valve(MenuVisit menu, string name)
    {
        // Returns the button without clicking it, because one caller only wants to know whether it
        // can be pressed.
        GameManager.Instance!.LoadDeveloperMenu();
        menu.Arrive();
        return Find.Named(name)!.Get<Button>()!;
    }

    static Lifeboat Enter(MenuVisit menu, string valve)
    {
        menu.Game.Hands.Click(Valve(menu, valve).Object);
        // The new Lifeboat shares the menu's game. It is not disposed here; the game ends with the
        // MenuVisit.
        return new(menu.Game);
    }

    static void LeaveByTheForm(MenuVisit menu, Lifeboat boat, string stamp)
    {
        boat.Finish();
        var form = Find.First<EndOfGameViewManager>()!.Object;
        // Superset asks only that these texts are among those on the form, so others may stand
        // there too. The day is the one reached in play.
        Assert.Superset(new HashSet<string> { "Form 2001: Whereabouts", stamp, $"{Day.CurrentDay}", "Said yes" },
            Words(form).ToHashSet());
        // Only one verdict may be stamped: a collected crew must not be "Not at home", and any
        // other ending must not be "Collected".
        Assert.DoesNotContain(stamp == "Collected" ? "Not at home" : "Collected", Words(form));
        boat.Click(form.GetBelow<Button>()!.Object);
        menu.Arrive();
        // Nothing of the voyage is left in the scene, and the menu's launcher is there again.
        Assert.Equal((null, null, true), (Find.Named("Lifeboat"), Find.First<EndOfGameViewManager>(), MenuVisit.Launcher != null));
    }

    [Fact]
    public void A_whole_voyage_leaves_the_shelter_alone_and_the_next_starts_as_it_did()
    {
        using var menu = new MenuVisit();
        // A shelter game is begun and left first, so that there are files to compare and a run to
        // continue at the end.
        menu.Play("Staying in");
        menu.Click("Start");
        menu.Arrive();
        menu.LeaveByPause();
        string[] Files() => [.. ShelterFiles.Select(name => File.ReadAllText(Path.Combine(menu.Game.DataFolder, name)))];
        // Read before the lifeboat is entered; both later comparisons go back to this.
        string[] shelter = Files();

        var boat = Enter(menu, "Console");
        string[] first = Morning(boat);
        Assert.True(Launcher.CanContinue);
        var airlock = Assets.Get<ExpeditionData>("ship/systems/ship_airlock").RuntimeData;
        // Fetched once before the days pass, so that sounds are counted from the beginning of the
        // voyage.
        var (landing, heard) = (Part<PlanetLandingController>(), menu.Game.Listen());
        int Landings() => heard.Started.Count(sound => sound == "event:/Console/Landing");
        void LiveUntil(Func<bool> test)
        {
            // Tests before each night, so nothing is played if the goal is already met. The range
            // check ends the loop with a failure if day 14 passes without it.
            while (!test())
            {
                Feed();
                Assert.InRange(Day.CurrentDay, 1, 14);
                boat.PassDay();
            }
        }
        // Puts the airlock in order by hand before opening the map, since its mending is not what
        // is tested here.
        string[] Pins()
        {
            (airlock.IsRepaired, airlock.IsActive) = (true, true);
            boat.Click("Close", "Airlock");
            string[] pins = Words(Thing("Map"));
            boat.Click("Close");
            return pins;
        }

        LiveUntil(() => Day.CurrentDay == 4);
        Assert.Contains(Texts.Get("ship_dst_puddles/name"), Pins());
        // The night after day 7 is slept through to day 10, so the condition is "> 7" and not "==
        // 8", a day that is never the current one.
        LiveUntil(() => Day.CurrentDay > 7);
        Assert.Equal(("Day 10", 1), (ShownDay, Landings()));
        Assert.Contains(Texts.Get("ship_evt_takeoff/slept"), Report);
        Assert.DoesNotContain(Texts.Get("ship_evt_queue/asks"), Report);
        // Turning back from day 10 leads over days 9 and 8, which have no entry. The next step
        // back reaches the page that announced the sleep.
        foreach (string skipped in new[] { "Day 9", "Day 8" })
        {
            boat.Click("Back");
            Assert.Equal((skipped, 0), (ShownDay, Report.Length));
        }
        boat.Click("Back");
        Assert.Contains(Report, line => line.Contains("sleep until day 10", StringComparison.Ordinal));

        LiveUntil(() => Day.CurrentDay == 12);
        Assert.Equal((2, false), (Landings(), landing.Object.Active));
        string[] pins = Pins();
        Assert.Contains(Texts.Get("ship_dst_post/name"), pins);
        // The post room must be on the map and Lost Property may be. Except takes both away, and
        // anything left over is a place that should not show.
        Assert.Empty(pins.Except([Texts.Get("ship_dst_post/name"), Texts.Get("ship_dst_lost/name")]));

        var radio = Item<Item>("radio");
        LiveUntil(() => Day.CurrentDay == 14);
        // An improved radio is what lets the driver hear them, so it is supplied on day 14 and the
        // last night can end in a collection.
        radio.Add();
        radio.Upgrade();
        LiveUntil(() => Ending.RuntimeData.ShouldEndGame);

        // On the last day only the log opens, and not by itself.
        Assert.Equal((null, "Yellow, blinking", "Red", "Red"), (OpenWindow, Lamp("Teleprinter"), Lamp("Screen"), Lamp("Day counter")));
        // None of these three may open anything now; the log alone is left, and LeaveByTheForm
        // deals with it.
        boat.Click("Screen", "Day counter", "Airlock");
        Assert.Null(OpenWindow);
        LeaveByTheForm(menu, boat, "Collected");
        Assert.Equal(shelter, Files());
        Assert.False(Launcher.CanContinue);
        // With the voyage over there is nothing to continue, so the valve is there but cannot be
        // pressed.
        Assert.False(Valve(menu, "Console, continued").Interactable);

        boat = Enter(menu, "Console");
        // The finished voyage lies between the two mornings. Any amount, need, goal or plan that
        // was not set back shows up as a difference.
        Assert.Equal(first, Morning(boat));
        while (!Ending.RuntimeData.ShouldEndGame) boat.PassDay();
        // This time nobody was fed in the loop, so the voyage ends with the crew lost and the form
        // bears the other stamp.
        LeaveByTheForm(menu, boat, "All hands lost");
        Assert.Equal(shelter, Files());
        menu.Click("Continue");
        menu.Arrive();
        // The shelter's run can still be taken up after two voyages, one won and one lost.
        Assert.Equal("Survival", Scenes.Active!.Name);
    }

    [Fact]
    public void The_file_of_a_run_begins_a_game_with_its_haul_and_a_damaged_one_leads_back_to_the_menu()
    {
        using var menu = new MenuVisit();
        var (store, livia) = (StorageDataManager.TheInstance!, Assets.Get<Character>("ship/crew/ship_mom"));
        // Builds by hand what a finished run leaves: a captain, one crew member, one item and the
        // flag for a game to continue. All of it has to be in place before Save writes the file.
        Assets.Get<ShipLauncher>("ship/run/launcher").Prepare(livia, tutorial: false);
        Assets.Get<CharacterList>("ship/run/ship_crew").AddCharToList(livia);
        Item<IItem>("whisk").Add();
        Assets.Get<GlobalBoolVariable>("ship/flags/ship_continue").Value = true;
        store.Save("ShipGame", null, null);

        var boat = Enter(menu, "Console, continued");
        string[] first = Morning(boat);
        Assert.Equal([livia], Crew);
        // The whisk was in the haul and the toolbox was not, so the game takes its items from the
        // file and not from a standard set.
        Assert.Equal((true, false), (Item<IItem>("whisk").BaseRuntimeData.IsAvailable, Item<IItem>("toolbox").BaseRuntimeData.IsAvailable));
        Assert.Contains(Texts.Get("ship_evt_manual/asks"), first);
        Assert.True(Item<ConsumableRemedium>("water").RuntimeData.Amount > 0);

        // Now the file has a day, and the locker is not opened a second time.
        menu.LeaveByPause();
        boat = Enter(menu, "Console, continued");
        // If the haul were handed out again on the second entry, amounts or items would differ
        // from the first morning.
        Assert.Equal(first, Morning(boat));

        menu.LeaveByPause();
        // Done only after leaving, when the game no longer writes this file itself. What is put
        // there cannot be read as a save.
        File.WriteAllText(Path.Combine(menu.Game.DataFolder, "ShipGame"), "soup");
        // Clicks directly instead of using Enter, because this time no lifeboat is going to open.
        menu.Game.Hands.Click(Valve(menu, "Console, continued").Object);
        // The menu must be back and the launcher finished; with only one of the two, the checks
        // could come in the middle of the return. The earlier boat serves just to let time pass.
        boat.Until(() => Find.First<KovrelMenuManager>() != null && !ShipLauncher.IsBusy);
        menu.Game.ExpectError("no record");
        menu.Game.ExpectError("No live characters");
        // The player is told that this very file could not be read, and is no longer offered to
        // continue.
        Assert.Equal((new BadNews.News(store.Channel("ShipGame")!, BadNews.Kind.NotRead), false), (BadNews.Worst!.Value, Launcher.CanContinue));
    }

    /// <summary>The order of an evening in the lifeboat. Who joins it writes a line here.</summary>
    [Fact]
    public void Everybody_has_their_place_in_the_evening()
    {
        using var boat = New();
        // The log and a menu card are opened once before the list is read, so that a listener that
        // joins only when its window opens is counted too.
        boat.Click("Teleprinter", "Close", "Tray 1", "Close");
        // One line holds layer, order and name, as in "Goals 6 SaveManager". A listener that is no
        // EndOfDayListener has no SystemName and appears with layer and order only, as in
        // "ChangeFinished 0".
        var places = Evening.Listeners.Select(one =>
            one is EndOfDayListener evening ? $"{one.Layer} {one.Order} {evening.SystemName}" : $"{one.Layer} {one.Order}");
        // The sequence itself is compared, so two listeners with the same layer and order must
        // also keep their places. Distinct folds equal lines into one, which lets any number of
        // CharacterSlots share a single entry.
        Assert.Equal(
        [
            "PreEventSystems 1 TolvaneEventManager", "PreEventSystems 2 TolvaneEventManager", "PreEventSystems 3 TolvaneEventManager",
            "PreEventSystems 4 ExpeditionManager", "PreEventSystems 5 CraftingManager", "PreEventSystems 6 CraftingManager",
            "PreEventSystems 7 CraftingManager", "PreEventSystems 20 Scheduler", "PreEventSystems 90 TolvaneEventManager",
            "ReportEvents 0 Scheduler",
            "Update 5 RationingManager", "Update 10 ExpeditionManager", "Update 15 RationingManager",
            "SystemEvents 5 Scheduler", "SystemEvents 6 ship_tells_mending", "SystemEvents 9 ship_tells_death", "SystemEvents 10 RationingManager", "SystemEvents 11 ship_tells_thirst",
            "SystemEvents 12 ship_tells_hunger", "SystemEvents 13 ship_tells_last_water", "SystemEvents 14 ship_tells_last_soup",
            "SystemEvents 15 CharacterList", "SystemEvents 25 ExpeditionManager", "SystemEvents 100 ship_tells_last_words",
            "Goals 4 EndGameManager", "Goals 6 SaveManager", "Goals 20 GoalManager",
            "PrepareSystem 3 TolvaneEventManager", "PrepareSystem 4 TolvaneEventManager", "PrepareSystem 100 Scheduler",
            "PrepareSystem 200 ship_tells_too_late", "PrepareSystem 201 ship_tells_waits", "PrepareSystem 202 ship_tells_nothing",
            "PrepareSystem 999 TolvaneEventManager", "PrepareSystem 1000 SaveManager",
            "ActionEvents 0 Scheduler", "ActionEvents 1000 SaveManager",
            "Visuals 0 SpaceshipConsumableShelfController", "Visuals 1 DayDisplayView", "Visuals 1 CharacterSlot",
            "Visuals 2 EndOfDayManager", "Visuals 3 EndOfDayManager", "Visuals 4 ShelfItemVisibility", "Visuals 4 ItemVisibility",
            "Visuals 4 ArmorVisibility", "Visuals 5 ExpeditionSystemView", "Visuals 5 SuitSystemView", "Visuals 5 CraftingSystemView",
            "Visuals 6 RationsView", "Visuals 7 VisualsManager", "Visuals 9 RoomInterface",
            "Reset 5 RationingManager", "Reset 10 CraftingManager", "Reset 25 TolvaneEventManager", "Reset 30 RationingView",
            "Reset 35 KnobController",
            "ChangeFinished 0", "ChangeFinished 10",
        ], places.Distinct());
    }
}
