namespace Ostrel.Tolvane;

/// <summary>
/// Writes a text onto a slide of the ending. Values that lead to "Var" fill its numbered parameters in file order: whole numbers,
/// yes and no (1 and 0), and the number of a choice.
/// </summary>
[Node("EGC_DisplayEndGameText", "Display end game text")]
public class DisplayEndGameTextNode : TolvaneNode
{
    /// <summary>The first input for a variable.</summary>
    const int OFFSET = 4;

    const int NotReadable = -1;

    [Data] LocalizedText _text;
    [Data] Character? _character;
    [Data] IItem? _item;
    [Data(Required = true)] EndGameTextId _textId = null!;

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateInput("Term", "LocalizedString");
        CreateInput("Character", "Character");
        CreateInput("Item", "Item");
        CreateOutput("Out", "Flow");
    }

    protected internal override bool Grow()
    {
        CreateInput($"Var {Inputs.Count - OFFSET}", "Object");
        return true;
    }

    protected override void Execute()
    {
        CheckAreAllFlowOutputsConnected();
        GetInputValue(1, ref _text);
        GetInputValue(2, ref _character);
        GetInputValue(3, ref _item);
        var content = new EventContentData(EEventContentType.TEXT, _text) { Character = _character, Item = _item, LocalVariablesInts = GetLocalVariables() };
        EndOfGameViewManager.Instance!.DisplayText(_textId, content.GetTranslatedText());
        Continue(0);
    }

    List<int>? GetLocalVariables()
    {
        if (Inputs.Count <= OFFSET) return null;
        var variables = new List<int>();
        for (int i = OFFSET; i < Inputs.Count; i++) variables.Add(GetVariable(i));
        return variables;
    }

    int GetVariable(int input)
    {
        switch (Inputs[input].connection!.typeID)
        {
            case BoolConnection.ID: return GetInputValue<bool>(input) ? 1 : 0;
            case IntConnection.ID: return GetInputValue<int>(input);
            case PlayerDecisionConnection.ID: return GetInputValue<PlayerDecision>(input)!.ChoosenNumber;
            default:
                Log.Error("Error in DisplayTextNode - wrong connection!!!", ParentCanvas);
                return NotReadable;
        }
    }

    protected internal override void Check(Report report)
    {
        foreach (var input in Inputs.Skip(OFFSET))
            if (input.connection?.typeID is not (BoolConnection.ID or IntConnection.ID or PlayerDecisionConnection.ID))
                report.Fault($"\"{input.Name}\" takes a yes or no, a whole number or a decision"
                    + (input.connection is { } output ? $", and \"{output.body.Id}\" gives {KnobWords.One(output.typeID)}." : ", and nothing leads to it."));
    }
}
