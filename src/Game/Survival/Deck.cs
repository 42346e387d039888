namespace Ostrel.Tolvane;

/// <summary>Survival events among which a day's event is drawn.</summary>
public class Deck : OstrelDataAsset
{
    [Data] List<SurvivalEventDeckArrayElement> _survivalEvents = [];

    public string ID => Guid;
    public bool IsActive { get; private set; }

    public virtual void SetActive(bool activate) => IsActive = activate;

    /// <summary>The first event that can be drawn, none when there is none.</summary>
    public SurvivalEvent? GetRandomEvent() => _survivalEvents.Find(entry => entry.SurvivalEvent.CanBeDrawn(false))?.SurvivalEvent;
}

/// <summary>A deck that comes and goes with the statuses of one member.</summary>
public class CharacterDeck : Deck
{
    public void RefreshDeckState() { }
}
