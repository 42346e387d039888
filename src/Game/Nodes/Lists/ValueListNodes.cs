namespace Ostrel.MurrelKovrel;

/// <summary>Gathers values of one kind in a new list at every pull. What nothing leads to is 0 or an empty text.</summary>
public abstract class ListNodeTemplate<T>(string connectionType) : TolvaneNode, IMakesLists
{
    protected override void Create()
    {
        Grow();
        Grow();
        CreateOutput("List", "CNE_List");
    }

    protected internal override bool Grow()
    {
        CreateInput($"Value {Inputs.Count}", connectionType);
        return true;
    }

    // Any number is that of the list.
    protected override void RefuseOutput(int output) { }

    protected override KnobValue GetValue(int output)
    {
        var list = new List<T?>(Inputs.Count);
        for (int i = 0; i < Inputs.Count; i++) list.Add(GetInputValue<T>(i));
        return KnobValue.Of(list);
    }
}

/// <summary>A list of whole numbers, for the numbered parameters of a text.</summary>
[Node("Jx_IntListNode", "Int list")]
public class IntListNode() : ListNodeTemplate<int>(IntConnection.ID);

/// <summary>A list of texts, for the parameters of another text.</summary>
[Node("Jx_TermsListNode", "Term list")]
public class TermListNode() : ListNodeTemplate<LocalizedText>(LocalizeStringConnection.ID);
