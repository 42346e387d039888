/*
 * Runs a set of states, one at a time. BasicFSM prepares its states on waking, picks the first on
 * start, and from then on looks at regular intervals whether to update the current one or move to
 * another. Each state decides through CanRun and CanStop when it may be entered and left.
 * BasicStateMachine offers the machine's values and current state behind an interface, and
 * BasicFSMController connects it to the BasicFSM on its own object.
 */
using Ostrel.Core.Data.Specialisations;
using Ostrel.Core.Flow.Abstractions;

namespace Ostrel.Core.Flow.Specialisations;

/// <summary>Looks now and then which of its states may run. Only a state that is on can hand over to another.</summary>
public sealed class BasicFSM : OstrelComponent
{
    [Data] BasicFSMData _data;
    /// <summary>
    /// The time between two looks, not looks per unit of time: 0.25 looks four times as often as 1.
    /// </summary>
    [Data] float _updateFrequency = 1;
    double _nextUpdate;
    BasicState? _currentState;

    public BasicState? CurrentState => _currentState;
    public VariableDictionary Values => _data.Values;

    protected override void CustomAwake()
    {
        foreach (var state in _data.States)
        {
            // Comes before Init, so that a state can already reach its machine there. If two
            // machines hold the same state object, the last to wake becomes its parent.
            state.Parent = this;
            state.Init();
        }
    }

    /// <summary>
    /// Some state has to be able to run by now, because CustomUpdate only looks for a next one when
    /// there is a current one.
    /// </summary>
    protected override void CustomStart() => PushNextState();

    protected override void CustomUpdate()
    {
        if (Clock.Time < _nextUpdate) return;
        if (_currentState != null)
        {
            // Update reaches only a state that refuses to stop, and at the pace of the looks, not
            // every frame. One that may stop, or has ended itself, is a candidate for replacement
            // instead.
            if (_currentState.Active && !_currentState.CanStop) _currentState.Update();
            else PushNextState();
        }
        // Counted from now, so a late frame is not followed by a burst of looks to catch up.
        _nextUpdate = Clock.Time + _updateFrequency;
    }

    void PushNextState()
    {
        // List order is priority. With A current, B unable and C able to run, C is next. When none
        // can run, A remains current and is not stopped.
        var next = _data.States.FirstOrDefault(state => state != _currentState && state.CanRun);
        if (next == null) return;
        if (_currentState != null && _currentState.Active) _currentState.Stop();
        // Set before Start, so that a state asking for CurrentState while it starts finds itself.
        _currentState = next;
        next.Start();
    }
}

/// <summary>A state as an asset. The base never wants to run.</summary>
public class BasicState : OstrelDataAsset, IState
{
    [Data] string _stateId = "";
    [Data] BasicStateData? _data;

    public BasicFSM? Parent { get; set; }
    public BasicStateData? StateData => _data;
    public string Name => _stateId;
    /// <summary>
    /// Can be set only in this class, so overrides of Start and Stop must call the base, or the
    /// machine misjudges whether the state is on.
    /// </summary>
    public bool Active { get; private set; }
    public virtual bool CanRun => false;
    public virtual bool CanStop => true;

    public virtual void Init() { }
    public virtual void Start() => Active = true;
    public virtual void Stop() => Active = false;
    public virtual void Update() { }

    /// <summary>For authoring tools: a new state is called after its class.</summary>
    public void Reset() => _stateId = GetType().Name;
}

/// <summary>Stands for a <see cref="BasicFSM"/> towards those who know only the interface.</summary>
public sealed class BasicStateMachine : BaseStateMachine<BasicFSM>, IStateMachine
{
    /// <summary>
    /// A flag of this object alone; Start, Stop and Restart do not reach the BasicFSM, which runs
    /// on its own callbacks.
    /// </summary>
    public bool Active { get; private set; }
    public string? CurrentStateName => _machine != null && _machine.CurrentState != null ? _machine.CurrentState.Name : null;
    public VariableDictionary? Values => _machine == null ? null : _machine.Values;

    /// <summary>
    /// A component of another kind leaves no machine assigned, and SetValue then returns false.
    /// </summary>
    public void AssignMachine(Component component) => _machine = component as BasicFSM;
    public void Start() => Active = true;
    public void Restart() => Active = true;
    public void Stop() => Active = false;
    public void Update() { }

    /// <summary>
    /// Goes by the exact type asked for: double gives the default, even where a float is stored
    /// under the key.
    /// </summary>
    public T? GetValue<T>(string key) =>
        typeof(T) == typeof(string) ? (T?)(object?)Values?.GetString(key)
        : typeof(T) == typeof(int) ? (T?)(object?)Values?.GetInt(key)
        : typeof(T) == typeof(float) ? (T?)(object?)Values?.GetFloat(key)
        : default;

    /// <summary>
    /// Goes by the value's type at run time, so a null text matches no case and is refused.
    /// </summary>
    public bool SetValue<T>(string key, T value)
    {
        if (Values is not { } values) return false;
        switch (value)
        {
            case string text: values.SetString(key, text); return true;
            case int number: values.SetInt(key, number); return true;
            case float number: values.SetFloat(key, number); return true;
            default: return false;
        }
    }
}

public sealed class BasicFSMController : BaseController<BasicStateMachine>
{
    protected override void CustomReset()
    {
        // Each reset starts with a fresh machine, which stays unassigned when the object has no
        // BasicFSM.
        _stateMachine = new();
        var machine = Object.Get<BasicFSM>();
        if (machine != null) _stateMachine.AssignMachine(machine);
    }
}
