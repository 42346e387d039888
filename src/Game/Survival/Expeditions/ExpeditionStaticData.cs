/*
 * Holds the written settings of the expedition system, which can be read but not set from outside.
 * The blocked panel has its own texts for each reason why nobody can be sent. The two statuses
 * carry the most weight, because ExpeditionManager tells by them who is out and who did not come
 * back.
 */
namespace Ostrel.Tolvane;

/// <summary>What is written about going out.</summary>
public class ExpeditionStaticData : ShipSystemStaticData
{
    [Data] bool _isRepaired = true;
    [Data] GameResource[] _requiredResources = [];
    [Data] IItem[] _requiredItems = [];
    [Data] LocalizedText _blockedPanelNoPlanetTitleTerm;
    [Data] LocalizedText _blockedPanelNoPlanetDescriptionTerm;
    [Data] LocalizedText _blockedPanelDefaultTitleTerm;
    [Data] LocalizedText _blockedPanelDefaultDescriptionTerm;
    [Data] LocalizedText _blockedPanelOngoingTitleTerm;
    [Data] LocalizedText _blockedPanelOngoingDescriptionTerm;
    [Data] LocalizedText _blockedPanelUpgradeInProgressTerm;
    [Data] LocalizedText _blockedPanelCaptainAloneTerm;
    /// <summary>
    /// Given at the departure and taken off when the trip ends, whether or not the member returns.
    /// RecoverFromLostTrip finds strays by it, so a member who got it for another reason could be
    /// taken for a lost traveller.
    /// </summary>
    [Data] CharacterStatus _awayOnExpeditionStatus;
    /// <summary>
    /// Given at the end of a trip only when the member has a status that prevents the return.
    /// IsAway takes either of the two statuses as not being home.
    /// </summary>
    [Data] CharacterStatus _missingOnExpeditionStatus;
    [Data] bool _availableForCraftingDuringExpedition;

    /// <summary>At the start of a run.</summary>
    public bool IsRepaired => _isRepaired;

    /// <summary>What it takes to get the broken system going.</summary>
    public GameResource[] RequiredResources => _requiredResources;
    public IItem[] RequiredItems => _requiredItems;
    public LocalizedText BlockedPanelNoPlanetTitleTerm => _blockedPanelNoPlanetTitleTerm;
    public LocalizedText BlockedPanelNoPlanetDescriptionTerm => _blockedPanelNoPlanetDescriptionTerm;
    public LocalizedText BlockedPanelDefaultTitleTerm => _blockedPanelDefaultTitleTerm;
    public LocalizedText BlockedPanelDefaultDescriptionTerm => _blockedPanelDefaultDescriptionTerm;
    public LocalizedText BlockedPanelOngoingTitleTerm => _blockedPanelOngoingTitleTerm;
    public LocalizedText BlockedPanelOngoingDescriptionTerm => _blockedPanelOngoingDescriptionTerm;
    public LocalizedText BlockedPanelUpgradeInProgressTerm => _blockedPanelUpgradeInProgressTerm;
    public LocalizedText BlockedPanelCaptainAloneTerm => _blockedPanelCaptainAloneTerm;

    /// <summary>What a member has who is out.</summary>
    public CharacterStatus AwayOnExpeditionStatus => _awayOnExpeditionStatus;

    /// <summary>What a member has who did not come back.</summary>
    public CharacterStatus MissingOnExpeditionStatus => _missingOnExpeditionStatus;
    public bool AvailableForCraftingDuringExpedition => _availableForCraftingDuringExpedition;
}
