/*
 * Plays one whole game by gamepad: from the intro through the menu and the house, then day after
 * day in the shelter until the plan wants an end, and back to the menu. Thumbs works the menus and
 * the journal, while a Runner steers in the house with the same pad. Each day the journal is read
 * to its last page before RT ends the day.
 */
using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Events.Plans;
using MurrelKovrel.Tests.Interface;
using MurrelKovrel.Tests.Menus;
using MurrelKovrel.Tests.Runners;
using Ostrel.MurrelKovrel.Scavenge;

namespace MurrelKovrel.Tests.WholeGame;

public class GamepadAloneTests
{
    [Fact]
    public void From_the_menu_through_house_and_shelter_to_an_ending_and_back()
    {
        // Assigned by the prepare callback while the visit is being made, so Thumbs can only be
        // built after it.
        RawPad pad = null!;
        using var menu = new MenuVisit(skipIntro: false, prepare: game => game.Tap(pad = game.Hands.PlugIn(), PadButton.A));
        var (game, thumbs) = (menu.Game, new Thumbs(menu.Game, pad));
        game.Tap(pad, PadButton.B);
        thumbs.Wait(0.7f);
        foreach (string choice in new[] { "Play", "House and shelter", "Start" })
        {
            thumbs.Choose(choice);
            thumbs.Wait(1.5f);
        }
        menu.Arrive();
        RunThroughTheHouse(game, pad);
        while (Scenes.Active!.Name != "Survival") thumbs.Wait(1);
        menu.Arrive();

        int answers = 0;
        for (thumbs.Wait(2); !PlanState.Ending.ShouldEndGame; thumbs.Wait(2))
        {
            answers += ReadTheJournal(thumbs);
            int day = EndOfDayManager.Instance!.AcutalDay;
            // Bounds the loop, which otherwise ends only when the crew's fate does.
            Assert.True(day < 40, "Nobody has had a drop, but the game goes on.");
            thumbs.Press("RT");
            menu.Arrive();
            Assert.True(EndOfDayManager.Instance.AcutalDay > day, $"Day {day} does not end.");
        }
        Assert.True(answers > 1);

        // The loop stops before the last journal is read. Only this reading and one more RT lead
        // to the end scene.
        ReadTheJournal(thumbs);
        thumbs.Press("RT");
        thumbs.Wait(8);
        Assert.NotNull(Scenes.Named("EndOfGame"));
        for (int press = 0; Thumbs.Selected.ObjectName != "Menu" && press < 20; press++, thumbs.Wait(2)) thumbs.Confirm();
        thumbs.Choose("Menu");
        menu.Arrive();
        thumbs.Wait(1);
        Assert.Equal(("MainMenu", "Play"), (Scenes.Active.Name, Thumbs.Selected.ObjectName));
    }

    static void RunThroughTheHouse(TestGame game, RawPad pad)
    {
        const float frame = 1 / 30f;
        var flow = Find.First<GameFlow>()!;
        var runner = Runner.Kinds["good"](new(game.Hands, EPlayerInput.GAMEPAD, pad), 1);
        runner.List = [Scavenge.HouseRun.Item("son"), Scavenge.HouseRun.Item("radio")];
        while (flow.PreGame || flow.GameRunning)
        {
            // The runner sets its input before the tick that uses it, and notes its hands after
            // it.
            runner.Play(frame);
            game.Tick(frame);
            runner.NoteHands();
        }
        runner.Steering.LetGo();
        Assert.Equal(2, runner.Delivered.Count);
    }

    /// <summary>Opens it, turns to the last page, and on the way takes a card where there is one. Gives the number of answers.</summary>
    static int ReadTheJournal(Thumbs thumbs)
    {
        static bool IsCard(SceneObject control) =>
            control.Get<Toggle>() is var card && card != null && card.IsInteractable && control.GetAbove<ChoiceCardsController>() != null;

        thumbs.Choose("Crate");
        thumbs.Wait(1);
        int answers = 0;
        // Ends when RB no longer changes the page: the page shown is then the one noted before. A
        // page without a usable card is skipped by continue, which still presses RB.
        for (PageController? before = null; Book.Shown != before; thumbs.Press("RB"))
        {
            before = Book.Shown;
            Assert.NotNull(Thumbs.Selected);
            if (!before.Object.GetAllBelow<Toggle>().Exists(card => IsCard(card.Object))) continue;
            thumbs.Choose(IsCard);
            answers++;
        }
        return answers;
    }
}
