/*
 * Holds goals set in data, in order, and exposes them read-only.
 */
namespace Ostrel.Tolvane;

public class GoalsList : OstrelDataAsset
{
    [Data] List<Goal> _goals = [];

    public IReadOnlyList<Goal> Goals => _goals;
}
