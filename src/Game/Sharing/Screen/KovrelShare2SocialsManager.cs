namespace Ostrel.Sharing;

/// <summary>The game's film evening. Links always go through the social network's SDK.</summary>
public sealed class KovrelShare2SocialsManager : ShareScreen;
