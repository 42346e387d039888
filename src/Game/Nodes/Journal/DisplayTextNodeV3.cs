using System.Collections;

namespace Ostrel.MurrelKovrel;

/// <summary>Writes a text into the journal, on the page of the phase that is running.</summary>
[Node("DisplayTextNodeV3", "Display Text")]
public class DisplayTextNodeV3 : MessageNode
{
    /// <summary>Texts that speak of the expedition's member carry this in their parameters.</summary>
    const string ExpeditionParameter = "EXPEDITION";

    [Data] LocalizedText _text;
    [Data] int _priority;
    [Data] TextJournalGroupId? _groupId;
    [Data] Character? _character;
    [Data] IItem? _item;

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateInput("Term", "LocalizedString");
        CreateInput("Priority", "Int");
        CreateInput("Group ID", "GroupId");
        CreateInput("Character", "Character");
        CreateInput("Item", "Item");
        CreateInput("Variables", "CNE_List");
        CreateInput("Terms", "CNE_List");
        CreateOutput("Out", "Flow");
    }

    protected override void Execute()
    {
        GetInputValue(1, ref _text);
        GetInputValue(2, ref _priority);
        GetInputValue(4, ref _character);
        GetInputValue(5, ref _item);
        GetInputValue(3, ref _groupId);
        var variables = GetInputValue<IList>(6);
        var terms = GetInputValue<IList>(7);

        var content = new TextJournalContent(_text, _priority) { GroupId = _groupId };
        if (_character != null) content.Characters = [_character];
        if (_item != null) content.Items = [_item];
        if (variables is { Count: > 0 }) content.LocalVariablesInts = (List<int>)variables;
        if (terms is { Count: > 0 }) content.Terms = (List<LocalizedText>)terms;
        if (_text.Text.Contains(ExpeditionParameter, StringComparison.Ordinal))
            content.ExpeditionCharacter = ExpeditionManager.Instance!.GetExpeditionCharacter();
        MurrelEventManager.AddJournalContent(ParentCanvas, content);

        CheckAreAllFlowOutputsConnected();
        Continue(0);
    }
}
