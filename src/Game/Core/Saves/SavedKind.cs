namespace Ostrel.Core;

/// <summary>What a channel's file holds. The worst loss comes first, and is written and told first.</summary>
public enum SavedKind
{
    /// <summary>One game, which ends or is replaced.</summary>
    Game,

    /// <summary>What outlives the games.</summary>
    Progress,
    Settings,
}
