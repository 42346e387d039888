namespace Ostrel.MurrelKovrel;

/// <summary>A tooltip about a supply and how much there is of it.</summary>
public sealed class ConsumableTooltipContent : TooltipContent
{
    [Data] LocalizedText _generalInfo, _containerName;
    [Data] MurrelConsumableRemedium? _consumable;

    public MurrelConsumableRemedium? Consumable => _consumable;
    public LocalizedText GeneralInfo => _generalInfo;
    public LocalizedText ContainerName => _containerName;

    public override bool IsValid() => !_generalInfo.IsEmpty && !_containerName.IsEmpty && _consumable != null;
}
