namespace Ostrel.Tolvane;

/// <summary>What is written about the workshop.</summary>
public class CraftingStaticData : ShipSystemStaticData
{
    [Data] bool _isActive;
    [Data] bool _isRepaired;
    [Data] IItem[] _requiredItems = [];
    [Data] GameResource[] _requiredResources = [];
    [Data] bool _availableInCraftingDuringExpedition;
    [Data] LocalizedText _blockedPanelDefaultTitleTerm;
    [Data] LocalizedText _blockedPanelDefaultDescriptionTerm;

    /// <summary>At the start of a run.</summary>
    public bool IsActive => _isActive;
    public bool IsRepaired => _isRepaired;

    /// <summary>What it takes to get a broken workshop going.</summary>
    public IItem[] RequiredItems => _requiredItems;
    public GameResource[] RequiredResources => _requiredResources;
    public bool AvailableInCraftingDuringExpedition => _availableInCraftingDuringExpedition;
    public LocalizedText BlockedPanelDefaultTitleTerm => _blockedPanelDefaultTitleTerm;
    public LocalizedText BlockedPanelDefaultDescriptionTerm => _blockedPanelDefaultDescriptionTerm;
}
