namespace Murrel;

/// <summary>Somebody who plays: the controllers that are theirs, the maps of those, and what they do with them in this frame.</summary>
public sealed class InputPlayer
{
    readonly Inputs _inputs;
    readonly Dictionary<int, ActionState> _states = [];
    readonly List<ControllerMap> _maps = [];
    readonly List<Pad> _pads = [];

    /// <summary>What was last switched on or off whole, for controllers that come later.</summary>
    readonly Dictionary<int, bool> _switched = [];

    internal InputPlayer(Inputs inputs, int id, string name) => (_inputs, Id, Name) = (inputs, id, name);

    public int Id { get; }
    public string Name { get; }

    public bool HasKeyboard { get; set; }
    public bool HasMouse { get; set; }

    /// <summary>By their ids.</summary>
    public IReadOnlyList<Pad> Pads => _pads;

    /// <summary>
    /// The controller in use: the one that was taken up last. A key or button does that by going down, a stick or trigger by being moved,
    /// the mouse also by its wheel or by going some way; how something stands never does. Null before the first, and when it has been
    /// pulled out. A pad that is not in use works no action.
    /// </summary>
    public Controller? LastController { get => field is Pad pad && !_pads.Contains(pad) ? null : field; private set; }

    /// <summary>The pad in use has gone, and no other controller has been taken up since.</summary>
    public bool HasLostPad { get; private set; }

    public InputBehaviour Behaviour { get; } = new();

    /// <summary>All that can be stored by their ids; there is one.</summary>
    public IReadOnlyList<InputBehaviour> Behaviours => [Behaviour];

    /// <summary>Went down in this frame.</summary>
    public bool Down(ActionId action) => StateOf(action)?.Down ?? false;

    /// <summary>The press of this frame has been dealt with: whoever asks later is told that there was none.</summary>
    public void UseUp(ActionId action) => StateOf(action)?.UseUp();

    /// <summary>The same for all actions that the key or button of this action has pressed with it.</summary>
    public void UseUpPress(ActionId action)
    {
        foreach (var (pressed, map) in BindingsOf(action))
        {
            if (!Answers(map) || !map.Controller.Down(pressed)) continue;
            foreach (var other in _maps)
            {
                if (other.Controller != map.Controller) continue;
                foreach (var binding in other.BindingList)
                    if (binding.SharesElement(pressed)) UseUp(binding.Action);
            }
        }
    }

    /// <summary>The press, again after a while, and then regularly as long as it is held.</summary>
    public bool DownOrRepeats(ActionId action) => StateOf(action)?.DownOrRepeats ?? false;

    public bool Held(ActionId action) => StateOf(action)?.Held ?? false;

    public bool Up(ActionId action) => StateOf(action)?.Up ?? false;

    /// <summary>
    /// From -1 to 1 times the scale of its bindings. A mouse gives the pixels moved in this frame, and in a fixed step those since the
    /// step before, without bounds.
    /// </summary>
    public float Axis(ActionId action)
    {
        int wanted = action.Number;
        float mouse = 0;
        Span<(float Scale, float Sum)> sums = stackalloc (float, float)[8];
        int count = 0;
        for (int i = 0; i < _maps.Count; i++)
        {
            var map = _maps[i];
            if (!Answers(map)) continue;
            foreach (var binding in map.BindingList)
            {
                if (binding.Action != wanted || IsSeen(binding, i)) continue;
                float value = ValueOf(map.Controller, binding);
                if (map.Controller is Mouse && binding.Element == ElementKind.Axis)
                {
                    mouse += value * binding.Scale;
                    continue;
                }
                int at = 0;
                while (at < count && sums[at].Scale != binding.Scale) at++;
                if (at == sums.Length) continue;
                if (at == count) sums[count++] = (binding.Scale, 0);
                sums[at].Sum += value;
            }
        }
        float whole = mouse;
        for (int i = 0; i < count; i++) whole += Math.Clamp(sums[i].Sum, -1, 1) * sums[i].Scale;
        return whole;
    }

