using System.Globalization;

namespace MurrelKovrel.Tests.Month;

/// <summary>What simulated players play: the month at a difficulty, a challenge in the shelter, or the days of the drill.</summary>
/// <param name="Challenge">The word of a challenge, as "sale"; "drill"; or nothing for the month.</param>
sealed record GameKind(int Difficulty = 1, string Challenge = "")
{
    public const string Drill = "drill";

    public static readonly GameKind Plain = new();
    public static readonly string[] Challenges = Authored.ShelterChallenges;

    /// <summary>All but the plain month.</summary>
    public static IEnumerable<GameKind> Others =>
        [new(Difficulty: 0), new(Difficulty: 2), .. Challenges.Append(Drill).Select(word => new GameKind(Challenge: word))];

    /// <summary>How the benchmarks are asked for it.</summary>
    public string[] Switches => Challenge.Length > 0 ? ["--challenge", Challenge]
        : Difficulty == Plain.Difficulty ? [] : ["--difficulty", Difficulty.ToString(CultureInfo.InvariantCulture)];

    /// <summary>The events of a story come in its own runs, and in no others.</summary>
    /// <param name="path">Of an event, below the graphs.</param>
    public static GameKind Of(string path) => path.Split('/') switch
    {
        [Drill, ..] => new(Challenge: Drill),
        ["challenges", var word, ..] => new(Challenge: word),
        _ => Plain,
    };

    public override string ToString() => Challenge.Length > 0 ? Challenge : $"difficulty {Difficulty}";
}
