using Ostrel.MurrelKovrel.Menu;
using Ostrel.MurrelKovrel.Scavenge;
using Ostrel.Tolvane.Menu;
using static MurrelKovrel.Tests.Menus.MenuVisit;

namespace MurrelKovrel.Tests.Menus;

public class PauseTests
{
    static bool IsUp => Pause.Object.Child("Menu")!.Active;

    static MenuVisit Playing(string card)
    {
        var menu = new MenuVisit();
        menu.Play(card);
        menu.Click("Start");
        menu.Press(Key.Escape);
        Assert.False(Pause.Paused);
        menu.Arrive();
        return menu;
    }

    [Fact]
    public void Quick_presses_leave_clock_and_page_as_the_last_one_says()
    {
        using var menu = Playing("Staying in");
        foreach (int presses in (int[])[2, 3, 2, 1])
        {
            bool expected = Pause.Paused ^ presses % 2 == 1;
            for (int i = 0; i < presses; i++) menu.Press(Key.Escape);
            menu.Game.Run(1);
            Assert.Equal((expected, expected, expected ? 0 : 1), (Pause.Paused, IsUp, Clock.Scale));
        }
    }

    [Fact]
    public void Escape_takes_one_step_and_the_settings_work_while_the_clock_stands()
    {
        using var menu = Playing("Last shopping trip");
        menu.Game.Run(0.5f);
        menu.OpenPause();
        Assert.True(AudioManager.Instance!.IsSfxPaused() && HandCursor.Present!.MouseCursorVisible);
        menu.Click("Settings", "Switch");
        menu.Game.Run(0.3f);
        Assert.Equal((0, 38), (Clock.Scale, Thing("Knob").Get<Box>()!.AnchoredPosition.X));
        menu.Click("Controls", "Forward/Key");
        foreach (string page in "Controls Settings First".Split(' '))
        {
            menu.Press(Key.Escape);
            menu.Game.Run(0.15f);
            Assert.Equal((page, true, false), (MenuVisit.Screen.ObjectName, Pause.Paused, Input.IsListening));
        }
        menu.Press(Key.Escape);
        Assert.Equal((false, 1), (Pause.Paused, Clock.Scale));
        Assert.False(AudioManager.Instance.IsSfxPaused() || HandCursor.Present!.MouseCursorVisible);

        menu.OpenPause();
        menu.Click("Start again");
        Assert.True(GameManager.Instance!.LoadingManager.CurrentlyLoading);
        menu.Arrive();
        Assert.StartsWith("scavenge_house_", Scenes.Active!.Name);
    }

    [Fact]
    public void The_peg_and_a_lost_focus_pause_and_a_run_that_ends_ends_the_pause()
    {
        using var menu = Playing("Staying in");
        menu.Game.Run(2);
        menu.Game.Hands.Click(Find.First<PauseButton>()!.Object);
        menu.Game.Run(0.3f);
        Assert.Equal((true, false), (Pause.Paused, AudioManager.Instance!.IsSfxPaused()));
        menu.Click("Carry on");
        Assert.False(File.Exists(Path.Combine(menu.Game.DataFolder, "settings")));

        App.InBackground = true;
        Assert.False(Pause.Paused);
        App.Focused = false;
        Assert.True(Pause.Paused);
        Pause.currentGameState = BasePauseMenu.EGameState.Menu;
        menu.Game.Run(1);
        Assert.Equal((false, false, 1), (Pause.Paused, IsUp, Clock.Scale));
    }

    [Fact]
    public void No_order_of_presses_freezes_a_house_its_end_or_the_days_behind_it()
    {
        using var menu = Playing("House and shelter");
        var (chance, game) = (new Random(19), menu.Game);
        Key[] keys = [Key.Escape, Key.Escape, Key.Backspace, Key.Enter, Key.Space];
        double seenAt = 0;
        int days = 0;
        bool wasNight = false;
        for (int press = 0; press < 2000; press++)
        {
            game.Hands.Press(keys[chance.Next(keys.Length)]);
            game.Tick(chance.Next(5) == 0 ? 0.3 : 0.02);
            if (IsUp) seenAt = Clock.RealTime;
            else if (Clock.RealTime - seenAt > 0.5) Assert.Equal(1, Clock.Scale);
            Assert.True(Clock.Scale == 1 || Pause.Paused && IsUp);
            if (Scenes.Active!.Name != "Survival")
            {
                var player = GlobalTools.GetPlayerInteraction();
                if (player != null && GlobalTools.GetController<GameFlow>()!.GameRunning)
                    player.Position = GlobalTools.GetShelter()!.Object.ToWorld(new(0, 0, -1.6f));
                continue;
            }
            bool isNight = GameManager.Instance!.LoadingManager.CurrentlyLoading || HandCursor.Present!.IsGamepadInputBlocked;
            if (wasNight && !isNight && days++ < 2)
            {
                GameManager.Instance.RaycastCatcher.SetClickawayBlocked(true);
                EndOfDayManager.Instance!.EndOfDay();
                isNight = true;
            }
            wasNight = isNight;
        }
        Assert.Equal(3, EndOfDayManager.Instance!.AcutalDay);
    }
}
