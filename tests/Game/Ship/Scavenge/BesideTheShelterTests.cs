/*
 * Plays ship runs in the same game as the shelter and the house, and checks that neither side
 * disturbs the other. The tests launch a run, wait for a scavenge state or a scene, leave through
 * the pause or the summary, and then compare saved files, loaded scenes and control maps with what
 * they noted earlier. Snapshots must therefore be taken before the step they guard.
 */
using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Menus;
using MurrelKovrel.Tests.Scavenge;
using Ostrel.MurrelKovrel.Menu;
using Ostrel.Tolvane.Scavenge;
using static MurrelKovrel.Tests.Ship.ShipRun;

namespace MurrelKovrel.Tests.Ship;

public class BesideTheShelterTests
{
    /// <summary>
    /// One entry for each map that is on, in the order of the player's list, so two snapshots are
    /// equal only if the same maps are on in the same order.
    /// </summary>
    static string MapsOn =>
        string.Join(' ', ControlModes.Player.Maps.Where(map => map.On).Select(map => $"{map.Controller.Kind}:{map.Category}:{map.Layout}"));

    static IEnumerable<int> CategoriesOn => ControlModes.Player.Maps.Where(map => map.On).Select(map => map.Category).Distinct().Order();

    static void InPause(ShipRun run, string button)
    {
        // The half second lets the pause come up before its button is looked for. The click is the
        // last step, so a caller can look at the state directly after it.
        run.Game.Hands.Press(Key.Escape);
        run.Wait(0.5);
        run.Game.Hands.Click(MenuVisit.Thing(button));
    }

    [Fact]
    public void Nothing_that_happens_aboard_changes_the_files_of_the_shelter()
    {
        using var days = SurvivalRun.New(files: [HuntOf(1)]);
        days.EndDay();
        var morning = (days.Day, days.Event, days.Report);
        days.ToMenu();
        // Reads the files anew at each call; before and after are therefore two separate readings.
        string[] ShelterFiles() => [days.Saved, File.ReadAllText(Path.Combine(Files.Data, "GlobalGameData"))];
        string[] before = ShelterFiles();
        // The count starts at 7 and has to end at 9. Four runs begin below (two launches, a replay
        // and a new start), but the last two are broken off from the pause.
        File.WriteAllText(Path.Combine(Files.Data, "ShipRecords"),
            """{ship_stats:{"Data":[{"Key":"TotalTryEvacuations","Value":7}]},SAVE_VERSION:{"Version":1}}""");

        var run = new ShipRun(days.Game);
        run.Launch("mom");
        run.Put(Mat);
        run.WaitForScene("ShipSurvival");
        _ = new Lifeboat(run.Game);
        GameManager.Instance!.LoadDeveloperMenu();
        run.WaitForScene("DeveloperMenu");
        run.Launch();
        run.WaitFor(ScavengeState.Summary);
        run.Wait(1);
        run.Game.Hands.Click(Form.ReplayButton.Object);
        run.WaitFor(ScavengeState.Exploration);
        // Counted while one ship is fully loaded. A new start that left parts of the old ship
        // behind would give a higher number.
        int scenes = Scenes.All.Count;
        InPause(run, "Start again");
        // Checked without any wait after the click: the old ship has to be marked as unloading
        // before the new one is awaited.
        Assert.True(ShipRun.Ship.IsUnloading);
        run.WaitFor(ScavengeState.Exploration);
        Assert.Equal(scenes, Scenes.All.Count);
        InPause(run, "To the menu");
        run.WaitForScene("MainMenu");

        Assert.Single(Scenes.All);
        Assert.Equal(before, ShelterFiles());
        Assert.Contains("\"Key\":\"TotalTryEvacuations\",\"Value\":9", File.ReadAllText(Path.Combine(Files.Data, "ShipRecords")),
            StringComparison.Ordinal);
        days.Resume(evenings: true);
        Assert.Equal(morning, (days.Day, days.Event, days.Report));
    }

