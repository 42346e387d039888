namespace Ostrel.Tolvane;

/// <summary>The decks that the first day is drawn from.</summary>
public class DeckList : Asset
{
    [Data] List<Deck> _decks = [];

    public List<Deck> Decks => _decks;
}

/// <summary>The decks of one member.</summary>
public class CharacterDeckList : Asset
{
    [Data] List<CharacterDeck> _decks = [];

    public List<CharacterDeck> Decks => _decks;
}
