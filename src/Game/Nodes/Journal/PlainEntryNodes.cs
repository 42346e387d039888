/*
 * Nodes that each turn their own data and inputs into one journal entry. When flow comes in,
 * Execute pulls the input values, builds the content, hands it to MurrelEventManager together with
 * ParentCanvas, and only then continues through output 0, so the entry is filed before whatever
 * follows in the graph runs. The nodes share no state with each other.
 */
namespace Ostrel.MurrelKovrel;

/// <summary>Writes a text into the journal that is the same in every language, such as a number.</summary>
[Node("EE_DisplayPureTextNode", "Display Pure Text")]
public class DisplayPureTextNode : MessageNode, IWritesJournal
{
    [Data] string? _text;

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateInput("Term", "String");
        CreateOutput("Out", "Flow");
    }

    protected override void Execute()
    {
        // With no text the entry is still added, as an empty string; its priority is fixed at 0.
        MurrelEventManager.AddJournalContent(ParentCanvas, new TextJournalContent(GetInputValue(1, ref _text) ?? "", 0));
        CheckAreAllFlowOutputsConnected();
        Continue(0);
    }
}

/// <summary>Writes an amount line: a sign, a number and a small picture. Lines about the same thing are added up.</summary>
[Node("EE_DisplayTextIconNode", "Display Text Icon")]
public class DisplayTextIconNode : ResourceNode, IWritesJournal
{
    [Data] LocalizedText _term;
    [Data] int _amount;
    [Data] int _priority;
    [Data] ETextIconContentType _type;

    protected override void Create()
    {
        // Inputs count from 0 in the order of creation: "In" is 0, "Amount" is 2. Execute pulls by
        // these numbers, so reordering the lines would mix up the values.
        CreateMutliInput("In", "Flow");
        CreateInput("Icon Term", "LocalizedString");
        CreateInput("Amount", "Int");
        CreateInput("Display Priority", "Int");
        CreateOutput("Out", "Flow");
    }

    protected override void Execute()
    {
        // Each pull leaves its result in the field, which the content is then built from.
        GetInputValue(1, ref _term);
        GetInputValue(2, ref _amount);
        GetInputValue(3, ref _priority);
        MurrelEventManager.AddJournalContent(ParentCanvas, new TextIconJournalContent(_term, _amount, _type, _priority));
        CheckAreAllFlowOutputsConnected();
        Continue(0);
    }
}

/// <summary>Puts a picture into the journal.</summary>
[Node("displaySpriteNode", "Display Sprite")]
public class DisplaySpriteNode : EventNode, IWritesJournal
{
    [Data] Sprite? _sprite;
    [Data] int _priority;
    /// <summary>
    /// Has no input, like the sprite: a graph can only feed in the priority.
    /// </summary>
    [Data] ESpriteAlign _spriteAlign = ESpriteAlign.CENTER;

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateInput("Priority", "Int");
        CreateOutput("Out", "Flow");
    }

    protected override void Execute()
    {
        GetInputValue(1, ref _priority);
        MurrelEventManager.AddJournalContent(ParentCanvas, new SpriteJournalContent(_sprite, _spriteAlign, _priority));
        CheckAreAllFlowOutputsConnected();
        Continue(0);
    }
}
