namespace Murrel;

/// <summary>
/// Moves its object and what is below it by a controller from <c>content/motion</c>: states with clips, and parameters that lead
/// from one to the next. Everything asked for here takes effect in the Motion phase; names of states and clips answer for the
/// last one, while a parameter reads back at once. When the object is switched off all begins anew: entry state, default values.
/// </summary>
public sealed class Animator : Component
{
    [Data] MotionController? controller;

    /// <summary>Goes on while the game's clock stands.</summary>
    [Data] bool realTime;

    readonly Dictionary<ParameterId, float> _values = [];
    readonly List<LayerMotion> _layers = [];
    MotionController? _running;

    /// <summary>Setting another one begins with its entry state.</summary>
    public MotionController? Controller
    {
        get => controller;
        set => controller = value;
    }

    public void Set(ParameterId parameter, bool value) => Put(parameter, value ? 1 : 0);

    public void Set(ParameterId parameter, int value) => Put(parameter, value);

    public void Set(ParameterId parameter, float value) => Put(parameter, value);

    /// <summary>Sets a trigger. It stays set until a transition uses it or <see cref="Reset"/> takes it back.</summary>
    public void Trigger(string trigger) => Put(trigger, 1);

    public void Trigger(ParameterId trigger) => Put(trigger, 1);

    /// <summary>Takes back a trigger that no transition has used.</summary>
    public void Reset(ParameterId trigger) => Put(trigger, 0);

    public bool Bool(ParameterId parameter) => Float(parameter) != 0;

    public int Int(ParameterId parameter) => (int)Float(parameter);

    public float Float(ParameterId parameter) => Knows(parameter) ? Value(parameter) : 0;

    /// <summary>Goes to a state in the next Motion phase, from its beginning.</summary>
    public void Play(string state) => Fade(state, 0);

    /// <summary>The same, blending from the present state for some seconds.</summary>
    public void Fade(string state, float seconds)
    {
        if (!Prepare() || !Object.ActiveInScene) return;
        foreach (var layer in _layers)
            if (layer.Ask(state, seconds)) return;
        WrongNames.Tell($"\"{_running!.ObjectName}\" has no state \"{state}\".", this);
    }

    /// <summary>Name of the current state; during a blend still the old one.</summary>
    public string StateName => Prepare() ? _layers[0].State.Name : "";

    /// <summary>Name of the clip that the current state plays; empty when it plays none.</summary>
    public string ClipName => Prepare() && _layers[0].State.Clip != null ? _layers[0].State.Clip!.ObjectName : "";

    /// <summary>One state is going over into another.</summary>
    public bool Blending => Prepare() && _layers[0].IsBlending;

    protected internal override void Enable() => Motions.Current.Animators.Add(this);

    protected internal override void Disable()
    {
        Motions.Current.Animators.Remove(this);
        if (!Object.ActiveInScene) _running = null;
    }

    protected internal override void Check(Report report)
    {
        if (controller == null) return;
        foreach (var clip in controller.Layers.SelectMany(l => l.States).Select(s => s.Clip).OfType<MotionClip>().Distinct())
            clip.Check(Object, report);
    }

    internal void Advance()
    {
        if (!Prepare()) return;
        for (int i = 0; i < _layers.Count; i++)
        {
            var layer = _layers[i];
            layer.Advance(realTime ? Clock.RealStep : Clock.Step);
            // An event may have switched the object off.
            if (!IsRunning(layer)) return;
        }
    }

    internal float Value(ParameterId parameter) => _values.GetValueOrDefault(parameter);

    internal bool IsTrigger(ParameterId parameter) => _running!.Parameters[parameter].Kind == MotionParameterKind.Trigger;

    internal void UseUp(ParameterId trigger) => _values[trigger] = 0;

    internal bool IsRunning(LayerMotion layer) => IsEnabled && _running != null && _layers.Contains(layer);

    void Put(ParameterId parameter, float value)
    {
        if (Object.ActiveInScene && Knows(parameter)) _values[parameter] = value;
    }

    bool Knows(ParameterId parameter)
    {
        if (!Prepare()) return false;
        if (_running!.Parameters.ContainsKey(parameter)) return true;
        WrongNames.Tell($"\"{_running.ObjectName}\" has no parameter \"{parameter}\".", this);
        return false;
    }

    /// <summary>Puts all to its beginning when it has not begun. False without a controller.</summary>
    bool Prepare()
    {
        if (controller == null) return false;
        if (ReferenceEquals(_running, controller)) return true;
        _running = controller;
        _values.Clear();
        foreach (var (name, parameter) in controller.Parameters) _values[name] = parameter.Default;
        _layers.Clear();
        foreach (var layer in controller.Layers) _layers.Add(new(this, layer));
        return true;
    }
}
