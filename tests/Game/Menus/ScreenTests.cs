/*
 * Tests the main menu's screens and the room around them by clicking, pressing keys and waiting as
 * a player would. Shown names the current screen, and most tests compare it after each step; the
 * widest one walks through the screens and clicks what can be clicked, comparing a text of the
 * whole state before and after. The others read flags, sounds, colours and badges that the room
 * derives from what has been saved.
 */
using Ostrel.MurrelKovrel.Menu;
using static MurrelKovrel.Tests.Menus.MenuVisit;

namespace MurrelKovrel.Tests.Menus;

public class ScreenTests
{
    static string Shown => MenuVisit.Screen.ObjectName;

    [Fact]
    public void Cancel_goes_back_screen_by_screen_and_each_change_presses_a_key()
    {
        using var menu = new MenuVisit();
        int pressed = 0;
        foreach (var key in Find.First<TvButtonsController>()!.Keys) key.Get<Button>()!.Clicked.Add(() => pressed++);
        menu.Click("Settings", "Controls");
        // The third Escape is pressed on the first screen, where there is nothing to go back to.
        foreach (string expected in "Settings First First".Split(' '))
        {
            menu.Press(Key.Escape);
            Assert.Equal(expected, Shown);
        }
        // Two clicks forward and two steps back make four; the last Escape changes no screen and
        // so presses no key.
        Assert.Equal(4, pressed);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_drill_is_recommended_until_it_has_been_done(bool done)
    {
        using var menu = new MenuVisit();
        // Set after the menu is up but before the modes are opened, so the tag has to follow the
        // flag at that later moment.
        Assets.Get<GlobalBoolVariable>("flags/var_drill_done").Value = done;
        menu.Click("Play");
        menu.Game.RunUntil(() => Shown == "Modes");
        Assert.Equal(!done, MenuVisit.Screen.Child("Cards/Fire drill/Tag")!.Active);
    }

    [Fact]
    public void The_robot_is_never_on_the_way_back_and_sends_nobody_on_who_has_left()
    {
        using var menu = new MenuVisit();
        menu.Play("Back");
        Assert.Equal("First", Shown);
        menu.Click("Play", "Back", "Records");
        // Leaves time for a delayed change of screen, begun by "Play", to arrive late. It must not
        // replace Records.
        menu.Game.Run(1.5f);
        Assert.Equal("Records", Shown);
    }

    [Fact]
    public void Confirm_skips_the_intro_only_once_it_plays_and_it_never_comes_again()
    {
        using var menu = new MenuVisit(
            Survival.Shelter.Changed(("templates/menu/intro.json", "\"_playableDelay\": 0.9", "\"_playableDelay\": 4")),
            skipIntro: false);
        // Kept as an object so that its state can still be read after the intro has switched
        // itself off.
        var intro = Find.First<IntroController>()!.Object;
        menu.Press(Key.Enter);
        Assert.True(intro.Active);
        menu.Game.Run(4);
        menu.Press(Key.Enter);
        Assert.Equal((false, "First"), (intro.Active, Shown));

        // Leaves the menu's scene and comes back, since a second visit in the same session must
        // not bring the intro again.
        menu.Press(Key.F12);
        menu.Arrive();
        menu.Game.Hands.Click(Find.Named("Back")!);
        menu.Arrive();
        Assert.Equal("MainMenu", Scenes.Active!.Name);
        Assert.Null(Find.First<IntroController>());
    }

    [Fact]
    public void Every_usable_button_changes_a_screen_a_scene_or_a_value_or_ends_the_program()
    {
        using var menu = new MenuVisit();
        // Looked up on each call, because launching a game and returning loads the menu anew.
        static ScreensController Stack() => Find.First<ScreensController>()!;
        // Joins what a button may change into one text. The labels are included so that a setting
        // which only changes its wording counts too.
        static string State() => $"{Shown} {Launcher.IsBusy} {Murrel.Screen.Full} {FlashingLight.IsAllowed} "
            + string.Concat(MenuVisit.Screen.GetAllBelow<Label>().Select(one => one.Text));
        // Goes back to the first screen before showing the wanted one, so each click starts from
        // the same state. A description screen gets the first challenge of its list to show. The
        // buttons are fetched anew, as those from before a launch are gone.
        List<Button> Open(int index)
        {
            var screen = Stack().Screens[index];
            var description = screen.Get<ChallengeDescriptionScreenController>();
            Launcher.CurrentChallenge = description == null ? null : description.List.Challenges[0];
            Stack().EnableScreen(Stack().Screens[0]);
            if (index > 0) Stack().ShowScreen(screen);
            menu.Game.Tick(0.2);
            menu.Game.Tick(0.2);
            return screen.GetAllBelow<Button>().FindAll(button => button.IsInteractable);
        }

        // The first screen comes last: by then there is a run to continue, and its last line ends the program.
        var launched = new List<string>();
        for (int screen = Stack().Screens.Count - 1; screen >= 0; screen--)
            for (int index = 0; index < Open(screen).Count; index++)
            {
                var button = Open(screen)[index];
                string before = State(), path = $"{Shown}/{button.Object.ObjectName}";
                // PointOn tries the middle, then 35 percent of the width to either side, and
                // throws if the button is covered at all three.
                menu.Game.Hands.Click(PointOn(button));
                menu.Game.Tick();
                // Once a family is saved, these ask before they begin.
                if (path is "Shelter only/Start" or "Full game/Start") LetThemMoveOut(menu.Game);
                Assert.True(before != State(), path + " has done nothing.");
                // Without a launch the menu is still there, and the next button can follow at
                // once.
                if (!Launcher.IsBusy) continue;
                launched.Add(path);
                // After this button no scene follows that could be left again. The first screen is
                // the last in the loop, so the break ends the walk.
                if (path == "First/Leave") break;
                menu.Arrive();
                Assert.NotEqual("MainMenu", Scenes.Active!.Name);
                menu.LeaveByPause();
            }
        menu.Game.RunUntil(() => App.QuitAsked, atMost: 2);
        // The order follows from walking the screens backwards, and it also shows that no start
        // button was passed over.
        Assert.Equal(["Shelter challenge/Start", "House challenge/Start", "Tutorial/Start", "Shelter only/Start", "House only/Start",
            "Full game/Start", "First/Continue", "First/Leave"], launched);
    }

    /// <summary>A pixel at which nothing covers the button, as the cards of the carousel cover each other.</summary>
    static Vector2 PointOn(Button button) =>
        ((float[])[0, -0.35f, 0.35f]).Select(share => button.Object.ToWorld(new(share * button.Box.Width, 0, 0)).AsVector2())
            .First(point => Murrel.Events.HitAll(point)[0].Object.GetAbove<Button>() == button);

    [Theory]
    [InlineData(false, "event:/Music/Menu", "Before")]
    [InlineData(true, "event:/Music/MenuAfter", "After")]
    public void The_room_looks_and_sounds_as_the_saved_run_has_left_it(bool saved, string music, string look)
    {
        Recording heard = null!;
        using var menu = new MenuVisit(prepare: game =>
        {
            // Both lines belong in the preparation: the flag has to be set and the recording begun
            // before the room opens and starts its music.
            Assets.Get<GlobalBoolVariable>("flags/var_continue").Value = saved;
            heard = game.Listen();
        });
        menu.Game.Run(0.6f);
        Assert.Contains(music, heard.Started);
        Assert.Equal([look], Find.All<Visual>().Select(one => one.Object.ObjectName).Distinct());
        var profile = Assets.Get<PostEffectsProfile>("grading/menu_now");
        Assert.Equal((saved, saved), (profile.Grading.temperature > 0, Find.First<NewGameTooltipContent>()!.IsValid()));
        // The profile is a shared asset that outlives the scene, so its warmth has to be taken
        // back on leaving.
        GameManager.Instance!.LoadDeveloperMenu();
        menu.Arrive();
        Assert.Equal(0, profile.Grading.temperature);
    }

    [Fact]
    public void A_caught_doormat_earns_its_badge_and_the_next_flier_still_comes()
    {
        using var menu = new MenuVisit();
        var fliers = Find.First<FlyingVisualsManager>()!;
        // Scripted rolls decide which flier comes; the seed further down returns to ordinary ones
        // once it is on its way.
        Dice.Looks.Script(12, 2, 0);
        fliers.EnableFliers();
        menu.Game.Run(2.5f);
        Dice.Looks.Seed(1);
        var mat = Find.First<FlyingObjectGrab>()!.Object;
        menu.ClickInRoom(mat);
        Assert.True(Assets.Get<Achievement>("achievements/achievement_doormat").IsAchieved && !mat.Active);
        menu.Game.RunUntil(() => !fliers.IsAnimationPlaying, atMost: 3);
        // The next flier has to stay away for these 11.5 seconds and then come within one more.
        menu.Game.Run(11.5f);
        Assert.False(fliers.IsAnimationPlaying);
        menu.Game.RunUntil(() => fliers.IsAnimationPlaying, atMost: 1);
        Assert.True(mat.Active, "What flaps by the next time is no longer there.");
        menu.Click("Records");
        // Alpha 1 shows the badge just earned, 0 one that is still missing.
        Assert.Equal((1, 0), (Thing("Doormat/Icon").Get<Image>()!.Alpha, Thing("Cat/Icon").Get<Image>()!.Alpha));
    }

    [Fact]
    public void The_things_of_the_room_answer_a_click_and_the_knob_turns()
    {
        using var menu = new MenuVisit();
        var heard = menu.Game.Listen();
        foreach (var thing in Find.All<MenuObjectUILinkedAnimationController>())
            menu.ClickInRoom(thing.Object.GetBelow<ClickShape>()!.Object);
        var knob = Find.First<SwitchKnobController>()!.Object;
        menu.Game.Hands.Click(knob);
        menu.Game.Run(0.4f);
        Assert.All("Kettle Clock Lamp Cat Snow".Split(' '), sound => Assert.Contains("event:/Menu/" + sound, heard.Started));
        // Turns the quaternion's W into an angle: 0.5 gives 2 × 60 = 120 degrees. The absolute
        // value is needed because a quaternion and its negative are the same rotation.
        Assert.InRange(2 * float.RadiansToDegrees(MathF.Acos(MathF.Abs(knob.LocalRotation.W))), 39, 155);
    }
}