    [Fact]
    public void A_house_after_a_ship_has_its_pictures_and_its_controls()
    {
        using var house = new HouseRun([HuntOf(1)]);
        var run = new ShipRun(house.Game);
        // The records are cut off in the middle. The launch must report an error and still go on,
        // and afterwards two files have names that begin with ShipRecords.
        File.WriteAllText(Path.Combine(Files.Data, "ShipRecords"), "{ship_stats:{");
        run.Launch();
        run.Game.ExpectError("");
        Assert.Equal(2, Directory.GetFiles(Files.Data, "ShipRecords*").Length);
        Assert.DoesNotContain(ControlModes.Player.Maps, map => map.On && ControlModes.IsOfAMode(map.Category));
        string aboard = MapsOn;

        // Neither another mode nor the settings of the pause touch the maps of the ship.
        run.WaitFor(ScavengeState.Exploration);
        // Changes the mode while the ship's own maps are on. Once the settings have been opened
        // and left, control_mode has taken the new value, but the maps must equal the snapshot in
        // aboard.
        MenuVisit.Setting<GlobalIntVariable>("desk_mode").Value = (int)EPlayerInput.MOUSE_ONLY;
        InPause(run, "Settings");
        run.Wait(0.125);
        run.Game.Hands.Click(MenuVisit.Thing("Controls"));
        MenuVisit.Pause.BackToGame();
        run.Wait(0.5);
        Assert.Equal((EPlayerInput.MOUSE_ONLY, aboard), ((EPlayerInput)MenuVisit.Setting<GlobalIntVariable>("control_mode").Value, MapsOn));
        run.WaitFor(ScavengeState.Summary);
        run.Wait(1);
        run.Game.Hands.Click(Form.Object.GetAllBelow<Button>().Single(button => button.Object.ObjectName == "To the menu").Object);
        run.WaitForScene("MainMenu");
        // Back in the menu the mode chosen aboard takes effect, with the mouse category on beside
        // 0 and 2.
        Assert.Equal([0, 2, InputMapConsts.Category.MOUSE], CategoriesOn);
        Assert.False(GameManager.Instance!.InShip);

        // There is no template for a child as captain.
        Launcher.StartRun(Assets.Get<Character>("ship/crew/ship_son"));
        // The run starts from the menu, so waiting for the menu alone could succeed before the
        // ship had begun to load.
        run.Until(() => Scenes.Named("ShipRun") != null);
        run.WaitForScene("MainMenu");
        run.Game.ExpectError("Captain not found");
        Assert.Single(Scenes.All);

        bool finished = false;
        // Subscribed before the launch, so that an early end of loading is not missed.
        GameManager.Instance.LoadingManager.OnLoadingFinished += (_, _) => finished = true;
        house.Launch("scavenge_house_1", mode: EPlayerInput.KEYBOARD);
        Assert.True(finished);
        Assert.True(ContentManager.GetSprite("glove") != null && ContentManager.GetSprite("ship_glove") == null);
        Assert.Equal([0, 2, InputMapConsts.Category.KEYBOARD], CategoriesOn);
    }

    [Fact]
    public void The_older_pause_also_leaves_no_part_of_the_ship_standing()
    {
        using var run = new ShipRun();
        var swap = new SceneObject("Swap");
        Scenes.Keep(swap);
        swap.Add<Ostrel.Legacy.PauseSwap>();
        var pause = Copy(Assets.Get<SceneObject>("legacy/pause"));
        run.Launch();
        int scenes = Scenes.All.Count;
        // The second pass works on the ship that the first one started. Starting again must give
        // the same number of scenes as before, and leaving must give one.
        foreach (var (button, scene, left) in new[] { ("Start again", "ShipRun", scenes), ("Leave", "MainMenu", 1) })
        {
            run.WaitFor(ScavengeState.Exploration);
            // Held from before the click, because after a new start ShipRun.Ship would no longer
            // be the ship that was left.
            var ship = ShipRun.Ship;
            run.Game.Hands.Press(Key.Escape);
            run.Wait(1);
            Assert.True(HandCursor.Present!.MouseCursorVisible);
            run.Game.Hands.Click(pause.Child("Panel/Card/" + button)!);
            run.WaitForScene(scene);
            // A destroyed component compares equal to null, though its object can still be read;
            // that is why both checks can hold at once.
            Assert.Equal((true, true, left), (ship == null, ship!.IsUnloading, Scenes.All.Count));
        }
    }
}
