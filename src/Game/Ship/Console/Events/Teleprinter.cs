/*
 * Turns each kind of journal content into a static call of TolvaneEventManager. Print picks the
 * call by type: texts pass through Translate, which carries over their terms and variables, and
 * amount lines through PrintAmount, which looks for the item or resource with the same icon term.
 * Choices are handed on without a phase, as up to four places that may be null.
 */
namespace Ostrel.Tolvane;

/// <summary>Hands what events write for the journal on to the console, in the same phase. It only translates, and keeps nothing.</summary>
public sealed class Teleprinter : Component
{
    /// <summary>An amount line names its subject by the icon term of one of these.</summary>
    [Data] ItemList _itemList;
    [Data] List<Resource> _resources = [];

    public void Print(ETolvaneEventPhase phase, JournalContent content)
    {
        switch (content)
        {
            // Has to stand before the plain text case, which matches texts of every priority and
            // would leave this one unreachable.
            case TextJournalContent { DisplayPriority: JournalContent.MAX_DISPLAY_PRIORITY } top:
                TolvaneEventManager.DisplayTopTextContent(phase, Translate(top, EEventContentType.TOP_TEXT), false);
                break;
            case TextJournalContent text:
                TolvaneEventManager.DisplayTextContent(phase, Translate(text, EEventContentType.TEXT), false);
                break;
            case TextIconJournalContent line:
                PrintAmount(phase, line);
                break;
            case SpriteJournalContent picture:
                TolvaneEventManager.DisplaySprite(phase, new(EEventContentType.SPRITE, picture.Sprite, picture.Align), false);
                break;
            case YesNoChoiceJournalContent:
                TolvaneEventManager.DisplayChoiceContent();
                break;
            case ItemChoiceJournalContent { Items: var items }:
                TolvaneEventManager.DisplayChoiceContent(At(items, 0), At(items, 1), At(items, 2), At(items, 3));
                break;
            case CharacterChoiceJournalContent { Characters: var members, CallToActionTerm: var prompt }:
                // The choice call takes no text, so the prompt goes ahead as a line of its own.
                if (!prompt.IsEmpty) TolvaneEventManager.DisplayTextContent(phase, new(EEventContentType.TEXT, prompt), false);
                TolvaneEventManager.DisplayChoiceContent(At(members, 0), At(members, 1), At(members, 2), At(members, 3));
                break;
            case SpriteChoiceJournalContent { ActionConditions: var actions }:
                TolvaneEventManager.DisplayChoiceContent(At(actions, 0), At(actions, 1), At(actions, 2), At(actions, 3));
                break;
        }
    }

    static EventContentData Translate(TextJournalContent text, EEventContentType type)
    {
        // A text without a term brings its words ready, so no character, item or variable is
        // attached.
        if (text.Term.IsEmpty) return new(type, text.PureText);
        EventContentData content = new(type)
        {
            Character = At(text.Characters, 0),
            Item = At(text.Items, 0),
            ExpeditionCharacter = text.ExpeditionCharacter,
            LocalVariablesInts = text.LocalVariablesInts is { } numbers ? [.. numbers] : null,
        };
        // Every line brings one variable, so each further term gets an empty line of its own.
        content.AddTextLine(text.Term, "", default);
        // Two terms give two more lines, whose placeholders are TERM_PARAM followed by 0 and by 1,
        // each with its term as the variable. A missing list adds none.
        foreach (var (place, term) in (text.Terms ?? []).Index())
            content.AddTextLine(default, $"{{[{TextJournalContent.TERM_PARAM}{place}]}}", term);
        return content;
    }

    void PrintAmount(ETolvaneEventPhase phase, TextIconJournalContent line)
    {
        var (kind, icon) = (line.IconType, line.IconTerm.Term);
        // Without this test an empty icon term would match an item or resource whose own icon term
        // is empty. Such a line, like one of kind NONE, finds no subject and ends as plain words.
        bool isNamed = icon.Length > 0 && kind != ETextIconContentType.NONE;
        var item = isNamed ? _itemList.Items.Find(one => one.BaseStaticData.IconTerm.Term == icon) : null;
        var resource = isNamed ? _resources.Find(one => one.IconTerm.Term == icon) : null;

        // Nothing has come or gone. Its line would be empty.
        if (line.Exactly == 0 && (item != null || resource != null)) return;
        // The loss of an item that is still available and damaged is told without kind or amount.
        // An item is tried before a resource, so it wins when both have the icon term.
        if (item != null && kind == ETextIconContentType.SUBTRACTION && item.BaseRuntimeData.IsAvailable && item.IsDamaged())
            TolvaneEventManager.DisplayTextIconContent(phase, true, item, false);
        else if (item != null) TolvaneEventManager.DisplayTextIconContent(phase, kind, line.Exactly, item, false);
        else if (resource != null) TolvaneEventManager.DisplayTextIconContent(phase, kind, line.Exactly, resource, false);
        else
        {
            // Reached only when no item or resource matches. An amount of zero leaves out the
            // number, and Trim removes the space that then stands in front if the sign is empty
            // too.
            string words = $"{TextIconContent.SignOf(kind)}{(line.Amount == 0 ? "" : Texts.Number(line.Amount))} {line.IconTerm.Text}";
            TolvaneEventManager.DisplayTextContent(phase, new(EEventContentType.TEXT, words.Trim()), false);
        }
    }

    /// <summary>
    /// Gives null for a missing list or a place past its end, so a choice of two passes both and
    /// two nulls.
    /// </summary>
    static T? At<T>(List<T?>? list, int place) where T : OstrelDataAsset => list?.ElementAtOrDefault(place);
}
