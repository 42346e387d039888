/*
 * Holds the controllers and the two players, and moves them on once a frame. Plug puts a fresh
 * instance into Current, has the vocabulary filled from the input file and hooks NextFrame into
 * the events phase. Players do nothing until an InputManager calls Begin, which sets Ready; End by
 * the same manager empties them again. While Ready, a frame first settles which pads have gone or
 * come, then which controller each player has taken up, and only then works out actions and serves
 * listeners.
 */
namespace Murrel;

/// <summary>All controllers and players of one run.</summary>
internal sealed class Inputs
{
    public const int SystemPlayer = 9999999;

    readonly Keyboard _keyboard = new();
    readonly Mouse _mouse = new();
    readonly List<Pad> _pads = [];
    readonly List<CustomController> _custom = [];
    readonly InputPlayer[] _players;
    InputManager? _manager;
    bool _hadFocus;

    /// <summary>
    /// The player at index 0 is the one AssignPads gives pads to. The system player has neither
    /// keyboard nor mouse, in line with ControllersOf, which lists only pads for it.
    /// </summary>
    Inputs() => _players = [new(this, 0, "Player0") { HasKeyboard = true, HasMouse = true }, new(this, SystemPlayer, "System")];

    public static Inputs Current { get; private set; } = new();

    public InputVocabulary Vocabulary { get; } = new();

    public bool Ready { get; private set; }

    public IReadOnlyList<InputPlayer> Players => _players;
    public IReadOnlyList<Pad> Pads => _pads;
    public IReadOnlyList<CustomController> Custom => _custom;

    public IInputStore? Store { get; private set; }

    public List<InputListener> Listeners { get; } = [];
    public bool KeysTaken { get; set; }

    /// <summary>The keys are taken, or one that was pressed meanwhile is still held.</summary>
    public bool KeysSilent { get; private set; }

    /// <summary>The last frame whose input went to listeners.</summary>
    public long ListenedIn { get; private set; } = -1;

    public List<VirtualPointer> Pointers { get; } = [];

    /// <summary>In the order in which maps are listed. Keyboard, mouse and custom controllers belong to the first player.</summary>
    public IEnumerable<Controller> ControllersOf(InputPlayer player)
    {
        if (player.Id == SystemPlayer) return player.Pads;
        return new Controller[] { _keyboard, _mouse }.Concat(player.Pads).Concat(_custom);
    }

    /// <summary>The player's controller that has been taken up in this frame, if any.</summary>
    public Controller? TakenUpBy(InputPlayer player)
    {
        // Runs from the highest pad id down, so of pads 0 and 2 taken up in the same frame, 2
        // wins. Any pad goes before the mouse, and the mouse before the keyboard.
        for (int i = player.Pads.Count - 1; i >= 0; i--)
            if (player.Pads[i].IsTakenUp) return player.Pads[i];
        return player.Id == SystemPlayer ? null : _mouse.IsTakenUp ? _mouse : _keyboard.IsTakenUp ? _keyboard : null;
    }

    public void Begin(InputManager manager)
    {
        // A second manager changes nothing here, and since it is not stored in _manager, its End
        // is ignored too.
        if (Ready) return;
        _manager = manager;
        Store = manager.Object.Get<IInputStore>();
        int id = 0;
        // Custom controllers must exist before the players begin, because InputPlayer.Begin loads
        // default maps for what ControllersOf lists. Pads come after that, and get their maps when
        // they are assigned.
        foreach (var (name, axes) in Vocabulary.CustomControllers) _custom.Add(new(id++, name, axes));
        foreach (var player in _players) player.Begin();
        foreach (var raw in RawInput.Pads) Connect(raw);
        Engine.Guard(() => Store?.Initialise());
        Ready = true;
    }

    public void End(InputManager manager)
    {
        if (_manager != manager) return;
        Ready = false;
        _manager = null;
        Store = null;
        foreach (var player in _players) player.End();
        _pads.Clear();
        _custom.Clear();
        Listeners.Clear();
    }

