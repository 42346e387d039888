/*
 * Puts a question to the player in the event window and notes the same question among the day's
 * contents. Each overload hands its options to the window and pairs them with a row of four
 * pictures; Ask runs both steps, and the Icon overloads turn an option into its picture or an
 * empty place. The row is stored because a log page is later drawn from it and from the chosen
 * place, no longer from the options themselves.
 */
namespace Ostrel.Tolvane;

/// <summary>What nodes ask. The window gets its cards, and the day notes what they showed.</summary>
public partial class TolvaneEventManager
{
    /// <summary>
    /// The day's choice is kept as a place in this row, so the order matters: yes is third, no is
    /// fourth, and the first two stay empty.
    /// </summary>
    public static void DisplayChoiceContent() => Ask(window => window.SetChoiceContent(), () => [null, null, YesIcon, NoIcon]);

    /// <summary>Which of a member's attributes, or of the whole crew's.</summary>
    public static void DisplayChoiceContent(Character? character, CharacterAttribute? attribute1, CharacterAttribute? attribute2,
        CharacterAttribute? attribute3, CharacterAttribute? attribute4) =>
        Ask(window => window.SetChoiceContent(character, attribute1, attribute2, attribute3, attribute4),
            () => [Icon(attribute1), Icon(attribute2), Icon(attribute3), Icon(attribute4)]);

    public static void DisplayChoiceContent(bool useResource, GameResource? resource1, GameResource? resource2, GameResource? resource3) =>
        Ask(window => window.SetChoiceContent(useResource, resource1, resource2, resource3),
            () => [Icon(resource1), Icon(resource2), Icon(resource3), NoChoiceIcon]);

    /// <summary>The fourth stands on a card, but in no summary.</summary>
    public static void DisplayChoiceContent(IItem? item1, IItem? item2, IItem? item3, IItem? item4) =>
        Ask(window => window.SetChoiceContent(item1, item2, item3, item4), () => [Icon(item1), Icon(item2), Icon(item3), NoChoiceIcon]);

    public static void DisplayChoiceContent(Character? character1, Character? character2, Character? character3, Character? character4) =>
        Ask(window => window.SetChoiceContent(character1, character2, character3, character4),
            () => [Icon(character1), Icon(character2), Icon(character3), Icon(character4)]);

    public static void DisplayChoiceContent(BaseActionCondition? choice1, BaseActionCondition? choice2, BaseActionCondition? choice3,
        BaseActionCondition? choice4) =>
        Ask(window => window.SetChoiceContent(choice1, choice2, choice3, choice4), () =>
            [Icon(choice1), Icon(choice2), Icon(choice3), Icon(choice4)]);

    static void Ask(Action<EventView> fill, Func<List<Sprite?>> icons)
    {
        // Without a console neither delegate runs, so no pictures are looked up.
        if (!IsThere()) return;
        fill(_instance!._eventView);
        // ACTION adds the row at the end of the day's list, behind the report.
        _instance.File(ETolvaneEventPhase.ACTION, new(EEventContentType.CHOICE, icons()));
    }

    static Sprite? Icon(CharacterAttribute? attribute) => attribute == null ? null : attribute.Icon;
    /// <summary>
    /// An entry may be there without a resource; both cases leave the place empty.
    /// </summary>
    static Sprite? Icon(GameResource? entry) => entry?.Resource == null ? null : entry.Resource.Icon;
    static Sprite? Icon(IItem? item) => item == null ? null : item.BaseStaticData.IconJournal;
    static Sprite? Icon(Character? character) => character == null ? null : character.StaticData.Icons.JournalIcon;
    static Sprite? Icon(BaseActionCondition? condition) => condition == null ? null : condition.Sprite;
}
