namespace Ostrel.Core;

/// <summary>The last record of a save file: which version of the game's records it holds.</summary>
public sealed class SaveVersionWrapper
{
    public int Version;
}
