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
        foreach (string expected in "Settings First First".Split(' '))
        {
            menu.Press(Key.Escape);
            Assert.Equal(expected, Shown);
        }
        Assert.Equal(4, pressed);
    }

    [Fact]
    public void The_robot_is_never_on_the_way_back_and_sends_nobody_on_who_has_left()
    {
        using var menu = new MenuVisit();
        menu.Play("Back");
        Assert.Equal("First", Shown);
        menu.Click("Play", "Back", "Records");
        menu.Game.Run(1.5f);
        Assert.Equal("Records", Shown);
    }

    [Fact]
    public void Confirm_skips_the_intro_only_once_it_plays_and_it_never_comes_again()
    {
        using var menu = new MenuVisit(
            Survival.Shelter.Changed(("templates/menu/intro.json", "\"_playableDelay\": 0.9", "\"_playableDelay\": 4")),
            skipIntro: false);
        var intro = Find.First<IntroController>()!.Object;
        menu.Press(Key.Enter);
        Assert.True(intro.Active);
        menu.Game.Run(4);
        menu.Press(Key.Enter);
        Assert.Equal((false, "First"), (intro.Active, Shown));

        menu.Press(Key.F12);
        menu.Arrive();
        menu.Game.Hands.Click(Find.Named("Back")!);
        menu.Arrive();
        Assert.Equal("MainMenu", Scenes.Active!.Name);
        Assert.Null(Find.First<IntroController>());
    }

    [Fact]
    public void Every_usable_button_changes_the_screen_or_a_value()
    {
        using var menu = new MenuVisit();
        var stack = Find.First<ScreensController>()!;
        string State() => Shown + string.Concat(MenuVisit.Screen.GetAllBelow<Label>().Select(label => label.Text));
        int pressed = 0;
        // What starts a game or ends the program has its own tests.
        foreach (var screen in stack.Screens.Where(one => one.ObjectName != "Robot"))
        {
            stack.ShowScreen(screen);
            foreach (var button in screen.GetAllBelow<Button>().Where(one => one.Object.ObjectName is not ("Start" or "Leave")))
            {
                stack.EnableScreen(stack.Screens[0]);
                stack.ShowScreen(screen);
                menu.Game.Run(0.2f);
                if (!button.IsEnabled || !button.IsInteractable) continue;
                string before = State();
                menu.Game.Hands.Click(button.Object);
                menu.Game.Run(0.2f);
                Assert.True(before != State(), PathOf(button.Object) + " has done nothing.");
                pressed++;
            }
        }
        Assert.InRange(pressed, 24, 100);
    }

    [Theory]
    [InlineData(false, "event:/Music/Menu", "Before")]
    [InlineData(true, "event:/Music/MenuAfter", "After")]
    public void The_room_looks_and_sounds_as_the_saved_run_has_left_it(bool saved, string music, string look)
    {
        Recording heard = null!;
        using var menu = new MenuVisit(prepare: game =>
        {
            Assets.Get<GlobalBoolVariable>("flags/var_continue").Value = saved;
            heard = game.Listen();
        });
        menu.Game.Run(0.6f);
        Assert.Contains(music, heard.Started);
        Assert.Equal([look], Find.All<Visual>().Select(one => one.Object.ObjectName).Distinct());
        var profile = Assets.Get<PostEffectsProfile>("grading/menu_now");
        Assert.Equal((saved, saved), (profile.Grading.temperature > 0, Find.First<NewGameTooltipContent>()!.IsValid()));
        GameManager.Instance!.LoadDeveloperMenu();
        menu.Arrive();
        Assert.Equal(0, profile.Grading.temperature);
    }

    [Fact]
    public void A_caught_doormat_earns_its_badge_and_the_next_flier_still_comes()
    {
        using var menu = new MenuVisit();
        var fliers = Find.First<FlyingVisualsManager>()!;
        Dice.Looks.Script(12, 2, 0);
        fliers.EnableFliers();
        menu.Game.Run(2.5f);
        Dice.Looks.Seed(1);
        var mat = Find.First<FlyingObjectGrab>()!.Object;
        menu.ClickInRoom(mat);
        Assert.True(Assets.Get<Achievement>("achievements/achievement_doormat").IsAchieved && !mat.Active);
        menu.Game.RunUntil(() => !fliers.IsAnimationPlaying, atMost: 3);
        menu.Game.Run(11.5f);
        Assert.False(fliers.IsAnimationPlaying);
        menu.Game.RunUntil(() => fliers.IsAnimationPlaying, atMost: 1);
        menu.Click("Records");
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
        Assert.InRange(2 * float.RadiansToDegrees(MathF.Acos(MathF.Abs(knob.LocalRotation.W))), 39, 155);
    }
}
