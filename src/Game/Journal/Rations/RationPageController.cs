namespace Ostrel.MurrelKovrel;

/// <summary>Who gets water, soup and first aid today. The plan itself is kept by the rationing manager.</summary>
public sealed class RationPageController : DailyPageController
{
    [Data] JournalRationingHeadController[] _heads = [];
    [Data] RationAllController[] _rationAllControllers = [];

    public IReadOnlyList<JournalRationingHeadController> Heads => _heads;

    public override bool Waits => true;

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
