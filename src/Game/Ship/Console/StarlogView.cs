namespace Ostrel.Tolvane;

/// <summary>The console's log: the report of each day, and how the ship and its goals are doing.</summary>
public class StarlogView : WindowView
{
    public virtual void PrepareStarlogView() { }
    public virtual void UpdateDayCounter() { }
    public virtual void SetNewDayTexts() { }
    public virtual void OnDayStarted() { }
    public virtual void UpdateStatsAndGoalsLaye() { }
}

/// <summary>The pages of the log, one for each day.</summary>
public class ReportPanelController : Component
{
    public virtual void AddContent(EventContent content) { }
    public virtual void ClearContents() { }
    public virtual void SetDataAfterLoad() { }
}
