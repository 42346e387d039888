/*
 * Keeps the cupboard's door in line with the items behind it. Wake sets it from _startingState;
 * later a SpaceshipRightShelfItemController calls UpdateState after its own state has changed.
 */
namespace Ostrel.Tolvane;

public enum SpaceshipRightShelfStates { CLOSED = 0, OPENED = 1 }

/// <summary>The cupboard. It stands open while there is something in it.</summary>
public sealed class SpaceshipRightShelfController : Component
{
    [Data] SpaceshipRightShelfStates _startingState;
    [Data] SceneObject _door;
    [Data] SpaceshipItemController[] _containedItems = [];

    public SpaceshipRightShelfStates CurrentState { get; private set; }

    public void SetState(SpaceshipRightShelfStates state)
    {
        // Checked before anything is assigned, so a refused value leaves state and door untouched.
        if (!Enum.IsDefined(state)) throw new ArgumentOutOfRangeException(nameof(state), state, "A cupboard is open or closed.");
        (CurrentState, _door.Active) = (state, state != SpaceshipRightShelfStates.OPENED);
    }

    /// <summary>
    /// One visible item is enough to open it. With no items listed it is closed.
    /// </summary>
    public void UpdateState() => SetState(_containedItems.Any(item => item.CurrentState == SpaceshipItemState.VISIBLE)
        ? SpaceshipRightShelfStates.OPENED
        : SpaceshipRightShelfStates.CLOSED);

    protected override void Wake() => SetState(_startingState);
}
