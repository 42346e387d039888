namespace MurrelKovrel.Tests.Ship;

/// <summary>What has become of one simulated game in the lifeboat.</summary>
sealed class PlayedFortnight
{
    public string Player = "";
    public int Seed, Days;
    public bool Won;

    /// <summary>The graphs that have said something, by their GUIDs.</summary>
    public List<string> Heard = [];
    public List<string> Faults = [];
}
