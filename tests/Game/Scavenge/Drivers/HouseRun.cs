using MurrelKovrel.Tests.Days;
using Ostrel.Kovrel.Scavenge;
using Ostrel.MurrelKovrel.Menu;
using Ostrel.MurrelKovrel.Scavenge;

namespace MurrelKovrel.Tests.Scavenge;

/// <summary>
/// A program that stands in the menu and launches runs through a house, one after the other, by the menu's own launcher.
/// <code>
/// using var run = new HouseRun();
/// run.Launch("scavenge_house_2", ECharacter.MOM);
/// run.WaitForSiren();
/// run.Game.Hands.Hold(Key.W);
/// </code>
/// </summary>
public sealed class HouseRun(IEnumerable<(string File, string Text)>? files = null) : IDisposable
{
    const double LoadingFrame = 0.125;

    /// <summary>The same program, for what follows in the shelter.</summary>
    public SurvivalRun Days { get; } = SurvivalRun.InMenu(files);

    public TestGame Game => Days.Game;

    /// <summary>The length of a frame in all that waits.</summary>
    public double Frame { get; set; } = 1 / 64.0;

    public GameFlow Flow => GlobalTools.GetController<GameFlow>()!;
    public SceneObject Player => GlobalTools.GetPlayerInteraction()!.Object;
    public PlayerInteraction Reach => GlobalTools.GetPlayerInteraction()!;
    public Animator Figure => Player.Get<Animator>()!;
    public HandsController Hands => Flow.HandsController;
    public SceneObject Hatch => GlobalTools.GetShelter()!.Object;

    /// <summary>What has not been grabbed yet.</summary>
    public IReadOnlyList<ScavengeItemController> Things => ScavengeItemManager.Instance!.ScavengeItems;

    static LoadingManager Loader => GameManager.Instance!.LoadingManager;

    public static ScavengeItem Item(string name) => Assets.Get<ScavengeItem>("house/items/" + name);

    /// <summary>Returns when the house is seen and the player may walk about.</summary>
    /// <param name="scene">The house; the setup draws one unless given.</param>
    /// <param name="difficulty">"easy", "normal" or "hard".</param>
    /// <param name="mode">For a gamepad, one has to be plugged in.</param>
    /// <param name="prepare">Runs behind the launcher and before the house is loaded: other times, another setup.</param>
    public void Launch(string? scene = null, ECharacter character = ECharacter.DAD, string difficulty = "normal",
        EPlayerInput mode = EPlayerInput.KEYBOARD_MOUSE, int seed = 1, bool houseOnly = false, Action<GameSessionData>? prepare = null)
    {
        var launcher = Launcher(mode);
        launcher.CurrentCharacter = Assets.Get<Character>(character == ECharacter.MOM ? "crew/mom" : "crew/dad");
        launcher.CurrentDifficultyLevel = Assets.Get<DifficultyLevel>("house/difficulties/" + difficulty);

        var setup = Assets.Get<GameSetup>(houseOnly ? "house/setups/scavenge" : "house/setups/full");
        Dice.Seed(seed);
        if (scene is not null)
            Dice.Script(int.Parse(scene[setup.ForcedLevelStem.Length..], System.Globalization.CultureInfo.InvariantCulture));
        if (houseOnly) launcher.StartScavenge();
        else launcher.StartFullGame();
        prepare?.Invoke(GameSessionData.Instance!);
        Arrive(seed);
    }

    /// <summary>Starts a challenge in the house by its word, such as "list".</summary>
    public Challenge LaunchErrand(string word, EPlayerInput mode = EPlayerInput.KEYBOARD_MOUSE, int seed = 1,
        Action<GameSessionData>? prepare = null)
    {
        var launcher = Launcher(mode);
        var challenge = launcher.CurrentChallenge = Assets.Get<Challenge>("challenges/chl_" + word);
        launcher.StartChallenge();
        prepare?.Invoke(GameSessionData.Instance!);
        Arrive(seed);
        return challenge;
    }

    public void LaunchDrill(EPlayerInput mode = EPlayerInput.KEYBOARD_MOUSE, int seed = 1)
    {
        Launcher(mode).StartTutorial();
        Arrive(seed);
    }

    KovrelMenuManager Launcher(EPlayerInput mode)
    {
        RawInput.ReleaseAll();
        if (Find.First<KovrelMenuManager>() == null) Days.ToMenu();
        TakeUp(mode);
        return Find.First<KovrelMenuManager>()!;
    }

