/*
 * Keeps the decks that have registered and passes a change in an event's state on to all of them.
 * If the tag list holds tags, a joining deck is sorted against them first. Saving writes deck ids
 * alone, so loading restores membership and order, but neither a deck's state nor its pools.
 */
namespace Ostrel.Tolvane;

/// <summary>The decks that take part in the draw, in the order in which they joined.</summary>
public class ActiveDecksListenerList : SavedAsset
{
    [Data] EventTagList? _eventTagList;

    public List<Deck> ActiveDecks { get; } = [];

    public void RegisterDeckInListenerList(Deck deck)
    {
        if (ActiveDecks.Contains(deck)) return;
        if (_eventTagList != null && _eventTagList.EventTags.Count > 0) deck.Recalculate(_eventTagList.EventTags);
        ActiveDecks.Add(deck);
    }

    public void UnregisterDeckListenerList(Deck deck) => ActiveDecks.Remove(deck);

    public void UpdateEventInDecks(SurvivalEvent survivalEvent)
    {
        foreach (var deck in ActiveDecks) deck.UpdateEventInArraysBasingOnItsState(survivalEvent);
    }

    protected override void TearDown()
    {
        ActiveDecks.Clear();
        Unregister();
    }

    protected override void WithoutChannel() { }

    public override void ResetData() => ActiveDecks.Clear();

    public override string Serialize() => Records.Write(new StringListWrapper { List = ActiveDecks.ConvertAll(deck => deck.ID) });

    public override void Deserialize(string jsonData)
    {
        ActiveDecks.Clear();
        // Distinct keeps the first of repeated ids, so the saved order holds and a deck stands
        // here once, as the Contains check ensures on joining.
        ActiveDecks.AddRange(Records.Read<StringListWrapper>(jsonData).List.Distinct().Select(Channel.Find<Deck>));
    }
}
