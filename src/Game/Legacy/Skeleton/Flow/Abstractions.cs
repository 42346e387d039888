/*
 * Sets the contracts between states, the machine that runs them and the controllers that lead a
 * machine. Callers reach a machine through IStateMachine, while the generic bases let a subclass
 * work with its own concrete kind.
 */
namespace Ostrel.Core.Flow.Abstractions;

public interface IState
{
    string Name { get; }
    bool Active { get; }
    bool CanRun { get; }
    bool CanStop { get; }
    void Init();
    void Start();
    void Stop();
    void Update();
}

public interface IStateMachine
{
    bool Active { get; }
    string? CurrentStateName { get; }
    void AssignMachine(Component component);
    void Start();
    void Stop();
    void Restart();
    void Update();

    /// <summary>Texts, whole numbers and numbers; none for other types.</summary>
    T? GetValue<T>(string key);

    /// <summary>
    /// True only when the value was stored; a type the machine does not keep gives false.
    /// </summary>
    bool SetValue<T>(string key, T value);
}

public interface IController
{
    IStateMachine StateMachine { set; }
}

public abstract class BaseStateMachine<T> where T : Component
{
    protected T? _machine;
}

/// <summary>Leads a state machine of one kind.</summary>
public abstract class BaseController<T> : OstrelComponent, IController where T : class, IStateMachine
{
    protected T? _stateMachine;

    public IStateMachine StateMachine
    {
        set
        {
            // A machine of another kind, or null, is ignored without notice, and the one set
            // before stays.
            if (value is T machine) _stateMachine = machine;
        }
    }
}

public abstract class Driver<TIn, TOut> : OstrelComponent
{
    [Data] TIn? _input;
    [Data] TOut? _output;

    public TIn? Input => _input;
    public TOut? Output => _output;
}