    /// <summary>Chooses a mode and touches its device, which does nothing else. For a gamepad, one has to be plugged in.</summary>
    public void TakeUp(EPlayerInput mode)
    {
        Game.Tick(Frame);
        if (mode == EPlayerInput.GAMEPAD)
            foreach (float pull in (float[])[1, 0])
            {
                RawInput.Pads[^1].SetAxis(4, pull);
                Game.Tick(Frame);
            }
        else
        {
            Assets.Get<GlobalIntVariable>("settings/var_desk_mode").Value = (int)mode;
            Game.Hands.Press(Key.LeftShift);
            Game.Tick(Frame);
        }
    }

    void Arrive(int seed)
    {
        Dice.Seed(seed);
        Dice.Looks.Seed(seed);
        Until(() => !Loader.CurrentlyLoading && (Flow.PreGame || Flow.GameRunning), frame: LoadingFrame);
    }

    public void WaitForSiren() => Until(() => !Loader.CurrentlyLoading && Flow.GameRunning, frame: LoadingFrame);

    /// <summary>Lets the watch run out, and returns in the first frame of the jump or the duck.</summary>
    public void WaitForEnd() => Until(() => !Flow.GameRunning && !Flow.PreGame, atMost: 200, frame: LoadingFrame);

    /// <summary>Returns on the first morning, or at the ending when there is none.</summary>
    public void WaitForShelter() =>
        Until(() => Scenes.Named("Survival") != null && !Loader.CurrentlyLoading, atMost: 200, frame: LoadingFrame);

    /// <summary>Lets a run through the house alone come to its end, and opens the book, which leads to the album.</summary>
    public void WaitForAlbum()
    {
        WaitForEnd();
        WaitForShelter();
        Until(() => Book.Opener.Interactable && !HandCursor.Instance!.IsGamepadInputBlocked, frame: LoadingFrame);
        Game.Run(1);
        Days.Book.Click(Book.Opener);
        Until(() => Days.IsOver, frame: LoadingFrame);
        Game.Run(3);
    }

    /// <summary>Returns when a challenge shows its conclusion or the restart panel, and tells whether it was won.</summary>
    public bool WaitForVerdict()
    {
        Until(() => Find.First<RestartPanelController>() != null || Days.IsOver && !Loader.ObscurerController.IsObscurerVisible,
            atMost: 200, frame: LoadingFrame);
        return Days.IsOver;
    }

    public void Wait(double seconds)
    {
        for (double left = Math.Round(seconds / Frame); left > 0; left--) Game.Tick(Frame);
    }

    /// <summary>Fails when it takes more than so many seconds.</summary>
    public void Until(Func<bool> test, double atMost = 40, double? frame = null)
    {
        for (double end = Clock.RealTime + atMost; !test(); Game.Tick(frame ?? Frame))
            if (Clock.RealTime > end) Game.RunUntil(test, atMost: 0);
    }

    /// <summary>Puts the figure at a place, facing a point. For tests of single rules; a runner walks.</summary>
    public void Put(Vector3 place, Vector3 facing)
    {
        var way = facing - place;
        Player.Position = place with { Y = 0 };
        Player.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.Atan2(way.X, way.Z));
        Wait(0.125);
    }

    public void PutAtHatch() => Put(Hatch.ToWorld(new(0, 0, -1.6f)), Hatch.Position);

    /// <summary>Puts the figure before the first thing of that kind, on a side from which it is the target.</summary>
    public ScavengeItemController PutAt(string item)
    {
        float[] distances = [1.2f, 0.8f, 1.5f];
        foreach (var thing in Things.Where(one => one.ScavengeItem == Item(item)))
            foreach (float distance in distances)
                for (int side = 0; side < 8; side++)
                {
                    var (sin, cos) = MathF.SinCos(side * MathF.Tau / 8);
                    var place = thing.Position - new Vector3(sin, 0, cos) * distance;
                    if (Physics.InSphere(place with { Y = 0.5f }, 0.3f, new(~(1u << Player.Layer)), new Collider?[1]) > 0) continue;
                    Put(place, thing.Position);
                    if (Reach.CurrentTarget == thing) return thing;
                }
        throw new InvalidOperationException($"No {item} can be reached.");
    }

    /// <summary>One press of the key that grabs and drops.</summary>
    public void Interact()
    {
        Game.Hands.Press("PickUp");
        Game.Tick(Frame);
    }

    /// <summary>Puts the figure before each and grabs it with the key.</summary>
    public void Grab(params string[] items)
    {
        foreach (string item in items)
        {
            PutAt(item);
            Interact();
            Wait(0.5);
        }
    }

    public void Deliver(params string[] items)
    {
        Grab(items);
        PutAtHatch();
        Interact();
        Wait(0.625);
    }

    public void Dispose() => Days.Dispose();
}
