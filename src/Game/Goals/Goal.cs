using Threnwick;

namespace Ostrel.Tolvane;

/// <summary>Something a run can be about.</summary>
public class Goal : NodeCanvas
{
    public bool IsAchieved { get; set; }
}
