namespace Ostrel.MurrelKovrel;

/// <summary>
/// The control beside it cannot be used while a page turns. It is for one that appears under the pointer on a new page, where the
/// second click of a double click would hit it.
/// </summary>
public sealed class LockedWhileTurning : Component
{
    Control _control;

    protected override void Wake() => _control = Object.Get<Control>()!;

    protected override void Enable()
    {
        BasePagesDisplayController.SwitchingChanged += Refresh;
        Refresh();
    }

    protected override void Disable() => BasePagesDisplayController.SwitchingChanged -= Refresh;

    protected override void Check(Report report)
    {
        if (Object.Get<Control>() == null) report.Fault("There is no control beside it.");
    }

    void Refresh() => _control.Interactable = !BasePagesDisplayController.BlockSwitchingPages;
}
