using MurrelKovrel.Tests.Menus;
using Ostrel.Tolvane.Scavenge;

namespace MurrelKovrel.Tests.Ship;

/// <summary>
/// A program that launches runs through the ship, one after the other, by the ship's own launcher.
/// <code>
/// using var run = new ShipRun();
/// run.Launch();
/// run.WaitFor(ScavengeState.Hunt);
/// run.Deliver("soup", "son");
/// </code>
/// </summary>
public sealed class ShipRun(TestGame game) : IDisposable
{
    const double WaitingFrame = 0.125;

    /// <summary>Begins in the menu.</summary>
    public ShipRun(IEnumerable<(string File, string Text)>? files = null, string? folder = null)
        : this(new MenuVisit(files, folder).Game) { }

    public TestGame Game => game;

    /// <summary>The length of a frame while the captain acts.</summary>
    public double Frame { get; set; } = 1 / 32.0;

    public static ShipLauncher Launcher => Assets.Get<ShipLauncher>("ship/run/launcher");
    public static ScavengeManager Manager => ScavengePlayersManager.Instance!.ScavengeManager!;
    public static ShipGenerator Ship => ShipGenerator.I!;
    public static PlayerController Captain => PlayerController.Instance!;
    public static HandsController Hands => ScavengePlayersManager.Instance!.HandsController;
    public static ScavengeSummaryScreen Form => Manager.ScavengeSummaryScreen.Get<ScavengeSummaryScreen>()!;
    public static List<Character> Crew => Assets.Get<CharacterList>("ship/run/ship_crew").CharactersInGame;

    /// <summary>The middle of the doormat.</summary>
    public static Vector3 Mat => Manager.RescurePodEntrance!.Position - Vector3.UnitZ * 1.1f;

    /// <summary>The state of the run; none outside one and while a scene changes.</summary>
    public static ScavengeState? State =>
        ShipLauncher.IsBusy || ScavengePlayersManager.Instance == null ? null : Manager.ScavengeState;

    /// <param name="name">As "soup" or "son".</param>
    public static ScavangeItemData Kind(string name) => Assets.Get<ScavangeItemData>("ship/pickups/" + name);

    /// <summary>The points that hold such a thing now.</summary>
    public static IEnumerable<ItemSpawnPoint> PointsOf(string name) =>
        Find.All<ItemSpawnPoint>().Where(point => point.Item != null && point.Item.ScavengeItemData == Kind(name));

    /// <summary>To be laid over the content: a generator that builds the same ship every time.</summary>
    public static (string File, string Text) FixedSeeds(int rooms = 0, int items = 42) => Changed("templates/ship/generator.json",
        ("\"RoomSeed\": -1", $"\"RoomSeed\": {rooms}"), ("\"ItemSeed\": -1", $"\"ItemSeed\": {items}"), ("Seed\": -1", "Seed\": 0"));

    /// <summary>To be laid over the content: a shorter hunt.</summary>
    public static (string File, string Text) HuntOf(int seconds) =>
        Changed("scenes/ship/ShipRun.json", ("\"BaseExplorationTime\": 8", $"\"BaseExplorationTime\": 0, \"ScavengeTime\": {seconds}"));

    /// <summary>A file of the content with other words in it.</summary>
    public static (string File, string Text) Changed(string file, params (string Old, string New)[] changes)
    {
        string text = File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "content", file));
        foreach (var (old, other) in changes)
            text = text.Contains(old, StringComparison.Ordinal) ? text.Replace(old, other)
                : throw new InvalidOperationException($"There is no {old} in {file}.");
        return (file, text);
    }

    /// <summary>Returns when the intro is seen.</summary>
    /// <param name="captain">"dad" or "mom".</param>
    public void Launch(string captain = "dad", bool lesson = false, int seed = 1)
    {
        RawInput.ReleaseAll();
        Dice.Seed(seed);
        var member = Assets.Get<Character>("ship/crew/ship_" + captain);
        if (lesson) Launcher.StartLesson(member);
        else Launcher.StartRun(member);
        WaitFor(ScavengeState.Intro);
    }

    public void WaitFor(ScavengeState state) => Until(() => State == state);

    /// <summary>Returns when the change to that scene has ended.</summary>
    public void WaitForScene(string scene) => Until(() => !ShipLauncher.IsBusy && Scenes.Named(scene) != null);

    public void Wait(double seconds)
    {
        for (double left = Math.Round(seconds / Frame); left > 0; left--) Game.Tick(Frame);
    }

    /// <summary>Waits in long frames. Fails when it takes more than so many seconds.</summary>
    public void Until(Func<bool> test, double atMost = 100)
    {
        for (double end = Clock.RealTime + atMost; !test(); Game.Tick(WaitingFrame))
            if (Clock.RealTime > end) Game.RunUntil(test, atMost: 0);
    }

    /// <summary>Puts the captain at a place. For tests of single rules; a <see cref="Walker"/> walks.</summary>
    public void Put(Vector3 place)
    {
        Captain.Position = place with { Y = 0 };
        Wait(0.125);
    }

    /// <summary>Puts the captain beside the first thing of that kind, on a side from which it is the target.</summary>
    public ItemSpawnPoint PutAt(string name)
    {
        var solid = new Layers(~ItemSpawnPoint.CharacterMask.Bits);
        foreach (var point in PointsOf(name).ToList())
            for (int side = 0; side < 8; side++)
            {
                var (sin, cos) = MathF.SinCos(side * MathF.Tau / 8);
                var place = point.Position - new Vector3(sin, 0, cos) * 0.7f;
                if (Physics.InSphere(place with { Y = 0.5f }, 0.3f, solid, new Collider?[1]) > 0) continue;
                Put(place);
                if (Captain.Target == point) return point;
            }
        throw new InvalidOperationException($"No {name} can be reached.");
    }

    /// <summary>One press of the key that grabs and drops, and the frame that sees it.</summary>
    public void Interact()
    {
        Game.Hands.Press(Key.Space);
        Game.Tick(Frame);
    }

    /// <summary>Puts the captain beside each and grabs it with the key.</summary>
    public void Grab(params string[] names)
    {
        foreach (string name in names)
        {
            PutAt(name);
            Interact();
            Wait(0.5);
        }
    }

    public void Deliver(params string[] names)
    {
        Grab(names);
        Put(Mat);
        Interact();
        Wait(0.625);
    }

    public void Dispose() => Game.Dispose();
}
