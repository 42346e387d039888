namespace Ostrel.Tolvane;

/// <summary>Makes the shelf item beside it visible while its item is aboard.</summary>
public sealed class ShelfItemVisibility : ItemVisibility
{
    public override void RefreshDisplay()
    {
        var state = Item.BaseRuntimeData.IsAvailable ? SpaceshipItemState.VISIBLE : SpaceshipItemState.HIDDEN;
        Object.Get<SpaceshipItemController>()!.SetState(state);
        // The shelf item knows one picture; levels and damage are decided after it.
        base.RefreshDisplay();
    }

    protected override void Check(Report report)
    {
        if (Object.Get<SpaceshipItemController>() == null) report.Fault("There is no SpaceshipItemController beside it.");
    }
}
