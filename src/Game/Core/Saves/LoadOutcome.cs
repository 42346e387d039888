namespace Ostrel.Core;

/// <summary>What became of loading a channel's file.</summary>
public enum LoadOutcome
{
    /// <summary>There is no file. An empty one is unreadable.</summary>
    Missing,

    /// <summary>The file is there, but the system would not open it. Nothing was restored; a later attempt may succeed.</summary>
    NotOpened,

    /// <summary>The file holds no save data. Nothing was restored, and a copy is kept.</summary>
    Unreadable,

    /// <summary>All was restored but some fields or records, and a copy is kept.</summary>
    Damaged,

    Restored,
}
