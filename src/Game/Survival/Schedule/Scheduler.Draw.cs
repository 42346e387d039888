/*
 * Draws a deck in proportion to its weight. DrawDeckOrNone refreshes the active decks, gathers
 * candidates and picks one; DrawDeck turns an empty result into an exception, whereas DrawEvent
 * falls back on the resting events when it has them.
 */
namespace Ostrel.Tolvane;

public partial class Scheduler
{
    /// <summary>One of the active decks, by their weights. Those that have only events which were there before come last.</summary>
    public Deck DrawDeck()
    {
        var deck = DrawDeckOrNone();
        return deck != null ? deck : throw new InvalidOperationException("No deck was drawn in DrawDeck in Scheduler! Critical error");
    }

    Deck? DrawDeckOrNone()
    {
        // A copy, so that a change to the active list during the loop cannot break the
        // enumeration.
        var decks = new List<Deck>(_activeDecksListener.ActiveDecks);
        foreach (var deck in decks)
        {
            if (deck.DeckProbability <= 0) continue;
            if (_forbiddenTags != null) deck.Recalculate(_forbiddenTags.EventTags);
            else deck.InitializeDeck();
            if (_restingEvents != null) deck.SetAside(one => _restingEvents.Rests(one, _currentDay));
        }
        // Only after the loop, since each deck with a positive weight has to see the same
        // forbidden tags.
        if (_forbiddenTags != null) _forbiddenTags.SetAsClean();

        var candidates = Candidates(decks, deck => deck.HasActiveEvents());
        if (candidates.Count == 0) candidates = Candidates(decks, deck => deck.HasActiveEvents() || deck.HasDiscardedEvents());
        if (candidates.Count == 0) return null;

        ShuffleDeckList(candidates);
        float sum = candidates.Sum(one => one.Probability);
        // Weights 1 and 3 give the bounds 0.25 and 1: a draw of 0.2 takes the first deck, 0.25 the
        // second.
        float draw = Dice.Float(0, 1), bound = 0;
        foreach (var candidate in candidates)
        {
            bound += candidate.Probability / sum;
            if (bound > draw) return candidate.Deck;
        }
        // Rounding can leave the last bound slightly below 1, and a draw above it still needs a
        // deck.
        return candidates[^1].Deck;
    }

    static List<DeckData> Candidates(List<Deck> decks, Predicate<Deck> hasEvents) =>
        [.. from deck in decks where deck.DeckProbability > 0 && hasEvents(deck) select new DeckData(deck, deck.DeckProbability)];

    /// <summary>Changes only which number leads to which deck, not how often.</summary>
    static void ShuffleDeckList(List<DeckData> candidates)
    {
        for (int i = candidates.Count - 1; i >= 2; i--)
        {
            int j = Dice.Int(0, i + 1);
            (candidates[i], candidates[j]) = (candidates[j], candidates[i]);
        }
    }

    sealed record DeckData(Deck Deck, float Probability);
}
