/*
 * Each assignment to CurrentState shifts the old value to previous, then raises the event with
 * both. Equal values aren't filtered, so setting the same state again notifies too.
 */
namespace Ostrel.Core;

/// <summary>Holds a state that many look at, and tells them of every change.</summary>
public abstract class ScriptableStateController<T> : Asset
{
    T? _currentState, _previousState;

    public event EventHandler<StateEventArgs<T>>? OnStateChange;

    public T? CurrentState
    {
        get => _currentState;
        set
        {
            _previousState = _currentState;
            _currentState = value;
            SwitchState(_currentState, _previousState);
        }
    }

    /// <summary>
    /// An override must call this base method, or listeners hear nothing.
    /// </summary>
    protected virtual void SwitchState(T? current, T? previous) => OnStateChange?.Invoke(this, new(current, previous));
}

public sealed class StateEventArgs<T>(T? currentState, T? previousState) : EventArgs
{
    public T? CurrentState => currentState;
    public T? PreviousState => previousState;
}
