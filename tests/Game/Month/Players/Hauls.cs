using System.Runtime.CompilerServices;

namespace MurrelKovrel.Tests.Month;

/// <summary>
/// What comes down the hatch, for months that begin in the house. A careful player plays them, under the name of the haul. Each haul
/// is a state as in a plan, and begins with the crew.
/// </summary>
static class Hauls
{
    /// <summary>
    /// The hauls that the simulated runners have brought, each on a line behind its runner: "poor: crew dad, item_food 2".
    /// </summary>
    public const string FileName = "hauls.txt";

    /// <summary>Hauls that hardly any runner brings, and with which the month has to cope all the same.</summary>
    static readonly Dictionary<string, string> Odd = new()
    {
        ["alone with nothing"] = "",
        ["alone with plenty"] = "item_water 6, item_food 6, item_medkit 1, item_radio 1, item_suitcase 1, item_gong 1, item_lantern 1, "
            + "item_globe 1, item_jigsaw 1, item_cookbook 1, item_alarmclock 1",
        ["without water"] = "item_food 5, item_medkit 1, item_radio 1, item_umbrella 1, item_kettle 1, item_lantern 1",
        ["without a road"] = "item_water 5, item_food 4, item_medkit 1, item_umbrella 1, item_rope 1, item_kettle 1, item_lantern 1",
    };

    /// <summary>What somebody brings who plays for the first time. Nothing in it has to do with a way out.</summary>
    static readonly string[] Newcomers =
    [
        "crew dad mom, item_water 2, item_food 2, item_umbrella 1, item_lantern 1",
        "crew mom son, item_water 1, item_food 3, item_globe 1",
        "crew dad mom daughter, item_water 3, item_food 1, item_medkit 1, item_rope 1",
        "crew mom son daughter, item_water 2, item_food 2, item_kettle 1",
        "crew dad mom son daughter, item_water 3, item_food 3",
        "crew dad daughter, item_water 1, item_food 1, item_medkit 1, item_binoculars 1",
        "crew mom dad son, item_water 2, item_food 1, item_cookbook 1, item_jigsaw 1",
        "crew dad son daughter, item_water 3, item_food 2, item_toolbox 1, item_umbrella 1",
        "crew mom dad son daughter, item_water 2, item_food 3, item_medkit 1",
        "crew mom daughter, item_water 2, item_food 1, item_sock 1, item_flare 1",
        "crew dad mom son, item_water 1, item_food 2, item_crowbar 1, item_kettle 1",
        "crew dad mom son daughter, item_water 3, item_food 2, item_lantern 1, item_globe 1",
    ];

    /// <summary>The player who begins with one of them.</summary>
    public const string Newcomer = "newcomer haul";

    static readonly Lazy<ILookup<string, string>> Kept = new(() => File.ReadLines(Path.Combine(AppContext.BaseDirectory, FileName))
        .Where(line => !line.StartsWith('#')).Select(line => line.Split(": ")).ToLookup(parts => parts[0], parts => parts[1]));

    /// <summary>The names under which such months are played, and how many of each go with 1,000 other runs.</summary>
    public static IEnumerable<(string Player, int Runs)> Shares =>
        [.. Kept.Value.Select(runner => (PlayerOf(runner.Key), 150)), (Newcomer, 150), .. Odd.Keys.Select(name => (name, 25))];

    public static string PlayerOf(string runner) => runner + " haul";

    public static IEnumerable<string> Of(string runner) => Kept.Value[runner];

    /// <summary>Replaces the file among the sources. Months are played with it from the next build on.</summary>
    public static void Write(ILookup<string, string> hauls) => File.WriteAllLines(Path.Combine(SourceFolder(), FileName),
    [
        "# What the simulated runners have brought on \"Short notice\". Written by the benchmarks with --houses 120 --write-hauls.",
        .. hauls.SelectMany(runner => runner.Select(haul => $"{runner.Key}: {haul}")),
    ]);

    /// <summary>The parents are captain in turn.</summary>
    public static bool IsLivias(int seed) => seed % 2 == 0;

    /// <summary>None for a player who begins in the shelter.</summary>
    public static string? For(string player, int seed)
    {
        if (Odd.TryGetValue(player, out string? things))
        {
            var (captain, other) = IsLivias(seed) ? ("mom", "dad") : ("dad", "mom");
            bool alone = player.StartsWith("alone", StringComparison.Ordinal);
            return alone ? $"crew {captain}, {things}" : $"crew {captain} {other} son daughter, {things}";
        }
        string[]? hauls = player == Newcomer ? Newcomers : Kept.Value.FirstOrDefault(runner => PlayerOf(runner.Key) == player)?.ToArray();
        return hauls?[Math.Abs(seed % hauls.Length)];
    }

    static string SourceFolder([CallerFilePath] string here = "") => Path.GetDirectoryName(here)!;
}
