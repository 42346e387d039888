/*
 * Plays the house with real keys and clicks and pauses it again and again, to see that catching
 * and freeing the pointer neither turns the player nor makes a click miss. EnterHouse brings the
 * game from its start into the house; after that each round pauses, clicks a button laid under the
 * resting pointer, carries on through the menu and compares the heading. At the end a real
 * movement must still turn the player.
 */
using System.Globalization;
using MurrelKovrel.Tests.Menus;
using MurrelKovrel.Tests.Scavenge;
using Ostrel.MurrelKovrel.Scavenge;
using static MurrelKovrel.Window.Tests.Outside;

namespace MurrelKovrel.Window.Tests;

/// <summary>The system moves the pointer when it is caught and freed. Nobody in the house may turn by that, and no click may miss.</summary>
public class PausePointerTests(Display display)
{
    const int Pauses = 20;

    /// <summary>
    /// A button of 12 by 12 on a canvas of its own in the pause layer, small enough that a click
    /// has to land close to the pointer to hit it.
    /// </summary>
    static readonly (string, string) Spot = ("templates/test/spot.json", """
        { "name": "Spot", "components": [{ "type": "Canvas", "layer": "pause", "order": 9 }], "children": [
          { "name": "Button", "components": [{ "type": "Box", "size": [12, 12] }, { "type": "Image" }, { "type": "Button" }] }] }
        """);

    [Fact]
    public void Twenty_pauses_leave_the_view_where_it_was_and_each_first_click_hits()
    {
        display.NeedHands();
        using var game = new ShownGame(display, "Boot", 1280, 720, Yard.With(), Spot);
        Quality.Set(0);
        EnterHouse(game);
        var player = GlobalTools.GetPlayerInteraction()!.Object;
        // Asked for once, because every read of Outside.Window starts a program.
        string window = Outside.Window;
        for (int pause = 0; pause < Pauses; pause++)
        {
            float heading = player.WorldAngles.Y;
            Do("key", "Escape");
            game.RunUntil(() => MenuVisit.Pause.Paused);
            game.Tick();

            // A click without a movement goes to what lies under the hand.
            bool hit = false;
            var spot = Copy(Assets.Get<SceneObject>("test/spot"));
            // The button goes to the pointer and not the other way round; moving the pointer would
            // hide the very error that is looked for.
            spot.Child("Button")!.Position = new(Pointer.Position, 0);
            spot.GetBelow<Button>()!.Clicked.Add(() => hit = true);
            Do("click", "1");
            // The click comes from another program and may arrive some frames later, so it gets up
            // to 30.
            for (int frame = 0; frame < 30 && !hit; frame++) game.Tick();
            Assert.True(hit, $"The click of pause {pause} went past the hand at {Pointer.Position}.");
            Destroy(spot);

            var carryOn = MenuVisit.Thing("Carry on").Position;
            Do("mousemove", "--window", window, Text(carryOn.X), Text(Murrel.Screen.Height - carryOn.Y), "click", "1");
            game.RunUntil(() => !MenuVisit.Pause.Paused);
            // A movement that the system reports late, when the pointer is caught again, would
            // show within these frames.
            for (int frame = 0; frame < 10; frame++) game.Tick();
            Assert.Equal(heading, player.WorldAngles.Y, 0.1f);
        }

        // And the hand still turns it.
        float before = player.WorldAngles.Y;
        // Guards against passing by ignoring movement altogether: 100 pixels must turn the view by
        // more than 30 degrees.
        Do("mousemove_relative", "100", "0");
        game.RunUntil(() => MathF.Abs(player.WorldAngles.Y - before) > 30);
    }

    static string Text(float pixels) => ((int)pixels).ToString(CultureInfo.InvariantCulture);

    static void EnterHouse(ShownGame game)
    {
        game.RunUntil(() => Scenes.Active?.Name == "Opening" && !GameManager.Instance!.IsLoadingObscurerVisible);
        Do("key", "space");
        game.RunUntil(() => Scenes.Active?.Name != "Opening" && !GameManager.Instance!.LoadingManager.CurrentlyLoading);
        var launcher = MenuVisit.Launcher;
        launcher.CurrentCharacter = Assets.Get<Character>("crew/dad");
        launcher.CurrentDifficultyLevel = Assets.Get<DifficultyLevel>("house/difficulties/normal");
        // The dice are scripted for the start and seeded after it, so that chance does not change
        // the house between runs.
        Dice.Script(1);
        launcher.StartScavenge();
        Dice.Seed(1);
        // The player exists only once the house has loaded, and the view follows the hand only
        // while the pointer is captured, so all three are awaited.
        game.RunUntil(() => !GameManager.Instance!.LoadingManager.CurrentlyLoading && GlobalTools.GetPlayerInteraction() != null
            && Pointer.Look == PointerLook.Captured);
        for (int frame = 0; frame < 10; frame++) game.Tick();
    }
}
