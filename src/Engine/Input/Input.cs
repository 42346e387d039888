namespace Murrel;

/// <summary>What the players do, on whatever device. Actions stand in <c>content/input.json</c>.</summary>
public static partial class Input
{
    /// <summary>Whether an <see cref="InputManager"/> is at work. Before that the players have no maps and do nothing.</summary>
    public static bool Ready => Inputs.Current.Ready;

    /// <summary>A key, a button or a touch went down in this frame.</summary>
    public static bool AnythingDown => RawInput.AnythingDown;

    /// <summary>Fingers on the screen, in order of landing.</summary>
    public static IReadOnlyList<Touch> Touches => RawInput.Touches;

    public static InputVocabulary Vocabulary => Inputs.Current.Vocabulary;

    /// <summary>The same one from start to end of the program. Raises when there is none of that number.</summary>
    public static InputPlayer Player(int id)
    {
        for (int i = 0; i < Players.Count; i++)
            if (Players[i].Id == id) return Players[i];
        throw new ArgumentException($"There is no player {id}.");
    }

    /// <summary>The one who plays, and the system, which has no controllers unless it is given some.</summary>
    public static IReadOnlyList<InputPlayer> Players => Inputs.Current.Players;

    /// <summary>All pads, whoever has them.</summary>
    public static IReadOnlyList<Pad> Pads => Inputs.Current.Pads;

    public static IReadOnlyList<CustomController> CustomControllers => Inputs.Current.Custom;

    /// <summary>Gives pads that nobody has to the first player, if the manager does so.</summary>
    public static void AssignPads() => Inputs.Current.AssignPads();

    /// <summary>Where players' maps are kept, or null.</summary>
    public static IInputStore? Store => Inputs.Current.Store;

    /// <summary>The map that a controller begins with, in a category and layout; null when there is none. It belongs to nobody.</summary>
    public static ControllerMap? DefaultMap(Controller controller, int category, int layout) =>
        Vocabulary.Maps.Find(m => m.IsFor(controller) && m.Category == category && m.Layout == layout) is { } written
            ? InputPlayer.Make(written, controller)
            : null;

    /// <summary>
    /// Each frame, when it is known which controller is in use and no action has been worked out yet. Maps that are switched here answer
    /// in this frame.
    /// </summary>
    public static event Action? BeforeActions;

    /// <summary>A pad has come, and has its player and maps.</summary>
    public static event Action<Controller>? Connected;

    /// <summary>A pad is gone; its player and maps can still be read.</summary>
    public static event Action<Controller>? Disconnecting;

    public static event Action<Controller>? Disconnected;

    internal static void TellBeforeActions() => Engine.Guard(BeforeActions);
    internal static void TellConnected(Controller c) => Tell(Connected, c);
    internal static void TellLeaving(Controller c) => Tell(Disconnecting, c);
    internal static void TellGone(Controller c) => Tell(Disconnected, c);

    static void Tell(Action<Controller>? listeners, Controller controller)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners)) Engine.Guard(() => listener(controller));
    }

    [AtStart]
    static void Begin() => (BeforeActions, Connected, Disconnecting, Disconnected) = (null, null, null, null);

    /// <summary>An <see cref="InputListener"/> waits for the next key, or has taken the key of this frame.</summary>
    public static bool IsListening => Inputs.Current.Listeners.Count > 0 || Inputs.Current.ListenedIn == Clock.Frame;

    /// <summary>
    /// Somebody reads the keys raw. From the next frame on they work no action, until this is cleared and they are let go.
    /// </summary>
    public static bool KeysTaken { get => Inputs.Current.KeysTaken; set => Inputs.Current.KeysTaken = value; }
}
