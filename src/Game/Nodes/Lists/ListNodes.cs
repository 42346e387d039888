using System.Collections;

namespace Ostrel.Tolvane;

/// <summary>How many elements a list has.</summary>
[Node("Zv_CountNode", "Count")]
public class CountNode : TolvaneNode
{
    protected override void Create()
    {
        CreateInput("List", "CNE_List").Needed();
        CreateOutput("Count", "Int");
    }

    protected override KnobValue GetValue(int output) => Given(GetInputValue<IList>(0), "a list").Count;
}

/// <summary>One element of a list, counted from 0.</summary>
[Node("Zv_GetListElementNode", "Get List Element")]
public class GetListElementNode : TolvaneNode
{
    [Data] int _elementIndex;

    protected override void Create()
    {
        CreateInput("List", "CNE_List").Needed();
        CreateInput("Element index", "Int");
        CreateOutput("Element", "Int");
    }

    protected override KnobValue GetValue(int output)
    {
        GetInputValue(1, ref _elementIndex);
        return KnobValue.Of(Given(GetInputValue<IList>(0), "a list")[_elementIndex]);
    }
}

/// <summary>A new, empty list at every pull. It takes values of any kind.</summary>
[Node("Zv_GetEmptyListNode", "Get empty list")]
public class GetEmptyListNode : TolvaneNode, IMakesLists
{
    protected override void Create() => CreateOutput("List", "CNE_List");

    protected override KnobValue GetValue(int output) => KnobValue.Of(new List<object?>());
}

/// <summary>Makes a new list of two others. Equal elements count as the same.</summary>
public abstract class CombinedListNode : TolvaneNode, IMakesLists
{
    readonly List<object?> _combined = [];

    protected override void Create()
    {
        CreateInput("List 1", "CNE_List").Needed();
        CreateInput("List 2", "CNE_List").Needed();
        CreateOutput("List", "CNE_List");
    }

    protected override KnobValue GetValue(int output)
    {
        IList first = Given(GetInputValue<IList>(0), "a list"), second = Given(GetInputValue<IList>(1), "a list");
        _combined.Clear();
        Combine(first, second, _combined);
        return KnobValue.Of(new List<object?>(_combined));
    }

    protected abstract void Combine(IList first, IList second, List<object?> result);
}

/// <summary>What stands in the first list and not in the second.</summary>
[Node("Zv_ListDifferenceNode", "List Difference")]
public class ListDifferenceNode : CombinedListNode
{
    protected override void Combine(IList first, IList second, List<object?> result)
    {
        for (int i = 0; i < first.Count; i++)
            if (!second.Contains(first[i])) result.Add(first[i]);
    }
}

/// <summary>What stands in both lists.</summary>
[Node("Zv_ListIntersectionNode", "List Intersection")]
public class ListIntersectionNode : CombinedListNode
{
    protected override void Combine(IList first, IList second, List<object?> result)
    {
        for (int i = 0; i < first.Count; i++)
            if (second.Contains(first[i])) result.Add(first[i]);
    }
}

/// <summary>The whole first list, then what only the second has, once each.</summary>
[Node("Zv_ListUnionNode", "List Union")]
public class ListUnionNode : CombinedListNode
{
    protected override void Combine(IList first, IList second, List<object?> result)
    {
        for (int i = 0; i < first.Count; i++) result.Add(first[i]);
        for (int i = 0; i < second.Count; i++)
            if (!result.Contains(second[i])) result.Add(second[i]);
    }
}

/// <summary>Changes the very list it is given, for everybody who holds it, and goes on.</summary>
public abstract class ChangeListNode(string flow, string item, string result) : TolvaneNode
{
    IList? _list;

    protected override void Create()
    {
        CreateMutliInput(flow, "Flow");
        CreateInput("List", "CNE_List").Needed();
        CreateInput(item, "Object");
        CreateOutput("Out", "Flow");
        CreateOutput(result, "CNE_List");
    }

    protected override void Execute()
    {
        CheckAreAllFlowOutputsConnected();
        _list = GetInputValue<IList>(1);
        Change(Given(_list, "a list"), GetInputValue<object>(2));
        Continue(0);
    }

    protected abstract void Change(IList list, object? item);

    protected override void RefuseOutput(int output) => throw new NodeOutputNotFoundException(output, GetID());

    protected override KnobValue GetValue(int output) => KnobValue.Of(_list);

    /// <summary>Number of elements after the last run.</summary>
    public override string ToString() => _list!.Count.ToString(System.Globalization.CultureInfo.InvariantCulture);
}

[Node("Zv_AddToListListNode", "Add to list")]
public class AddToListNode() : ChangeListNode("Add to list", "Item to add", "List with addition")
{
    protected override void Change(IList list, object? item) => list.Add(item);
}

/// <summary>Takes out the first equal element, if there is one.</summary>
[Node("Zv_RemoveFromListListNode", "Remove from list")]
public class RemoveFromListNode() : ChangeListNode("Remove from list", "Item to remove", "List with removal")
{
    protected override void Change(IList list, object? item) => list.Remove(item);
}
