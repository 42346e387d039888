namespace MurrelKovrel.Benchmarks;

/// <summary>
/// What became of a game with one damaged file. Plain data: it travels from the process that played it to the one that counts.
/// </summary>
sealed class DamagedGame
{
    public int Number;
    public string File = "", Kind = "";
    public bool IsFlippedBit;

    /// <summary>An exception that came out of the game.</summary>
    public string Crash = "";

    /// <summary>The longest of the start, the way into the shelter and each day.</summary>
    public float Seconds;

    /// <summary>Errors of the two days.</summary>
    public List<string> Errors = [];

    public bool Continued;

    /// <summary>The run is not continued, the player hears of it, and the file is kept.</summary>
    public bool ToldAndKept;

    /// <summary>Nothing of the progress is left, although the file still has some.</summary>
    public bool LostAllProgress;

    /// <summary>What the damaged run names and the restored one lacks, while there is no copy.</summary>
    public string Gone = "";
}
