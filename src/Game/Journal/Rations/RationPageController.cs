namespace Ostrel.MurrelKovrel;

/// <summary>Who gets water, soup and first aid today. The plan itself is kept by the rationing manager.</summary>
public sealed class RationPageController : DailyPageController
{
    [Data] JournalRationingHeadController[] _heads = [];
    [Data] RationAllController[] _rationAllControllers = [];

    public IReadOnlyList<JournalRationingHeadController> Heads => _heads;

    /// <summary>
    /// The tab, on every day. The corner, with which one has turned to the page, is not there when this is the last one, and the same keys would
    /// then lead elsewhere.
    /// </summary>
    public override GamepadButton? BeginsWith => Tab;

    public override void SetPageData(bool visible)
    {
        base.SetPageData(visible);
        if (CanRefreshPageToday())
        {
            SetPageNotRefreshableToday();
            foreach (var head in _heads) head.ResetHead();
            Refresh();
        }
        foreach (var head in _heads) head.UpdateMedkitScratch();
    }

    /// <summary>Shows who is there and what is left. The plan stays.</summary>
    public void Refresh()
    {
        foreach (var head in _heads)
        {
            head.UpdateHeadVisibility();
            head.SetScratchVisibility();
        }
        UpdateFill();
    }

    protected override void Enable() => UpdateFill();

    void UpdateFill()
    {
        foreach (var supply in _rationAllControllers) supply.UpdateFill();
    }
}
