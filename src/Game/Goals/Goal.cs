namespace Ostrel.Tolvane;

/// <summary>Something a run can be about.</summary>
public class Goal : OstrelDataAsset
{
    public bool IsAchieved { get; set; }
}
