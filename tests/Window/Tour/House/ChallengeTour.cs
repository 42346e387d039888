/*
 * Keeps pictures of the challenge screens in the menu, of the parcel after a win and of the board
 * in the shelter. All go through the static Keep, which takes the picture, checks that the named
 * parts are seen and then that the texts below the root fit their boxes. Parts are paths of
 * children below that root, so renaming an object in a scene breaks them here.
 */
using MurrelKovrel.Tests.Challenges;
using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Menus;
using MurrelKovrel.Tests.Scavenge;

namespace MurrelKovrel.Window.Tests;

public class ChallengeTour(Display display)
{
    static void Keep(Tour tour, TestGame game, string name, SceneObject root, params string[] parts)
    {
        tour.Keep(game, name);
        foreach (string part in parts) tour.Shows(game, root.Child(part)!);
        AllFits(root);
    }

    /// <summary>
    /// Compares the height a text needs with that of its box, and lets it exceed it by 8: in a box
    /// of 100 a text of 108 still passes.
    /// </summary>
    static void AllFits(SceneObject root)
    {
        foreach (var label in root.GetAllBelow<Label>())
            Assert.True(label.PreferredHeight <= label.Object.Get<Box>()!.Height + 8, $"\"{label.Text}\" does not fit its box.");
    }

    [Fact]
    public void The_carousel_and_the_descriptions()
    {
        using var tour = new Tour(display);
        using var menu = new MenuVisit(prepare: _ =>
        {
            // Gives the carousel a mixture of states to show: three challenges unlocked, and one
            // completed with two of its medals.
            foreach (string word in (string[])["moving", "fuse", "list"]) Carousel.Named(word).Unlock(41.27f);
            var won = Carousel.Named("manages");
            won.ChallengeCompleted!.Value = Assets.Get<GlobalBoolVariable>("flags/var_continue").Value = true;
            foreach (var medal in won.Mission!.Goals.Take(2)) won.Mission.UnlockMedal(medal.Goal);
        });
        void Look(string name, params string[] parts)
        {
            // Takes the pointer away from the cards and gives movements 0.4 seconds to end before
            // the picture.
            menu.Game.Hands.MoveTo(Murrel.Screen.Size * new Vector2(0.7f, 0.08f));
            menu.Game.Run(0.4f);
            Keep(tour, menu.Game, name, MenuVisit.Screen, parts);
        }
        void AllOfTheKindFit(string list)
        {
            // Clicks as often as the list has challenges and checks the texts after each click,
            // without keeping pictures.
            for (int i = 0; i < Assets.Get<ChallengeList>(list).Challenges.Count; i++)
            {
                menu.Click("Next");
                AllFits(MenuVisit.Screen);
            }
        }
        menu.Click("Challenges");
        Look("challenges-carousel", "Hand/Far left/Picture", "Hand/Middle/Picture", "Hand/Far right/Done", "Plate/Name");
        menu.Click("Choose");
        Look("challenge-house", "Numbers", "Card/Picture", "List/Row 2", "Prize/Rosette/Icon", "Best time");
        AllOfTheKindFit("challenges/list_house");
        // The carousel is still where it was left, so the way to the shelter's card is counted
        // from the house's.
        menu.Click("Back", "Previous", "Previous", "Previous", "Choose");
        Look("challenge-shelter", "House rules/Rules/Rule/Medal");
        AllOfTheKindFit("challenges/list_shelter");
    }

    [Fact]
    public void The_parcel_opens_over_house_and_shelter()
    {
        using var tour = new Tour(display);
        using var run = new HouseRun { Frame = 1 / 16.0 };
        foreach (var (word, name,
            result) in new[] { ("moving", "challenge-won-hat", "Watch/Time"), ("manages", "challenge-won-medals", "Medals/Medal") })
        {
            run.Win(word);
            var scene = Find.First<ConclusionScreenController>()!.Object;
            // The closed parcel is there just at the start, so its picture comes before the wait.
            // One of the two is enough.
            if (word == "moving") Keep(tour, run.Game, "challenge-parcel", scene, "Parcel");
            run.Wait(3);
            Keep(tour, run.Game, name, scene, "Hall/Door", "Parcel/Jack/Plate/Prize", "Slip/Text", "Result/" + result, "To the menu");
            // Leaves the screen before the next win, which needs a conclusion of its own to find.
            run.LeaveConclusion();
        }
    }

    [Fact]
    public void The_board_hangs_beside_the_journal()
    {
        using var tour = new Tour(display);
        // Marks the board as not yet seen, or it might not come up.
        using var run = SurvivalRun.New(prepare: run => run.Given("var_board_seen false"));
        var board = Find.First<SurvivalTutorialManager>()!.Object.Child("Board")!;
        // The journal is opened after the board has appeared, so that both are in the picture.
        run.Game.RunUntil(() => board.Active);
        run.Book.Open();
        run.Game.Run(0.6f);
        Keep(tour, run.Game, "shelter-board", board, "Card/Step 1", "Card/Step 4", "Card/Understood");
    }
}
