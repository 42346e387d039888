namespace Ostrel.Tolvane;

/// <summary>What is counted over all runs, in the order in which graphs have always numbered it.</summary>
public enum EGlobalStat
{
    SurvivedDays = 0,
    CraftedItems = 1,
    RecycledItems = 2,
    RepairedItems = 3,
    EatenSoupRations = 4,
    UsedSockPuppets = 5,
    CraftedSockPuppets = 6,
    ExpeditionsMade = 7,
    ExpeditionsSuccessful = 8,
    ItemsCollectedOnExpeditions = 9,
    ItemsCollectedInScavengeMode = 10,
    CharactersPerishedInSurvivalMode = 11,
    TestsMade = 12,
    TestsPassed = 13,
    TestsCrewMade = 14,
    TestsCrewPassed = 15,
    TestsStrengthMade = 16,
    TestsStrengthPassed = 17,
    TestsAgilityMade = 18,
    TestsAgilityPassed = 19,
    TestsWitsMade = 20,
    TestsWitsPassed = 21,
    ScavengedSoups = 22,
    ScavengedItems = 23,
    SuccessfulEvacuations = 24,
    TotalTryEvacuations = 25,
    TotalCharactersDeadOnScavenge = 26,
    Planet1_dst_discovered = 27,
    Planet2_dst_discovered = 28,
    Planet3_dst_discovered = 29,
    ScavengedItemsIDs = 30,
    UniqueUpgradedItemList = 31,
    UniqueUpgradedSystemList = 32,
}

/// <summary>The endings seen over all runs, for each planet.</summary>
public enum EEndingsList
{
    Planet1Endings = 0,
    Planet2Endings = 1,
    Planet3Endings = 2,
}

/// <summary>Gives one number that goes on over all runs.</summary>
public abstract class CounterNode(string output) : GoalNode
{
    protected override void Create() => CreateOutput(output, "Int");
}

/// <summary>One of the numbers that are counted over all runs; of a list, how many different things it holds.</summary>
[Node("GE_GetGlobaStatNode", "Get Global Stats")]
public class GetGlobalStatNode() : CounterNode("Value")
{
    static readonly string[] Names = Enum.GetNames<EGlobalStat>();

    [Data] EGlobalStat _key;

    protected override KnobValue GetValue(int output) => InScene(StatsManager.Instance).GetGlobalData(Names[(int)_key]);

    protected internal override void Check(Report report)
    {
        if (!report.All<GlobalStatsList>().Any(list => list.Variables.Concat(list.List).Contains(Names[(int)_key])))
            report.Fault($"Nobody counts \"{_key}\": GlobalStatsList lacks it.", nameof(_key));
    }
}

/// <summary>How often items were made, taken apart or mended, over all runs.</summary>
[Node("GE_CraftingOperationsCountNode", "Global Crafting Operations Count")]
public class CraftingOperationsCountNode() : CounterNode("Count")
{
    public enum ECraftingAction
    {
        CRAFT = 0,
        RECYCLE = 1,
        REPAIR = 2,
    }

    [Data] ECraftingAction _action;

    protected override KnobValue GetValue(int output) => _action switch
    {
        ECraftingAction.CRAFT => InScene(StatsManager.Instance).GetGlobalData(CounterNames.CraftedItems),
        ECraftingAction.RECYCLE => InScene(StatsManager.Instance).GetGlobalData(CounterNames.RecycledItems),
        ECraftingAction.REPAIR => InScene(StatsManager.Instance).GetGlobalData(CounterNames.RepairedItems),
        _ => 0,
    };
}

public enum EExpeditionCountFilterType
{
    ALL = 0,
    SUCCESSFUL = 1,
    FAILED = 2,
}

/// <summary>How many expeditions there were, came home or did not, over all runs.</summary>
[Node("GE_ExpeditionCountNode", "Expedition Count")]
public class ExpeditionCountNode() : CounterNode("Output")
{
    [Data] EExpeditionCountFilterType _expeditionFilter;

    /// <summary>Counts first and refuses then.</summary>
    protected override void RefuseOutput(int output)
    {
        Count();
        base.RefuseOutput(output);
    }

    protected override KnobValue GetValue(int output) => Count();

    int Count()
    {
        var stats = InScene(StatsManager.Instance);
        return _expeditionFilter switch
        {
            EExpeditionCountFilterType.ALL => stats.GetGlobalData(CounterNames.ExpeditionsMade),
            EExpeditionCountFilterType.SUCCESSFUL => stats.GetGlobalData(CounterNames.ExpeditionsSuccessful),
            _ => stats.GetGlobalData(CounterNames.ExpeditionsMade) - stats.GetGlobalData(CounterNames.ExpeditionsSuccessful),
        };
    }
}

/// <summary>How many missions have all their medals. One without medals has.</summary>
[Node("GE_GetMissionsWithAllMedalsCountNode", "Mission Count All Medals")]
public class GetMissionsWithAllMedalsCountNode() : CounterNode("Value")
{
    protected override KnobValue GetValue(int output) => InScene(MissionManager.Instance).GetMissionWithAllMedalsCount();
}

/// <summary>How many missions have at least one medal.</summary>
[Node("GE_GetMissionsWithAnyMedalsCountNode", "Mission Count Any Medals")]
public class GetMissionsWithAnyMedalsCountNode() : CounterNode("Value")
{
    protected override KnobValue GetValue(int output) => InScene(MissionManager.Instance).GetMissionWithAnyMedalsCount();
}

/// <summary>How often the player has said yes in this run, or no.</summary>
[Node("GE_GetYesNoStatsNode", "Get Yes/No Stats")]
public class GetYesNoStatsNode : GoalNode
{
    [Data] bool _decision = true;

    protected override void Create()
    {
        CreateInput("Yes/No", "Bool");
        CreateOutput("Result", "Int");
    }

    protected override KnobValue GetValue(int output)
    {
        GetInputValue(0, ref _decision);
        var answers = InScene(StatsManager.Instance).YesNoDecisionStatsEntries;
        int count = 0;
        for (int i = 0; i < answers.Count; i++)
            if (answers[i].YesDecision == _decision) count++;
        return count;
    }
}

/// <summary>Remembers an ending over all runs, each text once. Missions and the tutorial do not count.</summary>
[Node("GE_AddStatsNode", "Add stat (List)")]
public class AddStatsNode : EventNode
{
    static readonly string[] Names = Enum.GetNames<EEndingsList>();

    [Data] EEndingsList _key;
    [Data] string _value = "";

    protected override void Create()
    {
        CreateInput("In", "Flow");
        CreateInput("Value", "String");
        CreateOutput("Out", "Flow");
    }

    protected override void Execute()
    {
        GetInputValue(1, ref _value);
        InScene(StatsManager.Instance).AddGlobalDataToList(Names[(int)_key], _value);
        Continue(0);
    }

    protected internal override void Check(Report report)
    {
        if (report.All<GlobalStatsList>().Any(list => !list.List.Contains(Names[(int)_key])))
            report.Fault($"Nobody keeps \"{_key}\": GlobalStatsList lacks it.", nameof(_key));
    }
}
