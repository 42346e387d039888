using Ostrel.Tolvane;
using Threnwick;

namespace Ostrel.MurrelKovrel;

/// <summary>
/// The text that says what ends this stay well, as it is true today, and the texts for its places. Empty in a game that has its own end.
/// </summary>
[Node("EE_GetOutlookNode", "Get Outlook")]
public class GetOutlookNode : EventNode
{
    [Data(Required = true)] Roads _roads;

    protected override void Create()
    {
        CreateOutput("Text", "LocalizedString");
        CreateOutput("Terms", "CNE_List");
    }

    protected override KnobValue GetValue(int output)
    {
        var (text, terms) = _roads.Outlook ?? (default, []);
        return output == 0 ? KnobValue.Of(text) : KnobValue.Of(new List<LocalizedText>(terms));
    }
}

/// <summary>
/// Runs "Opened" for each road out that has opened since it was asked last, "Closed" for each that has closed, "Closed At Once" for each
/// that has done both, "Opened Again" for each that had been closed, then "Out".
/// </summary>
[Node("EE_RoadNewsNode", "Road News")]
public class RoadNewsNode : FlowNode
{
    const int ClosedAtOnce = 4, OpenedAgain = 5;

    [Data(Required = true)] Roads _roads;
    LocalizedText _name;

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateOutput("Opened", "Flow");
        CreateOutput("Closed", "Flow");
        CreateOutput("Out", "Flow");
        CreateOutput("Name", "LocalizedString");
        CreateOutput("Closed At Once", "Flow");
        CreateOutput("Opened Again", "Flow");
    }

    protected override void Execute()
    {
        CheckAreAllFlowOutputsConnected();
        foreach (var (road, news) in _roads.Watch())
        {
            _name = road.Name;
            Continue(news switch { RoadNews.Opened => 0, RoadNews.Closed => 1, RoadNews.OpenedAgain => OpenedAgain, _ => ClosedAtOnce });
        }
        Continue(2);
    }

    protected override KnobValue GetValue(int output) => KnobValue.Of(_name);
}
