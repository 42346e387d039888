namespace Ostrel.Tolvane;

/// <summary>The console panel on which expeditions are planned.</summary>
public class ExpeditionView : Component
{
    public virtual void HideExpeditionPaper() { }
    public virtual void ResetView() { }
}
