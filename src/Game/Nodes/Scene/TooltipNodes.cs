/*
 * Alters tooltips while a graph runs, either by writing a text into a TooltipTerm or by adding and
 * removing a tag in the data of TooltipTagManager. Both nodes pull their inputs into their fields,
 * make the change and then continue along their one output. The flow is input 0, so the values
 * start at 1.
 */
namespace Ostrel.Tolvane;

/// <summary>Changes the remark after a tooltip, for the rest of the run.</summary>
[Node("EE_setTooltipTermNode", "Set tooltip term")]
public class SetTooltipTermNode : EventNode
{
    [Data] TooltipTerm? _tooltipTerm;
    [Data] LocalizedText _valueToSet;

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateInput("Tooltip term", "TooltipTerm").Needed(nameof(_tooltipTerm));
        CreateInput("Value to set", "LocalizedString");
        CreateOutput("Out", "Flow");
    }

    protected override void Execute()
    {
        GetInputValue(1, ref _tooltipTerm);
        // The text goes into the referenced object itself, so other holders of the same
        // TooltipTerm see it too.
        Given(_tooltipTerm, "a tooltip term").Term = GetInputValue(2, ref _valueToSet);
        CheckAreAllFlowOutputsConnected();
        Continue(0);
    }
}

/// <summary>Switches a group of tooltips off, or on again.</summary>
[Node("EE_filterTooltipTagNode", "Filter tooltip tag")]
public class FilterTooltipTagNode : EventNode
{
    [Data] TooltipTag? _tooltipTag;
    [Data] bool _valueToSet;

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateInput("Tooltip tag", "TooltipTag").Needed(nameof(_tooltipTag));
        CreateInput("Filter out tooltips with tag", "Bool");
        CreateOutput("Out", "Flow");
    }

    protected override void Execute()
    {
        GetInputValue(1, ref _tooltipTag);
        GetInputValue(2, ref _valueToSet);
        var tags = InScene(TooltipTagManager.Instance).TagData;
        // Without tag data nothing is filtered, yet the flow continues.
        if (tags != null)
        {
            if (_valueToSet) tags.AddTag(_tooltipTag);
            else tags.RemoveTag(_tooltipTag);
        }
        CheckAreAllFlowOutputsConnected();
        Continue(0);
    }
}
