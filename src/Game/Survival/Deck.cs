namespace Ostrel.Tolvane;

/// <summary>Survival events among which a day's event is drawn.</summary>
public class Deck : OstrelDataAsset
{
    public string ID => Guid;
}

/// <summary>A deck that comes and goes with the statuses of one member.</summary>
public class CharacterDeck : Deck
{
    public void RefreshDeckState() { }
}
