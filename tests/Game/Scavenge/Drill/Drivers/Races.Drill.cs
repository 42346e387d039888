using MurrelKovrel.Tests.Events.Plans;
using MurrelKovrel.Tests.Scavenge;

namespace MurrelKovrel.Tests.Runners;

// The house of the fire drill, and then its days, in which nothing is done but turning pages.
public sealed partial class Races
{
    /// <summary>In place of a challenge's word.</summary>
    public const string Drill = "drill";

    /// <summary>Seconds that the house may take when every line is read.</summary>
    const float LongestDrill = 360;

    void RunDrill(PlayedHouse played)
    {
        _run!.Frame = FrameLength;
        var drill = new DrillRun(_run, ModeOf(played));
        double begin = Clock.Time;
        drill.PlayToShelter();
        played.ShareOfTime = (float)(Clock.Time - begin) / LongestDrill;
        _run.Days.PlayOn(_ => { });
        played.Won = PlanState.Ending.IsGameWon && _run.Days.Day == 5
            && PlanState.Crew.CharactersInGame.Count(member => member.RuntimeData.IsAlive()) == 4;
    }
}
