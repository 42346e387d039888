namespace Ostrel.Tolvane;

/// <summary>
/// Writes a text onto a slide of the ending. Values that lead to "Var" fill its numbered parameters in file order: whole numbers,
/// yes and no (1 and 0), and the number of a choice.
/// </summary>
[Node("EGC_DisplayEndGameText", "Display end game text")]
public class DisplayEndGameTextNode : TolvaneNode
{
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
        CreateInput($"Var {Inputs.Count - TextVariables.OFFSET}", "Object");
        return true;
    }

    protected override void Execute()
    {
        CheckAreAllFlowOutputsConnected();
        GetInputValue(1, ref _text);
        GetInputValue(2, ref _character);
        GetInputValue(3, ref _item);
        var content = new EventContentData(EEventContentType.TEXT, _text)
        {
            Character = _character,
            Item = _item,
            LocalVariablesInts = TextVariables.Read(this)
        };
        InScene(EndOfGameViewManager.Instance).DisplayText(_textId, content.GetTranslatedText());
        Continue(0);
    }

    protected internal override void Check(Report report)
    {
        TextVariables.Check(this, report);
        TextGaps.Check(this, report, _text, 1, Inputs.Count - TextVariables.OFFSET, 0, _character, 2, _item, 3);
    }
}