    /// <summary>All maps: keyboard, mouse, pads, custom controllers; then by category and layout.</summary>
    public IReadOnlyList<ControllerMap> Maps => _maps;

    public IEnumerable<ControllerMap> MapsOf(ControllerKind kind, int controller) =>
        _maps.Where(m => m.Controller.Kind == kind && m.Controller.Id == controller);

    public ControllerMap? Map(ControllerKind kind, int controller, int category, int layout) =>
        _maps.Find(m => m.Controller.Kind == kind && m.Controller.Id == controller && m.Category == category && m.Layout == layout);

    /// <summary>All bindings of an action with their maps, also in maps that are off.</summary>
    public IEnumerable<(Binding Binding, ControllerMap Map)> BindingsOf(ActionId action) =>
        _maps.SelectMany(m => m.Of(action).Select(b => (b, m)));

    /// <summary>Switches all maps of a category on or off.</summary>
    public void SwitchMaps(bool on, int category)
    {
        _switched[category] = on;
        foreach (var map in _maps)
            if (map.Category == category) map.On = on;
    }

    /// <summary>
    /// The same for one layout of the keyboard. Other controllers know only one: they go on with any layout, and off only with the
    /// whole category.
    /// </summary>
    public void SwitchMaps(bool on, string category, string layout)
    {
        if (_inputs.Vocabulary.Category(category) is not { } known)
        {
            WrongNames.Tell($"There is no map category \"{category}\".");
            return;
        }
        int number = _inputs.Vocabulary.KeyboardLayouts.ToList().FindIndex(one => one.Equals(layout, StringComparison.OrdinalIgnoreCase));
        if (number < 0) WrongNames.Tell($"There is no keyboard layout \"{layout}\".");
        if (on) _switched[known.Number] = true;
        foreach (var map in _maps)
        {
            if (map.Category != known.Number) continue;
            if (map.Controller is Keyboard ? map.Layout == number : on) map.On = on;
        }
    }

    /// <summary>Gives each controller of a kind its default maps again. They stay on or off.</summary>
    public void LoadDefaults(ControllerKind kind)
    {
        foreach (var controller in _inputs.ControllersOf(this))
            if (controller.Kind == kind) LoadDefaults(controller);
    }

    /// <summary>Takes away the maps of a kind that players may change.</summary>
    public void ClearAssignableMaps(ControllerKind kind) => _maps.RemoveAll(m => m.Controller.Kind == kind && m.UserAssignable);

    /// <summary>
    /// Adds a map from its text, JSON or XML, to one of the player's controllers. It takes the place of the one of the same category and
    /// layout, and whether that was on. False when it cannot be read at all; a single binding that cannot is left out.
    /// </summary>
    public bool AddMap(ControllerKind kind, int controller, string text)
    {
        if (_inputs.ControllersOf(this).FirstOrDefault(c => c.Kind == kind && c.Id == controller) is not { } owner) return false;
        if (MapText.Read(text, owner) is not { } map) return false;
        Put(map);
        return true;
    }

    /// <summary>Hands a pad to this player, and takes it from the others unless told otherwise.</summary>
    public void Assign(Pad pad, bool takeFromOthers = true)
    {
        if (takeFromOthers)
            foreach (var other in _inputs.Players)
                if (other != this) other.Unassign(pad);
        if (_pads.Contains(pad)) return;
        _pads.Add(pad);
        _pads.Sort(static (a, b) => a.Id.CompareTo(b.Id));
        LoadDefaults(pad);
    }

    public void Unassign(Pad pad)
    {
        _pads.Remove(pad);
        _maps.RemoveAll(m => m.Controller == pad);
    }

    internal void Begin()
    {
        foreach (var action in _inputs.Vocabulary.Actions) _states[action.Number] = new();
        foreach (var controller in _inputs.ControllersOf(this)) LoadDefaults(controller);
    }

