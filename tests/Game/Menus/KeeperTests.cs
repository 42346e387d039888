using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Events.Plans;
using Ostrel.MurrelKovrel.Menu;
using static MurrelKovrel.Tests.Menus.MenuVisit;

namespace MurrelKovrel.Tests.Menus;

public class KeeperTests
{
    const int Games = 20;

    static string Captain => Assets.Get<CharacterList>("run/crew").GetCaptain()!.StaticData.Name.Text;

    [Fact]
    public void The_menu_names_the_one_whom_the_game_takes()
    {
        using var menu = new MenuVisit();
        menu.Play("House and shelter");
        var named = new HashSet<string>();
        for (int game = 0; game < Games; game++)
        {
            Dice.Seed(game);
            menu.Click("Back", "House and shelter");
            if (game % 3 == 0) menu.Click(game % 2 == 0 ? "Osbert" : "Livia");
            string name = Launcher.CurrentCharacter!.StaticData.Name.Text;
            Assert.Equal($"{name} keeps the book.\nWithout {name} the stay is over.", Text("Keeper"));
            named.Add(name);
        }
        Assert.Equal(2, named.Count);
        string chosen = Launcher.CurrentCharacter!.StaticData.Name.Text;
        Launcher.StartFullGame();
        Assert.Equal(chosen, Captain);
    }

    [Theory]
    [InlineData("")]
    [InlineData("board")]
    [InlineData("concert")]
    [InlineData("manages")]
    [InlineData("sale")]
    public void The_first_page_names_the_keeper_of_a_game_that_begins_in_the_shelter(string challenge)
    {
        using var run = SurvivalRun.InMenu();
        var named = new HashSet<string>();
        for (int game = 0; game < (challenge == "" ? Games : Games / 4); game++)
        {
            var launcher = Find.First<KovrelMenuManager>()!;
            Dice.Seed(game);
            if (challenge != "") launcher.CurrentChallenge = Assets.Get<Challenge>("challenges/chl_" + challenge);
            if (challenge == "") launcher.StartSurvival();
            else launcher.StartChallenge();
            run.Game.RunUntil(() => !GameManager.Instance!.LoadingManager.CurrentlyLoading);
            run.Game.RunUntil(() => !HandCursor.Present!.IsGamepadInputBlocked);
            Assert.Single(Book.Page<ReportPageController>().GetSubpagesList()!.Pages[0].Object.GetAllBelow<Label>(inactive: true),
                label => label.Text == $"{Captain} keeps the book. Without {Captain} the stay is over.");
            named.Add(Captain);
            run.ToMenu();
        }
        Assert.Equal(challenge == "" ? 2 : 1, named.Count);
    }
}
