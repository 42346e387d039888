/*
 * Turns the state of going out into plain fields for a save, and back again. Of takes flags,
 * numbers and texts over as they are and replaces the planet, place, member and items by IDs,
 * which RestoreTo looks up through the SaveEvent. The plan and the trip both go through
 * ExpeditionDataWrapper and so are saved in the same form. An ongoing trip that comes back without
 * its place or member is put right by RecoverFromLostTrip.
 */
namespace Ostrel.Tolvane;

/// <summary>What is saved of going out.</summary>
class ExpeditionWrapper
{
    public bool IsActive;
    public bool IsPlanned;
    public bool IsOngoing;
    public bool IsRepaired;
    public bool IsFocusedByDesign;
    public int ElapsedExpeditionTime;
    public int Level;
    public bool ShouldReactivate;
    public string CurrentPlanetDeck = "";
    public ExpeditionDataWrapper PlannedExpedition = new();
    public ExpeditionDataWrapper OngoingExpedition = new();
    public LocalizedText BlockedPanelTitleTerm;
    public LocalizedText BlockedPanelDescriptionTerm;
    public List<string> Destinations = []; // Always empty; the places keep records of their own.

    public static ExpeditionWrapper Of(ExpeditionRuntimeData data) => new()
    {
        IsActive = data.IsActive,
        IsPlanned = data.IsPlanned,
        IsOngoing = data.IsOngoing,
        IsRepaired = data.IsRepaired,
        IsFocusedByDesign = data.IsFocusedByDesign,
        ElapsedExpeditionTime = data.ElapsedExpeditionTime,
        Level = data.ExpeditionSystemLevel,
        ShouldReactivate = data.ShouldReactivate,
        CurrentPlanetDeck = data.CurrentPlanetDeck != null ? data.CurrentPlanetDeck.ID : "",
        PlannedExpedition = ExpeditionDataWrapper.Of(data.PlannedExpeditionData),
        OngoingExpedition = ExpeditionDataWrapper.Of(data.OngoingExpeditionData),
        BlockedPanelTitleTerm = data.BlockedPanelTitleTerm,
        BlockedPanelDescriptionTerm = data.BlockedPanelDescriptionTerm,
    };

    public void RestoreTo(ExpeditionRuntimeData data, SaveEvent channel)
    {
        data.IsActive = IsActive;
        data.IsPlanned = IsPlanned;
        data.IsOngoing = IsOngoing;
        data.IsRepaired = IsRepaired;
        data.IsFocusedByDesign = IsFocusedByDesign;
        data.ElapsedExpeditionTime = ElapsedExpeditionTime;
        data.ExpeditionSystemLevel = Level;
        data.ShouldReactivate = ShouldReactivate;
        // If the save was made in space, the planet in data stays as it is. Setting one also drops
        // the cached destinations, which are then taken from the new planet.
        if (CurrentPlanetDeck != "") data.CurrentPlanetDeck = channel.Find<PlanetDeck>(CurrentPlanetDeck);
        data.BlockedPanelTitleTerm = BlockedPanelTitleTerm;
        data.BlockedPanelDescriptionTerm = BlockedPanelDescriptionTerm;
        // Written into the objects that data already holds, so neither may be null.
        PlannedExpedition.RestoreTo(data.PlannedExpeditionData, channel);
        OngoingExpedition.RestoreTo(data.OngoingExpeditionData, channel);
    }
}

class ExpeditionDataWrapper
{
    public string Destination = "";
    public string Character = "";
    public List<string> Items = [];

    public static ExpeditionDataWrapper Of(ExpeditionRuntimeData.OngoingExpData data) => new()
    {
        Destination = data.ChosenDestination != null ? data.ChosenDestination.ID : "",
        Character = data.ExpeditionCharacter != null ? data.ExpeditionCharacter.ID : "",
        Items = [.. data.ExpeditionItems.Select(item => item.BaseStaticData.ItemId)],
    };

    public void RestoreTo(ExpeditionRuntimeData.OngoingExpData data, SaveEvent channel)
    {
        if (Destination != "") data.ChosenDestination = channel.Find<ExpeditionDestination>(Destination);
        if (Character != "") data.ExpeditionCharacter = channel.Find<Character>(Character);
        // Emptied first, so that restoring twice does not double the items. The place and the
        // member have no such step: if none was saved, data keeps what it had.
        data.ExpeditionItems.Clear();
        data.ExpeditionItems.AddRange(Items.Select(channel.Find<IItem>));
    }
}
