using MurrelKovrel.Tests.Challenges;
using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Interface;
using MurrelKovrel.Tests.Ship;
using Ostrel.MurrelKovrel.Menu;

namespace MurrelKovrel.Tests.Menus;

/// <summary>Nobody replaces a saved game by one press, whichever way leads to a game that begins in its place.</summary>
public sealed class OccupiedTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("murrel-occupied-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    static string? Question => Find.Named("What goes") is var line && line != null ? line.Get<Label>()!.Text : null;

    string Files => string.Join('\n', Directory.GetFiles(_folder, "*", SearchOption.AllDirectories)
        .Where(path => Path.GetFileName(path) != "lock").Order()
        .Select(path => $"{path} {File.GetLastWriteTimeUtc(path).Ticks} {Convert.ToHexString(File.ReadAllBytes(path))}"));

    /// <summary>A family on its second day, or on its last entry.</summary>
    void Occupy(bool isLastEntry = false)
    {
        using var run = SurvivalRun.InMenu(folder: _folder);
        run.Launch();
        if (isLastEntry)
        {
            run.Given("rep_relief scheduled");
            run.EndDay();
        }
        run.EndDay();
        run.ToMenu();
    }

    public static TheoryData<string, string> Ways
    {
        get
        {
            var all = new TheoryData<string, string>();
            foreach (string game in (string[])["Staying in", "a challenge", "the lifeboat"])
                foreach (string device in (string[])["mouse", "keys", "gamepad"]) all.Add(game, device);
            return all;
        }
    }

    [Theory]
    [MemberData(nameof(Ways))]
    public void A_saved_game_is_replaced_only_after_a_yes(string game, string device)
    {
        bool isAboard = game == "the lifeboat";
        if (!isAboard) Occupy();
        using var menu = new MenuVisit(folder: _folder);
        if (isAboard)
        {
            Lifeboat.Launcher.StartDirectGame();
            var boat = new Lifeboat(menu.Game);
            boat.ReadLog();
            boat.Answer();
            boat.EndDay();
            menu.LeaveByPause();
            menu.Press(Key.F12);
            menu.Arrive();
        }
        else if (game == "a challenge") Carousel.Describe(menu.Game, "sale");
        else menu.Play(game);
        menu.Game.Run(0.5f);

        string start = isAboard ? "Console" : "Start", scene = Scenes.Active!.Name, files = Files;
        var pad = device == "gamepad" ? menu.Game.Hands.PlugIn() : null;
        if (device != "mouse")
        {
            HandCursor.Present!.EnterGamepadMode();
            Find.Named(start)!.Get<Control>()!.Select();
            menu.Game.Run(0.3f);
        }

        // Twice, as whoever double-clicks it. That asks, and answers nothing.
        for (int round = 0; round < 2; round++)
        {
            Press(start);
            Press(start);
            menu.Game.Run(0.5f);
            Assert.Equal(isAboard ? "There is a family in the lifeboat, on day 2." : "There is a family in the shelter, on day 2.", Question);
            if (device != "mouse") Assert.Equal("They stay", ControlBoard.Selected);
            if (round == 0) Press("They stay");
            else if (device == "gamepad") menu.Game.Tap(pad!, PadButton.B);
            else menu.Game.Tap(Key.Escape);
            menu.Game.Run(0.5f);
            Assert.Equal((null, scene, false), (Question, Scenes.Active!.Name, GameManager.Instance!.LoadingManager.CurrentlyLoading));
            Assert.Equal(files, Files);
            if (device != "mouse") Assert.Equal(start, ControlBoard.Selected);
        }

        Press(start);
        menu.Game.Run(0.5f);
        if (device == "keys") menu.Game.Tap(Key.Right);
        if (device == "gamepad") menu.Game.Tap(pad!, PadButton.Right);
        Press("They move out");
        menu.Arrive();
        Assert.Equal(1, EndOfDayManager.Instance!.AcutalDay);

        void Press(string button)
        {
            if (device == "mouse") menu.Game.Hands.Click(Find.Named(button)!);
            else if (device == "keys") menu.Game.Hands.Press(Key.Enter);
            else
            {
                pad!.Set((int)PadButton.A, true);
                menu.Game.Tick();
                pad.Set((int)PadButton.A, false);
            }
            menu.Game.Tick();
        }
    }

    [Fact]
    public void The_last_entry_is_told_and_without_a_saved_family_nobody_is_asked()
    {
        Occupy(isLastEntry: true);
        using var menu = new MenuVisit(folder: _folder);
        menu.Play("Staying in");
        menu.Click("Start");
        Assert.Equal("There is a family in the shelter, on its last entry.", Question);
        Assets.Get<GlobalBoolVariable>("flags/var_continue").Value = false;
        menu.Game.Run(0.5f);
        menu.Press(Key.Escape);
        menu.Click("Start");
        Assert.Equal((null, true), (Question, GameManager.Instance!.LoadingManager.CurrentlyLoading));
    }
}
