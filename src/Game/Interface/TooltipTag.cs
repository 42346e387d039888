namespace Ostrel.Tolvane;

/// <summary>Names a place that can have a tooltip.</summary>
public class TooltipTag : OstrelDataAsset;
