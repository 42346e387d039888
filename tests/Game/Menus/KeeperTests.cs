/*
 * Plays one seeded game after another and compares the captain announced beforehand with the one
 * the run really has. One test goes from the menu through the house into the shelter, the other
 * begins in the shelter, with or without a challenge. Both pass through IsKeeper and return to the
 * menu before the next game. The names gathered on the way show how many different captains came
 * up.
 */
using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Events.Plans;
using MurrelKovrel.Tests.Scavenge;
using Ostrel.MurrelKovrel.Menu;
using Ostrel.MurrelKovrel.Scavenge;
using static MurrelKovrel.Tests.Menus.MenuVisit;

namespace MurrelKovrel.Tests.Menus;

/// <summary>Whose loss ends a game is said before it counts, and holds.</summary>
public class KeeperTests
{
    const int Games = 20;

    static string Captain => Assets.Get<CharacterList>("run/crew").GetCaptain()!.StaticData.Name.Text;

    [Fact]
    public void The_menu_names_the_keeper_of_a_game_that_begins_in_the_house()
    {
        // A small yard stands for each house.
        using var run = new HouseRun(Authored.Houses.Select(house => ($"scenes/houses/scavenge_house_{house}.json", Yard.With().Text)));
        // The click ends the intro, which has to be gone before the first card can be clicked.
        run.Game.Hands.Click(Murrel.Screen.Size / 2);
        run.Until(() => Find.First<IntroController>() == null);
        var named = new HashSet<string>();
        for (int game = 0; game < Games; game++)
        {
            Dice.Seed(game);
            Click("Play");
            run.Until(() => MenuVisit.Screen.ObjectName == "Modes");
            Click("House and shelter");
            // Every third game chooses by hand, Osbert in 0, 6, 12 and 18, Livia in 3, 9 and 15.
            // The others leave the choice to the seeded dice.
            if (game % 3 == 0) Click(game % 2 == 0 ? "Osbert" : "Livia");
            // Read before the start, so that the promise in the menu is held against the crew in
            // the shelter.
            string name = Launcher.CurrentCharacter!.StaticData.Name.Text;
            Assert.Equal($"{name} keeps the book.\nWithout {name} the stay is over.", Text("Keeper"));
            Click("Start");
            LetThemMoveOut(run.Game);
            GameSessionData.Instance!.SetScavengeData(0, 1);
            run.WaitForSiren();
            run.PutAtHatch();
            run.WaitForShelter();
            IsKeeper(name);
            named.Add(name);
            run.Days.ToMenu();
        }
        Assert.Equal(2, named.Count);

        // HouseRun owns the game here, so there is no MenuVisit to click with. Thing is static and
        // searches the open scene, and works all the same.
        void Click(string path)
        {
            run.Game.Hands.Click(Thing(path));
            run.Game.Tick();
        }
    }

    /// <summary>
    /// The free game gets all 20 rounds, and the challenges share another 20 by whole division:
    /// three of them would get 6 each.
    /// </summary>
    public static TheoryData<string, int> GamesInTheShelter =>
        [("", Games), .. Authored.ShelterChallenges.Select(word => (word, Games / Authored.ShelterChallenges.Length))];

    [Theory]
    [MemberData(nameof(GamesInTheShelter))]
    public void The_first_page_names_the_keeper_of_a_game_that_begins_in_the_shelter(string challenge, int games)
    {
        using var run = SurvivalRun.InMenu();
        var named = new HashSet<string>();
        for (int game = 0; game < games; game++)
        {
            Dice.Seed(game);
            if (challenge != "") Launcher.CurrentChallenge = Assets.Get<Challenge>("challenges/chl_" + challenge);
            if (challenge == "") Launcher.StartSurvival();
            else Launcher.StartChallenge();
            run.Game.RunUntil(() => !GameManager.Instance!.LoadingManager.CurrentlyLoading);
            // Input stays blocked after loading until the opening night is over, and only then is
            // the book looked at.
            run.Game.RunUntil(() => !HandCursor.Present!.IsGamepadInputBlocked);
            IsKeeper(Captain);
            named.Add(Captain);
            run.ToMenu();
        }
        // A challenge fixes its captain, whatever the seed; the free game must have brought both.
        Assert.Equal(challenge == "" ? 2 : 1, named.Count);
    }

    /// <summary>The first page says so, and the crew has no other captain.</summary>
    static void IsKeeper(string name)
    {
        // Fails for a crew without a captain and also for one with two.
        Assert.Equal(name, Assert.Single(PlanState.Crew.CharactersInGame, one => one.RuntimeData.IsCaptain).StaticData.Name.Text);
        // Labels that are switched off are searched too, since the book need not be open at this
        // page.
        Assert.Single(Book.Page<ReportPageController>().GetSubpagesList()!.Pages[0].Object.GetAllBelow<Label>(inactive: true),
            label => label.Text == $"{name} keeps the book. Without {name} the stay is over.");
    }
}
