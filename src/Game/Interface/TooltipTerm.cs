namespace Ostrel.Tolvane;

/// <summary>The text of a tooltip, which events can change.</summary>
public class TooltipTerm : OstrelDataAsset;
