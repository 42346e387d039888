namespace Ostrel.MurrelKovrel;

/// <summary>
/// Writes a text into the journal. Values that lead to "Var" fill its numbered parameters in file order: whole numbers, yes and no (1
/// and 0), and the number of a choice. New graphs take <see cref="DisplayTextNodeV3"/>.
/// </summary>
[Node("DisplayTextNode", "Display Text"), Outdated]
public class DisplayTextNode : JournalTextNode
{
    [Data] LocalizedText _text;

    protected virtual int Priority => 0;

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
        GetInputValue(1, ref _text);
        GetInputValue(2, ref _character);
        GetInputValue(3, ref _item);
        Write(new(_text, Priority) { Characters = [_character], Items = [_item], LocalVariablesInts = TextVariables.Read(this) });
    }

    protected internal override void Check(Report report)
    {
        TextVariables.Check(this, report);
        TextGaps.Check(this, report, _text, 1, Inputs.Count - TextVariables.OFFSET, 0, _character, 2, _item, 3);
    }
}

/// <summary>Writes a text above everything else on its page. Values lead to "Var", as to <see cref="DisplayTextNode"/>.</summary>
[Node("DisplayTopTextNode", "Display Top Text")]
public class DisplayTopTextNode : DisplayTextNode
{
    protected override int Priority => JournalContent.MAX_DISPLAY_PRIORITY;
}
