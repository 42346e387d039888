namespace Murrel;

/// <summary>Why the disk has not taken a file, as far as a player can do something about it.</summary>
public enum Refusal
{
    Unknown,

    /// <summary>There is no room left, or none for this user.</summary>
    Full,

    /// <summary>The folder must not be written.</summary>
    Locked,

    /// <summary>The folder is no longer there, and cannot be made.</summary>
    Gone,
}
