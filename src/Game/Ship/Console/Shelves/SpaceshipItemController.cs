namespace Ostrel.Tolvane;

public enum SpaceshipItemState { VISIBLE = 0, HIDDEN = 1 }

/// <summary>An item on one of the ship's shelves.</summary>
public class SpaceshipItemController : Component
{
    /// <summary>Its object is shown and hidden.</summary>
    public SpriteRenderer SpriteRenderer;

    public SpaceshipItemState CurrentState { get; private set; }

    public virtual void SetState(SpaceshipItemState state)
    {
        CurrentState = state;
        if (!Enum.IsDefined(state)) throw new ArgumentOutOfRangeException(nameof(state), state, "An item is visible or hidden.");
        SpriteRenderer.Object.Active = state != SpaceshipItemState.HIDDEN;
    }
}

/// <summary>The pantry's own item. Its door is shut while it is not there.</summary>
public sealed class SpaceshipLeftShelfItemController : SpaceshipItemController
{
    [Data] SpaceshipLeftShelfController _spaceshipLeftShelfController;

    public override void SetState(SpaceshipItemState state)
    {
        base.SetState(state);
        _spaceshipLeftShelfController.SetShelf(SpaceshipLeftShelfController.ItemShelf, closed: state == SpaceshipItemState.HIDDEN);
    }
}

/// <summary>An item in the cupboard.</summary>
public sealed class SpaceshipRightShelfItemController : SpaceshipItemController
{
    [Data] SpaceshipRightShelfController _rightShelfController;

    public override void SetState(SpaceshipItemState state)
    {
        base.SetState(state);
        _rightShelfController.UpdateState();
    }
}
