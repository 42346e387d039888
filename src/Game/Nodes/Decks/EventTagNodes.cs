/*
 * Supplies tags and tag lists as values, tests whether a tag is on a list, and changes lists as
 * the flow passes through. The changing nodes share one path: Execute fetches the list, hands it
 * to the Change override, then continues at output 0. Nodes for a single tag fetch it into a field
 * first and receive it through a second, two-parameter Change. Inputs are read by number, and the
 * numbers follow the order of the Create calls.
 */
namespace Ostrel.Tolvane;

/// <summary>Names a tag.</summary>
[Node("EE_EventTagNode", "Event Tag")]
public class EventTagNode() : NamingNode("Event tag", "EventTagConection")
{
    [Data] EventTag? _tag;

    protected override KnobValue GetValue(int output) => _tag;
}

/// <summary>Names a tag list.</summary>
[Node("EE_EventTagListNode", "Event Tag List")]
public class EventTagListNode() : NamingNode("Event tag List", "EventTagListConnection")
{
    [Data] EventTagList? _tagList;

    protected override KnobValue GetValue(int output) => _tagList;
}

/// <summary>Whether a tag stands on a tag list.</summary>
[Node("EE_IsEventTagOnListNode", "Is Event Tag On List")]
public class IsEventTagOnListNode : EventNode
{
    [Data] EventTag? _tag;
    [Data] EventTagList? _tagList;

    protected override void Create()
    {
        CreateInput("Event tag", "EventTagConection").Needed(nameof(_tag));
        CreateInput("Event tag list", "EventTagListConnection").Needed(nameof(_tagList));
        CreateOutput("Is On List", "Bool");
    }

    protected override void RefuseOutput(int output) => throw new NodeOutputNotFoundException(output, GetID());

    protected override KnobValue GetValue(int output)
    {
        GetInputValue(0, ref _tag);
        // The list is checked before the tag, so when both are missing the complaint is about the
        // list.
        return Given(GetInputValue(1, ref _tagList), "a tag list").IsTagOnList(Given(_tag, "a tag"));
    }
}

/// <summary>Changes a tag list and goes on.</summary>
public abstract class ChangeTagListNode : EventNode
{
    [Data] EventTagList? _tagList;

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateInput("Event tag list", "EventTagListConnection").Needed(nameof(_tagList));
        CreateOutput("Out", "Flow");
    }

    protected override void Execute()
    {
        // The change comes before Continue, so nodes further along the flow already meet the
        // altered list.
        Change(Given(GetInputValue(1, ref _tagList), "a tag list"));
        Continue(0);
    }

    protected abstract void Change(EventTagList list);
}

public abstract class ChangeOneTagNode : ChangeTagListNode
{
    [Data] EventTag? _tag;

    protected override void Create()
    {
        base.Create();
        // Must follow base.Create(), which takes inputs 0 and 1; that makes the tag input 2, the
        // number Execute reads.
        CreateInput("Event tag", "EventTagConection").Needed(nameof(_tag));
    }

    protected override void Execute()
    {
        // Fetched ahead of base.Execute(), because that calls Change(list), which takes the tag
        // from the field and reads no input itself.
        GetInputValue(2, ref _tag);
        base.Execute();
    }

    protected override void Change(EventTagList list) => Change(list, Given(_tag, "a tag"));

    protected abstract void Change(EventTagList list, EventTag tag);
}

/// <summary>Puts a tag on a list, such as that of the forbidden ones.</summary>
[Node("EE_AddEventTagNode", "Add event tag")]
public class AddEventTagNode : ChangeOneTagNode
{
    protected override void Change(EventTagList list, EventTag tag) => list.AddTag(tag);
}

/// <summary>Takes a tag off a list.</summary>
[Node("EE_RemoveEventTagNode", "Remove event tag")]
public class RemoveEventTagNode : ChangeOneTagNode
{
    protected override void Change(EventTagList list, EventTag tag) => list.RemoveTag(tag);
}

/// <summary>Puts several tags on a list.</summary>
[Node("EE_AddEventTagListNode", "Add Event Tag List")]
public class AddEventTagListNode : ChangeTagListNode
{
    /// <summary>
    /// Filled from the graph's data only, as no input is created for it. Left empty, the node
    /// changes nothing and still goes on.
    /// </summary>
    [Data] List<EventTag> _tags = [];

    /// <summary>
    /// Calls AddTag once per entry in written order, so a tag written twice is passed twice.
    /// </summary>
    protected override void Change(EventTagList list) => _tags.ForEach(list.AddTag);
}

/// <summary>Takes several tags off a list.</summary>
[Node("EE_RemoveEventTagListNode", "Remove Event Tag List")]
public class RemoveEventTagListNode : ChangeTagListNode
{
    [Data] List<EventTag> _tags = [];

    protected override void Change(EventTagList list) => _tags.ForEach(list.RemoveTag);
}

/// <summary>Takes all tags off a list.</summary>
[Node("EE_ClearEventTagListNode", "Clear Event Tag List")]
public class ClearEventTagListNode : ChangeTagListNode
{
    protected override void Change(EventTagList list) => list.ClearTagList();
}