    internal void End()
    {
        _states.Clear();
        _maps.Clear();
        _pads.Clear();
        _switched.Clear();
        LastController = null;
        HasLostPad = false;
    }

    internal void LoadDefaults(Controller controller)
    {
        foreach (var written in _inputs.Vocabulary.Maps)
            if (written.IsFor(controller)) Put(Make(written, controller));
    }

    internal static ControllerMap Make(DefaultMap written, Controller controller)
    {
        var map = new ControllerMap(controller, written.Category, written.Layout);
        foreach (var binding in written.Bindings) map.Add(binding);
        return map;
    }

    internal void Put(ControllerMap map)
    {
        int at = _maps.FindIndex(m => m.Controller == map.Controller && m.Category == map.Category && m.Layout == map.Layout);
        if (at >= 0)
        {
            map.On = _maps[at].On;
            _maps[at] = map;
            return;
        }
        map.On = map.Controller is not Keyboard && _switched.TryGetValue(map.Category, out bool on)
            ? on : _inputs.Vocabulary.Category(map.Category)?.OnAtStart ?? false;
        _maps.Add(map);
        _maps.Sort(static (a, b) => PlaceOf(a).CompareTo(PlaceOf(b)));
    }

    internal void NextFrame()
    {
        foreach (var state in _states.Values) state.Begin();
        foreach (var map in _maps)
        {
            if (!Answers(map)) continue;
            foreach (var binding in map.BindingList)
                if (_states.TryGetValue(binding.Action, out var state)) Add(state, map.Controller, binding);
        }
        foreach (var state in _states.Values) state.End(Behaviour, Clock.RealTime);
    }

    internal void Lose(Pad pad)
    {
        HasLostPad |= LastController == pad;
        Unassign(pad);
    }

    internal void TakeUp(Controller? controller)
    {
        if (controller is null) return;
        LastController = controller;
        HasLostPad = false;
    }

    static void Add(ActionState state, Controller controller, Binding binding)
    {
        if (binding.Element == ElementKind.Button)
            state.Add(controller.Held(binding), controller.Down(binding), controller.Up(binding), controller.IsDown(binding));
        else if (controller is not Mouse && Math.Abs(ValueOf(controller, binding)) >= Controller.Half)
            state.Add(true, !state.Held, false, true);
    }

    static (int, int, int, int) PlaceOf(ControllerMap map) => ((int)map.Controller.Kind, map.Controller.Id, map.Category, map.Layout);

    bool Answers(ControllerMap map) => map.On && map.Controller switch
    {
        Keyboard => HasKeyboard,
        Mouse => HasMouse,
        Pad pad => pad == LastController,
        _ => true,
    };

    /// <summary>The same element in an earlier map that is on has been counted.</summary>
    bool IsSeen(Binding binding, int before)
    {
        for (int i = 0; i < before; i++)
        {
            if (!Answers(_maps[i]) || _maps[i].Controller != _maps[before].Controller) continue;
            foreach (var other in _maps[i].BindingList)
                if (other.Action == binding.Action && other.Contribution == binding.Contribution && other.SharesElement(binding))
                    return true;
        }
        return false;
    }

    static float ValueOf(Controller controller, Binding binding)
    {
        float value = binding.Element == ElementKind.Button ? controller.Held(binding) ? 1 : 0 : controller.Axis(binding.ElementId);
        if (binding.Inverted) value = -value;
        if (binding.Element == ElementKind.Axis && binding.Range == AxisRange.Full) return value;
        if (binding.Range == AxisRange.Negative && binding.Element == ElementKind.Axis) value = -value;
        value = Math.Max(0, value);
        return binding.Contribution == Pole.Negative ? -value : value;
    }

    ActionState? StateOf(ActionId action) => _states.GetValueOrDefault(action.Number);
}
