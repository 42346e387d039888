/*
 * Hands a value to the StatsManager under the written key and passes the flow on. Check compares
 * that key with the names in each GlobalStatsList.
 */
namespace Ostrel.MurrelKovrel;

/// <summary>Adds to one of the numbers that are counted over all runs, in games that count.</summary>
[Node("GE_AddGlobalStatsNode", "Add global stat")]
public class AddGlobalStatsNode : EventNode
{
    public const int MINIMAL_VALUE = 1;

    [Data] string _key = "";
    [Data] int _value = MINIMAL_VALUE;

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateInput("Value", "Int");
        CreateOutput("Out", "Flow");
    }

    protected override void Execute()
    {
        GetInputValue(1, ref _value);
        var statistics = StatsManager.Instance;
        // Without a StatsManager nothing is added, yet the flow still goes on.
        if (statistics != null) statistics.AddGlobalData(_key, _value);
        Continue(0);
    }

    protected internal override void Check(Report report)
    {
        // Names that stand only in a list's List are not accepted here.
        string[] counted = [.. report.All<GlobalStatsList>().SelectMany(list => list.Variables)];
        if (!counted.Contains(_key))
            report.Fault($"Nobody counts \"{_key}\": GlobalStatsList lacks it.{Nearest.To(_key, counted)}", nameof(_key));
    }
}
