using MurrelKovrel.Tests.Endings;
using MurrelKovrel.Tests.Events.Plans;
using Ostrel.MurrelKovrel.Menu;

namespace MurrelKovrel.Tests.Days;

// Games that have a story of their own.
public sealed partial class SurvivalRun
{
    public static bool IsDrill => Assets.Get<GlobalBoolVariable>("flags/var_tutorial").Value;

    /// <summary>As the menu starts a challenge in the shelter.</summary>
    /// <param name="word">"sale" for chl_sale.</param>
    /// <param name="loading">Runs while the poster is up.</param>
    public void LaunchChallenge(string word, int seed = 1, bool keep = true, Action? loading = null)
    {
        ClearTheMenu();
        Launcher.CurrentChallenge = Assets.Get<Challenge>("challenges/chl_" + word);
        Launcher.StartChallenge();
        Given($"var_keep_run {keep}");
        if (loading is not null)
        {
            Game.RunUntil(() => Scenes.Active?.Name == "Loading" && !Loader.ObscurerController.IsObscurerVisible);
            loading();
        }
        Dice.Seed(seed);
        Settle(evenings: true);
    }

    /// <summary>As the drill goes on after its house.</summary>
    /// <param name="haul">State as in a plan; Osbert is there in any case.</param>
    public void LaunchDrill(string haul = "", int seed = 1)
    {
        ClearTheMenu();
        Launcher.SetGameplayVariables(isTutorial: true, isSurvivalOnly: false, isScavengeOnly: false, showJournal: true,
            shouldGameBeSaved: false);
        Launcher.SetSurvivalData(Assets.Get<Mission>("run/ms_TutorialMission"), isChallenge: false);
        Given(haul);
        GameManager.Instance!.StartSurvival();
        Dice.Seed(seed);
        Settle(evenings: true);
    }

    /// <summary>Lets somebody play day after day, until the last page lies open or the day has come.</summary>
    public void PlayOn(Action<SurvivalRun> day, int untilDay = 60)
    {
        while (!PlanState.Ending.ShouldEndGame && Day < untilDay)
        {
            day(this);
            EndDay();
        }
    }

    /// <summary>From the last entry through all pictures to the notice, until the run is over.</summary>
    public void ReadEnding()
    {
        if (!IsOver) EndDay();
        Game.Run(2);
        var album = new Album(Game);
        album.LeafThrough();
        if (Album.Buttons.Contains("Close")) album.Click("Close");
        Game.Run(5);
    }

    void ClearTheMenu()
    {
        if (Find.First<KovrelMenuManager>() == null) ToMenu();
        Launcher.ResetData();
    }
}
