using MurrelKovrel.Tests.Menus;
using MurrelKovrel.Tests.Rooms;

namespace MurrelKovrel.Tests.Ship;

/// <summary>
/// A game in the lifeboat, in the real scene and worked with the real pointer. Things of the cabin and of the open window go by the end
/// of their path of names.
/// <code>
/// using var boat = Lifeboat.New();
/// boat.ReadLog();
/// boat.Answer(card: 2);
/// boat.EndDay();
/// </code>
/// </summary>
public sealed partial class Lifeboat : IDisposable
{
    /// <summary>A window has risen or sunk after this long.</summary>
    const float WindowTime = 0.3f;

    /// <summary>Takes over a game that is on its way into the lifeboat, and waits for its first morning.</summary>
    public Lifeboat(TestGame game)
    {
        Game = game;
        Arrive();
    }

    public TestGame Game { get; }

    public static ConsoleLauncher Launcher => Assets.Get<ConsoleLauncher>("ship/day/console_launcher");
    public static SurvivalData Day => Assets.Get<SurvivalData>("ship/day/ship_day");
    public static EndGameData Ending => Assets.Get<EndGameData>("ship/day/ship_ending");
    public static EndOfDayListenerList Evening => Assets.Get<EndOfDayListenerList>("ship/run/end_of_day");
    public static PlayerResources Store => Assets.Get<PlayerResources>("ship/stores/ship_store");
    public static List<Character> Crew => Assets.Get<CharacterList>("ship/run/ship_crew").CharactersInGame;

    public static SceneObject Root => Find.Named("Lifeboat")!;

    /// <summary>The window that is shown, if one is.</summary>
    public static WindowView? Window => Root.GetAllBelow<WindowView>().Find(window => window.IsShown);

    /// <summary>A direct game, as "--scene ShipSurvival" starts it.</summary>
    public static Lifeboat New(IEnumerable<(string File, string Text)>? files = null, string? folder = null) =>
        new(TestGame.Open("ShipSurvival", files, folder));

    /// <summary>A new program that continues the game in this data folder.</summary>
    public static Lifeboat Continue(string folder, IEnumerable<(string File, string Text)>? files = null)
    {
        var menu = new MenuVisit(files, folder);
        Launcher.ContinueGame();
        return new(menu.Game);
    }

    /// <summary>The first of its kind, also in a window that has never been shown.</summary>
    public static T Part<T>() where T : Component => Root.GetBelow<T>(inactive: true)!;

    /// <param name="name">Without "ship_": "soup".</param>
    public static T Item<T>(string name) where T : IItem => Assets.Get<T>("ship/items/ship_" + name);

    /// <summary>The one active thing whose path ends so: in the open window, or else in the cabin.</summary>
    public static SceneObject Thing(string path)
    {
        var place = Window != null ? Window.Object : Root.Child("Cabin")!;
        var found = place.GetAllBelow<Component>().Select(one => one.Object)
            .Where(one => path.EndsWith(one.ObjectName, StringComparison.Ordinal)).Distinct()
            .Where(one => MenuVisit.PathOf(one).EndsWith("/" + path, StringComparison.Ordinal)).ToList();
        // A thing comes before a part of it that has the same name.
        found.RemoveAll(one => found.Contains(one.Parent!));
        return found is [var only] ? only
            : throw new InvalidOperationException($"There are {found.Count} of \"{path}\" in \"{place.ObjectName}\".");
    }

    /// <summary>All that is written below an object, in the order of the tree.</summary>
    public static string[] Words(SceneObject thing) =>
        [.. thing.GetAllBelow<Label>().Select(label => label.Text).Where(text => text.Length > 0)];

    /// <summary>Waits for the end of the change of scene, and until the blind has gone up.</summary>
    public void Arrive()
    {
        Until(() => Scenes.Active?.Name == "ShipSurvival" && GameManager.Instance != null && !ShipLauncher.IsBusy);
        Until(() => !HandCursor.Present!.IsGamepadInputBlocked);
        Game.Run(0.05f);
    }

    /// <summary>Clicks things one after the other, and after each gives a window the time to come or go.</summary>
    public void Click(params string[] paths)
    {
        foreach (string path in paths) Click(Thing(path));
    }

    public void Click(SceneObject thing)
    {
        Game.Hands.Click(PlaceOf(thing));
        Pass(WindowTime);
    }

    /// <summary>Rests the pointer on a thing. Returns the words of the tooltip that comes, in lines; none when none does.</summary>
    public string[] PointAt(string path)
    {
        Game.Hands.MoveTo(PlaceOf(Thing(path)));
        Pass(0.8f);
        return [.. Find.All<TooltipContentHandler>().Where(one => one.IsEnabled).SelectMany(one => Words(one.Object))
            .SelectMany(text => text.Split(Environment.NewLine))];
    }

    /// <summary>Opens the log unless it is open, and closes it.</summary>
    public void ReadLog()
    {
        if (Window is not StarlogView) Click("Teleprinter");
        Click("Close");
    }

    /// <summary>Opens the screen, picks a card and enters it.</summary>
    /// <param name="card">From the left among those that are offered. Without one, the last that can be picked, if any can.</param>
    public void Answer(int? card = null)
    {
        Click("Screen");
        var offered = Part<EventView>().Cards.ChoiceCards.Where(one => one.Enabled).ToList();
        var picked = card is { } place ? offered[place] : offered.FindLast(one => one.Interactable);
        if (picked != null && picked != Part<EventView>().Cards.GetPlayerChoice()) Click(picked.Object);
        Click("Enter");
    }

    /// <summary>Opens the clipboard, presses its button and waits for the morning: for the open log, unless the game ends.</summary>
    public void EndDay()
    {
        if (Window is not EndOfDayView) Click("Day counter");
        int day = Day.CurrentDay;
        Click("End the day");
        Until(() => Day.CurrentDay > day && !HandCursor.Present!.IsGamepadInputBlocked);
        Pass(0.1f + WindowTime);
    }

    /// <summary>A whole day on which nothing is planned.</summary>
    public void PassDay(int? card = null)
    {
        ReadLog();
        Answer(card);
        EndDay();
    }

    /// <summary>On the last day: reads the log, and waits for the form.</summary>
    public void Finish()
    {
        ReadLog();
        Until(() => Find.First<EndOfGameViewManager>() != null && !GameManager.Instance!.IsLoadingObscurerVisible);
        Pass(1);
    }

    /// <summary>Lets time pass in long frames.</summary>
    public void Pass(float seconds)
    {
        for (int tick = 0; tick < MathF.Round(seconds * 10); tick++) Game.Tick(0.1);
        Game.Tick();
    }

    public void Until(Func<bool> test)
    {
        for (int tick = 0; !test(); tick++)
        {
            if (tick == 600) throw new InvalidOperationException($"The game does not go on in \"{Scenes.Active?.Name}\".");
            Game.Tick(0.1);
        }
    }

    public void Dispose() => Game.Dispose();

    static Vector2 PlaceOf(SceneObject thing) =>
        thing.Get<Box>() is var box && box != null ? thing.ToWorld(new(box.Area.Center, 0)).AsVector2() : Room.PointAt(thing);
}
