namespace Ostrel.Tolvane;

/// <summary>What is written about the workshop.</summary>
public class CraftingStaticData
{
    [Data] bool _isActive;
    [Data] bool _isRepaired;
    [Data] int _maxLevel;
    [Data] Sprite? _icon;
    [Data] SystemEvent? _upgradeEvent;
    [Data] CraftingOperation[] _upgradeCosts = [];
    [Data] IItem[] _requiredItems = [];
    [Data] GameResource[] _requiredResources = [];
    [Data] LocalizedText _name;
    [Data] bool _availableInCraftingDuringExpedition;
    [Data] LocalizedText _blockedPanelDefaultTitleTerm;
    [Data] LocalizedText _blockedPanelDefaultDescriptionTerm;

    /// <summary>At the start of a run.</summary>
    public bool IsActive => _isActive;
    public bool IsRepaired => _isRepaired;
    public int MaxLevel => _maxLevel;
    public Sprite? Icon => _icon;
    public SystemEvent? UpgradeEvent => _upgradeEvent;

    /// <summary>Per level, from that level to the next.</summary>
    public CraftingOperation[] UpgradeCosts => _upgradeCosts;

    /// <summary>What it takes to get a broken workshop going.</summary>
    public IItem[] RequiredItems => _requiredItems;
    public GameResource[] RequiredResources => _requiredResources;
    public LocalizedText Name => _name;
    public bool AvailableInCraftingDuringExpedition => _availableInCraftingDuringExpedition;
    public LocalizedText BlockedPanelDefaultTitleTerm => _blockedPanelDefaultTitleTerm;
    public LocalizedText BlockedPanelDefaultDescriptionTerm => _blockedPanelDefaultDescriptionTerm;
}
