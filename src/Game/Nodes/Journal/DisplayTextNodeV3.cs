using System.Collections;
using Threnwick;

namespace Ostrel.MurrelKovrel;

/// <summary>
/// Takes numbers and texts for the text's parameters as lists. The last inputs are the character, the item, the numbers and the texts.
/// </summary>
public abstract class TextWithListsNode : JournalTextNode
{
    [Data] int _priority;

    /// <summary>It says what is to come. If the stay ends on the same evening, whatever ends it, the text is taken back.</summary>
    [Data] bool _isPromise;

    int CharacterInput => Inputs.Count - 4;

    /// <summary>The text that is written now.</summary>
    protected abstract LocalizedText TakeText();

    /// <summary>Every text that can be written, as far as it is known before a run, and the field in which it stands.</summary>
    protected abstract (IEnumerable<LocalizedText> Texts, string Field) AllTexts();

    protected override void Execute()
    {
        var text = TakeText();
        GetInputValue(2, ref _priority);
        GetInputValue(CharacterInput, ref _character);
        GetInputValue(CharacterInput + 1, ref _item);
        var group = PullGroup();
        var (variables, terms) = (Pull<int>(CharacterInput + 2), Pull<LocalizedText>(CharacterInput + 3));

        var content = new TextJournalContent(text, _priority)
        {
            GroupId = group,
            LocalVariablesInts = variables,
            Terms = terms,
            IsPromise = _isPromise,
        };
        if (_character != null) content.Characters = [_character];
        if (_item != null) content.Items = [_item];
        Write(content);
    }

    protected virtual TextJournalGroupId? PullGroup() => null;

    /// <summary>The very list, unless it was put together element by element. None when it is empty.</summary>
    List<T>? Pull<T>(int input) => GetInputValue<IList>(input) switch
    {
        null or { Count: 0 } => null,
        List<T> list => list,
        var mixed => [.. mixed.Cast<T>()],
    };

    protected internal override void Check(Report report)
    {
        var (texts, field) = AllTexts();
        TextGaps.Check(this, report, texts, field, Length(Inputs[CharacterInput + 2]), Length(Inputs[CharacterInput + 3]),
            _character, CharacterInput, _item, CharacterInput + 1, Inputs[CharacterInput + 3]);
    }

    /// <summary>What a list node gives is as long as the node has inputs. Other lists show their length only in a run.</summary>
    static int? Length(NodeInput list) => !list.isConnected ? 0 : list.Source is IntListNode or TermListNode ? list.Source.Inputs.Count
        : null;
}

/// <summary>Writes the one text that it is given.</summary>
public abstract class OneTextNode : TextWithListsNode
{
    [Data] LocalizedText _text;

    protected override LocalizedText TakeText() => GetInputValue(1, ref _text);

    protected override (IEnumerable<LocalizedText>, string) AllTexts() => (TextGaps.TextsAt(Inputs[1], _text), nameof(_text));
}

/// <summary>
/// Writes a text into the journal, on the page of the phase that is running. "Variables" takes a list of numbers for {[0]}, {[1]} and so
/// on, "Terms" a list of texts for {[TERM_0]}. Higher priorities stand further up; texts of one group stand together.
/// </summary>
[Node("DisplayTextNodeV3", "Display Text")]
public class DisplayTextNodeV3 : OneTextNode
{
    [Data] TextJournalGroupId? _groupId;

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

    protected override TextJournalGroupId? PullGroup() => GetInputValue(3, ref _groupId);
}

/// <summary>The same without groups. New graphs take <see cref="DisplayTextNodeV3"/>.</summary>
[Node("DisplayTextNodeV2", "Display Text"), Outdated]
public class DisplayTextNodeV2 : OneTextNode
{
    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateInput("Term", "LocalizedString");
        CreateInput("Priority", "Int");
        CreateInput("Character", "Character");
        CreateInput("Item", "Item");
        CreateInput("Variables", "CNE_List");
        CreateInput("Terms", "CNE_List");
        CreateOutput("Out", "Flow");
    }
}
