/*
 * Starts a mission from the boot scene onwards and reads the loading picture that appears on the
 * way. Both missions are given the same poster by changing the text of assets/run.json before the
 * game opens. The test then waits for the opening, skips it, picks the mission and stops while the
 * Loading scene is up, where the labels and the background colour tell which picture was used.
 */
using MurrelKovrel.Tests.Survival;

namespace MurrelKovrel.Tests.Core;

public class LoadingPictureTests
{
    /// <summary>Both missions have the same loading picture; in the plain game it must not matter.</summary>
    [Theory]
    [InlineData("run/ms_TutorialMission", "loading/radio", "Page 12: The radio", "Believe the weather.",
        "Nothing else has been confirmed.")]
    [InlineData("run/ms_SurvivalMission", "loading/radio", "Page 9: The hatch", "It closes once.", "Check who is on which side.")]
    [InlineData("run/ms_TutorialMission", "loading/seated", "", "", "")]
    public void A_mission_brings_its_own_picture(string mission, string picture, string top, string middle, string bottom)
    {
        // The poster is slipped in before each mission's name, because that line occurs in the
        // file already and can be found as text.
        using var game = TestGame.Open("Boot", Shelter.Changed(
            ("assets/run.json", "\"_name\": \"ms_TutorialMission/name\"",
                $"\"_poster\": \"{picture}\", \"_name\": \"ms_TutorialMission/name\""),
            ("assets/run.json", "\"_name\": \"ms_SurvivalMission/name\"",
                $"\"_poster\": \"{picture}\", \"_name\": \"ms_SurvivalMission/name\"")));
        game.RunUntil(() => Scenes.Active?.Name == "Opening");
        game.Run(1);
        game.Hands.Press(Key.Space);
        game.RunUntil(() => !GameManager.Instance!.LoadingManager.CurrentlyLoading);

        Assets.Get<MissionManagerData>("run/mmd_missions").CurrentMission = Assets.Get<Mission>(mission);
        // The die is scripted for this mission alone, and with it the hatch page is expected,
        // although the poster names the radio.
        if (mission == "run/ms_SurvivalMission") Dice.Script(1);
        GameManager.Instance!.StartSurvival();
        // Stops as soon as the Loading scene exists; the tick after it lets the sheet be filled
        // before it is read.
        game.RunUntil(() => Scenes.Named("Loading") is not null);
        game.Tick();
        var sheet = Find.First<LoadingController>()!.Object;
        Assert.Equal((top, middle, bottom), (Text("Top"), Text("Middle"), Text("Bottom")));
        // For "loading/seated" this is the radio's screen too. There it serves as the
        // counterexample: with no text, the ground must not have the radio's colour.
        var screen = Assets.Get<LoadingScreen>(mission == "run/ms_SurvivalMission" ? "loading/hatch" : "loading/radio");
        Assert.Equal(top.Length > 0, Find.Named("Loading")!.Child("Ground")!.Get<Image>()!.Color == screen.BackgroundColor);

        string Text(string label) => sheet.Child(label)!.Get<Label>()!.Text;
    }
}
