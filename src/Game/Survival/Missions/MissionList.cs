/*
 * Holds missions in a fixed order, which MissionManagerData joins with other lists.
 */
namespace Ostrel.Tolvane;

public class MissionList : OstrelDataAsset
{
    [Data] List<Mission> _missions = [];

    public List<Mission> Missions => _missions;
}
