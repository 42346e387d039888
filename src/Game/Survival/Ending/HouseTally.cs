namespace Ostrel.Tolvane;

/// <summary>What a game of the house alone has come to, while its shelter is still as the hatch has left it.</summary>
[NamesTexts(Nobody, Record)]
public static class HouseTally
{
    const string Nobody = "house_tally/nobody", Record = "house_tally/record";

    /// <summary>Who is in the shelter, by name.</summary>
    public static string Down => Names(Crew.Remaining);

    /// <summary>Who was left upstairs, the runner included when the hatch was missed.</summary>
    public static string Left => Names(Crew.AllCharacters.Except(Crew.Remaining));

    /// <summary>Soup and water apart.</summary>
    public static int Things => Items.Count(item => item is not ConsumableRemedium && item.BaseRuntimeData.IsAvailable);
    public static int Water => Amount("item_water");
    public static int Soup => Amount("item_food");

    /// <summary>All that was thrown down the hatch, people too.</summary>
    public static int All => Things + Water + Soup + Crew.CharactersInGame.Count(member => !member.RuntimeData.IsCaptain);

    /// <summary>The most that was ever saved at one go, and whether it was this time.</summary>
    public static string Most(int record) => record == 0 || All < record ? Texts.Number(record) : Texts.Format(Record, record);

    static CharacterList Crew => CharacterManager.Instance!.GetCharacterList();
    static List<IItem> Items => ItemManager.Instance!.GetItemList().Items;

    static int Amount(string id) => (int)((ConsumableRemedium)ItemManager.Instance!.GetItem(id)).Free();

    static string Names(IEnumerable<Character> members) =>
        CharacterList.Names(members) is { Length: > 0 } names ? names : Texts.Get(Nobody);
}
