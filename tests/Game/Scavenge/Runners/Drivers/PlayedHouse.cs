using System.Globalization;

namespace MurrelKovrel.Tests.Runners;

/// <summary>
/// What became of one run through a house. Plain data: it travels from the process that played it to the one that counts.
/// </summary>
public sealed class PlayedHouse
{
    /// <summary>In place of a runner's name: the good one with time enough, in a house with every spawn point filled.</summary>
    public const string Everything = "everything";

    public string Runner = "";
    public int Seed, Plan;

    /// <summary>What lay in the shelter in the end, by weight.</summary>
    public int Slots;
    public bool Reached;

    /// <summary>The same as a state in a plan: "crew mom son, item_water 2".</summary>
    public string Haul = "";
    public List<string> Faults = [];

    /// <summary>Of a challenge: its word, whether it was won, and the share of its time that the run took.</summary>
    public string Errand = "";
    public bool Won;
    public float ShareOfTime;

    /// <summary>Names the run, and says how to watch it.</summary>
    public string Cite() => string.Create(CultureInfo.InvariantCulture,
        $"{(Errand.Length > 0 ? Errand : $"plan {Plan}")}, {Runner}, seed {Seed}: dotnet run --project tests/Benchmarks -c Release -- ")
        + string.Create(CultureInfo.InvariantCulture,
            $"--house {Seed} --runner {Runner}{(Errand.Length > 0 ? " --errand " + Errand : "")}");
}