    [AtStart(-50)]
    static void Plug(Engine engine)
    {
        var inputs = Current = new();
        engine.Content.ReadFolder(new InputFile(inputs.Vocabulary));
        engine.At(Phase.Events, inputs.NextFrame);
        engine.At(Phase.Steps, inputs._mouse.StepDone);
    }

    void NextFrame()
    {
        _mouse.NextFrame();
        if (Ready) NextPlayers();
        for (int i = 0; i < Pointers.Count; i++) Pointers[i].NextFrame();
    }

    void NextPlayers()
    {
        // Once the keys are no longer taken, silence lasts until a frame in which nothing is held,
        // so a key pressed meanwhile does not work an action by still being down.
        KeysSilent = KeysTaken || KeysSilent && RawInput.AnythingHeld;
        // Backwards, because Disconnect removes the pad from the list being walked.
        for (int i = _pads.Count - 1; i >= 0; i--)
            if (!RawInput.Pads.Contains(_pads[i].Raw)) Disconnect(_pads[i]);
        if (_pads.Count < RawInput.Pads.Count) ConnectNewPads();
        // Goes before the players' frame: a pad's maps answer only if it is LastController, so the
        // press that takes a pad up already works its actions.
        NoticeControllers();
        Input.TellBeforeActions();
        foreach (var player in _players) player.NextFrame();
        if (Listeners.Count == 0) return;
        ListenedIn = Clock.Frame;
        // Walks a copy, so a listener may leave or join the list while it is being served.
        foreach (var listener in Listeners.ToArray()) listener.NextFrame();
    }

    /// <summary>In the frame in which the focus comes back, everything is told anew and nothing has been done yet.</summary>
    void NoticeControllers()
    {
        // Needs focus in this frame and the one before: focus of no, yes, yes gives false, false,
        // true.
        bool hasFocus = App.Focused && _hadFocus;
        _hadFocus = App.Focused;
        _mouse.Notice(hasFocus);
        _keyboard.Notice(hasFocus);
        foreach (var pad in _pads) pad.Notice(hasFocus);
        foreach (var player in _players) player.TakeUp(TakenUpBy(player));
    }

    void ConnectNewPads()
    {
        foreach (var raw in RawInput.Pads)
        {
            if (_pads.Exists(p => p.Raw == raw)) continue;
            var pad = Connect(raw);
            Engine.Guard(() => Store?.Connected(pad));
            Input.TellConnected(pad);
        }
    }

    Pad Connect(RawPad raw)
    {
        // The lowest free id: with pads 0 and 2 present, a new one becomes 1.
        int id = 0, equals = 0;
        while (_pads.Exists(p => p.Id == id)) id++;
        var guids = _pads.Where(p => p.Name == raw.Name).Select(p => p.InstanceGuid).ToHashSet();
        Pad pad;
        // Counts equals up from 0 until the InstanceGuid differs from those of connected pads with
        // the same name.
        do pad = new(raw, id, equals++);
        while (guids.Contains(pad.InstanceGuid));
        _pads.Add(pad);
        _pads.Sort(static (a, b) => a.Id.CompareTo(b.Id));
        AssignPads();
        return pad;
    }

    public void AssignPads()
    {
        if (_manager == null || !_manager.AssignsPads) return;
        // Only pads that no player holds are handed out, so an assignment made elsewhere stays.
        foreach (var pad in _pads)
            if (!Array.Exists(_players, p => p.Pads.Contains(pad))) _players[0].Assign(pad);
    }

    void Disconnect(Pad pad)
    {
        // Those told here still find the pad with its player and maps; Lose takes both away before
        // the second round is told.
        Input.TellLeaving(pad);
        Engine.Guard(() => Store?.Disconnecting(pad));
        foreach (var player in _players) player.Lose(pad);
        _pads.Remove(pad);
        Engine.Guard(() => Store?.Disconnected(pad));
        Input.TellGone(pad);
    }
}
