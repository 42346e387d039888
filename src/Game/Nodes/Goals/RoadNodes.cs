using Ostrel.Tolvane;
using Threnwick;

namespace Ostrel.MurrelKovrel;

/// <summary>The text that says what ends this stay well, as it is true today. Empty in a game that has its own end.</summary>
[Node("EE_GetOutlookNode", "Get Outlook")]
public class GetOutlookNode : EventNode
{
    [Data(Required = true)] Roads _roads;

    protected override void Create() => CreateOutput("Text", "LocalizedString");

    protected override KnobValue GetValue(int output) => KnobValue.Of(_roads.Outlook);
}

/// <summary>
/// Runs "Opened" for each road out that has opened since it was asked last, "Closed" for each that has closed, then "Out".
/// </summary>
[Node("EE_RoadNewsNode", "Road News")]
public class RoadNewsNode : FlowNode
{
    [Data(Required = true)] Roads _roads;
    LocalizedText _name;

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateOutput("Opened", "Flow");
        CreateOutput("Closed", "Flow");
        CreateOutput("Out", "Flow");
        CreateOutput("Name", "LocalizedString");
    }

    protected override void Execute()
    {
        CheckAreAllFlowOutputsConnected();
        foreach (var road in _roads.All)
        {
            var news = road.Watch();
            if (news == RoadNews.None) continue;
            _name = road.Name;
            Continue(news == RoadNews.Opened ? 0 : 1);
        }
        Continue(2);
    }

    protected override KnobValue GetValue(int output) => KnobValue.Of(_name);
}

/// <summary>
/// Whether a road out has begun and still leads anywhere, and whether another could begin with what is here. Without "Company" only those
/// count for which nobody has to be sent.
/// </summary>
[Node("EE_GetWaysOutNode", "Get Ways Out")]
public class GetWaysOutNode : EventNode
{
    [Data(Required = true)] Roads _roads;
    [Data] bool _company = true;

    protected override void Create()
    {
        CreateInput("Company", "Bool");
        CreateOutput("Is Open", "Bool");
        CreateOutput("Is At Hand", "Bool");
    }

    protected override KnobValue GetValue(int output)
    {
        bool company = GetInputValue(0, ref _company);
        return KnobValue.Of(output == 0 ? _roads.AnyLeadsOut(company) : _roads.AnyCanBegin(company));
    }
}

/// <summary>
/// Whether the road with this goal has not begun yet, and whether it could with what is here. Without "Company" a road for which somebody
/// has to be sent cannot begin.
/// </summary>
[Node("EE_CanRoadBeginNode", "Can Road Begin")]
public class CanRoadBeginNode : EventNode
{
    [Data(Required = true)] Roads _roads;
    [Data(Required = true)] Goal _goal;
    [Data] bool _company = true;

    protected override void Create()
    {
        CreateInput("Company", "Bool");
        CreateOutput("Is New", "Bool");
        CreateOutput("Can Begin", "Bool");
    }

    protected override KnobValue GetValue(int output)
    {
        bool company = GetInputValue(0, ref _company);
        var road = _roads.All.Single(one => one.Goal == _goal);
        return KnobValue.Of(output == 0 ? road.IsNew(company) : road.CanBegin(company));
    }
}
