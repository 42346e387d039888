/*
 * Plays the drill with a DrillRun on top of a HouseRun and keeps a picture at its stages. DrillRun
 * carries the play forward to a stage or condition, and HouseRun moves the player and lets time
 * pass. The stages have to be asked for in the order in which they come. A second, short test
 * looks at the board as a gamepad's player gets it.
 */
using MurrelKovrel.Tests.Scavenge;
using Ostrel.MurrelKovrel.Scavenge;
using static Ostrel.MurrelKovrel.Scavenge.ScavengeTutorialDriver.ETutorialStage;

namespace MurrelKovrel.Window.Tests;

public class DrillTour(Display display)
{
    [Fact]
    public void The_sergeant_takes_Osbert_through_the_house()
    {
        using var tour = new Tour(display);
        using var house = new HouseRun { Frame = 1 / 32.0 };
        var game = house.Game;
        var drill = new DrillRun(house);
        var board = drill.WaitForBoard().Object;
        tour.Keep(game, "drill-board");
        tour.Shows(game, board.Child("Clipboard")!.Child("Device")!);
        drill.CloseBoard();
        house.Wait(1.5);
        tour.Keep(game, "drill-first");

        foreach (var (stage,
            name) in new[] { (MOVE1, "marker"), (MOVE2, "turn"), (EXPLORE, "chair"), (GRAB_SON, "anton"), (GRAB_WATER, "water") })
        {
            drill.PlayTo(stage);
            house.Wait(2.5);
            tour.Keep(game, "drill-" + name);
            // In the picture for EXPLORE no target is asked for; the other stages must have theirs
            // in view.
            if (stage != EXPLORE) tour.Shows(game, drill.Driver.Target!);
        }
        tour.Shows(game, Find.Named("Sergeant")!);

        drill.PlayTo(SPECIALS);
        house.Wait(2.5);
        tour.Keep(game, "drill-radio");
        // With one slot left the hands are nearly full, which gives their display the most to
        // show.
        drill.PlayUntil(() => drill.IsPractising && house.Hands.FreeSlots == 1);
        house.Wait(0.5);
        tour.Keep(game, "drill-practice");
        tour.Shows(game, house.Hands.Object);

        // Beside the sergeant, the goal and the hands there is still a place for a remark.
        house.PutAtHatch();
        // Looks to the player's own right, a quarter turn from before, without leaving the place.
        house.Put(house.Player.Position, house.Player.Position + house.Player.Right);
        house.Interact();
        house.Wait(0.5);
        tour.Keep(game, "drill-slip");
        // Single also checks that exactly one slip place holds something that takes room.
        var slip = Find.All<SlipPlace>().Select(place => place.Object.GetBelow<TakesRoom>()).Single(room => room != null)!;
        // The slip is left out of the comparison, as it would overlap itself.
        Assert.DoesNotContain(Find.All<TakesRoom>(), other => other != slip && other.Pixels.Overlaps(slip.Pixels));

        // Until then the remark is gone.
        house.Wait(5);
        // Clears the goal and ends the drill first, so that neither is left over in the pictures
        // of the jump.
        house.Flow.ShowGoal(false, "");
        drill.Driver.EndTutorial();
        JumpTour.Keep(tour, house, "jump-drill");
    }

    [Fact]
    public void The_board_of_a_gamepad()
    {
        using var tour = new Tour(display);
        using var house = new HouseRun();
        var board = new DrillRun(house, EPlayerInput.GAMEPAD).WaitForBoard().Object;
        tour.Keep(house.Game, "drill-board-gamepad");
        tour.Shows(house.Game, board.GetBelow<Button>()!.Object);
    }
}
