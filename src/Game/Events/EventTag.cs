namespace Ostrel.Tolvane;

/// <summary>What an event is about. Its identity is all there is to it.</summary>
public class EventTag : OstrelDataAsset;
